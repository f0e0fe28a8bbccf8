using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Corners of a box along the axes of world space.</summary>
public readonly record struct Box(Vector3 Min, Vector3 Max)
{
    public Vector3 Center => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    /// <summary>Touching counts. Flat boxes meet only at the same z.</summary>
    public bool Overlaps(Box other) =>
        Min.X <= other.Max.X && Max.X >= other.Min.X
        && Min.Y <= other.Max.Y && Max.Y >= other.Min.Y
        && Min.Z <= other.Max.Z && Max.Z >= other.Min.Z;

    public bool Contains(Vector3 point) => Overlaps(new Box(point, point));
}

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
