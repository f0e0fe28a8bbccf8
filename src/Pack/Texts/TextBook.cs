using System.Globalization;
using System.Text.RegularExpressions;

namespace Brimoth.Pack;

/// <summary>
/// The texts of all languages. texts/LANGUAGE.tsv has one text a line: its number, a tab, the text, with \n for a line
/// break. Texts that a table or a screen writes out, as "@Iron sword", get their number here; other languages translate
/// them under that English text in place of a number. texts/arguments.tsv tells which numbers the code asks for, how many
/// arguments each gets, and what they are.
/// </summary>
internal sealed partial class TextBook
{
    /// <summary>English first: it is what every other language falls back to.</summary>
    public static readonly string[] Languages =
    [
        "english", "korean", "chinese", "chinese_Simple", "japanese", "french", "russian", "portuguese", "german", "spanish",
        "thai", "italian", "indonesian", "vietnamese", "turkish", "hindi",
    ];

    private const int FirstOwn = 700001;

    private readonly Dictionary<string, Dictionary<string, (string Text, int Line)>> _languages = [];
    private readonly SortedSet<string> _own = new(StringComparer.Ordinal);
    private readonly HashSet<string> _ownBuiltIn = [];
    private Dictionary<string, int>? _numbers;

    public TextBook(Source source, Problems problems)
    {
        foreach (var language in Languages)
        {
            _languages[language] = Read(source.Find($"texts/{language}.tsv"), problems);
        }

        foreach (var (key, (text, line)) in _languages["english"])
        {
            if (!int.TryParse(key, out _))
            {
                problems.Add("content/texts/english.tsv", line,
                    $"\"{key}\" is no number; only other languages name a text by its English words.");
            }
        }

        CheckForm(problems);
        CheckArguments(source.Find("texts/arguments.tsv"), problems);
        foreach (var language in Languages.Skip(1))
        {
            Compare(language, problems);
        }
    }

    public bool Has(int number) => (number >= FirstOwn && number < FirstOwn + _own.Count)
        || _languages["english"].ContainsKey(number.ToString(CultureInfo.InvariantCulture));

    /// <summary>Notes a text that stands in a table or screen; built in when it is shown before the download.</summary>
    public void Add(string text, bool builtIn = false)
    {
        _own.Add(text);
        if (builtIn)
        {
            _ownBuiltIn.Add(text);
        }
    }

    /// <summary>The number of a noted text; all must be noted before the first is asked for.</summary>
    public int Number(string text)
    {
        _numbers ??= _own.Select((t, i) => (t, i)).ToDictionary(p => p.t, p => FirstOwn + p.i);
        return _numbers[text];
    }

    /// <summary>The rows of the main table, which has every text, or of the built-in one.</summary>
    public IEnumerable<Row> Rows(bool builtIn)
    {
        var fixedTexts = _languages["english"].Keys.Select(k => (Number: int.TryParse(k, out var n) ? n : 0, Key: k));
        var all = fixedTexts.Where(t => !builtIn || t.Number is >= 100000 and < 100100)
            .Concat(_own.Where(t => !builtIn || _ownBuiltIn.Contains(t)).Select(t => (Number: Number(t), Key: t)));
        foreach (var (number, key) in all.OrderBy(t => t.Number))
        {
            var row = new Row("Text") { ["id"] = number.ToString(CultureInfo.InvariantCulture) };
            foreach (var language in Languages)
            {
                if (_languages[language].TryGetValue(key, out var text))
                {
                    row[language] = text.Text;
                }
                else if (language == "english")
                {
                    row[language] = Unescape(key);
                }
            }

            yield return row;
        }
    }

    /// <summary>Tells what a language lacks, when it has a file at all, and what it translates for nothing.</summary>
    public void Compare(Problems problems)
    {
        foreach (var language in Languages.Skip(1).Where(l => _languages[l].Count > 0))
        {
            Tell(language, "lacks, shown in English",
                [.. _languages["english"].Keys.Concat(_own.Where(HasWords)).Where(k => !_languages[language].ContainsKey(k))]);
            Tell(language, "has for nothing",
                [.. _languages[language].Keys.Where(k => !_languages["english"].ContainsKey(k) && !_own.Contains(k))]);
        }

        void Tell(string language, string what, List<string> texts)
        {
            if (texts.Count > 0)
            {
                var some = string.Join(" | ", texts.Take(10)) + (texts.Count > 10 ? " | ..." : "");
                problems.Hint($"content/texts/{language}.tsv {what}: {texts.Count} texts, {some}");
            }
        }
    }

