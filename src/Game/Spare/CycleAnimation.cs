/*
 * Slides the whole node left by one banner width, then moves the first child to the end and puts
 * the node back at X 0, so a few banners form an endless row. Roll and EndRoll keep each other
 * going by a tween and a delayed call. Clearing _isLoop breaks that chain.
 */
namespace Brimoth;

/// <summary>Rolls the banners of its grid to the left, one after another.</summary>
public sealed class CycleAnimation : Component
{
    private const float Pause = 5;
    private const float RollTime = 1;
    private const float BannerWidth = 286;

    private UIGrid? _grid;
    private bool _isLoop;

    public void StartAnim()
    {
        _isLoop = Node.ChildCount > 1;
        if (!_isLoop)
        {
            return;
        }

        _grid?.Reposition();
        // Keeps a repeated start from queuing a second roll beside a waiting one.
        if (!IsInvoking(Roll))
        {
            Invoke(Roll, Pause);
        }
    }

    public void StopAnim()
    {
        // A roll under way still finishes; the cleared flag stops EndRoll from scheduling another.
        _isLoop = false;
        CancelInvoke(Roll);
    }

    protected override void OnCreate() => _grid = Node.Get<UIGrid>();

    protected override void OnStart() => StartAnim();

    private void Roll()
    {
        if (Node.ChildCount > 1)
        {
            TweenPosition.Begin(Node, RollTime, Node.Position with { X = -BannerWidth }).Finished = EndRoll;
        }
    }

    private void EndRoll(Tween tween)
    {
        Node.Child(0)?.SetLast();
        _grid?.Reposition();
        Node.Position = Node.Position with { X = 0 };
        if (_isLoop)
        {
            Invoke(Roll, Pause);
        }
    }
}
