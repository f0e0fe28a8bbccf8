using System.Numerics;

namespace Brimoth.Engine;

/// <summary>A perspective camera that looks along its own z. Whatever is <see cref="Focus"/> away has its size in the frame.</summary>
public sealed class Lens(Matrix4x4 eye, float focus)
{
    /// <summary>World units; smaller depths are clamped to this.</summary>
    private const float NearPlane = 0.05f;

    private readonly Matrix4x4 _toEye = Matrix4x4.Invert(eye, out var inverse) ? inverse : Matrix4x4.Identity;

    /// <summary>Frame units.</summary>
    public float Focus { get; } = focus;

    public float DepthOf(Vector3 world) => MathF.Max(NearPlane, Vector3.Transform(world, _toEye).Z);

    internal Vector2 ToFrame(Vector3 world, Vector2 centre)
    {
        var seen = Vector3.Transform(world, _toEye);
        return centre + (new Vector2(seen.X, -seen.Y) * (Focus / MathF.Max(NearPlane, seen.Z)));
    }

    internal (Vector3 From, Vector3 Direction) Ray(Vector2 frame, Vector2 centre) =>
        (eye.Translation, Vector3.TransformNormal(new(frame.X - centre.X, centre.Y - frame.Y, Focus), eye));
}
