/*
 * Looks up the parts of the figures and writes them as SVG text, with the colour roles replaced by
 * tones of the palette. Art walks a part through Shape and Paint, which note the gradients they
 * refer to, and then has Gradient define just those. Rim needs no palette and gives the ink
 * silhouette that is laid behind the art. The class only reads its two tables, so one instance can
 * serve several figures at once.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Brimoth.Pack;

/// <summary>
/// The named parts of the figures, and how a part is painted. url(#role) in a drawing stands for the shaded ramp that the
/// skin gives to that role, url(#role-l), -b and -d for its flat light, base and deep colour, -g for a glow.
/// </summary>
internal sealed partial class PartLibrary(
    Dictionary<string, Dictionary<string, XElement>> files, Dictionary<string, string[]> ramps)
{
    private const string Ink = "#2A2140";
    private const string Line = $"stroke=\"{Ink}\" stroke-linejoin=\"round\" stroke-linecap=\"round\"";
    private const float RimWidth = 8;
    private const float LineWidth = 3.2f;

    /// <summary>
    /// The figure's own library goes before "common", so a part there replaces the common one of
    /// the same name. An unknown library just leaves "common"; null means that neither has the
    /// part.
    /// </summary>
    public XElement? Find(string library, string part) =>
        files.GetValueOrDefault(library)?.GetValueOrDefault(part) ?? files["common"].GetValueOrDefault(part);

    public bool HasRamp(string name) => ramps.ContainsKey(name);

    /// <summary>The part in its colours, as the content of an SVG group. Small pictures want thinner lines.</summary>
    public string Art(XElement part, IReadOnlyDictionary<string, string> colors, float lines = 1)
    {
        // Filled while the shapes are written, so the shapes must be built before the definitions.
        // The fixed order helps equal parts give equal text, which FigureBaker compares to share
        // images.
        var used = new SortedSet<string>(StringComparer.Ordinal);
        var shapes = string.Concat(part.Elements().Select(e => Shape(e, colors, used)));
        return $"<defs>{string.Concat(used.Select(Gradient))}</defs>"
            + string.Create(CultureInfo.InvariantCulture, $"<g stroke-width=\"{LineWidth * lines}\" {Line}>{shapes}</g>");
    }

    /// <summary>The outline: the shapes that leave the stroke to their part, in ink and a little larger.</summary>
    public static string Rim(XElement part, float lines = 1)
    {
        // Without their own fill the shapes take the ink of the group around them. If no shape
        // qualifies the result is empty, and the baker then makes no rim image.
        var shapes = part.Elements()
            .Where(e => e.Name.LocalName != "g" && e.Attribute("stroke") is null && e.Attribute("stroke-width") is null)
            .Select(e => new XElement(e.Name.LocalName, e.Attributes().Where(a => a.Name != "fill")));
        var text = string.Concat(shapes.Select(s => s.ToString(SaveOptions.DisableFormatting)));
        return text.Length == 0 ? ""
            : string.Create(CultureInfo.InvariantCulture, $"<g fill=\"{Ink}\" stroke-width=\"{RimWidth * lines}\" {Line}>{text}</g>");
    }

    /// <summary>
    /// Blends two colours of the form #RRGGBB channel by channel; k = 0 gives a, 1 gives b. For 80
    /// and 20 (128 and 32) at 0.62 it is 128 - 59.52, rounded to 68, so 44.
    /// </summary>
    private static string Mix(string a, string b, float k)
    {
        static int At(string colour, int i) =>
            int.Parse(colour.AsSpan(i, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        var result = new StringBuilder("#");
        for (var i = 1; i < 7; i += 2)
        {
            result.Append(((int)MathF.Round(At(a, i) + ((At(b, i) - At(a, i)) * k)))
                .ToString("X2", CultureInfo.InvariantCulture));
        }

        return result.ToString();
    }

    /// <summary>Lit from the top left, with a deep edge at the lower right.</summary>
    private string Gradient(string id)
    {
        // A glow is the base tone at half opacity, fading to nothing at the edge.
        if (id.EndsWith("-g", StringComparison.Ordinal))
        {
            var glow = ramps[id[..^2]][1];
            return $"<radialGradient id=\"c-{id}\"><stop offset=\".2\" stop-color=\"{glow}\" stop-opacity=\".5\"/>"
                + $"<stop offset=\"1\" stop-color=\"{glow}\" stop-opacity=\"0\"/></radialGradient>";
        }

        // A ramp needs three tones, light, base and deep. The base stays flat from 0.55 to 0.8,
        // and the short step to 0.82 makes the dark edge look almost cut.
        var (light, middle, deep) = (ramps[id][0], ramps[id][1], ramps[id][2]);
        return $"<radialGradient id=\"c-{id}\" cx=\".36\" cy=\".26\" r=\".8\"><stop offset=\"0\" stop-color=\"{light}\"/>"
            + $"<stop offset=\"0.55\" stop-color=\"{middle}\"/><stop offset=\"0.8\" stop-color=\"{middle}\"/>"
            + $"<stop offset=\"0.82\" stop-color=\"{Mix(middle, deep, .62f)}\"/></radialGradient>";
    }

    /// <summary>
    /// Rewrites an element and its children, carrying over only attributes and nested elements.
    /// Namespace declarations are dropped because the text is put inside an svg element that has
    /// its own.
    /// </summary>
    private string Shape(XElement element, IReadOnlyDictionary<string, string> colors, ISet<string> used)
    {
        var text = new StringBuilder($"<{element.Name.LocalName}");
        foreach (var attribute in element.Attributes().Where(a => !a.IsNamespaceDeclaration))
        {
            text.Append(CultureInfo.InvariantCulture, $" {attribute.Name.LocalName}=\"{Paint(attribute.Value, colors, used)}\"");
        }

        return text.Append('>').Append(string.Concat(element.Elements().Select(e => Shape(e, colors, used))))
            .Append(CultureInfo.InvariantCulture, $"</{element.Name.LocalName}>").ToString();
    }

    /// <summary>
    /// Only a value that is wholly a role reference is replaced. A role that the skin doesn't
    /// assign serves as the name of its own ramp. With "cloth" set to "red", url(#cloth-d) becomes
    /// the third tone of "red", and url(#cloth) becomes url(#c-red).
    /// </summary>
    private string Paint(string value, IReadOnlyDictionary<string, string> colors, ISet<string> used)
    {
        if (Role().Match(value) is not { Success: true } match)
        {
            return value;
        }

        var (role, kind) = (match.Groups[1].Value, match.Groups[2].Value);
        var ramp = colors.GetValueOrDefault(role, role);
        if (!ramps.TryGetValue(ramp, out var tones))
        {
            // Figures.Make catches this and reports it for the figure being baked.
            throw new KeyNotFoundException($"the colour \"{role}\" has no ramp \"{ramp}\" in the palette");
        }

        if (kind is "-l" or "-b" or "-d")
        {
            return tones["lbd".IndexOf(kind[1], StringComparison.Ordinal)];
        }

        // The id is built from the ramp and not the role, so roles with the same ramp share a
        // gradient, and definitions repeated by several parts in one drawing agree.
        used.Add(ramp + kind);
        return $"url(#c-{ramp}{kind})";
    }

    /// <summary>
    /// The second group is empty when there is no suffix, which means the shaded ramp.
    /// </summary>
    [GeneratedRegex(@"^url\(#(\w+)(-\w)?\)$")]
    private static partial Regex Role();
}
