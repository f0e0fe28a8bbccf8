using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>Contact sheets, to see a group of art at one glance.</summary>
internal static class Sheet
{
    public static void Write(string content, string output, string name, string file)
    {
        var source = new Source(content);
        var problems = new Problems();
        var pictures = source.Under($"art/{name}", ".svg").Concat(source.Under($"art/{name}.atlas", ".svg")).ToList();
        var drawings = pictures.Count > 0
            ? pictures.Select(f => (f.Name, Drawing: Drawing.Read(f, problems))).Where(d => d.Drawing is not null)
                .Select(d => (d.Name, d.Drawing!.Render(Math.Min(1, 360 / Math.Max(d.Drawing.Width, d.Drawing.Height)))))
            : new Figures(source, new MakerCache(Path.Combine(output, "cache")), problems).Poses(name == "figures" ? "" : name)
                .Select(p => (p.Caption, Drawing.Render(p.Svg, 256, 256, 1)));
        var all = drawings.ToList();
        var cell = all.Max(d => Math.Max(d.Item2.Width, d.Item2.Height)) + 16;
        var columns = name.Length > 0 && pictures.Count == 0 && name != "figures" ? 8 : Math.Max(1, 1600 / cell);
        using var sheet = new SKBitmap(columns * cell, (all.Count + columns - 1) / columns * (cell + 24));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColor.Parse("#36406F"));
        var face = SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-SemiBold.ttf"));
        using var font = new SKFont(face, 15);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        for (var i = 0; i < all.Count; i++)
        {
            var (caption, bitmap) = all[i];
            var (x, y) = (i % columns * cell, i / columns * (cell + 24));
            var (left, top) = (x + ((cell - bitmap.Width) / 2), y + ((cell - bitmap.Height) / 2));
            canvas.DrawBitmap(bitmap, left, top, SKSamplingOptions.Default);
            canvas.DrawText(caption, x + (cell / 2), y + cell + 12, SKTextAlign.Center, font, ink);
        }

        File.WriteAllBytes(file, AtlasMaker.Png(sheet));
        foreach (var error in problems.Errors)
        {
            Console.WriteLine(error);
        }
    }
}
