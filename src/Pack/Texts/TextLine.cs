namespace Brimoth.Pack;

/// <summary>One line of a file in texts/: its cells by the name of their column; empty ones are left out.</summary>
internal sealed record TextLine(string File, int Line, IReadOnlyDictionary<string, string> Cells)
{
    public const string Id = "id";
    public const string English = "english";
    public const string Arguments = "arguments";

    /// <summary>In place of a number: the line translates a text that a table or a template writes out.</summary>
    public const string Written = "@";

    private static readonly string[] Columns = [Id, Arguments, .. TextBook.Languages];

    /// <summary>Null for a written text.</summary>
    public int? Number => int.TryParse(Cells[Id], out var number) ? number : null;

    public string Name => Number?.ToString() ?? $"\"{Cells[English]}\"";

    public static IEnumerable<TextLine> Read(SourceFile file, Problems problems)
    {
        var (path, lines) = ($"content/{file.Path}", file.Text.ReplaceLineEndings("\n").Split('\n'));
        var header = lines[0].Split('\t');
        if (header is not [Id, English, ..] || header.Except(Columns).Any() || header.Distinct().Count() < header.Length)
        {
            problems.Add(path, 1, "the first line names the columns, with tabs between: id, english, other languages, maybe arguments.");
            yield break;
        }

        foreach (var (index, line) in lines.Index().Skip(1).Where(l => l.Item.Trim().Length > 0 && !l.Item.StartsWith('#')))
        {
            var cells = line.Split('\t');
            if (cells is [var id, { Length: > 0 }, ..] && cells.Length <= header.Length && (id == Written || IsFixedNumber(id)))
            {
                yield return new TextLine(path, index + 1, header.Zip(cells).Where(cell => cell.Second.Length > 0).ToDictionary());
            }
            else
            {
                problems.Add(path, index + 1, $"a line is a number below {TextBook.FirstWritten} or \"{Written}\", the English text, "
                    + "and a cell for each further column, with tabs between.");
            }
        }
    }

    private static bool IsFixedNumber(string id) => int.TryParse(id, out var number) && number is > 0 and < TextBook.FirstWritten;
}
