namespace Brimoth.Pack;

/// <summary>Every stage of the loaded tables must open at some time.</summary>
internal sealed class StageChecks(Tables tables)
{
    public void Run()
    {
        if (TableManager.Get<DesignStage>() is { } stages && TableManager.Get<DesignWorld>() is { } worlds)
        {
            OpenAll(stages, worlds);
        }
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
