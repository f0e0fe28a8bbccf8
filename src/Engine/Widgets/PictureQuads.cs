/*
 * Turns pictures into textured quads. Add expresses the part of the picture that has pixels as
 * fractions of its full size, and the widget's type decides which rectangles or triangles of it
 * are drawn. These go through Painting, which maps the same fractions to vertex positions in the
 * widget's area, to texture coordinates on the page and to colours. AddMissing stands apart: it
 * needs no picture and fills an area with plain squares.
 */
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// A picture on a page: its pixels, and in design units the full size, the place of the pixels in it and the edges that
/// slicing keeps (left, top, right, bottom).
/// </summary>
internal readonly record struct PictureSource(Texture Page, Rect Pixels, float Scale, Vector2 Size, Vector2 Offset, Vector4 Border);

/// <summary>Quads of pictures: plain, sliced, partly filled, flipped, with a gradient.</summary>
internal static class PictureQuads
{
    /// <summary>The side of a square of the checkerboard.</summary>
    private const float Cell = 20;

    /// <summary>
    /// How much lower or narrower than drawn the middle of a sliced picture may get; then only the middle of it shows. The GPU
    /// samples mipmaps for what is squeezed, which would blur the other axis as well, across the picture's edges.
    /// </summary>
    private const float MaxSqueeze = 2;

    /// <summary>The loud checkerboard that marks a missing picture.</summary>
    public static void AddMissing(Quads quads, Rect area, float alpha)
    {
        var (light, dark) = (new Color(1, 0, 0.8f, alpha).Pack(), new Color(0.1f, 0.1f, 0.1f, alpha).Pack());
        var (columns, rows) = ((int)MathF.Ceiling(area.Width / Cell), (int)MathF.Ceiling(area.Height / Cell));
        // Limits the number of squares on large areas. For 1000 by 200 there are 50 columns and 10
        // rows, so step is 3 and 17 squares of up to 60 units lie side by side.
        var step = Math.Max(1, Math.Max(columns, rows) / 16);
        for (var y = 0; y < rows; y += step)
        {
            for (var x = 0; x < columns; x += step)
            {
                // Counts steps, not cells: with a step of 2, x + y would be even throughout and
                // the pattern would vanish.
                var color = ((x / step) + (y / step)) % 2 == 0 ? light : dark;
                // In a widget's space y goes up, so area.Bottom, the larger y, is the upper edge
                // on the screen, and rows are counted down from it.
                var from = new Vector2(area.X + (x * Cell), area.Bottom - (y * Cell));
                var to = new Vector2(MathF.Min(from.X + (Cell * step), area.Right), MathF.Max(from.Y - (Cell * step), area.Y));
                quads.Add(Texture.White, from, to, default, Vector2.One, color, color);
            }
        }
    }

    public static void Add(Quads quads, UIPicture widget, PictureSource source)
    {
        // Places in the picture run from 0 to 1, from the upper left corner.
        var area = widget.LocalRect;
        var painter = new Painting(quads, widget, source, area);
        // The lower limit keeps the divisions below from dividing by zero for a picture without
        // size.
        var size = new Vector2(MathF.Max(source.Size.X, 1e-3f), MathF.Max(source.Size.Y, 1e-3f));
        var from = source.Offset / size;
        // For size 100, offset 10 and 160 pixels at scale 2, the pixels reach from 0.1 to 0.9; the
        // margin around them gets no quads.
        var to = (source.Offset + (new Vector2(source.Pixels.Width, source.Pixels.Height) / source.Scale)) / size;
        var fill = Math.Clamp(widget.Fill, 0, 1);
        switch (widget.Type)
        {
            // Without a border there is nothing to keep, so the picture is stretched whole by the
            // default case, as is a radial one that is full.
            case SpriteType.Sliced when source.Border != Vector4.Zero:
                Slice(painter, source, size, from, to);
                break;
            case SpriteType.FilledHorizontal:
                // The fill is a share of the full size, margin included. Place and source are cut
                // alike, so the picture is cropped and not squeezed.
                to.X = MathF.Min(to.X, fill);
                painter.Rectangle(from, to, from, to);
                break;
            case SpriteType.FilledVertical:
                // Fills from the lower edge up: a fill of 0.25 leaves the places from 0.75 to 1.
                // FlipY turns this round, because it is applied later, in Place.
                from.Y = MathF.Max(from.Y, 1 - fill);
                painter.Rectangle(from, to, from, to);
                break;
            case SpriteType.FilledRadial when fill < 1:
                Sweep(painter, fill, from, to);
                break;
            default:
                painter.Rectangle(from, to, from, to);
                break;
        }
    }

