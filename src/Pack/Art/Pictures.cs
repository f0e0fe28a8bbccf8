using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>
/// The pictures of art/. A folder NAME.atlas becomes one atlas; other pictures stand alone. The file atlas.txt in such a
/// folder may say "scale 1.5" (pixels a unit, else 2), "grades sword belt" (these also in the colours of every grade, as
/// sword-leaf) and "use Icon/Items coin gem:jewel" (pictures of another atlas too, maybe under another name), and "on
/// ticket crown" (also a ticket with a crown on it, as ticket-crown). A file _GRADE.svg
/// there is what adorns pictures of that grade. The file variants.txt of a folder makes more pictures from those beside it.
/// </summary>
internal static class Pictures
{
    private static readonly string Version = BuildCache.Version("Art");

    /// <summary>The pictures of a place, from back to front.</summary>
    private static readonly string[] Layers = ["-sky", "-far", "-middle", "-ground"];

    public static IEnumerable<Entry> Make(Source source, BuildCache cache, Problems problems)
    {
        var jobs = source.Under("art")
            .Where(f => f.Extension == ".svg" || f.Path.EndsWith("/atlas.txt", StringComparison.Ordinal))
            .GroupBy(f => f.Folder.EndsWith(".atlas/", StringComparison.Ordinal) ? f.Folder : f.Path);
        return jobs.AsParallel().AsOrdered().SelectMany(job => job.Key.EndsWith('/')
            ? Atlas(job.Key, [.. job], source, cache, problems)
            : Single(job.First(), cache, problems))
            .Concat(source.Under("art").Where(f => f.Path.EndsWith("/variants.txt", StringComparison.Ordinal))
                .SelectMany(f => Variants(f, source, problems)).AsParallel().AsOrdered()
                .SelectMany(v => Single(v.Path, v.Drawing, cache)))
            .ToList();
    }

    /// <summary>For contact sheets; nothing when there is no such folder, atlas or picture.</summary>
    public static IEnumerable<(string Name, SKBitmap Bitmap)> Samples(Source source, string name, Problems problems)
    {
        if (source.Find($"art/{name[..Math.Max(name.LastIndexOf('/'), 0)]}.atlas/{Path.GetFileName(name)}.svg") is { } one)
        {
            return Drawing.Read(one, problems) is { } drawing
                ? Parts(one.Name, drawing, 1.25f, Adornments(source, one.Folder, problems)).Select(p => (p.Name, p.Bitmap))
                : [];
        }

        var files = source.Under($"art/{name}", ".svg").Where(f => f.Folder == $"{name}/")
            .Concat(source.Under($"art/{name}.atlas", ".svg").Where(f => f.Name[0] != '_'));
        var drawings = files.Select(f => (f.Name, Drawing: Drawing.Read(f, problems))).Where(d => d.Drawing is not null)
            .Concat(source.Find($"art/{name}/variants.txt") is { } recipe
                ? Variants(recipe, source, problems).Select(v => (Name: Path.GetFileName(v.Path), Drawing: (Drawing?)v.Drawing))
                : []);
        var isPlaces = source.Find($"art/{name}.atlas/atlas.txt") is null;
        return drawings.GroupBy(d => isPlaces && Layers.FirstOrDefault(d.Name.EndsWith) is { } layer ? d.Name[..^layer.Length] : d.Name)
            .Select(place => (place.Key, Stack([.. place.OrderBy(d => Array.FindIndex(Layers, d.Name.EndsWith)).Select(d => d.Drawing!)])));
    }

    private static SKBitmap Stack(Drawing[] drawings)
    {
        var scale = Math.Min(1, (drawings.Length > 1 ? 760 : 360) / Math.Max(drawings[0].Width, drawings[0].Height));
        var bitmap = drawings[0].Render(scale);
        using var canvas = new SKCanvas(bitmap);
        foreach (var drawing in drawings.Skip(1))
        {
            using var above = drawing.Render(scale);
            canvas.DrawBitmap(above, 0, 0, SKSamplingOptions.Default);
        }

        return bitmap;
    }

