using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>What it takes to enter a world: a level, its entry item, or once a day an advertisement.</summary>
public static class WorldEntry
{
    private const int NotEnoughText = 46003;
    private const int ClearFirstText = 46077;
    private const int ClearLimitText = 46144;

    public static bool IsScarecrow(this DesignWorld.Data world) =>
        world._worldMapType is WorldMapType.BossScarecrow or WorldMapType.Scarecrow or WorldMapType.Scarecrow_Custom;

    public static bool IsLevelReached(DesignWorld.Data world) => Global.Instance.GetUserLevel() >= world._openLevel;

    /// <summary>How many of the world's entry item the player owns.</summary>
    public static long GetHeld(DesignWorld.Data world) => world._needItemType > 0 ? Global.Instance._inventory.GetCount(world._needItemType) : 0;

    public static bool CanPay(DesignWorld.Data world) => GetHeld(world) >= world._needItemValue;

    /// <summary>How many entries the player can pay; none of those that cost nothing.</summary>
    public static int CountPayable(DesignWorld.Data world) =>
        world._needItemValue > 0 ? (int)Math.Min(GetHeld(world) / world._needItemValue, int.MaxValue - 1) : 0;

    public static bool HasAdsEntry(DesignWorld.Data world) =>
        (world._worldMapType == WorldMapType.GuildBoss || TableManager.Require<DesignGameConfig>().adsPlayWorld.Contains(world._id))
        && Global.Instance._adsManager.GetAdsData((int)AdsData.eType.ticket, world._id)?.GetCount() is null or < 1;

    /// <summary>The world is open, and an entry can be paid or had for an advertisement.</summary>
    public static bool IsWaiting(StageManager.ScheduleData schedule) =>
        schedule._isActive && IsLevelReached(schedule._designWorld) && (CanPay(schedule._designWorld) || HasAdsEntry(schedule._designWorld));

    /// <summary>The number of the first stage that is not cleared, or of the last one when all are.</summary>
    public static int GetNextStage(int worldId) =>
        Math.Min(StageManager.Instance.GetLastStage(worldId) + 1, TableManager.Require<DesignStage>().GetLastStage(worldId));

    public static DesignStage.Data RequireStage(int worldId, int number) => TableManager.Require<DesignStage>().GetStage(worldId, number)
        ?? throw new KeyNotFoundException($"The world {worldId} has no stage {number}.");

    /// <summary>Names the world that must still be cleared before this one; null when there is none.</summary>
    public static string? DescribeOpeningWorld(DesignWorld.Data world) =>
        world._openWorld > 0 && !StageManager.Instance.IsClearWorld(world._openWorld)
            ? Texts.Format(ClearFirstText, Texts.Get(TableManager.Require<DesignWorld>().Require(world._openWorld)._name))
            : null;

    /// <summary>False, with a toast, while another world must be cleared first.</summary>
    public static bool CheckOpeningWorld(DesignWorld.Data world)
    {
        if (DescribeOpeningWorld(world) is not { } reason)
        {
            return true;
        }

        InstanceMsg.AddMsg(reason);
        return false;
    }

    /// <summary>The stage is open, and below its world's limit of clears. The limit is told to the player.</summary>
    public static bool CheckStage(DesignStage.Data stage)
    {
        var limit = stage.GetDesignWorld()!._clearLimit;
        if (limit > 0 && StageManager.Instance.GetStageClearCount(stage._worldId, stage._stage) >= limit)
        {
            InstanceMsg.AddMsg(ClearLimitText);
            return false;
        }

        return StageManager.Instance.IsOpen(stage);
    }

    /// <summary>False, with a toast, while the entry can't be paid: the server would refuse the win.</summary>
    public static bool CheckCost(DesignWorld.Data world)
    {
        if (!CanPay(world))
        {
            InstanceMsg.AddMsg(NotEnoughText);
        }

        return CanPay(world);
    }

    /// <param name="isAds">Set at every entry: an earlier one that was paid so may have been called off at the choice of presets.</param>
    public static void Enter(DesignStage.Data stage, bool isAds = false)
    {
        Global.Instance._isAdsBattlePlay = isAds;
        Global.Instance.ChangeScene(stage._id, "Main", SceneDirector.LoadingType.Fade, skipSkillSelect: false);
    }
}
