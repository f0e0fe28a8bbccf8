using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Brimoth.Pack;

/// <summary>
/// An SVG file of the art. Its root may carry data-border="left top right bottom" (nine-slice), data-pivot="x y",
/// data-scale (pixels a unit for a picture that stands alone) and data-tint="LIGHT BASE DEEP", the three colours that
/// <see cref="Tints"/> may replace. It may use other drawings, by their path in content:
/// &lt;use href="art/Icon/Items.atlas/sword.svg" x="0" y="0" width="128" height="128"/&gt;.
/// </summary>
internal sealed partial class Drawing
{
    private const int MaxNesting = 9;

    private static readonly string[] UnsupportedElements = ["filter", "mask", "image", "script", "text", "foreignObject", "style"];

    private Drawing(string svg, XElement root)
    {
        Svg = svg;
        Width = Number(root.Attribute("width")?.Value);
        Height = Number(root.Attribute("height")?.Value);
        Border = Numbers(root.Attribute("data-border")?.Value, 4);
        Scale = Number(root.Attribute("data-scale")?.Value);
        Pivot = Numbers(root.Attribute("data-pivot")?.Value, 2);
        Tint = root.Attribute("data-tint")?.Value.Split(' ') ?? [];
    }

    public string Svg { get; }

    private string Inside =>
        Svg[(Svg.IndexOf('>', StringComparison.Ordinal) + 1)..Svg.LastIndexOf("</svg>", StringComparison.Ordinal)];

    /// <summary>In design units.</summary>
    public float Width { get; }

    public float Height { get; }

    /// <summary>Pixels a unit for a picture that stands alone; 0 where the file says nothing.</summary>
    public float Scale { get; }

    public float[] Border { get; }

    public float[] Pivot { get; }

    public string[] Tint { get; }

    /// <summary>The drawing of a file; null, and a problem, when it cannot be drawn.</summary>
    public static Drawing? Read(SourceFile file, Problems problems)
    {
        try
        {
            var text = InlineUses(file);
            var root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!;
            foreach (var element in root.Descendants().Where(e => UnsupportedElements.Contains(e.Name.LocalName)))
            {
                problems.Add(file, ((IXmlLineInfo)element).LineNumber,
                    $"the element \"{element.Name.LocalName}\" is not drawn; use paths, basic shapes and gradients.");
            }

            var names = root.Descendants().Attributes("id").Select(id => id.Value).ToHashSet();
            foreach (var used in Used().Matches(text).Select(m => m.Groups[1].Value).Distinct().Where(n => !names.Contains(n)))
            {
                problems.Add(file, $"it uses \"#{used}\", which it does not have; nothing would be drawn there.");
            }

            var drawing = new Drawing(text, root);
            if (drawing.Width > 0 && drawing.Height > 0)
            {
                return drawing;
            }

            problems.Add(file, 1, "the root needs a width and a height.");
        }
        catch (Exception e) when (e is XmlException or FormatException or IOException)
        {
            problems.Add(file, e, "no valid drawing: ");
        }

        return null;
    }

    private static string InlineUses(SourceFile file, int depth = 0) => OtherDrawing().Replace(file.Text, use =>
    {
        if (depth > MaxNesting)
        {
            throw new FormatException($"{file.Path} uses itself.");
        }

        // Each keeps its own names; its root takes place and size from here.
        var root = XElement.Parse(Name().Replace(InlineUses(file.Other(use.Groups[1].Value), depth + 1), $"$1u{use.Index}-"));
        foreach (var place in XElement.Parse($"<use{use.Groups[2].Value}/>").Attributes())
        {
            root.SetAttributeValue(place.Name, place.Value);
        }

        return root.ToString();
    });

    /// <summary>The other drawings that a file uses.</summary>
    public static IEnumerable<string> UsedPaths(SourceFile file) => OtherDrawing().Matches(file.Text).Select(use => use.Groups[1].Value);

    public Drawing Tinted(string[] colours)
    {
        var svg = Svg;
        for (var i = 0; i < Tint.Length; i++)
        {
            svg = svg.Replace(Tint[i], colours[i], StringComparison.OrdinalIgnoreCase);
        }

        return Parse(svg);
    }

    /// <summary>This drawing with another one, of the same size, in place of its group "picture".</summary>
    public Drawing Around(Drawing picture)
    {
        var svg = Svg.Replace("<g id=\"picture\"/>", picture.Inside, StringComparison.Ordinal);
        return Parse(svg);
    }

    /// <summary>This drawing with another one in its middle, half as large.</summary>
    public Drawing With(Drawing sign)
    {
        // Both may call their colours "gold", and mean different ones.
        var inner = Name().Replace(sign.Inside, "$1sign-");
        var svg = $"{Svg[..Svg.LastIndexOf("</svg>", StringComparison.Ordinal)]}"
            + $"<g transform=\"translate(31 31) scale(.52)\">{inner}</g></svg>";
        return Parse(svg);
    }

    /// <summary>In other colours; lanterns and fires may stay as they are.</summary>
    public Drawing Recoloured(Func<SKColor, SKColor> change, bool keepsFire)
    {
        var svg = Colour().Replace(Svg, match =>
        {
            var colour = SKColor.Parse(match.Value);
            return keepsFire && IsFire(colour) ? match.Value : $"#{(uint)change(colour) & 0xFFFFFF:x6}";
        });
        return Parse(svg);
    }

    public SKBitmap Render(float scale) =>
        Render(Svg, (int)MathF.Ceiling(Width * scale), (int)MathF.Ceiling(Height * scale), scale);

    public static SKBitmap Render(string svg, int width, int height, float scale)
    {
        using var picture = new SKSvg();
        picture.FromSvg(svg);
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(scale);
        canvas.DrawPicture(picture.Picture);
        return bitmap;
    }

    /// <summary>A bright, saturated red to yellow.</summary>
    private static bool IsFire(SKColor colour)
    {
        colour.ToHsl(out var hue, out var saturation, out var lightness);
        return hue < 60 && saturation > 70 && lightness is > 48 and < 92;
    }

    private static Drawing Parse(string svg) => new(svg, XDocument.Parse(svg).Root!);

    private static float Number(string? text) => float.Parse(text ?? "0", CultureInfo.InvariantCulture);

    private static float[] Numbers(string? text, int count) =>
        text is null ? new float[count]
        : text.Split(' ') is var parts && parts.Length == count ? [.. parts.Select(Number)]
        : throw new FormatException($"\"{text}\" needs {count} numbers.");

    [GeneratedRegex("""(id="|url\(#|href="#)""")]
    private static partial Regex Name();

    [GeneratedRegex("<use href=\"(art/[^\"]+)\"([^/]*)/>")]
    private static partial Regex OtherDrawing();

    [GeneratedRegex("""(?:url\(|href=")#([^")]+)""")]
    private static partial Regex Used();

    [GeneratedRegex("#[0-9A-Fa-f]{6}")]
    private static partial Regex Colour();
}
