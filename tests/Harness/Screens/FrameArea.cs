using System.Numerics;

namespace Brimoth.Harness;

/// <summary>Rectangles in the frame: from its upper left corner, y down.</summary>
public static class FrameArea
{
    public static readonly Rect Frame = new(0, 0, Projection.Width, Projection.Height);

    public static Rect ToFrame(this Node node, Rect local)
    {
        var camera = App.Current.Cameras.For(node.Layer);
        var from = camera.ToFrame(node.ToWorld(new Vector3(local.X, local.Y, 0)));
        var to = camera.ToFrame(node.ToWorld(new Vector3(local.Right, local.Bottom, 0)));
        return Between(Vector2.Min(from, to), Vector2.Max(from, to));
    }

    /// <summary>What the clip regions above the node leave of an area.</summary>
    public static Rect Clipped(this Node node, Rect area) => node.WithParents().Aggregate(area,
        (left, above) => above.Get<UIPanel>()?.ClipArea is { } clip ? left.Intersect(above.ToFrame(clip)) : left);

    public static IEnumerable<Node> WithParents(this Node node)
    {
        for (var at = node; at is not null; at = at.Parent)
        {
            yield return at;
        }
    }

    public static Rect Intersect(this Rect one, Rect other) => Between(
        new(MathF.Max(one.X, other.X), MathF.Max(one.Y, other.Y)),
        new(MathF.Min(one.Right, other.Right), MathF.Min(one.Bottom, other.Bottom)));

    /// <summary>The place at these shares of its width and height.</summary>
    public static Vector2 At(this Rect area, float x, float y) => new(area.X + (area.Width * x), area.Y + (area.Height * y));

    private static Rect Between(Vector2 from, Vector2 to) => new(from.X, from.Y, MathF.Max(0, to.X - from.X), MathF.Max(0, to.Y - from.Y));
}
