using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace Brimoth.Pack;

/// <summary>
/// The templates of screens/. A text written out, as textId="@Close" or inside a params attribute title='@Close', becomes
/// the number of that text.
/// </summary>
internal sealed partial class Screens(Source source, TextBook texts)
{
    private readonly List<SourceFile> _files = [.. source.Under("screens", ".xml")];

    /// <summary>Must run before the first text gets its number.</summary>
    public void NoteTexts()
    {
        foreach (var file in _files)
        {
            foreach (Match match in Written().Matches(file.Text))
            {
                texts.Add(Words(match), builtIn: file.Folder.StartsWith("Common/", StringComparison.Ordinal));
            }
        }
    }

    public IEnumerable<Entry> Make() => _files.Select(f => new Entry($"{f.Folder}{f.Name}.node", Encoding.UTF8.GetBytes(
        Written().Replace(f.Text, m => $"={m.Groups[1]}{texts.Number(Words(m))}{m.Groups[1]}"))));

    private static string Words(Match match) => WebUtility.HtmlDecode(match.Groups[2].Value);

    [GeneratedRegex("""=(["'])@([^"<]+?)\1""")]
    private static partial Regex Written();
}
