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
    public Vector3 ToWorld(Vector2 frame) => Meet(frame, Matrix4x4.Identity) is { } point ? new(point, 0) : default;

    /// <summary>
    /// The point of a node's plane that is seen at this place of the frame, in the node's own space. Null when the node shows its
    /// edge.
    /// </summary>
    public Vector2? ToLocal(Vector2 frame, Node node) =>
        Matrix4x4.Invert(node.World, out var toLocal) ? Meet(frame, toLocal) : null;

    private Vector2? Meet(Vector2 frame, in Matrix4x4 toLocal)
    {
        var place = new Vector3((frame.X - Centre.X) / UnitsPerWorld, (Centre.Y - frame.Y) / UnitsPerWorld, 0);
        var (from, way) = Lens?.Ray(frame, Centre) ?? (place, Vector3.UnitZ);
        from = Vector3.Transform(from, toLocal);
        way = Vector3.TransformNormal(way, toLocal);
        if (way.Z == 0)
        {
            return null;
        }

        var point = from - (way * (from.Z / way.Z));
        return new(point.X, point.Y);
    }
}

/// <summary>An eye in the world that looks along its own z. Whatever is <see cref="Focus"/> away has its size in the frame.</summary>
public sealed class Lens(Matrix4x4 eye, float focus)
{
    /// <summary>World units; closer things and those behind the eye stay there.</summary>
    private const float Nearest = 0.05f;

    private readonly Matrix4x4 _toEye = Matrix4x4.Invert(eye, out var inverse) ? inverse : Matrix4x4.Identity;

    /// <summary>Frame units.</summary>
    public float Focus { get; } = focus;

    public float DepthOf(Vector3 world) => MathF.Max(Nearest, Vector3.Transform(world, _toEye).Z);

    internal Vector2 ToFrame(Vector3 world, Vector2 centre)
    {
        var seen = Vector3.Transform(world, _toEye);
        return centre + (new Vector2(seen.X, -seen.Y) * (Focus / MathF.Max(Nearest, seen.Z)));
    }

    internal (Vector3 From, Vector3 Way) Ray(Vector2 frame, Vector2 centre) =>
        (eye.Translation, Vector3.TransformNormal(new(frame.X - centre.X, centre.Y - frame.Y, Focus), eye));
}
