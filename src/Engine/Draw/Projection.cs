using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// From world space to frame units: 512 design units are 1 world unit, and the camera looks at the origin. With a lens it is
/// seen in perspective.
/// </summary>
public readonly record struct Projection(float UnitsPerWorld, Vector2 Centre, Lens? Lens = null)
{
    public const float DesignPerWorld = 512;

    public const float Width = 720;

    public const float Height = 1280;

    public static Projection UI { get; } = new(DesignPerWorld, new Vector2(Width / 2, Height / 2));

    public Vector2 ToFrame(Vector3 world) => Lens is null
        ? new(Centre.X + (world.X * UnitsPerWorld), Centre.Y - (world.Y * UnitsPerWorld))
        : Lens.ToFrame(world, Centre);

    /// <summary>The point at z 0 that is seen at this place of the frame.</summary>
    public Vector3 ToWorld(Vector2 frame) => IntersectPlane(frame, Matrix4x4.Identity) is { } point ? new(point, 0) : default;

    /// <summary>
    /// The point of a node's plane that is seen at this place of the frame, in the node's own space. Null when the node shows its
    /// edge.
    /// </summary>
    public Vector2? ToLocal(Vector2 frame, Node node) =>
        Matrix4x4.Invert(node.World, out var toLocal) ? IntersectPlane(frame, toLocal) : null;

    private Vector2? IntersectPlane(Vector2 frame, in Matrix4x4 toLocal)
    {
        var place = new Vector3((frame.X - Centre.X) / UnitsPerWorld, (Centre.Y - frame.Y) / UnitsPerWorld, 0);
        var (from, direction) = Lens?.Ray(frame, Centre) ?? (place, Vector3.UnitZ);
        from = Vector3.Transform(from, toLocal);
        direction = Vector3.TransformNormal(direction, toLocal);
        if (direction.Z == 0)
        {
            return null;
        }

        var point = from - (direction * (from.Z / direction.Z));
        return new(point.X, point.Y);
    }
}
