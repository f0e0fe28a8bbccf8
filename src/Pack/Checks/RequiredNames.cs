/*
 * Reads names.txt, one asset a line, and compares it with what was packed. The constructor parses
 * the lines and reports malformed ones; Check then reports assets that don't exist and pictures
 * that an atlas lacks. The names in parentheses are only told apart by the asset: for an atlas
 * they are pictures and are checked here, while NodesOf hands them out for templates.
 */
using System.Text.RegularExpressions;

namespace Brimoth.Pack;

/// <summary>What the code looks up by name, from names.txt: assets, and the nodes of a template or the pictures of an atlas.</summary>
internal sealed partial class RequiredNames
{
    public const string File = "names.txt";

    private readonly List<(string Folder, string Name, int Line)> _assets = [];
    /// <summary>
    /// Keyed by name alone, without the folder, so the last line with a name decides its nodes.
    /// </summary>
    private readonly Dictionary<string, string[]> _nodes = [];
    private readonly Problems _problems;

    public RequiredNames(Source source, Problems problems)
    {
        _problems = problems;
        var lines = source.Find(File)?.Text.Split('\n', StringSplitOptions.TrimEntries) ?? [];
        // Lines are numbered before blanks and comments are dropped, so index + 1 is the line in
        // the file.
        foreach (var (index, line) in lines.Index().Where(l => l.Item.Length > 0 && !l.Item.StartsWith('#')))
        {
            // A malformed line is reported and left out, and the lines after it are still read.
            if (Line().Match(line) is not { Success: true, Groups: var parts })
            {
                problems.Add($"content/{File}", index + 1, "a line is one Folder/Name, maybe with (nodes) behind it.");
                continue;
            }

            _assets.Add((parts["folder"].Value, parts["name"].Value, index + 1));
            _nodes[parts["name"].Value] = parts["nodes"].Value.Split(',', StringSplitOptions.RemoveEmptyEntries);
        }
    }

    /// <summary>Paths or names of nodes below the template's root; "clip" stands for a default clip.</summary>
    public string[] NodesOf(string template) => _nodes.GetValueOrDefault(template, []);

    public void Check(IReadOnlyCollection<Entry> entries, Assets assets)
    {
        // Entries are matched by bundle and name: "UI/Icons/Gem" is there if bundle "ui" holds a
        // "Gem", whatever its deeper folder.
        var existing = entries.Select(e => (e.Bundle, e.Name)).ToHashSet();
        foreach (var (folder, name, line) in _assets.Where(a => !existing.Contains((a.Folder.Split('/')[0].ToLowerInvariant(), a.Name))))
        {
            _problems.Add($"content/{File}", line, $"the code asks for \"{folder}{name}\", and there is no such thing.");
        }

        foreach (var (folder, name, line) in _assets)
        {
            // Null when nothing loads as an atlas under that name; the names in parentheses are
            // then no pictures and are passed over here.
            var atlas = assets.Find<Engine.Atlas>(folder, name);
            foreach (var picture in NodesOf(name).Where(wanted => atlas is not null && atlas.Find(wanted) is null))
            {
                _problems.Add($"content/{File}", line, $"the code asks for the picture \"{picture}\", which {folder}{name} lacks.");
            }
        }
    }

    /// <summary>
    /// The folder runs to the last slash: "UI/Icons/Gem(a,b)" gives "UI/Icons/", "Gem" and "a,b". A
    /// line without a folder doesn't match.
    /// </summary>
    [GeneratedRegex(@"^(?<folder>[^\s(]+/)(?<name>[^\s(/]+)(\((?<nodes>[^)]*)\))?$")]
    private static partial Regex Line();
}
