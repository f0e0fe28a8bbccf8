/*
 * Reads names.txt in the constructor into a list of assets and a map from asset name to nodes,
 * then holds the list against the packed entries. A word that ends in a slash sets the folder for
 * the names after it, across lines, until the next such word. Names marked "?" are not due yet:
 * one that is missing is only counted in a hint, and one that exists gives a hint to drop the
 * mark. A due name that is missing is a problem.
 */
using System.Text.RegularExpressions;

namespace Brimoth.Pack;

/// <summary>What the code looks up by name, from names.txt: assets, and the nodes that a template must have.</summary>
internal sealed partial class AskedNames
{
    private readonly List<(string Folder, string Name, bool IsDue, int Line)> _assets = [];
    private readonly Dictionary<string, string[]> _nodes = [];

    public AskedNames(Source source)
    {
        var (folder, line) = ("", 0);
        foreach (var text in source.Find("names.txt")?.Text.Split('\n') ?? [])
        {
            // Comment lines count too, since they are emptied below rather than skipped, so a
            // reported number matches the file.
            line++;
            foreach (Match word in Word().Matches(text.StartsWith('#') ? "" : text))
            {
                if (word.Groups[1].Value.EndsWith('/'))
                {
                    folder = word.Groups[1].Value;
                    continue;
                }

                // The mark shows by comparison: "?Gem" is trimmed to "Gem", differs from what was
                // written, and so is not due.
                var name = word.Groups[1].Value.TrimStart('?');
                _assets.Add((folder, name, name == word.Groups[1].Value, line));
                if (word.Groups[2].Success)
                {
                    // Nodes are kept by name without the folder, so a later entry of the same name
                    // replaces them.
                    _nodes[name] = word.Groups[2].Value.Split(',');
                }
            }
        }
    }

    /// <summary>Paths or names of nodes below the template's root; "clip" stands for a default clip.</summary>
    public string[] NodesOf(string template) => _nodes.GetValueOrDefault(template, []);

    public void Check(IReadOnlyCollection<Entry> entries, Problems problems)
    {
        var there = entries.Select(e => (e.Bundle, e.Name)).ToHashSet();
        foreach (var (folder, name, isDue, line) in _assets)
        {
            // Only the first folder names the bundle, in lower case: "UI/Icons/" is looked for in
            // "ui".
            var isThere = there.Contains((folder[..folder.IndexOf('/')].ToLowerInvariant(), name));
            if (isDue && !isThere)
            {
                problems.Add("content/names.txt", line, $"the code asks for \"{folder}{name}\", and there is no such thing.");
            }
            else if (!isDue && isThere)
            {
                problems.Hint($"content/names.txt({line}): {folder}{name} is there now; take away its \"?\".");
            }
        }

        if (_assets.Count(a => !a.IsDue) is > 0 and var later)
        {
            problems.Hint($"content/names.txt: {later} of {_assets.Count} things that the code will ask for are not there yet");
        }
    }

    [GeneratedRegex(@"([^\s(]+)(?:\(([^)]*)\))?")]
    private static partial Regex Word();
}
