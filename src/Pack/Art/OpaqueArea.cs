using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>
/// The largest rectangle of a picture that lets nothing shine through: the game needn't draw what lies below it.
/// </summary>
internal static class OpaqueArea
{
    /// <summary>In pixels: x, y, width and height. It keeps away from what is transparent, which a mipmap would blend in.</summary>
    public static int[] Of(SKBitmap bitmap)
    {
        var pixels = bitmap.GetPixelSpan();
        var (width, height) = (bitmap.Width, bitmap.Height);
        var opaqueAbove = new int[width + 1];
        var starts = new Stack<(int X, int Height)>();
        var (best, largest) = ((Left: 0, Top: 0, Right: 0, Bottom: 0), 0);
        for (var y = 0; y < height; y++)
        {
            // The last column stays 0 and closes all rectangles of the row.
            for (var x = 0; x <= width; x++)
            {
                opaqueAbove[x] = x < width && pixels[(((y * width) + x) * 4) + 3] == byte.MaxValue ? opaqueAbove[x] + 1 : 0;
                var start = x;
                while (starts.TryPeek(out var higher) && higher.Height >= opaqueAbove[x])
                {
                    start = starts.Pop().X;
                    if ((x - start) * higher.Height > largest)
                    {
                        (best, largest) = ((start, y + 1 - higher.Height, x, y + 1), (x - start) * higher.Height);
                    }
                }

                starts.Push((start, opaqueAbove[x]));
            }

            starts.Clear();
        }

        var (left, top) = (Inside(best.Left, 0, 1), Inside(best.Top, 0, 1));
        return [left, top, Math.Max(0, Inside(best.Right, width, -1) - left), Math.Max(0, Inside(best.Bottom, height, -1) - top)];
    }

    private static int Inside(int side, int edge, int inwards) => side == edge ? side : side + (inwards * AtlasMaker.Padding);
}
