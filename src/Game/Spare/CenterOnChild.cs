namespace Brimoth;

/// <summary>Lets the scroll view above come to rest with one of this node's children in its middle.</summary>
public sealed class CenterOnChild : Component
{
    private UIScrollView _scrollView = null!;

    public void CenterOn(Node entry) => Util.MoveScrollView(_scrollView, entry, ignoreCalculateConstrain: true, isSpring: true);

    protected override void OnStart()
    {
        _scrollView = Node.GetAbove<UIScrollView>() ?? throw new InvalidOperationException($"{Node.Name} lies in no scroll view.");
        _scrollView.Stopped += _ =>
        {
            if (Node.Children.Where(entry => entry.ActiveSelf).MinBy(DistanceFromMiddle) is { } nearest)
            {
                CenterOn(nearest);
            }
        };
    }

    private float DistanceFromMiddle(Node entry)
    {
        var place = _scrollView.Node.Position + _scrollView.Node.ToLocal(entry.WorldPosition);
        return MathF.Abs(_scrollView.Movement == Movement.Horizontal ? place.X : place.Y);
    }
}

/// <summary>A click on this node brings its entry of a <see cref="CenterOnChild"/> list to the middle.</summary>
public sealed class CenterOnClick : Component
{
    public void Center()
    {
        for (var entry = Node; entry.Parent is { } list; entry = list)
        {
            if (list.Get<CenterOnChild>() is { } center)
            {
                center.CenterOn(entry);
                return;
            }
        }
    }

    protected override void OnClick() => Center();
}
