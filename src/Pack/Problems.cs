namespace Brimoth.Pack;

/// <summary>
/// All that is wrong with the content, found in one run. A line has the form that build tools read as an error of a file.
/// </summary>
internal sealed class Problems
{
    private readonly SortedSet<(string File, int Line, string Text)> _errors = [];
    private readonly SortedSet<string> _hints = new(StringComparer.Ordinal);

    public int Count => _errors.Count;

    public IEnumerable<string> Errors => _errors.Select(e => e.Line > 0
        ? $"{e.File}({e.Line}): error PACK1: {e.Text}"
        : $"{e.File}: error PACK1: {e.Text}");

    /// <summary>What does not stop the build, such as texts that fall back to English.</summary>
    public IEnumerable<string> Hints => _hints;

    public void Add(string file, string text) => Add(file, 0, text);

    public void Add(string file, int line, string text)
    {
        lock (_errors)
        {
            _errors.Add((file, line, text));
        }
    }

    public void Hint(string text)
    {
        lock (_errors)
        {
            _hints.Add(text);
        }
    }
}
