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

    /// <summary>Monsters leave it behind.</summary>
    public static bool IsDropped(int itemId) => KindsOf(itemId) is var kinds
        && TableManager.Require<DesignCharacter>()._data.Exists(monster => monster._reward.Exists(reward => kinds.Contains(reward._itemId)));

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

        if (IsDropped(itemId))
        {
            yield return new(MonstersText, WayToMonsters(itemId));
        }

        // Those that are known for the item come first.
        foreach (var world in TableManager.Require<DesignWorld>()._data
            .Where(world => !world.IsNormalWorld() && RewardsOf(world).Any(kinds.Contains))
            .OrderByDescending(world => world._majorReward.Exists(kinds.Contains)).Take(MaxWorlds))
        {
            yield return new(world._name, WayTo(FindNextStage(world)));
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

        if (AutoCurrency.CanBuy(itemId))
        {
            yield return new(ShopText, HasMenus ? () => AutoCurrency.MoveShop(itemId) : null);
        }
    }

    private static IEnumerable<Source> FindPrizes(int itemId)
    {
        var kinds = KindsOf(itemId);
        if (TableManager.Require<DesignTeamLevel>()._data.Exists(level =>
            level._teamLevel > Global.Instance.GetUserLevel() && level._rewardItemType.Contains(itemId)))
        {
            yield return new(LevelsText);
        }

        // Those of each day, with which the screen opens. The others pay only once, or what is found elsewhere too.
        if (TableManager.Require<DesignAchievement>()._data.Exists(mission =>
            mission._category == (int)DesignAchievement.Data.CategoryType.Day && kinds.Contains(mission._rewardItemType)))
        {
            yield return new(MissionsText, WayTo(true, static () => PopupManager.Open<PopupAchievement>().InitPopup()));
        }

        if (TableManager.Require<DesignFestivalBoardList>()._data.Find(cell => cell.rewardItemId == itemId) is { festivalId: var board })
        {
            yield return new(EventsText, WayTo(true, () =>
                PopupManager.Open<PopupEvent>().InitPopup(EventList.buttonType.normal, (EventTab.Type.FestivalBoard, board))));
        }

        // Sold out, or not sold to this player yet
        if (AutoCurrency.IsMoveShop(itemId, out _, out _))
        {
            yield return new(ShopText);
        }
    }

    /// <summary>What the player can still get there: for kills, for his next win or claim, and for damage.</summary>
    private static IEnumerable<int> RewardsOf(DesignWorld.Data world)
    {
        var stage = world.Rules.PaysByClaim
            ? WorldEntry.RequireStage(world._id, Math.Max(1, StageManager.Instance.GetLastStage(world._id)))
            : FindNextStage(world);
        return
        [
            .. world.Rules.PaysKills ? world._majorReward : [],
            .. stage is null ? [] : RewardsOf(stage),
            .. Global.Instance._dealRankingData.GetGoals(world._id)
                .Where(static goal => goal is not { State: RewardState.Taken, Row.rewardResetType: ResetType.EventTime })
                .Select(static goal => goal.Row.rewardItemType),
        ];
    }

    private static IEnumerable<int> RewardsOf(DesignStage.Data stage) =>
    [
        .. StageManager.Instance.IsClear(stage) ? [] : stage._firstRewardItemType,
        .. stage._fixedReward.Select(static reward => reward._itemId),
        .. stage._rewardItemType.Where((_, i) => stage.Reward(i)._type == (int)ItemReward.eType.DesignItem),
    ];

    /// <summary>The furthest stage that the player has reached and may still win; null once there is none.</summary>
    private static DesignStage.Data? FindNextStage(DesignWorld.Data world)
    {
        var next = WorldEntry.GetNextStage(world._id);
        return TableManager.Require<DesignStage>().GetDataFromWorld(world._id)?.Values.LastOrDefault(stage => stage._stage <= next
            && (world._clearLimit < 1 || StageManager.Instance.GetStageClearCount(world._id, stage._stage) < world._clearLimit));
    }

    /// <summary>Several of the grade below make one.</summary>
    private static bool IsMadeOfCopies(int itemId) =>
        TableManager.Require<DesignEquipment>().FindDataFromItemId(itemId)?.GetNext(-1)?._needUpgradeCount > 0
            || TableManager.Require<DesignSoulStone>().GetData(itemId)?.grade > 1;

    /// <summary>The free kind of a currency is found, and the paid one is what a price names.</summary>
    private static int[] KindsOf(int itemId) => [itemId, DesignItem.GetPartner(itemId) ?? itemId];

    /// <summary>Into the first stage whose monsters have the item, once that is open. What drops on every stage names none.</summary>
    private static Action? WayToMonsters(int itemId) =>
        TableManager.Require<DesignStage>().GetData(TableManager.Require<DesignItem>().Require(itemId)._stageLink) is { } stage
            && stage.GetDesignWorld()!.IsNormalWorld() && StageManager.Instance.IsOpenNormal(stage)
                ? () => PopupItemInfoNormal.MoveTo(stage)
                : null;

    /// <summary>Artifacts and soul stones are summoned where they are collected.</summary>
    private static Action? WayTo(GachaGroup offer)
    {
        var (gacha, stages) = (GachaManager.Instance, StageManager.Instance);
        return gacha.IsArtifactGacha(offer._idx) ? WayTo(stages.IsOpenDungeon(), static () => Collect(PopupCollection.Filter.Artifact))
            : gacha.IsSoulStoneGacha(offer._idx) ? WayTo(stages.IsOpenSoulStone(), static () => Collect(PopupCollection.Filter.SoulStone))
            : WayTo(offer.IsOpenTo(Global.Instance.GetUserLevel(), stages), static () => PopupManager.Open<PopupShop>().InitPopup());

        static void Collect(PopupCollection.Filter tab) => PopupManager.Open<PopupCollection>().InitPopup(tab);
    }

    /// <summary>To the screen of that stage, if the player may enter it. Guilds have a screen of their own.</summary>
    private static Action? WayTo(DesignStage.Data? stage) => stage is null ? null : WayTo(
        stage.GetDesignWorld()!._worldMapType is not (WorldMapType.GuildBoss or WorldMapType.GuildBattle)
            && StageManager.Instance.IsMenuOpen(stage) && StageManager.Instance.CanPlay(stage, Global.Instance.GetUserLevel(), Util.GetCurrentTime()),
        () => PopupWorld.Visit(stage));

    private static Action? WayTo(bool isOpen, Action open) => isOpen && HasMenus ? () => GlobalMenu.ChangeScreen(open) : null;

    /// <param name="Name">The number of its text.</param>
    /// <param name="Visit">Null where no press leads, or not yet.</param>
    public readonly record struct Source(int Name, Action? Visit = null);
}