    private static void Slice(in Painting painter, PictureSource source, Vector2 size, Vector2 from, Vector2 to)
    {
        var b = source.Border;
        var whole = new Vector2(painter.Area.Width, painter.Area.Height);

        // Edges that have no room shrink together.
        var shrink = MathF.Min(1, MathF.Min(whole.X / MathF.Max(b.X + b.Z, 1e-3f), whole.Y / MathF.Max(b.Y + b.W, 1e-3f)));
        // Turns a fraction of the picture into a fraction of the area at the edges' drawn size.
        // For size 100, borders of 20 and width 200 it is 0.5, so x becomes 0, 0.1, 0.9, 1. At
        // width 30, shrink is 0.75 if the height has room, and both inner places meet at 0.5.
        var edge = size * shrink / whole;
        Span<float> sourceX = [from.X, b.X / size.X, 1 - (b.Z / size.X), to.X];
        Span<float> sourceY = [from.Y, b.Y / size.Y, 1 - (b.W / size.Y), to.Y];
        Span<float> x = [sourceX[0] * edge.X, sourceX[1] * edge.X, 1 - ((1 - sourceX[2]) * edge.X), 1 - ((1 - sourceX[3]) * edge.X)];
        Span<float> y = [sourceY[0] * edge.Y, sourceY[1] * edge.Y, 1 - ((1 - sourceY[2]) * edge.Y), 1 - ((1 - sourceY[3]) * edge.Y)];
        var middleX = Middle(sourceX, x, whole.X / size.X);
        var middleY = Middle(sourceY, y, whole.Y / size.Y);
        for (var row = 0; row < 3; row++)
        {
            var (top, bottom) = row == 1 ? middleY : (sourceY[row], sourceY[row + 1]);
            for (var column = 0; column < 3; column++)
            {
                // Drops cells without room, such as the middle when the edges meet. An area of
                // zero width or height gives NaN here, which fails the test too.
                if (x[column + 1] - x[column] > 1e-5f && y[row + 1] - y[row] > 1e-5f)
                {
                    var (left, right) = column == 1 ? middleX : (sourceX[column], sourceX[column + 1]);
                    painter.Rectangle(new(x[column], y[row]), new(x[column + 1], y[row + 1]), new(left, top), new(right, bottom));
                }
            }
        }

        static (float From, float To) Middle(ReadOnlySpan<float> source, ReadOnlySpan<float> place, float scale)
        {
            // Cuts the surplus evenly from both sides. A middle from 0.2 to 0.8 that is placed 0.1
            // wide at scale 1 may show 0.2 of the picture, so it becomes 0.4 to 0.6.
            var cut = MathF.Max(0, source[2] - source[1] - ((place[2] - place[1]) * scale * MaxSqueeze)) / 2;
            return (source[1] + cut, source[2] - cut);
        }
    }

