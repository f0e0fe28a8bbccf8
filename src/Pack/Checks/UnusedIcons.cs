using System.Text;
using System.Text.RegularExpressions;
using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>
/// Hints at pictures of the atlases in art/Icon that nothing names. Only there can that be known: data names those pictures in
/// full, while code composes the names of others.
/// </summary>
internal static partial class UnusedIcons
{
    private const string Folder = "art/Icon";

    private static readonly string[] DataExtensions = [".xml", ".clip", ".fx"];

    public static void Run(Source source, IEnumerable<Entry> entries, IEnumerable<Node> templates, Problems problems)
    {
        var words = Texts(source, entries).SelectMany(text => Word().Matches(text)).Select(word => word.Value).ToHashSet();
        words.UnionWith(templates.SelectMany(root => root.AllBelow<UISprite>()).Select(sprite => sprite.Image));
        var settings = source.Under("art", "/atlas.txt").SelectMany(file => file.Lines.Select(line => (File: file, line.Words))).ToList();
        var graded = settings.Where(line => line.Words[0] == "grades" && line.File.Path.StartsWith(Folder, StringComparison.Ordinal))
            .SelectMany(line => line.Words.Skip(1))
            .ToLookup(picture => Array.Exists(Tints.Grades, grade => words.Contains($"{picture}-{grade.Name}")));
        words.UnionWith(graded[true]);
        words.UnionWith(settings.Where(line => line.Words[0] is "use" or "on").SelectMany(line => line.Words).Select(w => w.Split(':')[0]));

        problems.Hint($"content/{Folder}", "pictures are named nowhere",
            source.Under(Folder, ".svg").Select(file => file.Name).Where(name => name[0] != '_' && !words.Contains(name)));
        problems.Hint($"content/{Folder}", "pictures come in grades that are named nowhere", graded[false]);
    }

    /// <summary>Tables without the texts, clips, effects, names.txt, and the paths by which drawings use each other.</summary>
    private static IEnumerable<string> Texts(Source source, IEnumerable<Entry> entries) =>
    [
        .. from entry in entries
           where DataExtensions.Contains(Path.GetExtension(entry.Path)) && !entry.Name.EndsWith("Language", StringComparison.Ordinal)
           select Encoding.UTF8.GetString(entry.Bytes),
        .. source.Under("art", ".svg").Concat(source.Under("server", ".svg")).SelectMany(Drawing.UsedPaths),
        source.Find(RequiredNames.File)?.Text ?? "",
    ];

    [GeneratedRegex(@"[a-z][\w-]*")]
    private static partial Regex Word();
}
