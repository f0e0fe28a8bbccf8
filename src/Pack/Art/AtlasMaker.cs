using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text.Json;
using Brimoth.Engine;
using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>
/// Places pictures on as few pages as they need, largest first, and writes pages and atlas file. Panels, buttons and bars come
/// before all others, since every screen shows some; then those that the atlas names first.
/// </summary>
internal static class AtlasMaker
{
    /// <summary>For pictures that are drawn together, such as the parts of a figure.</summary>
    public const int LargePage = 2048;

    /// <summary>For pictures of which a screen shows a few: a page is loaded whole.</summary>
    public const int SmallPage = 1024;

    /// <summary>Each picture's edge is extruded by so many pixels, or its neighbours would bleed in when it is drawn from a mipmap.
    /// For the same reason pictures are aligned to multiples of it.</summary>
    public const int Padding = 4;

    public static IEnumerable<Entry> Make(string folder, string name, float scale, int pageSize, IEnumerable<Part> parts)
    {
        // Equal pictures share their place, as the rims of two colours of one part do.
        var groups = parts.Select(p => Trim(p, scale))
            .GroupBy(p => (p.Bitmap.Width, Convert.ToHexString(SHA256.HashData(p.Bitmap.GetPixelSpan()))))
            .Select(g => g.OrderBy(p => p.Name, StringComparer.Ordinal).ToList()).ToDictionary(g => g[0]);
        var placed = Place(pageSize, [.. groups.Keys.OrderByDescending(p => p.Border.Any(b => b > 0))
            .ThenByDescending(p => groups[p].Exists(part => part.IsFirst))
            .ThenByDescending(p => p.Bitmap.Height).ThenByDescending(p => p.Bitmap.Width).ThenBy(p => p.Name, StringComparer.Ordinal)]);

        var file = new AtlasFile { Scale = scale };
        var (pages, opaqueAreas) = (new List<int[]>(), new List<int[]>());
        foreach (var page in placed.GroupBy(p => p.Page).OrderBy(p => p.Key))
        {
            var width = RoundUp(page.Max(p => p.X + p.Part.Bitmap.Width) + Padding);
            var height = RoundUp(page.Max(p => p.Y + p.Part.Bitmap.Height) + Padding);
            pages.Add([width, height]);
            opaqueAreas.Add([.. page.Where(p => p.Part.Border.Any(b => b > 0)).SelectMany(OpaqueAreaOnPage)]);
            yield return new Entry($"{folder}{name}-{page.Key}.png", DrawPage(width, height, page));
        }

        (file.Pages, file.OpaqueAreas) = ([.. pages], [.. opaqueAreas]);
        var all = placed.SelectMany(p => groups[p.Part].Select(part => (Part: part, p.Page, p.X, p.Y)));
        foreach (var (part, page, x, y) in all.OrderBy(p => p.Part.Name, StringComparer.Ordinal))
        {
            file.Sprites[part.Name] =
            [
                page, x, y, part.Bitmap.Width, part.Bitmap.Height, part.Width, part.Height, part.OffsetX, part.OffsetY,
                .. HasOneColour(part.Bitmap) ? new float[4] : part.Border, .. part.Pivot,
            ];
            part.Bitmap.Dispose();
        }

        yield return new Entry($"{folder}{name}.atlas", JsonSerializer.SerializeToUtf8Bytes(file, FilesJson.Default.AtlasFile));
    }

