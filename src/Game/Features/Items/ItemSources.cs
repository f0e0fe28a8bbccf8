using ResetType = Brimoth.DesignEventDealReward.Data.RewardResetType;
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>Knows where more of an item comes from, and leads there.</summary>
public static class ItemSources
{
    private const int FoundText = 50705;
    private const int MonstersText = 50706;
    private const int ShopText = 50707;
    private const int TownText = 50708;
    private const int TimeText = 50709;
    private const int SummonsText = 50710;
    private const int MissionsText = 50711;
    private const int CopiesText = 50712;
    private const int LevelsText = 50713;
    private const int EventsText = 50714;

    /// <summary>So many can be read in two lines.</summary>
    private const int MaxWorlds = 3;

    /// <summary>The way to other screens is open: no fight that ends, and no other map.</summary>
    private static bool HasMenus => MainScene.CurrentBattle is { } battle && GlobalMenu.HasMenus(battle._designWorld);

    /// <summary>Levels, missions and events pay a little of most things, and count for what comes from nowhere else.</summary>
    public static List<Source> Find(int itemId) => FindPlaces(itemId).ToList() is { Count: > 0 } places ? places : [.. FindPrizes(itemId)];

    /// <summary>The places to visit are links, each with its index. Empty without any source.</summary>
    public static string Describe(List<Source> sources) => sources.Count == 0
        ? ""
        : Texts.Format(FoundText, string.Join(", ", sources.Select(static (source, i) =>
            source.Visit is null ? Texts.Get(source.Name) : $"[url={i}][2472C8]{Texts.Get(source.Name)}[-][/url]")));

    private static IEnumerable<Source> FindPlaces(int itemId)
    {
        var kinds = KindsOf(itemId);
        if (Inventory.IsApType(itemId))
        {
            yield return new(TimeText);
        }

        if (TableManager.Require<DesignCharacter>()._data.Exists(monster => monster._reward.Exists(reward => kinds.Contains(reward._itemId))))
        {
            yield return new(MonstersText);
        }

        foreach (var world in TableManager.Require<DesignWorld>()._data
            .Where(world => !world.IsNormalWorld() && RewardsOf(world).Intersect(kinds).Any() && !IsSpent(world, kinds)).Take(MaxWorlds))
        {
            yield return new(world._name, WayTo(world));
        }

        if (TableManager.Require<DesignFacilityProduction>()._data.Exists(product => product.productItem == itemId)
            || TableManager.Require<DesignFacilityProfit>()._data.Exists(profit => profit.profitItemType == itemId))
        {
            yield return new(TownText, WayTo(StageManager.Instance.IsOpenTown(), static () => GlobalMenu.Instance?.OpenTown()));
        }

        if (GachaManager.Instance.FindItemOffer(itemId) is { } offer)
        {
            yield return new(SummonsText, WayTo(offer));
        }

        if (IsMadeOfCopies(itemId))
        {
            yield return new(CopiesText);
        }

        if (AutoCurrency.IsMoveShop(itemId, out _, out _))
        {
            yield return new(ShopText, HasMenus ? () => AutoCurrency.MoveShop(itemId) : null);
        }
    }

    private static IEnumerable<Source> FindPrizes(int itemId)
    {
        var kinds = KindsOf(itemId);
        if (TableManager.Require<DesignTeamLevel>()._data.Exists(level => level._rewardItemType.Contains(itemId)))
        {
            yield return new(LevelsText);
        }

        if (TableManager.Require<DesignAchievement>()._data.Exists(mission => kinds.Contains(mission._rewardItemType)))
        {
            yield return new(MissionsText, WayTo(true, static () => PopupManager.Open<PopupAchievement>().InitPopup()));
        }

        if (TableManager.Require<DesignFestivalBoardList>()._data.Find(cell => cell.rewardItemId == itemId) is { festivalId: var board })
        {
            yield return new(EventsText, WayTo(true, () =>
                PopupManager.Open<PopupEvent>().InitPopup(EventList.buttonType.normal, (EventTab.Type.FestivalBoard, board))));
        }
    }

