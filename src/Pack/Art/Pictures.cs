/*
 * Turns the drawings below art/ into packed entries: atlases, pictures that stand alone, and
 * recoloured variants. Make runs these groups one after another when it builds its result, each in
 * parallel but with its order kept. Rendering goes through the cache and is skipped while version,
 * path and inputs stay the same. Drawings outside the atlases are read before the cache is asked,
 * so their problems are reported on a cache hit too.
 */
using System.Text;
using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>The pictures of art/. A folder NAME.atlas becomes one atlas; other pictures stand alone.</summary>
internal static class Pictures
{
    private const int JpegQuality = 92;

    private static readonly string Version = BuildCache.Version("Art");

    /// <summary>
    /// The parallel steps share problems and cache, so both must take calls from several threads at
    /// once.
    /// </summary>
    public static IEnumerable<Entry> Make(Source source, BuildCache cache, Problems problems)
    {
        var atlases = source.Under("art").Where(IsInAtlas).Select(file => file.Folder).Distinct().AsParallel().AsOrdered()
            .Select(folder => new AtlasSource(folder, source, problems))
            .SelectMany(atlas => cache.Get($"{Version} {atlas.Folder}", atlas.Inputs, atlas.Make));
        var singles = source.Under("art", ".svg").Where(file => !IsInAtlas(file)).AsParallel().AsOrdered()
            .SelectMany(file => Single(file, cache, problems));
        var variants = source.Under("art", $"/{Variants.FileName}").SelectMany(recipe => Variants.Read(recipe, source, problems))
            .AsParallel().AsOrdered()
            .SelectMany(variant => Single(variant.Path, variant.Drawing, cache));
        return [.. atlases, .. singles, .. variants];
    }

    /// <summary>One that the server hands out: whole, with a pixel a unit.</summary>
    public static byte[] Png(SourceFile file, BuildCache cache, Problems problems)
    {
        if (Drawing.Read(file, problems) is not { } drawing)
        {
            return [];
        }

        return cache.Get($"{Version} {file.Path}", [Encoding.UTF8.GetBytes(drawing.Svg)], () =>
        {
            using var bitmap = drawing.Render(1);
            using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
            return [new Entry(file.Path, png.ToArray())];
        })[0].Bytes;
    }

    private static bool IsInAtlas(SourceFile file) => file.Folder.EndsWith(".atlas/", StringComparison.Ordinal);

    /// <summary>A file that starts with "_" is only a piece of other drawings: it is checked, but not packed.</summary>
    private static Entry[] Single(SourceFile file, BuildCache cache, Problems problems) =>
        Drawing.Read(file, problems) is { } drawing && file.Name[0] != '_' ? Single(file.Folder + file.Name, drawing, cache) : [];

    /// <summary>
    /// The input is the SVG with its used drawings already inlined, so a change to one of those
    /// changes the key as well.
    /// </summary>
    private static Entry[] Single(string path, Drawing drawing, BuildCache cache) =>
        cache.Get($"{Version} {path}", [Encoding.UTF8.GetBytes(drawing.Svg)], () => Single(path, drawing));

    /// <summary>Full-screen pictures are soft: a pixel a unit is enough. Without transparency they become JPEG.</summary>
    private static Entry[] Single(string path, Drawing drawing)
    {
        // The file's own data-scale wins. Without it, a picture narrower than the projection gets
        // two pixels a unit, so 100 by 50 becomes 200 by 100.
        using var bitmap = drawing.Render(drawing.Scale > 0 ? drawing.Scale : drawing.Width >= Engine.Projection.Width ? 1 : 2);
        if (!IsOpaque(bitmap))
        {
            // The place file holds eight numbers: width, height and offsets of the trimmed part,
            // then x, y, width and height of its opaque area in pixels.
            var part = AtlasMaker.Trim(new Part(path, bitmap, new float[4], new float[2]), 1);
            using var visible = part.Bitmap;
            return
            [
                new Entry($"{path}.png", AtlasMaker.Png(visible)),
                new Entry($"{path}-place.txt", Encoding.UTF8.GetBytes(
                    $"{part.Width} {part.Height} {part.OffsetX} {part.OffsetY} {string.Join(' ', OpaqueArea.Of(visible))}")),
            ];
        }

        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, JpegQuality);
        return [new Entry($"{path}.jpg", data.ToArray())];
    }

    private static bool IsOpaque(SKBitmap bitmap)
    {
        // Render makes four bytes a pixel with alpha last, at 3, 7, 11 and so on; a single alpha
        // of 254 is enough to choose PNG.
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
