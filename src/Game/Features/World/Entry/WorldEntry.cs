namespace Brimoth;

/// <summary>
/// What it takes to enter a world: a level, its entry item, or once a day an advertisement. A "Check" that fails shows the
/// reason as a toast.
/// </summary>
public static class WorldEntry
{
    private const int FirstWorldId = 1;

    public static bool IsScarecrow(this DesignWorld.Data world) => world.Rules.Mode == WorldRules.ModeKind.Scarecrow;

    public static bool IsLevelReached(DesignWorld.Data world) => Global.Instance.GetUserLevel() >= world._openLevel;

    public static bool IsTooWeakFor(DesignStage.Data stage) => PartyManager.Instance.GetCurrentPartyBattleStat() < stage._minBattlePoint;

    public static bool IsInPlay(DesignStage.Data stage) => stage._id == StageManager.Instance._playStageId;

    /// <summary>How many of the world's entry item the player owns.</summary>
    public static long GetHeld(DesignWorld.Data world) =>
        world._needItemType > 0 ? Global.Instance._inventory.GetCount(world._needItemType) : 0;

    public static bool CanPay(DesignWorld.Data world) => GetHeld(world) >= world._needItemValue;

    /// <summary>How many entries the player can pay; 0 for a world without an entry cost.</summary>
    public static int CountPayable(DesignWorld.Data world) =>
        world._needItemValue > 0 ? (int)Math.Min(GetHeld(world) / world._needItemValue, int.MaxValue - 1) : 0;

    /// <summary>The world has a daily ad entry, and today's is unused.</summary>
    public static bool HasAdsEntry(DesignWorld.Data world) => StageRules.AllowsAds(world)
        && Global.Instance._adsManager.GetAdsData((int)AdsData.eType.ticket, world._id)?.GetCount() is null or < 1;

    /// <summary>The world is open, and an entry can be paid or had for an advertisement.</summary>
    public static bool CanEnter(StageManager.ScheduleData schedule) =>
        schedule is { _isActive: true, _designWorld: var world } && IsLevelReached(world) && (CanPay(world) || HasAdsEntry(world));

    /// <summary>The stage is open to the player, and asks for no more power than he has. Its price is not looked at.</summary>
    public static bool CanWin(DesignStage.Data stage) =>
        StageManager.Instance.CanPlay(stage, Global.Instance.GetUserLevel(), Util.GetCurrentTime())
            && !WaitsForOpeningWorld(stage.GetDesignWorld()!) && !IsTooWeakFor(stage);

    /// <summary>The number of the first stage that is not cleared, or of the last one when all are.</summary>
    public static int GetNextStage(int worldId) =>
        Math.Min(StageManager.Instance.GetLastStage(worldId) + 1, TableManager.Require<DesignStage>().GetLastStage(worldId));

    public static DesignStage.Data RequireStage(int worldId, int number) => TableManager.Require<DesignStage>().GetStage(worldId, number)
        ?? throw new KeyNotFoundException($"The world {worldId} has no stage {number}.");

    /// <summary>Another world must be cleared first. The first world of the game never waits.</summary>
    public static bool WaitsForOpeningWorld(DesignWorld.Data world) =>
        world is { _openWorld: > 0, _id: not FirstWorldId } && !StageManager.Instance.IsClearWorld(world._openWorld);

    /// <summary>Names the world that must still be cleared before this one; null when there is none.</summary>
    public static string? DescribeOpeningWorld(DesignWorld.Data world) => WaitsForOpeningWorld(world)
        ? Texts.Format(Texts.OpensAfterWorld, Texts.Get(TableManager.Require<DesignWorld>().Require(world._openWorld)._name))
        : null;

    public static bool CheckOpeningWorld(DesignWorld.Data world)
    {
        if (DescribeOpeningWorld(world) is not { } reason)
        {
            return true;
        }

        InstanceMsg.AddMsg(reason);
        return false;
    }

    public static bool CheckNotInPlay(DesignStage.Data stage) => Check(!IsInPlay(stage), Texts.AlreadyHere);

    public static bool CheckOpen(DesignStage.Data stage) => Check(StageManager.Instance.IsOpen(stage), Texts.StageClosed);

    public static bool CheckPower(DesignStage.Data stage) => Check(!IsTooWeakFor(stage), Texts.TooWeak);

    /// <summary>The stage is below its world's limit of clears, and open. A closed one has a grey button, and gets no toast.</summary>
    public static bool CheckStage(DesignStage.Data stage)
    {
        var limit = stage.GetDesignWorld()!._clearLimit;
        return Check(limit < 1 || StageManager.Instance.GetStageClearCount(stage._worldId, stage._stage) < limit, Texts.ClearLimit)
            && StageManager.Instance.IsOpen(stage);
    }

    /// <summary>The entry is charged with the win, so the server would refuse a win that can't be paid.</summary>
    public static bool CheckCost(DesignWorld.Data world) => Check(CanPay(world), Texts.NotEnough);

    /// <summary>
    /// Pays the world's daily entry with an advertisement, and then acts. One that was watched stays good until a fight begins with it.
    /// </summary>
    /// <param name="placement">What it is shown for, as analytics log it.</param>
    public static void PayByAd(DesignWorld.Data world, string placement, Action enter)
    {
        var ads = Global.Instance._adsManager;
        if (ads.HasPaidEntry(world._id))
        {
            enter();
            return;
        }

        RewardedAd.Watch(placement, () =>
        {
            ads.PayEntry(world._id);
            SceneDirector.GetCurScene()?.InvokeUpdateInventory();
            enter();
        });
    }

    /// <param name="isAds">Set at every entry: an earlier ad entry may have been cancelled at the choice of presets.</param>
    public static void Enter(DesignStage.Data stage, bool isAds = false)
    {
        Global.Instance._isAdsBattlePlay = isAds;
        Global.Instance.ChangeScene(stage._id, SceneNames.Main, SceneDirector.LoadingType.Fade, skipSkillSelect: false);
    }

    private static bool Check(bool condition, int refusalText)
    {
        if (!condition)
        {
            InstanceMsg.AddMsg(refusalText);
        }

        return condition;
    }
}
