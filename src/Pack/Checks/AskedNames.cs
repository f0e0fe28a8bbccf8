using System.Text.RegularExpressions;

namespace Brimoth.Pack;

/// <summary>What the code looks up by name, from names.txt: assets, and the nodes that a template must have.</summary>
internal sealed partial class AskedNames
{
    private readonly List<(string Folder, string Name, bool IsComplete, int Line)> _assets = [];
    private readonly Dictionary<string, string[]> _nodes = [];

    public AskedNames(Source source)
    {
        var (folder, line) = ("", 0);
        foreach (var text in source.Find("names.txt")?.Text.Split('\n') ?? [])
        {
            line++;
            foreach (Match word in Word().Matches(text.StartsWith('#') ? "" : text))
            {
                if (word.Groups[1].Value.EndsWith('/'))
                {
                    folder = word.Groups[1].Value;
                    continue;
                }

                _assets.Add((folder.TrimStart('!'), word.Groups[1].Value, folder.StartsWith('!'), line));
                if (word.Groups[2].Success)
                {
                    _nodes[word.Groups[1].Value] = word.Groups[2].Value.Split(',');
                }
            }
        }
    }

    /// <summary>Paths or names of nodes below the template's root; "clip" stands for a default clip.</summary>
    public string[] NodesOf(string template) => _nodes.GetValueOrDefault(template, []);

    public void Check(IReadOnlyCollection<Entry> entries, Problems problems)
    {
        var there = entries.Select(e => (e.Bundle, e.Name)).ToHashSet();
        var missing = _assets.Where(a => !there.Contains((a.Folder[..a.Folder.IndexOf('/')].ToLowerInvariant(), a.Name)))
            .ToList();
        foreach (var (folder, name, _, line) in missing.Where(m => m.IsComplete))
        {
            problems.Add("content/names.txt", line, $"the code asks for \"{folder}{name}\", and there is no such thing.");
        }

        if (missing.Find(m => !m.IsComplete) is { Line: > 0 } first)
        {
            problems.Hint($"content/names.txt: {missing.Count} of {_assets.Count} things that the code asks for "
                + $"are not there yet, such as {first.Folder}{first.Name}");
        }
    }

    [GeneratedRegex(@"([^\s(]+)(?:\(([^)]*)\))?")]
    private static partial Regex Word();
}
