using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Colliders as boxes in world space, for overlap tests.</summary>
public static class Boxes
{
    /// <summary>The box around a collider in world space; one without size of its own is as large as its widget.</summary>
    public static Box WorldBounds(this Collider collider)
    {
        var (center, half) = (collider.Center, collider.Size / 2);
        if (collider.Size == Vector3.Zero && collider.Node.Get<UIWidget>() is { } widget)
        {
            var r = widget.LocalRect;
            (center, half) = (new(r.X + (r.Width / 2), r.Y + (r.Height / 2), 0), new(r.Width / 2, r.Height / 2, 0));
        }

        // Half the size of the turned box: each axis adds its own share.
        var m = collider.Node.World;
        var reach = (Vector3.Abs(new(m.M11, m.M12, m.M13)) * half.X)
            + (Vector3.Abs(new(m.M21, m.M22, m.M23)) * half.Y)
            + (Vector3.Abs(new(m.M31, m.M32, m.M33)) * half.Z);
        var middle = collider.Node.ToWorld(center);
        return new Box(middle - reach, middle + reach);
    }
}
