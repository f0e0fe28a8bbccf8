using System.Numerics;

namespace Brimoth;

/// <summary>Points and directions on the field.</summary>
public static class FieldSpace
{
    private const float DepthPerY = 0.001f;
    private const float ShortestDirection = 1e-5f;

    /// <summary>A point on the ground, with the z that draws lower units in front of higher ones.</summary>
    public static Vector3 Ground(Vector3 point) => point with { Z = DepthPerY * point.Y };

    public static Vector3 Flat(Vector3 point) => point with { Z = 0 };

    /// <summary>Of length 1; zero between two points that coincide.</summary>
    public static Vector3 Direction(Vector3 from, Vector3 to) =>
        Vector3.Distance(from, to) > ShortestDirection ? Vector3.Normalize(to - from) : Vector3.Zero;

    /// <summary>A step that never passes its goal.</summary>
    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float step) =>
        Vector3.Distance(from, to) <= step ? to : from + (Direction(from, to) * step);
}
