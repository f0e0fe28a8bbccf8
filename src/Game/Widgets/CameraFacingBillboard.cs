using System.Numerics;

namespace Brimoth;

/// <summary>Turns its node with the world's camera.</summary>
public sealed class CameraFacingBillboard : Component
{
    /// <summary>Where the node's z points, as the camera sees it. With (0, 0, 1) a picture shows its face.</summary>
    public Vector3 direction = -Vector3.UnitX;

    protected override void OnLateUpdate()
    {
        var camera = App.Cameras.WorldCamera is { IsRunning: true } world ? world.Node.World : Matrix4x4.Identity;
        if (Matrix4x4.Invert(Node.Parent!.World, out var toParent))
        {
            var cameraToParent = camera * toParent;
            LookAlong(Vector3.TransformNormal(direction, cameraToParent), Vector3.TransformNormal(Vector3.UnitY, cameraToParent));
        }
    }

    private void LookAlong(Vector3 forward, Vector3 up)
    {
        var z = Vector3.Normalize(forward);
        var x = Vector3.Normalize(Vector3.Cross(up, z));
        var y = Vector3.Cross(z, x);

        // A node turns about x, then y, then z. A quarter turn about y is gimbal lock.
        var isQuarterTurn = MathF.Abs(x.Z) > 0.9999f;
        Node.Rotation = Vector3.RadiansToDegrees(isQuarterTurn
            ? new Vector3(MathF.Atan2(-z.Y, y.Y), -MathF.CopySign(MathF.PI / 2, x.Z), 0)
            : new Vector3(MathF.Atan2(y.Z, z.Z), -MathF.Asin(x.Z), MathF.Atan2(x.Y, x.X)));
    }
}
