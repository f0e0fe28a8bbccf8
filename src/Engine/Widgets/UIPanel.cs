using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// Draws the widgets below it as one layer. Panels draw by depth, their widgets by depth inside them. Disabled, it
/// stops the drawing only; logic below goes on.
/// </summary>
public class UIPanel : Component
{
    private int _depth;
    private float _alpha = 1;
    private Vector4? _clipRegion;
    private Vector2 _clipOffset;

    public int Depth
    {
        get => _depth;
        set
        {
            if (_depth != value)
            {
                _depth = value;
                Node?.App?.Painter.StructureChanged();
            }
        }
    }

    /// <summary>All widgets and figures below fade along.</summary>
    public float Alpha
    {
        get => _alpha;
        set
        {
            if (_alpha != value)
            {
                _alpha = value;
                Node?.App?.Painter.StructureChanged();
            }
        }
    }

    /// <summary>Widgets and presses outside are cut off: centre x, y and size in the panel's own space.</summary>
    public Vector4? ClipRegion
    {
        get => _clipRegion;
        set
        {
            if (_clipRegion != value)
            {
                _clipRegion = value;
                Drawing?.Touch();
            }
        }
    }

    /// <summary>Moves the region against the node; a scroll view moves both in opposite ways.</summary>
    public Vector2 ClipOffset
    {
        get => _clipOffset;
        set
        {
            if (_clipOffset != value)
            {
                _clipOffset = value;
                Drawing?.Touch();
            }
        }
    }

    /// <summary>The clip region where it stands now, in the panel's own space: lower left corner and size.</summary>
    public Rect? ClipArea => _clipRegion is { } r
        ? new Rect(r.X + _clipOffset.X - (r.Z / 2), r.Y + _clipOffset.Y - (r.W / 2), r.Z, r.W)
        : null;

    /// <summary>False for a place of the frame that the clip region cuts off.</summary>
    internal bool Shows(Vector2 frame, Projection camera) =>
        ClipArea is not { } area || (camera.ToLocal(frame, Node) is { } point && area.Contains(point));

    /// <summary>
    /// How far a rectangle of the panel's own space would have to move to lie inside the clip region. One that is larger
    /// than the region only has to fill it.
    /// </summary>
    public Vector2 OffsetInside(Rect rect)
    {
        return ClipArea is { } area
            ? new(Along(rect.X, rect.Right, area.X, area.Right), Along(rect.Y, rect.Bottom, area.Y, area.Bottom))
            : default;

        static float Along(float low, float high, float from, float to)
        {
            var spare = Math.Max(0, high - low - (to - from));
            return low < from - spare ? from - spare - low : high > to + spare ? to + spare - high : 0;
        }
    }

    [field: NotCopied]
    internal PanelDrawing? Drawing { get; set; }
}