    /// <summary>What its banner promises, and what it pays for damage. Where rewards are claimed, only the best stage so far has any.</summary>
    private static IEnumerable<int> RewardsOf(DesignWorld.Data world)
    {
        if (!world.Rules.PaysByClaim)
        {
            return world._majorReward.Concat(DealRules.GetRewards(world._id).Select(static deal => deal.rewardItemType));
        }

        var best = WorldEntry.RequireStage(world._id, Math.Max(1, StageManager.Instance.GetLastStage(world._id)));
        return best._rewardItemType.Where((_, i) => best.Reward(i)._type == (int)ItemReward.eType.DesignItem);
    }

    /// <summary>The item is paid there only once, for first wins as in the trials or for the best fight ever, and has all been paid.</summary>
    private static bool IsSpent(DesignWorld.Data world, int[] kinds)
    {
        var stages = TableManager.Require<DesignStage>().GetDataFromWorld(world._id)?.Values.ToList() ?? [];
        var wins = stages.FindAll(stage => stage._firstRewardItemType.Intersect(kinds).Any()).ConvertAll(StageManager.Instance.IsClear);
        var deals = Global.Instance._dealRankingData.GetGoals(world._id).Where(goal => kinds.Contains(goal.Row.rewardItemType))
            .Select(static goal => goal is { State: RewardState.Taken, Row.rewardResetType: ResetType.EventTime });
        return wins.Concat(deals).ToList() is { Count: > 0 } paid && paid.TrueForAll(static isPaid => isPaid)
            && !stages.Exists(stage => stage._rewardItemType.Intersect(kinds).Any());
    }

    /// <summary>Several of the grade below make one.</summary>
    private static bool IsMadeOfCopies(int itemId) =>
        TableManager.Require<DesignEquipment>().FindDataFromItemId(itemId)?.GetNext(-1)?._needUpgradeCount > 0
            || TableManager.Require<DesignSoulStone>().GetData(itemId)?.grade > 1;

    /// <summary>The free kind of a currency is found, and the paid one is what a price names.</summary>
    private static int[] KindsOf(int itemId) => [itemId, DesignItem.GetPartner(itemId) ?? itemId];

    /// <summary>Artifacts and soul stones are summoned where they are collected.</summary>
    private static Action? WayTo(GachaGroup offer)
    {
        var (gacha, stages) = (GachaManager.Instance, StageManager.Instance);
        return gacha.IsArtifactGacha(offer._idx) ? WayTo(stages.IsOpenDungeon(), static () => Collect(PopupCollection.Filter.Artifact))
            : gacha.IsSoulStoneGacha(offer._idx) ? WayTo(stages.IsOpenSoulStone(), static () => Collect(PopupCollection.Filter.SoulStone))
            : WayTo(true, static () => PopupManager.Open<PopupShop>().InitPopup());

        static void Collect(PopupCollection.Filter tab) => PopupManager.Open<PopupCollection>().InitPopup(tab);
    }

    /// <summary>To the next stage of that world, if the player may enter it. Guilds have a screen of their own.</summary>
    private static Action? WayTo(DesignWorld.Data world)
    {
        var stages = StageManager.Instance;
        return TableManager.Require<DesignStage>().GetStage(world._id, WorldEntry.GetNextStage(world._id)) is { } stage
            ? WayTo(
                world._worldMapType is not (WorldMapType.GuildBoss or WorldMapType.GuildBattle)
                    && stages.IsMenuOpen(stage) && stages.CanPlay(stage, Global.Instance.GetUserLevel(), Util.GetCurrentTime()),
                () => PopupWorld.Visit(stage))
            : null;
    }

    private static Action? WayTo(bool isOpen, Action open) => isOpen && HasMenus ? () => GlobalMenu.ChangeScreen(open) : null;

    /// <param name="Name">The number of its text.</param>
    /// <param name="Visit">Null where no press leads, or not yet.</param>
    public readonly record struct Source(int Name, Action? Visit = null);
}
