namespace Brimoth.Pack;

/// <summary>Plays through the loaded tables as a sensible player would: no stage may be a wall, and all must grow in step.</summary>
internal sealed class Playthrough(Source source, ServerFiles server, Problems problems)
{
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

    /// <summary>Returns the table of the run, for who tunes the recipes.</summary>
    public string Run()
    {
        var plan = PacePlan.Find(source, problems);
        if (plan is null || problems.Count > 0 || TableManager.Get<DesignStage>() is not { } table)
        {
            // Half a game can't be played.
            return "";
        }

        List<DesignStage.Data> stages = [.. table._data.Where(stage => stage.GetDesignWorld()?.IsNormalWorld() == true).OrderBy(stage => stage._id)];
        var run = new Pacing(server.Offers);
        run.Run(stages);
        Judge(plan, run, stages);
        return run.Table();
    }

    private void Judge(PacePlan plan, Pacing run, List<DesignStage.Data> stages)
    {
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
            return;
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

        void Add(string name, int line, string text) => problems.Add($"content/tables/{name}", line, text.TrimEnd());

        double Share(string track) => run.Growth.GetValueOrDefault(track) / run.Growth.Values.Sum();

        string Weakest() => plan.Tracks.Where(track => track.Share > 0).OrderBy(track => Share(track.Track) / track.Share)
            .FirstOrDefault() is { Track: { } name } weakest
            ? $"Furthest behind: {name}, with {Share(name):0.0%} of all growth in place of {weakest.Share:0.0%}."
            : "";
    }
}