    /// <summary>Uses the PNG filter that the game decodes fastest.</summary>
    public static byte[] Png(SKBitmap bitmap)
    {
        using var pixels = bitmap.PeekPixels();
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 6));
        return data!.ToArray();
    }

    /// <summary>Cuts transparent edges off, but never from a picture with borders: they count from its full edges.</summary>
    public static Part Trim(Part part, float scale)
    {
        var (bitmap, width, height) = (part.Bitmap, part.Width, part.Height);
        if (width == 0)
        {
            (width, height) = (bitmap.Width / scale, bitmap.Height / scale);
        }

        var (left, top, right, bottom) = part.Border.Any(b => b > 0) ? (0, 0, bitmap.Width, bitmap.Height) : Visible(bitmap);
        (left, top, right, bottom) = (left - part.Margin, top - part.Margin, right + part.Margin, bottom + part.Margin);
        if (right - left != bitmap.Width || bottom - top != bitmap.Height)
        {
            var cut = new SKBitmap(new SKImageInfo(right - left, bottom - top, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(cut);
            canvas.Clear(SKColors.Transparent);
            canvas.DrawBitmap(bitmap, -left, -top, SKSamplingOptions.Default);
            bitmap.Dispose();
            bitmap = cut;
        }

        return part with
        {
            Bitmap = bitmap,
            Width = width,
            Height = height,
            OffsetX = part.OffsetX + (left / scale),
            OffsetY = part.OffsetY + (top / scale),
        };
    }

    public static (int Left, int Top, int Right, int Bottom) Visible(SKBitmap bitmap)
    {
        // Every property of the bitmap is a native call, so none is read in the loop.
        var pixels = bitmap.GetPixelSpan();
        var (width, height) = (bitmap.Width, bitmap.Height);
        var (left, top, right, bottom) = (width, height, 0, 0);
        for (int y = 0, at = 3; y < height; y++)
        {
            for (var x = 0; x < width; x++, at += 4)
            {
                if (pixels[at] != 0)
                {
                    (left, right) = (Math.Min(left, x), Math.Max(right, x + 1));
                    (top, bottom) = (Math.Min(top, y), Math.Max(bottom, y + 1));
                }
            }
        }

        return right == 0 ? (0, 0, 1, 1) : (left, top, right, bottom);
    }

    private static List<(Part Part, int Page, int X, int Y)> Place(int pageSize, List<Part> parts)
    {
        var result = new List<(Part, int, int, int)>();
        var (page, x, y, row) = (0, Padding, Padding, 0);
        foreach (var part in parts)
        {
            var (width, height) = (part.Bitmap.Width, part.Bitmap.Height);
            if (x + width + Padding > pageSize && x > Padding)
            {
                (x, y, row) = (Padding, RoundUp(y + row + (2 * Padding)), 0);
            }

            if (y + height + Padding > pageSize && y > Padding)
            {
                page++;
                x = Padding;
                y = Padding;
                row = 0;
            }

            result.Add((part, page, x, y));
            x = RoundUp(x + width + (2 * Padding));
            row = Math.Max(row, height);
        }

        return result;
    }

    /// <summary>Only asked of pictures with borders: others aren't stretched over the frame.</summary>
    private static int[] OpaqueAreaOnPage((Part Part, int Page, int X, int Y) placed) =>
        OpaqueArea.Of(placed.Part.Bitmap) is var area && area[2] * area[3] > 0
            ? [placed.X + area[0], placed.Y + area[1], area[2], area[3]]
            : [];

    private static byte[] DrawPage(int width, int height, IEnumerable<(Part Part, int Page, int X, int Y)> placed)
    {
        var pixels = new byte[width * height * 4];
        foreach (var (part, _, x, y) in placed)
        {
            Copy(part.Bitmap, pixels, width, x, y);
        }

        using var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);
        using var bitmap = SKBitmap.FromImage(image);
        return Png(bitmap);
    }

    /// <summary>Then it may be stretched as one quad, instead of the nine of a picture with borders.</summary>
    private static bool HasOneColour(SKBitmap bitmap)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        return !pixels.ContainsAnyExcept(pixels[0]);
    }

    private static int RoundUp(int value) => (value + Padding - 1) / Padding * Padding;

    private static void Copy(SKBitmap from, byte[] page, int pageWidth, int x, int y)
    {
        var source = from.GetPixelSpan();
        for (var row = -Padding; row < from.Height + Padding; row++)
        {
            var line = MemoryMarshal.Cast<byte, uint>(source.Slice(Math.Clamp(row, 0, from.Height - 1) * from.RowBytes, from.Width * 4));
            var to = MemoryMarshal.Cast<byte, uint>(page.AsSpan()).Slice(((y + row) * pageWidth) + x - Padding, line.Length + (2 * Padding));
            to[..Padding].Fill(line[0]);
            line.CopyTo(to[Padding..]);
            to[^Padding..].Fill(line[^1]);
        }
    }
}