    /// <summary>Clockwise from the top, as triangles between the centre and the edge.</summary>
    private static void Sweep(in Painting painter, float fill, Vector2 from, Vector2 to)
    {
        // The corners of the square, in turns, and the way back to the top. A triangle must end at
        // a corner, or its straight side would cut the corner off. A fill of 0.5 gives three
        // triangles, ending at 0.125, 0.375 and 0.5.
        ReadOnlySpan<float> corners = [0.125f, 0.375f, 0.625f, 0.875f, 1];
        var centre = new Vector2(0.5f);
        var angle = 0f;
        foreach (var corner in corners)
        {
            if (angle >= fill)
            {
                break;
            }

            var end = MathF.Min(corner, fill);
            painter.Triangle(Edge(angle), Edge(end), centre, from, to);
            angle = end;
        }

        static Vector2 Edge(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            // Dividing by the larger of the two parts moves the point from the circle out to the
            // square: a turn of 0.125 gives the upper right corner (1, 0).
            return new Vector2(0.5f) + (new Vector2(sin, -cos) * (0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos))));
        }
    }

    /// <summary>From places in the picture to vertices: flips, pixels on the page, colours by height.</summary>
    private readonly ref struct Painting
    {
        private readonly Quads _quads;
        private readonly PictureSource _source;
        private readonly Color _top;
        private readonly Color _bottom;
        private readonly uint _color;
        private readonly bool _flipX;
        private readonly bool _flipY;
        private readonly bool _isPlain;

        public Painting(Quads quads, UIPicture widget, PictureSource source, Rect area)
        {
            _quads = quads;
            _source = source;
            Area = area;
            _isPlain = widget.TopColor is null && widget.BottomColor is null;
            _top = widget.Color * (widget.TopColor ?? Color.White);
            _bottom = widget.Color * (widget.BottomColor ?? Color.White);
            _color = widget.Color.Pack();
            _flipX = widget.FlipX;
            _flipY = widget.FlipY;
        }

        public Rect Area { get; }

        public void Rectangle(Vector2 from, Vector2 to, Vector2 sourceFrom, Vector2 sourceTo)
        {
            // Reached with a fill of 0, or one that ends within the picture's margin.
            if (to.X <= from.X || to.Y <= from.Y)
            {
                return;
            }

            _quads.Add(_source.Page, Place(from), Place(to), Uv(sourceFrom), Uv(sourceTo), Tint(from), Tint(to));
        }

        public void Triangle(Vector2 a, Vector2 b, Vector2 c, Vector2 from, Vector2 to)
        {
            var quad = _quads.Add(_source.Page);
            quad[0] = Corner(Vector2.Clamp(a, from, to));
            quad[1] = Corner(Vector2.Clamp(b, from, to));
            // The third corner is used twice, so the other half of the quad has no area. Texture
            // coordinates come from the clamped points, so clamping crops the picture without
            // bending it.
            quad[2] = quad[3] = Corner(Vector2.Clamp(c, from, to));
        }

        private Vertex Corner(Vector2 at) => new(Place(at), Uv(at), Tint(at));

        /// <summary>
        /// Flips mirror the position while Uv keeps the place as it was, which is what turns the
        /// picture round.
        /// </summary>
        private Vector2 Place(Vector2 at) => new(
            Area.X + ((_flipX ? 1 - at.X : at.X) * Area.Width), Area.Bottom - ((_flipY ? 1 - at.Y : at.Y) * Area.Height));

        /// <summary>
        /// Follows the flip, so that the top colour stays at the top of the widget.
        /// </summary>
        private uint Tint(Vector2 at) => _isPlain ? _color : Color.Lerp(_top, _bottom, _flipY ? 1 - at.Y : at.Y).Pack();

        private Vector2 Uv(Vector2 at)
        {
            // Back from fractions to pixels: with size 100, offset 10 and scale 2, place 0.1 gives
            // pixel 0 and place 0.9 gives pixel 160.
            var pixels = ((at * _source.Size) - _source.Offset) * _source.Scale;
            return new Vector2(
                (_source.Pixels.X + pixels.X) / _source.Page.Width, (_source.Pixels.Y + pixels.Y) / _source.Page.Height);
        }
    }
}
