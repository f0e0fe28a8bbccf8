using System.Text.RegularExpressions;

namespace Brimoth.Pack;

/// <summary>What must hold for the wording of texts: markup that the labels can read, and the same placeholders in all languages.</summary>
internal static partial class TextChecks
{
    public static void Run(IReadOnlyCollection<TextLine> lines, Problems problems)
    {
        // The client knows this message by its wording when it looks whether the box is already open.
        var wrongClock = lines.FirstOrDefault(line => line.Number == Texts.WrongClock);
        foreach (var line in lines)
        {
            foreach (var fault in Faults(line, wrongClock))
            {
                problems.Add(line.File, line.Line, $"the text {line.Name} {fault}");
            }
        }
    }

    /// <summary>False for "+{0:0.##%}", which all languages share.</summary>
    public static bool HasWords(string text) => Placeholder().Replace(text, "").Any(char.IsLetter);

    private static IEnumerable<string> Faults(TextLine line, TextLine? wrongClock)
    {
        var wanted = Placeholders(line.Cells.GetValueOrDefault(TextLine.Arguments) ?? line.Cells[TextLine.English]);
        foreach (var (language, text) in line.Cells.Where(cell => TextBook.Languages.Contains(cell.Key)))
        {
            // Brackets colour a text or make a link; a "<" outside a placeholder would be taken for one.
            if (Markup().Replace(text, "").AsSpan().ContainsAny('[', ']') || Placeholder().Replace(text, "").Contains('<'))
            {
                yield return "has brackets that are no markup ([RRGGBB], [-], [url=..], [/url]; [[ for a bracket).";
            }

            if (!wanted.SetEquals(Placeholders(text)))
            {
                yield return $"must have {Describe(wanted)} in {language}.";
            }

            if (line != wrongClock && text == wrongClock?.Cells.GetValueOrDefault(language))
            {
                yield return $"must not read like {Texts.WrongClock}.";
            }
        }
    }

    private static string Describe(HashSet<string> placeholders) =>
        placeholders.Count > 0 ? $"the placeholders {string.Join(" ", placeholders.Select(name => $"{{{name}}}"))}" : "no placeholders";

    /// <summary>"0" of "{0:N0}", and names such as "item" of "{item}".</summary>
    private static HashSet<string> Placeholders(string text) => [.. Placeholder().Matches(text).Select(m => m.Groups[1].Value)];

    [GeneratedRegex(@"\[([0-9A-Fa-f]{6}|-|url=[^\]]*|/url)\]|\[\[")]
    private static partial Regex Markup();

    [GeneratedRegex(@"\{([^{}:]+)[^{}]*\}")]
    private static partial Regex Placeholder();
}
