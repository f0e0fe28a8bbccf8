using System.IO.Hashing;
using System.Text;

namespace Brimoth.Pack;

/// <summary>
/// The texts of all languages, from texts/FEATURE.tsv. A text that a table or a screen writes out, as "@Iron sword", gets its
/// number here; a line with "@" in place of a number translates it.
/// </summary>
internal sealed class TextBook
{
    /// <summary>The numbers of written texts begin here; those below are chosen by hand.</summary>
    public const int FirstWritten = 1_000_000;

    /// <summary>English first: it is what every other language falls back to.</summary>
    public static readonly string[] Languages =
    [
        TextLine.English, "korean", "chinese", "chinese_Simple", "japanese", "french", "russian", "portuguese", "german", "spanish",
        "thai", "italian", "indonesian", "vietnamese", "turkish", "hindi",
    ];

    /// <summary>The texts that code shows before the download.</summary>
    private const int FirstBuiltIn = 100000;
    private const int LastBuiltIn = 100099;

    private readonly Problems _problems;
    private readonly Dictionary<int, TextLine> _lines = [];
    private readonly Dictionary<int, string> _written = [];
    private readonly HashSet<int> _writtenBuiltIn = [];

    public TextBook(Source source, Problems problems)
    {
        _problems = problems;
        List<TextLine> lines = [.. source.Under("texts", ".tsv").SelectMany(file => TextLine.Read(file, problems))];
        foreach (var line in lines)
        {
            // Several features may write out the same words, and each translate them: the first file holds.
            if (!_lines.TryAdd(line.Number ?? Number(line.Cells[TextLine.English]), line) && line.Number is { } number)
            {
                problems.Add(line.File, line.Line,
                    $"the text {number} stands twice; the first is in {_lines[number].File}({_lines[number].Line}).");
            }
        }

        TextChecks.Run(lines, problems);
    }

    private IEnumerable<int> Numbers => _lines.Keys.Where(number => number < FirstWritten).Concat(_written.Keys).Order();

    /// <summary>The number of a written text follows from its words alone, so that stored mails keep their meaning.</summary>
    public static int Number(string text) =>
        FirstWritten + (int)(XxHash32.HashToUInt32(Encoding.UTF8.GetBytes(text)) % (int.MaxValue - FirstWritten));

    public bool Has(int number) => number < FirstWritten ? _lines.ContainsKey(number) : _written.ContainsKey(number);

    /// <summary>Notes a text that stands in a table or screen; built in when it is shown before the download.</summary>
    public int Add(string text, bool builtIn = false)
    {
        var number = Number(text);
        if (!_written.TryAdd(number, text) && _written[number] != text)
        {
            _problems.Add("content/texts", $"\"{text}\" gets the same number as \"{_written[number]}\"; word one of them differently.");
        }

        if (builtIn)
        {
            _writtenBuiltIn.Add(number);
        }

        return number;
    }

    /// <summary>The rows of the main table, which has every text, or of the built-in one.</summary>
    public IEnumerable<Row> Rows(bool builtIn) =>
        Numbers.Where(number => !builtIn || number is >= FirstBuiltIn and <= LastBuiltIn || _writtenBuiltIn.Contains(number)).Select(ToRow);

    /// <summary>Tells what a language lacks, when it has any text at all, and what is translated for nothing.</summary>
    public void ReportMissingTranslations()
    {
        foreach (var language in Languages.Skip(1).Where(language => _lines.Values.Any(line => line.Cells.ContainsKey(language))))
        {
            _problems.Hint("content/texts", $"texts lack {language} and are shown in English",
                Numbers.Where(number => Find(number, language) is null).Select(English).Where(TextChecks.HasWords));
        }

        _problems.Hint("content/texts", "texts are translated, but written nowhere",
            _lines.Keys.Where(number => !Has(number)).Select(English));
    }

    private Row ToRow(int number)
    {
        var row = new Row("Text") { [TextLine.Id] = $"{number}" };
        foreach (var language in Languages)
        {
            if ((language == TextLine.English ? English(number) : Find(number, language)) is { } text)
            {
                row[language] = text.Replace("\\n", "\n", StringComparison.Ordinal);
            }
        }

        return row;
    }

    private string English(int number) => _written.GetValueOrDefault(number) ?? _lines[number].Cells[TextLine.English];

    private string? Find(int number, string language) => _lines.GetValueOrDefault(number)?.Cells.GetValueOrDefault(language);
}
