using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>
/// The pictures of art/. A folder NAME.atlas becomes one atlas; other pictures stand alone. The file atlas.txt in such a
/// folder may say "scale 1.5" (pixels a unit, else 2), "tints" (each picture with tint colours also in every grade, as
/// sword-leaf) and "use Icon/Items coin gem:jewel" (pictures of another atlas too, maybe under another name).
/// </summary>
internal static class Pictures
{
    private const string Version = "pictures 2";

    public static IEnumerable<Entry> Make(Source source, MakerCache cache, Problems problems)
    {
        var jobs = source.Under("art")
            .Where(f => f.Extension == ".svg" || f.Path.EndsWith("/atlas.txt", StringComparison.Ordinal))
            .GroupBy(f => f.Folder.EndsWith(".atlas/", StringComparison.Ordinal) ? f.Folder : f.Path);
        return jobs.AsParallel().AsOrdered().SelectMany(job => job.Key.EndsWith('/')
            ? Atlas(job.Key, [.. job], source, cache, problems)
            : Single(job.First(), cache, problems)).ToList();
    }

    private static Entry[] Atlas(string folder, SourceFile[] files, Source source, MakerCache cache, Problems problems)
    {
        var settings = source.Find($"art/{folder}atlas.txt");
        var lines = settings?.Text.Split('\n', StringSplitOptions.TrimEntries) ?? [];
        var scale = lines.FirstOrDefault(l => l.StartsWith("scale ", StringComparison.Ordinal)) is { } line
            ? float.Parse(line[6..], CultureInfo.InvariantCulture)
            : 2;
        var tints = lines.Contains("tints");
        var place = folder.LastIndexOf('/', folder.Length - 2) + 1;
        var name = folder[place..^".atlas/".Length];
        var used = lines.Where(l => l.StartsWith("use ", StringComparison.Ordinal))
            .SelectMany(l => Used(l.Split(' '), source, settings!, problems));
        (string Name, SourceFile File)[] all = [.. files.Where(f => f.Extension == ".svg").Select(f => (f.Name, f)), .. used];
        var drawings = all.Select(f => (f.Name, Drawing: Drawing.Read(f.File, problems))).Where(d => d.Drawing is not null)
            .ToArray();
        var inputs = all.SelectMany(f => new[] { Encoding.UTF8.GetBytes(f.Name), f.File.Bytes });
        return cache.Get($"{Version} {folder} {scale} {tints}", inputs, () => AtlasMaker.Make(folder[..place], name, scale,
            drawings.SelectMany(d => Parts(d.Name, d.Drawing!, scale, tints))));
    }

    private static IEnumerable<(string, SourceFile)> Used(string[] line, Source source, SourceFile settings, Problems problems)
    {
        foreach (var word in line.Skip(2))
        {
            var name = word.Split(':')[0];
            if (source.Find($"art/{line[1]}.atlas/{name}.svg") is { } file)
            {
                yield return (word[(word.IndexOf(':') + 1)..], file);
            }
            else
            {
                problems.Add($"content/{settings.Path}", $"the atlas {line[1]} has no picture \"{name}\".");
            }
        }
    }

    private static IEnumerable<Part> Parts(string name, Drawing drawing, float scale, bool tints)
    {
        yield return new Part(name, drawing.Render(scale), drawing.Border, drawing.Pivot);
        foreach (var (grade, colours) in tints && drawing.Tint.Length > 0 ? Tints.Grades : [])
        {
            yield return new Part($"{name}-{grade}", drawing.Tinted(colours).Render(scale), drawing.Border, drawing.Pivot);
        }
    }

    /// <summary>Full-screen pictures are soft: a pixel a unit is enough. Without transparency they become JPEG.</summary>
    private static Entry[] Single(SourceFile file, MakerCache cache, Problems problems)
    {
        if (Drawing.Read(file, problems) is not { } drawing)
        {
            return [];
        }

        return cache.Get($"{Version} {file.Path}", [file.Bytes], () =>
        {
            using var bitmap = drawing.Render(drawing.Scale > 0 ? drawing.Scale : drawing.Width >= 720 ? 1 : 2);
            var path = file.Folder + file.Name;
            if (!IsOpaque(bitmap))
            {
                return [new Entry($"{path}.png", AtlasMaker.Png(bitmap))];
            }

            using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, 92);
            return [new Entry($"{path}.jpg", data.ToArray())];
        });
    }

    private static bool IsOpaque(SKBitmap bitmap)
    {
        var pixels = bitmap.GetPixelSpan();
        for (var i = 3; i < pixels.Length; i += 4)
        {
            if (pixels[i] != 255)
            {
                return false;
            }
        }

        return true;
    }
}
