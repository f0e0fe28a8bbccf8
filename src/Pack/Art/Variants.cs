namespace Brimoth.Pack;

/// <summary>
/// The file variants.txt of a folder makes more pictures from those beside it. A line such as "night-meadow dusk-meadow -40 .9 .8"
/// makes each picture dusk-meadow... again as night-meadow..., with its colours changed as <see cref="Recolouring"/> reads the rest
/// of the line. Lanterns and fires keep theirs, unless the line ends with "all". The first line that makes a name wins.
/// </summary>
internal static class Variants
{
    public const string FileName = "variants.txt";

    public static IEnumerable<(string Path, Drawing Drawing)> Read(SourceFile recipe, Source source, Problems problems)
    {
        var made = new HashSet<string>();
        var siblings = source.Under($"art/{recipe.Folder[..^1]}", ".svg").Where(file => file.Folder == recipe.Folder).ToList();
        foreach (var (line, words) in recipe.Lines)
        {
            var keepsFire = words[^1] != "all";
            var change = Recolouring.Parse([.. words.Skip(2).SkipLast(keepsFire ? 0 : 1)]);
            var originals = words.Length < 2 ? [] : siblings.FindAll(file => file.Name.StartsWith(words[1], StringComparison.Ordinal));
            if (change is null || originals.Count == 0)
            {
                problems.Add(recipe, line,
                    "a variant needs its name, that of pictures beside this file, and three numbers or some colours.");
                continue;
            }

            foreach (var file in originals)
            {
                var name = words[0] + file.Name[words[1].Length..];
                if (made.Add(name) && Drawing.Read(file, problems) is { } drawing)
                {
                    yield return (recipe.Folder + name, drawing.Recoloured(change, keepsFire));
                }
            }
        }
    }
}
