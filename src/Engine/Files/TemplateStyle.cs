/*
 * Sorts the children of one style element into two tables when it is constructed, then answers
 * lookups from them. Names ignore case, and a repeated name replaces the earlier entry of its
 * kind. Without a root, both tables stay empty, yet literal colours still parse.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Brimoth.Engine;

/// <summary>Colours and looks by name: the template "Common/Style", whose root is a Style element.</summary>
internal sealed class TemplateStyle
{
    private static readonly XElement Empty = new("Style");
    private readonly Dictionary<string, Color> _colors = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, XElement> _looks = new(StringComparer.OrdinalIgnoreCase);

    public TemplateStyle(XElement? root, Action<XElement, string> warn)
    {
        root ??= Empty;
        Atlas = root.Attribute("atlas")?.Value ?? "";
        Font = root.Attribute("font")?.Value ?? "";
        foreach (var element in root.Elements())
        {
            var name = element.Attribute("name")?.Value ?? "";
            // Only the exact spelling "Look" counts; "look" would be read as a colour.
            if (element.Name.LocalName == "Look")
            {
                _looks[name] = element;
            }
            else if (Color.TryParse(element.Attribute("value")?.Value, out var color))
            {
                _colors[name] = color;
            }
            else
            {
                // Loading goes on, and an earlier colour of that name stays.
                warn(element, $"the colour \"{name}\" has no value RRGGBB");
            }
        }
    }

    /// <summary>What elements without an atlas use.</summary>
    public string Atlas { get; }

    public string Font { get; }

    public XElement? Look(string name) => _looks.GetValueOrDefault(name);

    /// <summary>RRGGBB, RRGGBBAA, or a name, maybe with its strength: "Ink*0.72".</summary>
    public bool TryColor(string text, out Color color)
    {
        var star = text.IndexOf('*', StringComparison.Ordinal);
        // "Ink*0.72" resolves "Ink" first, then multiplies its own alpha by 0.72. The invariant
        // culture keeps the point a decimal separator everywhere.
        if (star > 0 && TryColor(text[..star], out color)
            && float.TryParse(text.AsSpan(star + 1), CultureInfo.InvariantCulture, out var alpha))
        {
            color = color.WithAlpha(color.A * alpha);
            return true;
        }

        // Names go first, so a colour named like a hex value hides that value.
        return _colors.TryGetValue(text, out color) || Color.TryParse(text, out color);
    }
}
