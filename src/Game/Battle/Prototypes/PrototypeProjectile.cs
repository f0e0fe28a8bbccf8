using System.Numerics;

namespace Brimoth;

/// <summary>A way of flying to try out in the gallery: no skill fires one, and it deals no damage. Its nose is its upward axis.</summary>
public abstract class PrototypeProjectile : Component
{
    protected Vector3 Nose => Vector3.Transform(Vector3.UnitY, Matrix4x4.CreateRotationZ(float.DegreesToRadians(Node.Rotation.Z)));

    /// <summary>Turns the nose by that share of the shorter way to a direction.</summary>
    protected void TurnTowards(Vector3 direction, float share)
    {
        var degrees = float.RadiansToDegrees(MathF.Atan2(Vector3.Cross(Nose, direction).Z, Vector3.Dot(Nose, direction)));
        Turn(degrees * Math.Min(share, 1));
    }

    protected void Turn(float degrees) => Node.Rotation = new Vector3(0, 0, (Node.Rotation.Z + degrees) % 360);
}
