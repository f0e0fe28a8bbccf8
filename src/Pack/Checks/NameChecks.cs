namespace Brimoth.Pack;

/// <summary>The game finds an asset by its name inside a bundle, whatever its folder: a name stands there once.</summary>
internal static class NameChecks
{
    public static void Run(IEnumerable<Entry> entries, Problems problems)
    {
        foreach (var group in entries.GroupBy(e => (e.Bundle, e.Name)).Where(g => g.Count() > 1))
        {
            // A figure and its atlas share a name: nobody asks for that atlas.
            var paths = group.Select(e => e.Path).Order(StringComparer.Ordinal).ToList();
            if (paths is not [var atlas, var rig] || Path.ChangeExtension(atlas, null) != Path.ChangeExtension(rig, null)
                || !atlas.EndsWith(".atlas", StringComparison.Ordinal) || !rig.EndsWith(".rig", StringComparison.Ordinal))
            {
                problems.Add("content",
                    $"the name \"{group.Key.Name}\" must be unique below {group.Key.Bundle}/: {string.Join(", ", paths)}.");
            }
        }
    }
}
