using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>Contact sheets, to see a group of art at one glance.</summary>
internal static class Sheet
{
    /// <summary>
    /// An atlas (Common/Common), a picture in its grades (Icon/Items/sword), a folder (Common/Title), places with their layers
    /// on each other (Battle/Background), all figures (figures), or the motions of one (Dragon).
    /// </summary>
    public static int Write(string content, string output, string name, string file)
    {
        var source = new Source(content);
        var problems = new Problems();
        var cache = new MakerCache(Path.Combine(output, "cache"));
        List<(string Caption, SKBitmap Bitmap)> cells = [.. Pictures.Samples(source, name, problems)];
        var columns = cells.Count > 0 ? 0 : name == "figures" ? 0 : Figures.Frames;
        if (cells.Count == 0)
        {
            cells.AddRange(new Figures(source, cache, problems).Poses(name == "figures" ? "" : name)
                .Select(p => (p.Caption, Drawing.Render(p.Svg, 256, 256, 1))));
        }

        foreach (var error in problems.Errors)
        {
            Console.Error.WriteLine(error);
        }

        if (cells.Count == 0)
        {
            Console.Error.WriteLine($"There is no folder, atlas or figure \"{name}\".");
            return 1;
        }

        using var sheet = Draw(cells, columns);
        File.WriteAllBytes(file, AtlasMaker.Png(sheet));
        return 0;
    }

    private static SKBitmap Draw(List<(string Caption, SKBitmap Bitmap)> cells, int columns)
    {
        const int Gap = 16;
        const int Line = 24;
        var (width, height) = (cells.Max(c => c.Bitmap.Width) + Gap, cells.Max(c => c.Bitmap.Height) + Gap);
        columns = columns > 0 ? columns : Math.Clamp(1600 / width, 1, cells.Count);
        var sheet = new SKBitmap(columns * width, (cells.Count + columns - 1) / columns * (height + Line));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColor.Parse("#36406F"));
        using var face = SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-SemiBold.ttf"));
        using var font = new SKFont(face, 15);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        for (var i = 0; i < cells.Count; i++)
        {
            var (caption, bitmap) = cells[i];
            var (x, y) = (i % columns * width, i / columns * (height + Line));
            var (left, top) = (x + ((width - bitmap.Width) / 2), y + ((height - bitmap.Height) / 2));
            canvas.DrawBitmap(bitmap, left, top, SKSamplingOptions.Default);
            canvas.DrawText(caption, x + (width / 2), y + height + 12, SKTextAlign.Center, font, ink);
        }

        return sheet;
    }
}
