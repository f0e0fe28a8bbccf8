using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Brimoth.Pack;

/// <summary>
/// Plays through the loaded tables: every stage must open at some time, none may be a wall, and all must grow in step.
/// </summary>
internal sealed class Playthrough(
    Source source, Tables tables, TextBook texts, ServerFiles server, MakerCache cache, Problems problems)
{
    private const string Plan = "tables/pace.txt";

    /// <summary>How far a stage may be from its time in the plan.</summary>
    private const double Tolerance = 0.2;

    /// <summary>Stages are looked at from one field boss to the next, since what bosses pay makes the next ones easy.</summary>
    private const int Round = 3;

    /// <summary>A round may take that many times as long as the longest before it.</summary>
    private const double LongestStep = 1.5;

    /// <summary>Minutes of a round that are never long.</summary>
    private const double ShortRound = 9;

    /// <summary>Minutes until something new can be used for the first time.</summary>
    private const double LongestWait = 10;

    private readonly DesignStage? _stages = TableManager.Get<DesignStage>();
    private readonly DesignWorld? _worlds = TableManager.Get<DesignWorld>();

    private List<DesignStage.Data> NormalStages =>
        [.. _stages!._data.Where(stage => stage.GetDesignWorld()?.IsNormalWorld() == true).OrderBy(stage => stage._id)];

    public void Run()
    {
        if (_stages is null || _worlds is null)
        {
            return;
        }

        OpenAll(_stages, _worlds);
        if (source.Find(Plan) is not { } file)
        {
            return;
        }

        var plan = PacePlan.Read(file, problems);
        if (problems.Count > 0)
        {
            // Half a game can't be played.
            return;
        }

        // The run takes seconds: it is only made again when a table or the game has changed.
        var inputs = tables.Names.Order(StringComparer.Ordinal).Select(table => Tables.Document(tables.Get(table), texts))
            .Concat([file.Bytes, JsonSerializer.SerializeToUtf8Bytes(server.Offers, ServerFiles.Fields)])
            .Concat(new[] { typeof(Playthrough), typeof(TableBase) }.Select(type => type.Module.ModuleVersionId.ToByteArray()));
        foreach (var fault in cache.Get("pace", inputs, () => Judge(plan)))
        {
            var place = fault.Path.Split(':');
            problems.Add($"content/tables/{place[0]}", int.Parse(place[1], CultureInfo.InvariantCulture),
                Encoding.UTF8.GetString(fault.Bytes));
        }
    }

    /// <summary>The table of a run, for who tunes the recipes.</summary>
    public string Table()
    {
        var run = new Pacing(server.Offers);
        run.Run(NormalStages);
        return run.Table();
    }

    /// <summary>Each fault as the text of an entry, whose path is the file and the line.</summary>
    private List<Entry> Judge(PacePlan plan)
    {
        var found = new List<Entry>();
        var stages = NormalStages;
        var run = new Pacing(server.Offers);
        run.Run(stages);
        var minutes = run.Cleared.ToDictionary(cleared => cleared.Stage._id, cleared => cleared.Minutes);
        var (before, longest) = (0.0, ShortRound / LongestStep);
        foreach (var round in run.Cleared.Chunk(Round))
        {
            var took = round[^1].Minutes - before;
            if (took > longest * LongestStep)
            {
                Add("Stage.js", 0, $"the stages {round[0].Stage._id} to {round[^1].Stage._id} take {took:0.#} minutes, "
                    + $"and no {Round} before them more than {longest:0.#}. {Weakest()}");
            }

            (before, longest) = (round[^1].Minutes, Math.Max(longest, took));
        }

        if (run.Cleared.Count < stages.Count)
        {
            Add("Stage.js", 0, $"stage {stages[run.Cleared.Count]._id} can't be won in ten hours. {Weakest()}");
            return found;
        }

        foreach (var (line, stage, time) in plan.Stages)
        {
            if (!minutes.TryGetValue(stage, out var real) || Math.Abs(real - time) > time * Tolerance)
            {
                Add("pace.txt", line, $"stage {stage} is cleared after {real:0.#} minutes. {Weakest()}");
            }
        }

        foreach (var (line, share, opens, track) in plan.Tracks)
        {
            var opened = minutes.GetValueOrDefault(opens);
            if (!run.First.TryGetValue(track, out var first) || first > opened + LongestWait)
            {
                Add("pace.txt", line, $"{track} can be had after {opened:0.#} minutes, but the first step is "
                    + (first > 0 ? $"affordable after {first:0.#}." : "never affordable."));
            }
            else if (Share(track) < share / 2)
            {
                Add("pace.txt", line, $"{track} starve, with {Share(track):0.0%} of all growth.");
            }
        }

        return found;

        void Add(string name, int line, string text) =>
            found.Add(new($"{name}:{line}", Encoding.UTF8.GetBytes(text.TrimEnd())));

        double Share(string track) => run.Growth.GetValueOrDefault(track) / run.Growth.Values.Sum();

        string Weakest() => plan.Tracks.Where(track => track.Share > 0).OrderBy(track => Share(track.Track) / track.Share)
            .FirstOrDefault() is { Track: { } name } weakest
            ? $"Furthest behind: {name}, with {Share(name):0.0%} of all growth in place of {weakest.Share:0.0%}."
            : "";
    }

    /// <summary>Clears whatever is open until nothing new opens.</summary>
    private void OpenAll(DesignStage stages, DesignWorld worlds)
    {
        var cleared = new HashSet<int>();
        var left = stages._data.ToList();
        var highest = TableManager.Get<DesignTeamLevel>()?._data.Count ?? 0;
        while (left.RemoveAll(stage => IsOpen(stage) && cleared.Add(stage._id)) > 0)
        {
        }

        foreach (var stage in left.Where(stage => !IsAnnounced(stage)))
        {
            Report(stage, "openStage", "never opens: what must be cleared before it can't be.");
        }

        bool IsOpen(DesignStage.Data stage) => stage.GetDesignWorld() is { } world
            && world._openLevel <= highest
            && (world._openWorld == 0 || stages.GetDataFromWorld(world._openWorld)?.Values.All(s => cleared.Contains(s._id)) == true)
            && stage._openStage.TrueForAll(before => cleared.Contains(world.IsNormalWorld() ? before : stages.GetStage(world._id, before)?._id ?? 0))
            && (stage._startCondition != DesignStage.Data.Condition.WorldId || cleared.Contains(stage._startConditionValue))
            && (stage._startCondition != DesignStage.Data.Condition.TeamLevel || stage._startConditionValue <= highest);

        // A world whose first stage waits for itself is shown as "coming soon".
        bool IsAnnounced(DesignStage.Data stage) =>
            worlds.GetData(stage._worldId) is { } world && stages.GetStage(world._id, 1)?._openStage.Contains(1) == true && !world.IsNormalWorld();
    }

    private void Report(DesignStage.Data stage, string column, string problem)
    {
        if (tables.Get("Stage").Find(row => row.GetValueOrDefault("id") == stage._id.ToString()) is { } row)
        {
            tables.Report("Stage", row, column, problem);
        }
    }
}
