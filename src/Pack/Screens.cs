using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace Brimoth.Pack;

/// <summary>
/// The templates of screens/. A text written out, as textId="@Close" or inside a params attribute title='@Close', becomes
/// the number of that text.
/// </summary>
internal static partial class Screens
{
    public static IEnumerable<Entry> Make(Source source, TextBook texts) => source.Under("screens", ".xml").Select(file => Make(file, texts));

    private static Entry Make(SourceFile file, TextBook texts)
    {
        var isBuiltIn = file.Folder.StartsWith("Common/", StringComparison.Ordinal);
        var numbered = Written().Replace(file.Text, match =>
            $"={match.Groups[1]}{texts.Add(WebUtility.HtmlDecode(match.Groups[2].Value), isBuiltIn)}{match.Groups[1]}");
        return new Entry($"{file.Folder}{file.Name}.node", Encoding.UTF8.GetBytes(numbered));
    }

    [GeneratedRegex("""=(["'])@([^"<]+?)\1""")]
    private static partial Regex Written();
}
