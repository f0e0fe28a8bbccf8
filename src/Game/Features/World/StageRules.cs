namespace Brimoth;

/// <summary>Which stages and worlds are open. Shared by game and server.</summary>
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
        stage._openStage.Count == 0 || stage._openStage.Exists(required => required == 0 || records.IsRequiredStageClear(stage, required));

    private static bool IsRequiredStageClear(this IStageRecords records, DesignStage.Data stage, int required) =>
        stage.GetDesignWorld()?.IsNormalWorld() == true
            ? TableManager.Get<DesignStage>()?.GetData(required) is null || records.IsClearStage(required)
            : records.IsClear(stage._worldId, required);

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

    // ---- Menus open with a stage. A stage that is not configured keeps its menu closed.

    public static bool IsOpenCharacteristic(this IStageRecords records) => records.IsOpenMenu(Config?._openMenuCharacteristic);

    public static bool IsOpenAccessory(this IStageRecords records) => records.IsOpenMenu(Config?._openMenuAccessory);

    public static bool IsOpenAltar(this IStageRecords records) => records.IsOpenMenu(Config?._openMenuAltar);

    public static bool IsOpenCharm(this IStageRecords records) => records.IsOpenMenu(Config?._openMenuCharm);

    public static bool IsOpenDungeon(this IStageRecords records) => records.IsOpenMenu(Config?._openMenuDungeon);

    /// <summary>The first place for a passive skill.</summary>
    public static bool IsOpenPassive(this IStageRecords records) =>
        records.IsOpenMenu(Config?._passiveSlotOpenStage.FirstOrDefault());

    public static bool IsOpenPattern(this IStageRecords records) => records.IsOpenMenu(Config?._openMenuPattern);

    public static bool IsOpenTown(this IStageRecords records) => records.IsOpenMenu(Config?._openMenuTown);

    public static bool IsOpenMastery(this IStageRecords records) => records.IsOpenMenu(Config?._openMenuMastery);

    public static bool IsOpenWorldBoss(this IStageRecords records) => records.IsOpenMenu(Config?._openMenuWorldBoss);

    public static bool IsOpenSoulStone(this IStageRecords records) => records.IsOpenMenu(Config?._openMenuSoulStone);

    public static bool IsOpenPowerStone(this IStageRecords records) => records.IsOpenMenu(Config?._openMenuPowerStone);

    public static bool IsOpenPet(this IStageRecords records) => records.IsOpenMenu(Config?._openMenuPet);

    /// <summary>The stage that opens a mode which is locked by its menu, not by its world's row; null for any other.</summary>
    public static int? GetMenuStageId(DesignWorld.Data? world) => world?._worldMapType switch
    {
        DesignWorld.Data.WorldMapType.Dungeon => Config?._openMenuDungeon,
        DesignWorld.Data.WorldMapType.Passive => Config?._passiveSlotOpenStage.FirstOrDefault(),
        DesignWorld.Data.WorldMapType.Pattern => Config?._openMenuPattern,
        DesignWorld.Data.WorldMapType.WorldBoss => Config?._openMenuWorldBoss,
        _ => null,
    };

    /// <summary>One entry a day may be had for an advertisement.</summary>
    public static bool AllowsAds(DesignWorld.Data world) =>
        world._worldMapType == DesignWorld.Data.WorldMapType.GuildBoss || Config?.adsPlayWorld.Contains(world._id) == true;

    public static bool IsMenuOpen(this IStageRecords records, DesignStage.Data stage) =>
        GetMenuStageId(stage.GetDesignWorld()) is not { } stageId || records.IsClearStage(stageId);

    private static DesignGameConfig? Config => TableManager.Get<DesignGameConfig>();

    private static bool IsOpenMenu(this IStageRecords records, int? stageId) => stageId is { } id && records.IsClearStage(id);
}