    private static Dictionary<string, (string Text, int Line)> Read(SourceFile? file, Problems problems)
    {
        var texts = new Dictionary<string, (string, int)>();
        var number = 0;
        foreach (var line in file?.Text.Split('\n') ?? [])
        {
            number++;
            if (line.Trim().Length == 0 || line.StartsWith('#'))
            {
                continue;
            }

            var tab = line.IndexOf('\t');
            if (tab < 1 || tab == line.Length - 1)
            {
                problems.Add($"content/{file!.Path}", number, "a line is a number, a tab and the text.");
            }
            else if (!texts.TryAdd(line[..tab], (Unescape(line[(tab + 1)..].TrimEnd('\r')), number)))
            {
                problems.Add($"content/{file!.Path}", number,
                    $"the text {line[..tab]} stands twice; the first is in line {texts[line[..tab]].Item2}.");
            }
        }

        return texts;
    }

    /// <summary>Brackets colour a text or make a link; a "&lt;" outside a placeholder would be taken for one.</summary>
    private void CheckForm(Problems problems)
    {
        foreach (var (language, texts) in _languages)
        {
            foreach (var (key, (text, line)) in texts)
            {
                if (Markup().Replace(text, "").AsSpan().ContainsAny('[', ']') || Placeholder().Replace(text, "").Contains('<'))
                {
                    problems.Add($"content/texts/{language}.tsv", line,
                        $"the text {key} has brackets that are no markup ([RRGGBB], [-], [url=..], [/url]; [[ for a bracket).");
                }
            }

            // The client knows this message by its wording when it looks whether the box is already open.
            if (texts.TryGetValue("46019", out var clock)
                && texts.FirstOrDefault(t => t.Key != "46019" && t.Value.Text == clock.Text) is { Key: { } same })
            {
                problems.Add($"content/texts/{language}.tsv", texts[same].Line, $"the text {same} must not read like 46019.");
            }
        }
    }

    private void CheckArguments(SourceFile? file, Problems problems)
    {
        var number = 0;
        foreach (var line in file?.Text.Split('\n') ?? [])
        {
            number++;
            if (line.Split('\t') is not [var key, var count, ..] || key.StartsWith('#'))
            {
                continue;
            }

            if (!byte.TryParse(count, out var arguments))
            {
                problems.Add($"content/{file!.Path}", number, $"\"{count}\" is no number of arguments.");
            }
            else if (!_languages["english"].TryGetValue(key, out var text))
            {
                problems.Add("content/texts/english.tsv", $"the text {key} is missing; the code asks for it.");
            }
            else if (Enumerable.Range(0, arguments).Select(i => $"{i}") is var given
                && !Arguments(text.Text).SetEquals(given))
            {
                problems.Add("content/texts/english.tsv", text.Line,
                    $"the text {key} must have {Names(given)}, as the code gives them.");
            }
        }
    }

    private void Compare(string language, Problems problems)
    {
        var english = _languages["english"];
        foreach (var (key, (text, line)) in _languages[language])
        {
            var wanted = Arguments(english.TryGetValue(key, out var original) ? original.Text : key);
            if (original.Text is null && int.TryParse(key, out _))
            {
                problems.Add($"content/texts/{language}.tsv", line, $"the text {key} does not exist in English.");
            }
            else if (!wanted.SetEquals(Arguments(text)))
            {
                problems.Add($"content/texts/{language}.tsv", line,
                    $"the text {key} must have {Names(wanted)}, as the English one.");
            }
        }
    }

    /// <summary>False for "+{0:0.##%}", which all languages share.</summary>
    private static bool HasWords(string text) => Placeholder().Replace(text, "").Any(char.IsLetter);

    private static string Names(IEnumerable<string> arguments) =>
        arguments.Any() ? $"the placeholders {string.Join(" ", arguments.Select(a => $"{{{a}}}"))}" : "no placeholders";

    private static string Unescape(string text) => text.Replace("\\n", "\n", StringComparison.Ordinal);

    /// <summary>"0" of "{0:N0}", and names such as "item" of "{item}".</summary>
    private static HashSet<string> Arguments(string text) => [.. Placeholder().Matches(text).Select(m => m.Groups[1].Value)];

    [GeneratedRegex(@"\[([0-9A-Fa-f]{6}|-|url=[^\]]*|/url)\]|\[\[")]
    private static partial Regex Markup();

    [GeneratedRegex(@"\{([^{}:]+)[^{}]*\}")]
    private static partial Regex Placeholder();
}
