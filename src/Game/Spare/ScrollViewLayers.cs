/*
 * Each frame it derives its node's position from that of the scroll view, scaled by the layer's
 * size relative to the content and by _offset. Init supplies all of these.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>A parallax layer that follows the content of a scroll view.</summary>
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
        // Measured only here, so a layer that changes size needs another Init.
        _size = Node.Bounds(Node);
    }

    protected override void OnUpdate()
    {
        if (!_scrollView.Alive() || !_target.Alive())
        {
            return;
        }

        var place = _scrollView.Node.Position;
        // The axis that cannot scroll keeps its place. With _offset 1.1 and a layer half the
        // content's width, -200 becomes -110.
        Node.Position = new Vector3(
            _scrollView.Movement == Movement.Vertical ? Node.Position.X : place.X * _offset * _size.Width / _target.Width,
            _scrollView.Movement == Movement.Horizontal ? Node.Position.Y : place.Y * _offset * _size.Height / _target.Height, 0);
    }
}
