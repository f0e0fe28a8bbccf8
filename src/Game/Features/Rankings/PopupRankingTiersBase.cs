/*
 * Fills one row for each tier of a reward group, in list order. ShowTiers hands FillRow each tier
 * together with the one before it, because the title of a rank tier depends on the gap between
 * their conditions: 3 after 1 reads as a range, 2 after 1 as a single rank.
 */
namespace Brimoth;

/// <summary>Lists what each rank of a ranking pays, in "Rankings/Tiers".</summary>
public abstract class PopupRankingTiersBase : PopupBase
{
    /// <param name="groupId">A group of <see cref="DesignRankingReward"/>.</param>
    protected void ShowTiers(int groupId)
    {
        var tiers = TableManager.Require<DesignRankingReward>().GetDataListByGroup(groupId) ?? [];
        // For the first tier the index is -1, which yields null and so means no tier above.
        Node.Require<RowList>("RewardList")
            .Fill(tiers.Index(), (row, tier) => FillRow(row, tier.Item, previous: tiers.ElementAtOrDefault(tier.Index - 1)));
    }

    private static void FillRow(Node row, DesignRankingReward.Data tier, DesignRankingReward.Data? previous)
    {
        var isRank = tier._rewardType == DesignRankingReward.Data.RewardType.Rank;
        // Conditions of other tier types are not ranks, so 0 is passed for them.
        RankingList.ShowRank(row, isRank ? tier._rewardCondition : 0);
        row.SetActive("RankingLabel", isRank);
        row.SetActive("Share", !isRank);

        var title = row.SetText("RankLabel", RankingTexts.Tier(tier, previous));
        (title.TopColor, title.BottomColor) = (tier._textGradientTop, tier._textGradientBottom);
        row.Require<RewardRow>("ItemCardPosition").Show(tier._rewards);
    }
}
