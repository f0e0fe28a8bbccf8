/*
 * Rasterises draw lists on the CPU, so that tests can look at single pixels without a GPU. Draw
 * walks the batches in order and splits each quad into two triangles; Triangle finds the covered
 * pixels, samples the texture and blends into the shared pixel array. That array starts as
 * transparent black and is not cleared between calls, so later lists are painted over earlier
 * ones.
 */
using System.Numerics;

namespace Brimoth.Engine.Tests;

/// <summary>Draws a draw list into memory, as a GPU would: two triangles a quad, smoothed pictures, premultiplied colours.</summary>
public sealed class Raster(int width, int height, float scale)
{
    private readonly Vector4[] _pixels = new Vector4[width * height];
    /// <summary>
    /// Texels are read once per texture and kept, so a change to a texture after its first use here
    /// is not seen.
    /// </summary>
    private readonly Dictionary<Texture, byte[]> _textures = [];

    public Vector4 this[int x, int y] => _pixels[(y * width) + x];

    public void Draw(DrawList list)
    {
        foreach (var batch in list.Batches)
        {
            if (!_textures.TryGetValue(batch.Texture, out var texture))
            {
                _textures[batch.Texture] = texture = batch.Texture.ReadPixels();
            }

            for (var quad = batch.FirstQuad; quad < batch.FirstQuad + batch.QuadCount; quad++)
            {
                var v = list.Vertices.Slice(quad * 4, 4);
                // The corners come in the order top left, top right, bottom left, bottom right.
                // Both triangles share the edge from 1 to 2 and turn the same way.
                Triangle(batch, texture, v[0], v[1], v[2]);
                Triangle(batch, texture, v[1], v[3], v[2]);
            }
        }
    }

    private void Triangle(DrawBatch batch, byte[] texture, Vertex a, Vertex b, Vertex c)
    {
        var (pa, pb, pc) = (a.Position * scale, b.Position * scale, c.Position * scale);
        var area = Cross(pb - pa, pc - pa);
        // The area is a divisor below, so flat triangles have to leave here.
        if (MathF.Abs(area) < 1e-6f)
        {
            return;
        }

        // Clip is in the list's units, not in pixels. Without one, the whole image is turned back
        // into units, as the next lines multiply by scale.
        var clip = batch.Clip ?? new Rect(0, 0, width / scale, height / scale);
        var min = Vector2.Max(Vector2.Min(pa, Vector2.Min(pb, pc)), new Vector2(clip.X, clip.Y) * scale);
        var max = Vector2.Min(Vector2.Max(pa, Vector2.Max(pb, pc)), new Vector2(clip.Right, clip.Bottom) * scale);
        // A pixel counts by its centre, and the upper bound is left out: from 10.2 to 12.5 gives
        // rows 10 and 11, as the centre of row 12 lies right on the end.
        for (var y = Math.Max(0, (int)MathF.Ceiling(min.Y - 0.5f)); y < Math.Min(height, max.Y - 0.5f); y++)
        {
            for (var x = Math.Max(0, (int)MathF.Ceiling(min.X - 0.5f)); x < Math.Min(width, max.X - 0.5f); x++)
            {
                var p = new Vector2(x + 0.5f, y + 0.5f);
                // Dividing by the signed area makes the weights positive inside for either
                // winding, so mirrored quads are drawn too.
                var u = Cross(pb - p, pc - p) / area;
                var v = Cross(pc - p, pa - p) / area;
                var w = 1 - u - v;

                // The edge that two triangles share belongs to one of them.
                if (u < 0 || v < 0 || w < 0 || (u == 0 && area < 0))
                {
                    continue;
                }

                var color = (Unpack(a.Color) * u) + (Unpack(b.Color) * v) + (Unpack(c.Color) * w);
                var source = Sample(batch.Texture, texture, (a.Uv * u) + (b.Uv * v) + (c.Uv * w)) * color;
                ref var pixel = ref _pixels[(y * width) + x];
                // Source is already multiplied by its alpha: half transparent red (0.5, 0, 0, 0.5)
                // over white gives (1, 0.5, 0.5, 1). Sums are not limited, so added light may pass
                // 1.
                pixel = batch.Blend == Blend.Add ? pixel + source : source + (pixel * (1 - source.W));
            }
        }
    }

    private static Vector4 Sample(Texture texture, byte[] pixels, Vector2 uv)
    {
        // Texel centres lie at halves. In a texture 2 wide, u = 0.25 gives exactly texel 0, and u
        // = 0 gives -0.5, which Floor and the clamp below turn into the edge texel.
        var at = (uv * new Vector2(texture.Width, texture.Height)) - new Vector2(0.5f);
        var (x, y) = ((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y));
        var (fx, fy) = (at.X - x, at.Y - y);
        return Vector4.Lerp(
            Vector4.Lerp(Pixel(x, y), Pixel(x + 1, y), fx), Vector4.Lerp(Pixel(x, y + 1), Pixel(x + 1, y + 1), fx), fy);

        Vector4 Pixel(int px, int py)
        {
            var i = ((Math.Clamp(py, 0, texture.Height - 1) * texture.Width) + Math.Clamp(px, 0, texture.Width - 1)) * 4;
            return new Vector4(pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) / 255;
        }
    }

    /// <summary>
    /// Red is in the lowest byte and alpha in the highest.
    /// </summary>
    private static Vector4 Unpack(uint color) =>
        new Vector4(color & 255, (color >> 8) & 255, (color >> 16) & 255, color >> 24) / 255;

    private static float Cross(Vector2 a, Vector2 b) => (a.X * b.Y) - (a.Y * b.X);
}
