/*
 * Each frame it derives its node's position from that of the dragged target, scaled by the layer's
 * size relative to the target's collider.
 */
namespace Brimoth;

/// <summary>A parallax layer that follows the draggable picture around it.</summary>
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
        if (_scrollItem is { target: { } target, dragMovement: { X: > 0 } or { Y: > 0 } } && _targetCollider is { Size: var whole })
        {
            // Width decides when X can be dragged, else height: a layer 500 wide over a collider
            // 1000 wide moves 0.55 as far.
            Node.Position = target.Position * (Lead * (_scrollItem.dragMovement.X > 0 ? _size.Width / whole.X : _size.Height / whole.Y));
        }
    }
}
