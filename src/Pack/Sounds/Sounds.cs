/*
 * Turns the files below sounds/ into entries, working in parallel but keeping the order of paths.
 * Recordings pass through; every other file is taken as a score and rendered through the cache,
 * and one that cannot be read becomes a problem and yields no entries.
 */
namespace Brimoth.Pack;

/// <summary>The sounds of sounds/: scores become Ogg Vorbis files, recorded ones are taken as they are.</summary>
internal static class Sounds
{
    private static readonly string Version = BuildCache.Version("Sounds");

    public static IEnumerable<Entry> Make(Source source, BuildCache cache, Problems problems) =>
        source.Under("sounds").AsParallel().AsOrdered().SelectMany(file =>
        {
            if (file.Extension is ".wav" or ".ogg")
            {
                return [new Entry($"{file.Folder}{file.Name}{file.Extension}", file.Bytes)];
            }

            try
            {
                return cache.Get($"{Version} {file.Path}", [file.Bytes], () => Render(file));
            }
            catch (ScoreException e)
            {
                problems.Add(file, e);
                return [];
            }
        }).ToList();

    private static List<Entry> Render(SourceFile file)
    {
        var score = Score.Read(file.Text);
        // Take 1 keeps the plain name, so two takes of "hit" give hit.ogg and hit_2.ogg.
        return [.. Enumerable.Range(1, score.Takes).Select(take =>
            new Entry($"{file.Folder}{file.Name}{(take > 1 ? $"_{take}" : "")}.ogg", Synthesiser.Render(score, take)))];
    }
}
