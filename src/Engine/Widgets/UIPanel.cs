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

    [field: NotCopied]
    internal PanelDrawing? Drawing { get; set; }
}
