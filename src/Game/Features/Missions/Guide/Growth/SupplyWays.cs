using static Brimoth.GuidePath;
using AchievementCategory = Brimoth.DesignAchievement.Data.CategoryType;

namespace Brimoth;

/// <summary>What the other ways are paid with: rewards that wait, summons and levels of the team. And a boost, which passes.</summary>
internal static class SupplyWays
{
    private const string Pass = "Position_Banner/Prefab_SpecialMission";
    private const int SummonsAtOnce = 10;

    public static GrowthWay[] All { get; } =
    [
        // New gear may well be better than the old.
        new(GrowthTurn.Goods, static () => Summons(button: 2)),

        // More attack for an ad
        new(GrowthTurn.SmallSteps, static () =>
            from row in TableManager.Require<DesignAdsBuff>()._data
            where StageManager.Instance.IsClearStage(TableManager.Require<DesignGameConfig>()._openAdsBuff)
                && row._contentsFunctionData.Exists(static bonus => bonus.GetDesign()!._functionType == FunctionType.character_attack)
                && Global.Instance._adsBuffManager.GetAdsBuffData(row._id) is not { _buffRemainTimeSeconds: > 0 }
            select From("GlobalMenu/AdsBuff/AdsBuffBtn").Then("AdsBuff", $"Ads_{row._id}/AdsBtn")),

        // Each level of the team brings points for power-ups.
        new(GrowthTurn.Supplies, static () => CUser.FindTeamLevelUp() is null ? null : From("TopUI/BattleInfo/LV/LevelUp")),

        // Missions
        new(GrowthTurn.Supplies, static () =>
            from tab in Enum.GetValues<PopupAchievement.TabType>()
            where Missions.IsNewAchievementReward((AchievementCategory)tab)
            select TakeRewards(From("TopUI/TopMenu/Achievment").Then("Achievement", $"Filter/{tab}/Button?", "AllGet?"))),

        // The first seven days
        new(GrowthTurn.Supplies, static () => Missions.Is7dMissionShown() && Missions.IsNew7dMissionReward()
            ? TakeRewards(From("GlobalMenu/SubEvent/Grid/7dMission").Then("7dMission", "Filter/[New]/Button?", $"{ListRow(1)}/GetBtn"))
            : null),

        // The pass
        new(GrowthTurn.Supplies, static () =>
            from mission in Passes.GetCurrentMissions()
            where Passes.GetClaimable(mission, isPremium: false).Count > 0
            select TakeRewards(From("GlobalMenu/SubMenu/SpecialMission")
                .Then("Event", $"{Pass}/Filter/{mission._group}/Button?", $"{Pass}/Tab/{mission._id}/Button?", $"{Pass}/AllGet"))),

        // Mail
        new(GrowthTurn.Supplies, static () => StorageManager.Instance.isNewAll()
            ? TakeRewards(From("TopUI/TopMenu/Mail").Then("Mail", "AllGet[On]?"))
            : null),

        new(GrowthTurn.Supplies, static () => Summons(button: 2).Concat(Summons(button: 1))),
    ];

    private static MissionListManager Missions => MissionListManager.Instance;

    private static SpecialMissionManager Passes => Global.Instance._specialMissionManager;

    /// <summary>The guide's way to ten summons at once, for whoever has used some of the tickets: one by one, since the rest would cost gems.</summary>
    /// <param name="chain">Each has tickets of its own.</param>
    public static List<string> ToPayableSummon(List<string> steps, int chain) =>
        Global.Instance._inventory.GetCount(ItemIds.WeaponTicket + chain - 1) is > 0 and < SummonsAtOnce
            ? steps.ConvertAll(static step => step.Replace("Buy2Button", "Buy1Button", StringComparison.Ordinal))
            : steps;

    private static List<string> TakeRewards(List<string> way) => way.Then("MailGet", "Close").Then("MailGetAll", "Close");

    /// <summary>Never for gems: with tickets, or what is free.</summary>
    /// <param name="button">The second one summons ten at once.</param>
    private static IEnumerable<List<string>> Summons(int button) =>
        from card in GachaManager.Instance.GetActiveGachaList(isArtifact: false, isSoulStone: false).Index()
        let offer = card.Item
        where offer.IsOpenTo(Global.Instance.GetUserLevel(), StageManager.Instance)
            && GachaPurchase.IsAffordable(offer, button - 1) && !GachaPurchase.CostsGems(offer, button - 1)
        select Through("Shop", $"GachaRoot/ScrollView/Grid/{1 + card.Index}/ButtonGrid/Buy{button}Button");
}
