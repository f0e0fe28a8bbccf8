/*
 * Shifts decoration by a multiple of how far a dragged picture or scrolled content has moved,
 * giving a parallax effect. Both components measure their own node once and recompute its position
 * each frame from the mover's current position, so no error builds up. The first finds its mover
 * among its ancestors; the second does nothing until it has a live scroll view and target.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Moves a layer of decoration in proportion to the draggable picture around it.</summary>
public sealed class ScrollItemLayers : Component
{
    private const float Lead = 1.1f;

    private ScrollItem? _scrollItem;
    private Collider? _targetCollider;
    private Rect _size;

    protected override void OnStart()
    {
        _scrollItem = Node.Parent?.GetAbove<ScrollItem>();
        _targetCollider = _scrollItem?.target?.Get<Collider>();
        _size = Node.Bounds(Node);
    }

    protected override void OnUpdate()
    {
        if (_scrollItem is { target: { } target } && _targetCollider is { Size: var whole })
        {
            // The ratio of layer size to collider size sets the speed: a layer 600 wide over a
            // collider 300 wide gives 600 / 300 * 1.1 = 2.2, so a drag of 10 moves it 22. X is
            // tested first and decides when both axes are positive.
            Node.Position = target.Position * (_scrollItem.dragMovement switch
            {
                { X: > 0 } => _size.Width / whole.X * Lead,
                { Y: > 0 } => _size.Height / whole.Y * Lead,
                _ => 1,
            });
        }
    }
}

/// <summary>The same for the content of a scroll view.</summary>
public sealed class ScrollViewLayers : Component
{
    public UIScrollView? _scrollView;

    /// <summary>As large as the content.</summary>
    public UIWidget? _target;
    public float _offset = 1.1f;
    private Rect _size;

    public static ScrollViewLayers Get(Node target) => target.GetOrAdd<ScrollViewLayers>();

    public void Init(UIScrollView scrollView, UIWidget target, float offset)
    {
        (_scrollView, _target, _offset) = (scrollView, target, offset);
        _size = Node.Bounds(Node);
    }

    protected override void OnUpdate()
    {
        if (!_scrollView.Alive() || !_target.Alive())
        {
            return;
        }

        var place = _scrollView.Node.Position;
        // An axis that the view doesn't scroll keeps the node's own coordinate; any other movement
        // mode drives both.
        Node.Position = new Vector3(
            _scrollView.Movement == Movement.Vertical ? Node.Position.X : place.X * _offset * _size.Width / _target.Width,
            _scrollView.Movement == Movement.Horizontal ? Node.Position.Y : place.Y * _offset * _size.Height / _target.Height, 0);
    }
}
