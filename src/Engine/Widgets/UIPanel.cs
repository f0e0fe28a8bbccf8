using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// Draws the widgets below it as one layer. Panels draw by depth, their widgets by depth inside them. Disabled, it
/// stops the drawing only; logic below goes on.
/// </summary>
public class UIPanel : Component
{
    public int Depth { get; set; }

    public float Alpha { get; set; } = 1;

    /// <summary>Widgets and presses outside are cut off: centre x, y and size in the panel's own space.</summary>
    public Vector4? ClipRegion { get; set; }

    /// <summary>Moves the region against the node; a scroll view moves both in opposite ways.</summary>
    public Vector2 ClipOffset { get; set; }
}
