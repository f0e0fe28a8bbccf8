/*
 * Reads tables/pace.txt into the stage times and growth shares that a pacing run is held against.
 * Find gives null without the file; otherwise Read goes line by line, cuts off what follows a #
 * and tells the lines apart by their first word. A line of neither form is reported with its
 * number and skipped, so the rest is still read.
 */
using System.Globalization;

namespace Brimoth.Pack;

/// <summary>What the pacing run must find: tables/pace.txt, which explains its words.</summary>
internal sealed class PacePlan
{
    /// <summary>Minutes until a stage is cleared, by its id.</summary>
    public List<(int Line, int Stage, double Minutes)> Stages { get; } = [];

    public List<(int Line, double Share, int Opens, string Track)> Tracks { get; } = [];

    /// <summary>Null when the content has none.</summary>
    public static PacePlan? Find(Source source, Problems problems) => source.Find("tables/pace.txt") is { } file ? Read(file, problems) : null;

    private static PacePlan Read(SourceFile file, Problems problems)
    {
        var plan = new PacePlan();
        var number = 0;
        foreach (var line in file.Text.Split('\n'))
        {
            // Counted before the line is looked at, so that empty lines and remarks count too and
            // the first line is 1.
            number++;
            switch (line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                case []:
                    break;
                case ["stage", var id, var minutes] when int.TryParse(id, out var stage) && Number(minutes) is { } time:
                    plan.Stages.Add((number, stage, time));
                    break;
                case ["grows", var part, var opens, .. var name]
                    when Number(part) is { } share && int.TryParse(opens, out var stage):
                    plan.Tracks.Add((number, share, stage, string.Join(' ', name)));
                    // The name may have several words: "grows 0.2 105 soul stones" gives the track
                    // "soul stones".
                    break;
                default:
                    problems.Add($"content/{file.Path}", number, "is neither \"stage ID MINUTES\" nor \"grows SHARE OPENS NAME\".");
                    break;
            }
        }

        return plan;
    }

    /// <summary>
    /// Reads "1.5" alike under any system language. Null makes the pattern fail, so a bad number is
    /// reported as a bad line.
    /// </summary>
    private static double? Number(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null;
}
