using System.Numerics;

namespace Brimoth;

/// <summary>Lets a hero be pulled out of his card, as a figure, and dropped on a named target. Sideways moves scroll the list.</summary>
public sealed class DragAndDropCard : Component
{
    private const float StartDistance = 50;
    private const float StartSlope = 0.2f;
    private const float FigureSize = 192;
    private const int FigureDepth = 4000;

    /// <summary>Above all popups, below the toasts.</summary>
    private const int PanelDepth = 20000;

    /// <summary>One figure for all cards.</summary>
    private static Node? _dragObj;

    private Action<BaseCard, string>? _dragAndDropCardCallback;
    private string _dropObjName = "";

    /// <summary>The position from which the next move is measured.</summary>
    private Vector2 _prevPrevPos;

    [NotCopied]
    private Touch? _hold;

    private BaseCard? Card => Node.Get<BaseCard>();

    public static DragAndDropCard Add(Node target) => target.GetOrAdd<DragAndDropCard>();

    /// <summary>Gets the card and the name of what its figure was dropped on; empty for nothing.</summary>
    public void SetCallback(Action<BaseCard, string>? del) => _dragAndDropCardCallback = del;

    public void CheckDrag(Vector2 position)
    {
        var move = Vector2.Abs(position - _prevPrevPos);
        if (move.Length() <= StartDistance)
        {
            return;
        }

        _prevPrevPos = position;
        if (move.Y > StartSlope * move.X)
        {
            StartDrag(position);
        }
    }

    public static void DragPosition(Vector2 position) => _dragObj?.WorldPosition = Projection.UI.ToWorld(position) with { Z = 0 };

    public void TriggerEnter(Node target) => _dropObjName = target.Name;

    public void TriggerExit() => _dropObjName = "";

    protected override void OnPress(bool pressed)
    {
        _hold = pressed && Card?.GetState() == true ? Touch.Current : null;
        _prevPrevPos = Touch.Current.Position;
        if (!pressed && TakeFigure())
        {
            var target = _dropObjName;
            TriggerExit();
            _dragAndDropCardCallback?.Invoke(Card!, target);
        }
    }

    protected override void OnUpdate()
    {
        if (_hold is null)
        {
            return;
        }

        if (_dragObj.Alive())
        {
            DragPosition(_hold.Position);
        }
        else
        {
            CheckDrag(_hold.Position);
        }
    }

    protected override void OnDestroy()
    {
        if (_hold is not null)
        {
            TakeFigure();
        }
    }

    /// <summary>Removes the figure; true when there was one.</summary>
    private static bool TakeFigure()
    {
        var wasDragging = _dragObj.Alive();
        _dragObj?.Destroy();
        _dragObj = null;
        return wasDragging;
    }

    private void StartDrag(Vector2 position)
    {
        Node.GetAbove<UIScrollView>()?.ReleasePress();
        _hold?.IsClickDropped = true;
        if (Card?.GetData() is not Character hero)
        {
            return;
        }

        // A holder of its own: directly under the scene's root the view would take over any other that is shown.
        _dragObj = SceneDirector.GetCurScene()!._root.AddChild("DraggedHero");
        _dragObj.Add<UIPanel>().Depth = PanelDepth;
        _dragObj.Add<DragAndDropTrigger>().Init(this);
        var figure = ObjectSpine.Add(_dragObj, hero, Card.GetSpineTarget(), UnitAnimation.Victory);
        figure.SetRenderQValue(FigureDepth);
        figure.SetScaleSquare(FigureSize);
        DragPosition(position);
    }
}
