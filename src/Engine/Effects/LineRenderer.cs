/*
 * Draws a line as one quad of the white texture for each pair of neighbouring points. Points are
 * projected first and widened in the frame, so the width doesn't shrink with distance under a
 * lens.
 */
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>A line through points of the node's own space.</summary>
public sealed class LineRenderer : FreeRenderer
{
    public List<Vector3> Points { get; set; } = [];

    /// <summary>Design units.</summary>
    public float Width { get; set; } = 4;

    public Color StartColor { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.White;

    protected internal override void Draw(DrawList list, Projection projection, Rect? clip, float alpha)
    {
        if (Points.Count < 2)
        {
            return;
        }

        // A width of 4 at 512 units per world gives 2 on either side.
        var half = Width / 2 * projection.UnitsPerWorld / Projection.DesignPerWorld;
        var quads = list.Add(Texture.White, Points.Count - 1, Blend.Normal, clip);
        for (var i = 0; i < Points.Count - 1; i++)
        {
            var from = projection.ToFrame(Node.ToWorld(Points[i]));
            var to = projection.ToFrame(Node.ToWorld(Points[i + 1]));
            // Normalizing a zero vector would give NaN, so two equal points make an empty quad
            // instead.
            var way = to == from ? Vector2.Zero : Vector2.Normalize(to - from) * half;
            var side = new Vector2(way.Y, -way.X);

            // Each piece reaches half a width further, so that corners have no gap.
            (from, to) = (from - way, to + way);
            var quad = quads.Slice(i * 4, 4);
            var (start, end) = (At(i), At(i + 1));
            quad[0] = new Vertex(from + side, new(0, 0), start);
            quad[1] = new Vertex(to + side, new(1, 0), end);
            quad[2] = new Vertex(from - side, new(0, 1), start);
            quad[3] = new Vertex(to - side, new(1, 1), end);
        }

        uint At(int point)
        {
            // Colour goes by the point's index, not by length: the second of three points is
            // halfway, however near the first.
            var color = Color.Lerp(StartColor, EndColor, (float)point / (Points.Count - 1));
            return color.WithAlpha(color.A * Alpha * alpha).Pack();
        }
    }
}
