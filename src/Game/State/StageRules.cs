namespace Brimoth;

/// <summary>Who has cleared what: the client's progress, or an account of the server.</summary>
public interface IStageRecords
{
    /// <summary>How often a stage was cleared; 0 for never.</summary>
    int PlayCount(int worldId, int stage);

    bool IsClear(int worldId, int stage);

    /// <summary>The number of cleared stages of a world.</summary>
    int ClearCount(int worldId);
}

/// <summary>Which stages and worlds are open. Game and server ask the same.</summary>
public static class StageRules
{
    public static bool IsClearStage(this IStageRecords records, int stageId) =>
        TableManager.Get<DesignStage>()?.GetData(stageId) is { } stage && records.IsClear(stage._worldId, stage._stage);

    public static bool IsClearWorld(this IStageRecords records, int worldId) =>
        TableManager.Get<DesignStage>()?.GetLastStage(worldId) is > 0 and var count && records.ClearCount(worldId) == count;

    /// <summary>The world may be entered at that moment, and the stage before this one is cleared.</summary>
    public static bool IsActive(this IStageRecords records, int worldId, int stage, DateTime now) =>
        TableManager.Get<DesignWorld>()?.GetData(worldId) is { } world
        && (world._openWorld <= 0 || records.IsClearWorld(world._openWorld))
        && world.IsActiveTime(now, out _, out _, out _)
        && (stage < 2 || records.IsClear(worldId, stage - 1));

    /// <summary>One of the stages that it waits for is cleared. Normal worlds name them by id, others by number.</summary>
    public static bool IsOpen(this IStageRecords records, DesignStage.Data stage) =>
        stage._openStage.Count == 0 || stage._openStage.Exists(stage.GetDesignWorld()?.IsNormalWorld() == true
            ? id => id == 0 || TableManager.Get<DesignStage>()?.GetData(id) is null || records.IsClearStage(id)
            : number => number == 0 || records.IsClear(stage._worldId, number));

    /// <summary>All that must hold before a fight may count: stage, world, level, condition and the number of clears.</summary>
    public static bool CanPlay(this IStageRecords records, DesignStage.Data stage, int teamLevel, DateTime now)
    {
        if (stage.GetDesignWorld() is not { } world || !records.IsOpen(stage))
        {
            return false;
        }

        return world.IsNormalWorld()
            || (teamLevel >= world._openLevel
                && records.IsActive(world._id, 1, now)
                && (stage._startCondition != DesignStage.Data.Condition.WorldId || records.IsClearStage(stage._startConditionValue))
                && (world._clearLimit <= 0 || records.PlayCount(world._id, stage._stage) < world._clearLimit));
    }
}
