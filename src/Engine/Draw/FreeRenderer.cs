using System.Numerics;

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

    /// <summary>
    /// Adds the quads of this frame. <paramref name="clip"/> is the region and <paramref name="alpha"/> the opacity that
    /// the panels above allow.
    /// </summary>
    protected internal abstract void Draw(DrawList list, Projection projection, Rect? clip, float alpha);

    /// <summary>From a node's own space, flat, to frame units.</summary>
    protected static Matrix3x2 ToFrame(Node node, Projection projection)
    {
        var origin = projection.ToFrame(node.ToWorld(Vector3.Zero));
        var x = projection.ToFrame(node.ToWorld(Vector3.UnitX)) - origin;
        var y = projection.ToFrame(node.ToWorld(Vector3.UnitY)) - origin;
        return new Matrix3x2(x.X, x.Y, y.X, y.Y, origin.X, origin.Y);
    }
}
