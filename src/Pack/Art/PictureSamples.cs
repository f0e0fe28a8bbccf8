/*
 * Finds and renders the art that a name stands for. The name is tried first as one picture in an
 * atlas, which is rendered in its grades. Otherwise the drawings of the folder or atlas of that
 * name are read, the layers of a place are gathered under one name, and each group is flattened
 * into one bitmap. These drawings are read only while the result is enumerated, so their problems
 * are complete only after that.
 */
using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>The pictures of art/ that a contact sheet shows.</summary>
internal static class PictureSamples
{
    private const float GradesScale = 1.25f;
    private const float MaxPlaceSize = 760;
    private const float MaxPictureSize = 360;

    /// <summary>The pictures of a place, from back to front.</summary>
    private static readonly string[] Layers = ["-sky", "-far", "-middle", "-ground"];

    /// <summary>Nothing when there is no such folder, atlas or picture.</summary>
    public static IEnumerable<(string Name, SKBitmap Bitmap)> Of(Source source, string name, Problems problems)
    {
        var parent = name[..Math.Max(name.LastIndexOf('/'), 0)];
        if (source.Find($"art/{parent}.atlas/{Path.GetFileName(name)}.svg") is { } one)
        {
            return new AtlasSource(one.Folder, source, problems).RenderInGrades(one.Name, GradesScale)
                .Select(part => (part.Name, part.Bitmap));
        }

        // Only a name without files in an atlas can have places: there meadow-sky and
        // meadow-ground share the key meadow, while in an atlas each keeps its own name.
        var hasPlaces = !source.Under($"art/{name}.atlas").Any();
        return Drawings(source, name, problems)
            .GroupBy(d => hasPlaces && Layers.FirstOrDefault(d.Name.EndsWith) is { } layer ? d.Name[..^layer.Length] : d.Name)
            .Select(place => (place.Key, Stack([.. place.OrderBy(d => Array.FindIndex(Layers, d.Name.EndsWith)).Select(d => d.Drawing)])));
    }

    private static IEnumerable<(string Name, Drawing Drawing)> Drawings(Source source, string name, Problems problems)
    {
        var files = source.Under($"art/{name}", ".svg").Where(file => file.Folder == $"{name}/")
            .Concat(source.Under($"art/{name}.atlas", ".svg").Where(file => file.Name[0] != '_'));
        var variants = source.Find($"art/{name}/{Variants.FileName}") is { } recipe ? Variants.Read(recipe, source, problems) : [];
        return (from file in files let drawing = Drawing.Read(file, problems) where drawing is not null select (file.Name, drawing))
            .Concat(variants.Select(variant => (Path.GetFileName(variant.Path), variant.Drawing)));
    }

    private static SKBitmap Stack(Drawing[] drawings)
    {
        // The rearmost drawing sets scale and canvas size for all, and nothing is enlarged: layers
        // 1520 units long are drawn at .5, a lone picture of 180 stays at 1.
        var scale = Math.Min(1, (drawings.Length > 1 ? MaxPlaceSize : MaxPictureSize) / Math.Max(drawings[0].Width, drawings[0].Height));
        var bitmap = drawings[0].Render(scale);
        using var canvas = new SKCanvas(bitmap);
        foreach (var drawing in drawings.Skip(1))
        {
            using var above = drawing.Render(scale);
            canvas.DrawBitmap(above, 0, 0, SKSamplingOptions.Default);
        }

        return bitmap;
    }
}
