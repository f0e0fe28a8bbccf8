using System.Numerics;

namespace Brimoth.Engine;

/// <summary>What a ray met first. The node's tag tells what it is.</summary>
public readonly record struct RayHit(Node Node, Vector2 Point, float Distance);

/// <summary>A flat box, maybe turned, that rays meet. Centre and size in the node's own space.</summary>
public sealed class Wall : Component
{
    /// <summary>Kept because a destroyed component can no longer reach the app.</summary>
    [NotCopied]
    private List<Wall>? _all;

    public Vector2 Center { get; set; }

    public Vector2 Size { get; set; }

    /// <summary>
    /// The first wall on the way from a point in world space. A ray that starts inside a wall hits at its start;
    /// without <paramref name="length"/> it has no end.
    /// </summary>
    public static RayHit? Cast(Vector2 origin, Vector2 direction, float length = float.PositiveInfinity)
    {
        direction = direction.LengthSquared() > 0 ? Vector2.Normalize(direction) : Vector2.Zero;
        RayHit? first = null;
        foreach (var wall in App.Current.Walls)
        {
            if (wall.IsRunning && wall.Intersect(origin, direction) is { } distance
                && distance <= length && (first is null || distance < first.Value.Distance))
            {
                first = new RayHit(wall.Node, origin + (direction * distance), distance);
            }
        }

        return first;
    }

    protected internal override void OnEnable() => (_all = App.Walls).Add(this);

    protected internal override void OnDisable() => _all?.Remove(this);

    private float? Intersect(Vector2 origin, Vector2 direction)
    {
        // In the wall's own space the box is straight, and the distance along the ray stays the same number.
        var z = Node.WorldPosition.Z;
        var start = Node.ToLocal(new Vector3(origin, z));
        var localDirection = Node.ToLocal(new Vector3(origin + direction, z)) - start;
        var (near, far) = (0f, float.PositiveInfinity);
        return ClipToSlab(start.X, localDirection.X, Center.X, Size.X / 2)
            && ClipToSlab(start.Y, localDirection.Y, Center.Y, Size.Y / 2) ? near : null;

        bool ClipToSlab(float from, float step, float center, float half)
        {
            if (MathF.Abs(step) < 1e-9f)
            {
                return MathF.Abs(from - center) <= half;
            }

            var (a, b) = ((center - half - from) / step, (center + half - from) / step);
            near = Math.Max(near, Math.Min(a, b));
            far = Math.Min(far, Math.Max(a, b));
            return near <= far;
        }
    }
}
