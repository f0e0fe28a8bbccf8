using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// Shows <see cref="Layers.World"/> in perspective, behind all else. It looks at its node along the node's own z, from some way
/// back: turned about x, it sees the ground lean away.
/// </summary>
public sealed class PerspectiveCamera : Component
{
    [NotCopied]
    private (Matrix4x4 World, float FieldOfView, float Distance) _madeFor;

    [NotCopied]
    private Projection _projection;

    /// <summary>Degrees from the top of the frame to its bottom.</summary>
    public float FieldOfView { get; set; } = 30;

    /// <summary>Design units. At 30 degrees things at the node have about their own size.</summary>
    public float Distance { get; set; } = 2400;

    /// <summary>How large things at the node are seen.</summary>
    public float Magnification => FocalLength / Distance;

    private float FocalLength => Projection.Height / 2 / MathF.Tan(Math.Clamp(FieldOfView, 1, 170) / 2 * Angle.RadiansPerDegree);

    internal Projection Projection
    {
        get
        {
            if (_madeFor != (Node.World, FieldOfView, Distance))
            {
                _madeFor = (Node.World, FieldOfView, Distance);
                var world = Node.World;
                var eye = Matrix4x4.Identity;
                eye.X = new(Vector3.Normalize(new(world.M11, world.M12, world.M13)), 0);
                eye.Y = new(Vector3.Normalize(new(world.M21, world.M22, world.M23)), 0);
                eye.Z = new(Vector3.Normalize(new(world.M31, world.M32, world.M33)), 0);
                eye.Translation = Node.ToWorld(new(0, 0, -Distance));
                _projection = Projection.UI with { Lens = new Lens(eye, FocalLength) };
            }

            return _projection;
        }
    }

    protected internal override void OnEnable() => App.Cameras.WorldCamera = this;
}
