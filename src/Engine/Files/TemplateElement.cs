/*
 * Reads the attributes of one XML element as text, numbers, flags, colours, enum values or assets.
 * Text is the base of these lookups: it tries the overrides, then the element's own attribute with
 * parameters filled in, then the look, and records the first two as used. The typed readers build
 * on it and treat empty text like an absent attribute; Numbers, Color and Choice also warn when
 * the text can't be read. WarnOfUnused compares the record with the attribute names, so it must
 * come after the last read.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Brimoth.Engine;

/// <summary>One element of a template: what it says itself, then its look, with parameters filled in.</summary>
internal sealed class TemplateElement
{
    private readonly TemplateReader _reader;
    private readonly XElement _xml;
    private readonly IReadOnlyDictionary<string, string> _parameters;
    /// <summary>
    /// Already filled in by the element they come from, so Text returns them as they are. Children
    /// doesn't pass them on.
    /// </summary>
    private readonly IReadOnlyDictionary<string, string>? _overrides;

    /// <summary>Few enough that a set would cost more.</summary>
    private readonly List<string> _used = ["name"];
    private readonly XElement? _look;

    public TemplateElement(
        TemplateReader reader, XElement xml, IReadOnlyDictionary<string, string> parameters,
        IReadOnlyDictionary<string, string>? overrides = null)
    {
        _reader = reader;
        _xml = xml;
        _parameters = parameters;
        _overrides = overrides;
        // Must follow the assignments, since Text reads those fields. _look is still null here, so
        // the name comes from an override or the element itself.
        if (Text("look") is { Length: > 0 } look)
        {
            _look = reader.Style.Look(look);
            if (_look is null)
            {
                Warn($"no look \"{look}\"");
            }
        }
    }

    public string Name => _xml.Name.LocalName;

    public int Line => TemplateReader.LineOf(_xml);

    /// <summary>It changes a node of a used template, so what it doesn't mention stays as it is.</summary>
    public bool IsSet => Name == "Set";

    /// <summary>
    /// Each enumeration makes new elements with a fresh record of used attributes, so read and
    /// check a child through the same instance.
    /// </summary>
    public IEnumerable<TemplateElement> Children => _xml.Elements().Select(e => new TemplateElement(_reader, e, _parameters));

    /// <summary>All attributes, those of the look apart.</summary>
    public IEnumerable<string> AttributeNames
    {
        get
        {
            var own = _xml.Attributes().Select(static attribute => attribute.Name.LocalName);
            return _overrides is null ? own : own.Union(_overrides.Keys);
        }
    }

    /// <summary>Null when the attribute isn't there.</summary>
    public string? Text(string attribute)
    {
        // An own attribute that is empty still counts as present and hides the look's value.
        // Values of the look get no parameters filled in and aren't marked, as AttributeNames
        // leaves them out.
        if ((_overrides?.GetValueOrDefault(attribute) ?? Fill(_xml.Attribute(attribute)?.Value)) is not { } own)
        {
            return _look?.Attribute(attribute)?.Value;
        }

        MarkUsed(attribute);
        return own;
    }

    public float Number(string attribute, float fallback = 0) => Numbers(attribute, 1) is { } n ? n[0] : fallback;

    /// <summary>
    /// Other text, even "True", is false; only absent or empty text gives the fallback.
    /// </summary>
    public bool Flag(string attribute, bool fallback = false) =>
        Text(attribute) is { Length: > 0 } text ? text is "1" or "true" or "yes" : fallback;

    /// <summary>The asset that the attribute names as folder/name. A missing one is logged with its line.</summary>
    public T? Load<T>(string attribute) where T : class =>
        Text(attribute) is { Length: > 0 } path ? _reader.Load<T>(this, path) : null;

    public void Warn(string message) => _reader.Warn(_xml, message);

    /// <summary>
    /// Absent or empty text gives null in silence, bad text gives null with a warning. Extra
    /// numbers are kept, so callers can test the length: "2 3" with atLeast 1 gives both.
    /// </summary>
    public float[]? Numbers(string attribute, int atLeast)
    {
        if (Text(attribute) is not { Length: > 0 } text)
        {
            return null;
        }

        var parts = text.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
            {
                Warn($"{attribute}=\"{text}\" is no number");
                return null;
            }
        }

        if (numbers.Length < atLeast)
        {
            Warn($"{attribute}=\"{text}\" needs {atLeast} numbers");
            return null;
        }

        return numbers;
    }

    public Vector2? Pair(string attribute) => Numbers(attribute, 2) is { } n ? new(n[0], n[1]) : null;

    public Color? Color(string attribute)
    {
        if (Text(attribute) is not { Length: > 0 } text)
        {
            return null;
        }

        if (_reader.Style.TryColor(text, out var color))
        {
            return color;
        }

        Warn($"{attribute}=\"{text}\" is no colour");
        return null;
    }

    public T Choice<T>(string attribute, T fallback) where T : struct, Enum
    {
        if (Text(attribute) is not { Length: > 0 } text)
        {
            return fallback;
        }

        // Hyphens are dropped and case is ignored, so "filled-horizontal" finds FilledHorizontal.
        if (Enum.TryParse<T>(text.Replace("-", "", StringComparison.Ordinal), ignoreCase: true, out var value))
        {
            return value;
        }

        Warn($"{attribute}=\"{text}\" is none of {string.Join(", ", Enum.GetNames<T>())}");
        return fallback;
    }

    public void MarkUsed(string attribute)
    {
        if (!_used.Contains(attribute))
        {
            _used.Add(attribute);
        }
    }

    public void WarnOfUnused()
    {
        foreach (var name in AttributeNames.Where(n => !_used.Contains(n)))
        {
            Warn($"{Name} has no attribute \"{name}\"");
        }
    }

    private string? Fill(string? text)
    {
        if (text is null || !text.Contains('{', StringComparison.Ordinal))
        {
            return text;
        }

        var filled = text;
        // Parameters are replaced one after another: with width = 40, "{width} 20" becomes "40
        // 20". A name in braces that is no parameter stays as written.
        foreach (var (name, value) in _parameters)
        {
            filled = filled.Replace($"{{{name}}}", value, StringComparison.Ordinal);
        }

        return filled;
    }
}
