using System.Text.Json;
using System.Xml;
using Jint.Runtime;

namespace Brimoth.Pack;

/// <summary>
/// All that is wrong with the content, found in one run. A line has the form that build tools read as an error of a file.
/// </summary>
internal sealed class Problems
{
    private const int ExamplesInHint = 10;

    private readonly SortedSet<(string File, int Line, string Text)> _errors = [];
    private readonly SortedSet<string> _hints = new(StringComparer.Ordinal);

    public int Count => _errors.Count;

    public IEnumerable<string> Errors => _errors.Select(e => e.Line > 0
        ? $"{e.File}({e.Line}): error PACK1: {e.Text}"
        : $"{e.File}: error PACK1: {e.Text}");

    /// <summary>What does not stop the build, such as texts that fall back to English.</summary>
    public IEnumerable<string> Hints => _hints;

    public void Add(SourceFile file, string text) => Add(file, 0, text);

    public void Add(SourceFile file, int line, string text) => Add($"content/{file.Path}", line, text);

    /// <summary>What a parser or a script has thrown, at the line that it names.</summary>
    public void Add(SourceFile file, Exception exception, string prefix = "") => Add(file, LineOf(exception), prefix + exception.Message);

    public void Add(string file, string text) => Add(file, 0, text);

    public void Add(string file, int line, string text)
    {
        lock (_errors)
        {
            _errors.Add((file, line, text));
        }
    }

    /// <summary>"3 texts are unused: a | b | c"; nothing without any.</summary>
    public void Hint(string folder, string what, IEnumerable<string> items)
    {
        if (items.ToList() is { Count: > 0 } all)
        {
            var more = all.Count > ExamplesInHint ? " | ..." : "";
            _hints.Add($"{folder}: {all.Count} {what}: {string.Join(" | ", all.Take(ExamplesInHint))}{more}");
        }
    }

    private static int LineOf(Exception exception) => exception switch
    {
        XmlException xml => xml.LineNumber,
        JsonException { LineNumber: { } fromZero } => (int)fromZero + 1,
        JavaScriptException script => script.Location.Start.Line,
        Acornima.ParseErrorException syntax => syntax.LineNumber,
        ScoreException score => score.Line,
        _ => 0,
    };
}