    /// <summary>
    /// A line such as "night-meadow dusk-meadow -40 .9 .8" makes each picture dusk-meadow... again as night-meadow..., with its
    /// colours changed as <see cref="Recolouring"/> reads the rest of the line. Lanterns and fires keep theirs, unless the
    /// line ends with "all". The first line that makes a name wins.
    /// </summary>
    private static IEnumerable<(string Path, Drawing Drawing)> Variants(SourceFile recipe, Source source, Problems problems)
    {
        var made = new HashSet<string>();
        var lines = recipe.Text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#'))
            {
                continue;
            }

            var keepsFire = words[^1] != "all";
            var change = Recolouring.Parse([.. words.Skip(2).SkipLast(keepsFire ? 0 : 1)]);
            var files = words.Length < 2 ? [] : source.Under($"art/{recipe.Folder[..^1]}", ".svg")
                .Where(f => f.Folder == recipe.Folder && f.Name.StartsWith(words[1], StringComparison.Ordinal)).ToList();
            if (change is null || files.Count == 0)
            {
                problems.Add($"content/{recipe.Path}", i + 1,
                    "a variant needs its name, that of pictures beside this file, and three numbers or some colours.");
                continue;
            }

            foreach (var file in files)
            {
                var name = words[0] + file.Name[words[1].Length..];
                if (made.Add(name) && Drawing.Read(file, problems) is { } drawing)
                {
                    yield return (recipe.Folder + name, drawing.Recoloured(change, keepsFire));
                }
            }
        }
    }

    private static Entry[] Atlas(string folder, SourceFile[] files, Source source, BuildCache cache, Problems problems)
    {
        var settings = source.Find($"art/{folder}atlas.txt");
        var lines = settings?.Text.Split('\n', StringSplitOptions.TrimEntries) ?? [];
        var scale = 2f;
        if (lines.FirstOrDefault(l => l.StartsWith("scale ", StringComparison.Ordinal)) is { } line
            && !(float.TryParse(line[6..], CultureInfo.InvariantCulture, out scale) && scale > 0))
        {
            problems.Add($"content/{settings!.Path}", $"\"{line}\" is no number of pixels a unit.");
            scale = 2;
        }

        var graded = lines.Where(l => l.StartsWith("grades ", StringComparison.Ordinal)).SelectMany(l => l.Split(' ').Skip(1)).ToHashSet();
        var adornments = Adornments(source, folder, problems);
        var place = folder.LastIndexOf('/', folder.Length - 2) + 1;
        var name = folder[place..^".atlas/".Length];
        var used = lines.Where(l => l.StartsWith("use ", StringComparison.Ordinal))
            .SelectMany(l => Used(l.Split(' '), source, settings!, problems));
        (string Name, SourceFile File)[] all =
            [.. files.Where(f => f.Extension == ".svg" && f.Name[0] != '_').Select(f => (f.Name, f)), .. used];
        var drawings = all.Select(f => (f.Name, Drawing: Drawing.Read(f.File, problems))).Where(d => d.Drawing is not null)
            .ToList();
        foreach (var words in lines.Where(l => l.StartsWith("on ", StringComparison.Ordinal)).Select(l => l.Split(' ')))
        {
            foreach (var sign in words.Skip(2))
            {
                if (Find(words[1]) is { } below && Find(sign) is { } above)
                {
                    drawings.Add(($"{words[1]}-{sign}", below.With(above)));
                }
            }
        }

        foreach (var other in graded.Except(drawings.Where(d => d.Drawing!.Tint.Length > 0).Select(d => d.Name)))
        {
            problems.Add($"content/{settings!.Path}", $"there is no picture \"{other}\" with data-tint to be had in grades.");
        }

        Drawing? Find(string picture)
        {
            var found = drawings.Find(d => d.Name == picture).Drawing;
            if (found is null)
            {
                problems.Add($"content/{settings!.Path}", $"there is no picture \"{picture}\".");
            }

            return found;
        }

        var inputs = drawings.Concat(adornments.Select(a => (Name: a.Key, Drawing: (Drawing?)a.Value)))
            .SelectMany(d => new[] { d.Name, d.Drawing!.Svg }).Append(settings?.Text ?? "").Select(Encoding.UTF8.GetBytes);
        return cache.Get($"{Version} {folder}", inputs, () => AtlasMaker.Make(folder[..place], name, scale, AtlasMaker.SmallPage,
            drawings.AsParallel().AsOrdered()
                .SelectMany(d => Parts(d.Name, d.Drawing!, scale, graded.Contains(d.Name) ? adornments : null))));
    }

    private static Dictionary<string, Drawing> Adornments(Source source, string folder, Problems problems) =>
        source.Under($"art/{folder[..^1]}", ".svg").Where(f => f.Name[0] == '_')
            .Select(f => (f.Name, Drawing: Drawing.Read(f, problems))).Where(f => f.Drawing is not null)
            .ToDictionary(f => f.Name[1..], f => f.Drawing!);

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

    /// <summary>The picture, and with adornments also in every grade.</summary>
    private static IEnumerable<Part> Parts(string name, Drawing drawing, float scale, Dictionary<string, Drawing>? adornments)
    {
        yield return new Part(name, drawing.Render(scale), drawing.Border, drawing.Pivot);
        foreach (var (grade, colours) in adornments is null || drawing.Tint.Length == 0 ? [] : Tints.Grades)
        {
            var tinted = drawing.Tinted(colours);
            var adorned = adornments!.TryGetValue(grade, out var adornment) ? adornment.Around(tinted) : tinted;
            yield return new Part($"{name}-{grade}", adorned.Render(scale), drawing.Border, drawing.Pivot);
        }
    }

    private static Entry[] Single(SourceFile file, BuildCache cache, Problems problems) =>
        Drawing.Read(file, problems) is { } drawing ? Single(file.Folder + file.Name, drawing, cache) : [];

    private static Entry[] Single(string path, Drawing drawing, BuildCache cache) =>
        cache.Get($"{Version} {path}", [Encoding.UTF8.GetBytes(drawing.Svg)], () => Single(path, drawing));

    /// <summary>Full-screen pictures are soft: a pixel a unit is enough. Without transparency they become JPEG.</summary>
    private static Entry[] Single(string path, Drawing drawing)
    {
        using var bitmap = drawing.Render(drawing.Scale > 0 ? drawing.Scale : drawing.Width >= 720 ? 1 : 2);
        if (!IsOpaque(bitmap))
        {
            var part = AtlasMaker.Trim(new Part(path, bitmap, new float[4], new float[2]), 1);
            using var visible = part.Bitmap;
            return
            [
                new Entry($"{path}.png", AtlasMaker.Png(visible)),
                new Entry($"{path}-place.txt", Encoding.UTF8.GetBytes($"{part.Width} {part.Height} {part.OffsetX} {part.OffsetY}")),
            ];
        }

        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, 92);
        return [new Entry($"{path}.jpg", data.ToArray())];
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
