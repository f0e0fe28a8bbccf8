namespace Brimoth.Engine;

/// <summary>
/// Draws something that is no widget: a rig, particles, a line. Its number in the one draw order is fixed or follows
/// a widget: target's number plus offset.
/// </summary>
public abstract class FreeRenderer : Component
{
    /// <summary>Follows this widget's number when set.</summary>
    public UIWidget? Target { get; set; }

    public int Offset { get; set; } = 1;

    /// <summary>Used without a target.</summary>
    public int FixedNumber { get; set; } = 3100;

    public int SortingOrder { get; set; }

    public bool IsShadow { get; set; }

    public float Alpha { get; set; } = 1;

    /// <summary>Adds the quads of this frame. <paramref name="clip"/> is the region that the panels above allow.</summary>
    protected internal abstract void Draw(DrawList list, Projection projection, Rect? clip);
}
