using static Brimoth.GuidePath;

namespace Brimoth;

/// <summary>What the other ways are paid with: rewards that wait, summons and levels of the team. And a boost, which passes.</summary>
internal static class SupplyWays
{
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

        new(GrowthTurn.Supplies, RewardWays.FindAll),
        new(GrowthTurn.Supplies, static () => Summons(button: 2).Concat(Summons(button: 1))),
    ];

    /// <summary>Ten summons at once would take gems for the rest, or for more than the goal asks for.</summary>
    /// <param name="chain">Each has tickets of its own.</param>
    public static bool HasFewTickets(int chain, long left) => Global.Instance._inventory.GetCount(ItemIds.WeaponTicket + chain - 1) is var tickets
        && tickets < SummonsAtOnce && (tickets > 0 || left < SummonsAtOnce);

    /// <summary>The guide's way to ten summons at once, but one by one.</summary>
    public static List<string> ToSingleSummon(List<string> steps) =>
        steps.ConvertAll(static step => step.Replace("Buy2Button", "Buy1Button", StringComparison.Ordinal));

    /// <summary>Never for gems: with tickets, or what is free.</summary>
    /// <param name="button">The second one summons ten at once.</param>
    private static IEnumerable<List<string>> Summons(int button) =>
        from card in GachaManager.Instance.GetActiveGachaList(isArtifact: false, isSoulStone: false).Index()
        let offer = card.Item
        where offer.IsOpenTo(Global.Instance.GetUserLevel(), StageManager.Instance)
            && GachaPurchase.IsAffordable(offer, button - 1) && !GachaPurchase.CostsGems(offer, button - 1)
        select Through("Shop", $"GachaRoot/ScrollView/Grid/{1 + card.Index}/ButtonGrid/Buy{button}Button");
}
