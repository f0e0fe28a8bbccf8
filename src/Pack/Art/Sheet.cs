/*
 * Draws a contact sheet for a name and writes it as a PNG; the result is 0, or 1 when there is
 * nothing to show. Write collects captioned bitmaps from PictureSamples, adds portraits for
 * Icon/Figures, and turns to the poses of Figures only when it has no cells so far. Errors are
 * printed but do not stop the sheet. Draw first divides the cells into lines, since the size of
 * the sheet depends on all of them, and then paints.
 */
using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>Contact sheets, to see a group of art at one glance.</summary>
internal static class Sheet
{
    /// <summary>
    /// An atlas (Common/Common), a picture in its grades (Icon/Items/ring), a folder (Common/Title), places with their layers
    /// on each other (Battle/Background), all figures (figures), their portraits (Icon/Figures), or the motions of one (Dragon).
    /// </summary>
    public static int Write(string content, string output, string name, string file)
    {
        var source = new Source(content);
        var problems = new Problems();
        var cache = new BuildCache(Path.Combine(output, ".cache"));
        List<(string Caption, SKBitmap Bitmap)> cells = [.. PictureSamples.Of(source, name, problems)];
        if (name == "Icon/Figures")
        {
            cells.AddRange(new Figures(source, cache, problems).Portraits()
                .Select(p => (p.Name, Drawing.Render(p.Svg, (int)p.Size, (int)p.Size, 1))));
        }

        // This must be settled before the poses fill the list: no cells yet, and a name other than
        // "figures", means one figure, with Figures.Frames cells in each line.
        var columns = cells.Count > 0 || name == "figures" ? 0 : Figures.Frames;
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

    /// <summary>In lines like text, or so many in each.</summary>
    private static SKBitmap Draw(List<(string Caption, SKBitmap Bitmap)> cells, int columns)
    {
        const int Gap = 16;
        const int Caption = 24;
        const int Narrow = 124;
        const int Wide = 1600;
        using var face = SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-SemiBold.ttf"));
        using var font = new SKFont(face, 15);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        var lines = new List<List<(string Caption, SKBitmap Bitmap)>>();
        var width = 0;
        foreach (var cell in cells)
        {
            // Without columns, a line breaks before the cell that would pass Wide: four cells of
            // 376 make 1504, a fifth would make 1880. A cell wider than that gets its own line.
            // The empty check comes first because lines[^1] needs a line.
            if (lines.Count == 0 || (columns > 0 ? lines[^1].Count == columns : width + Width(cell) > Wide))
            {
                lines.Add([]);
                width = 0;
            }

            lines[^1].Add(cell);
            width += Width(cell);
        }

        // Max throws on an empty list, so there must be a cell; Write returns early when there is
        // none.
        var sheet = new SKBitmap(lines.Max(l => l.Sum(Width)), lines.Sum(Height));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColor.Parse("#36406F"));
        var y = 0;
        foreach (var line in lines)
        {
            // The caption strip begins at bottom. With y at 0 and a tallest bitmap of 100 that is
            // 116, so this bitmap starts at 8 and one of 40 at 38, both centred above the strip.
            var (x, bottom) = (0, y + Height(line) - Caption);
            foreach (var cell in line)
            {
                var (bitmap, middle) = (cell.Bitmap, x + (Width(cell) / 2));
                canvas.DrawBitmap(bitmap, middle - (bitmap.Width / 2), (y + bottom - bitmap.Height) / 2, SKSamplingOptions.Default);
                canvas.DrawText(cell.Caption, middle, bottom + 12, SKTextAlign.Center, font, ink);
                x += Width(cell);
            }

            y += Height(line);
        }

        return sheet;

        // A caption wider than its bitmap widens the cell, which keeps it clear of its neighbours.
        int Width((string Caption, SKBitmap Bitmap) cell) =>
            Gap + Math.Max(Math.Max(cell.Bitmap.Width, Narrow), (int)font.MeasureText(cell.Caption));

        static int Height(List<(string Caption, SKBitmap Bitmap)> line) => line.Max(c => c.Bitmap.Height) + Gap + Caption;
    }
}
