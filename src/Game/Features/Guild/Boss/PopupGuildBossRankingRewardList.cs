namespace Brimoth;

/// <summary>What each place in the league's ranking pays at the end of a week.</summary>
public sealed class PopupGuildBossRankingRewardList : PopupBase
{
    public void Init(int groupId)
    {
        var tiers = TableManager.Require<DesignRankingReward>().GetDataListByGroup(groupId) ?? [];
        Node.Require<RewardTable>("Table").Show(
            [.. tiers.Select((tier, i) => new RewardTable.Line(RankingTexts.Tier(tier, tiers.ElementAtOrDefault(i - 1)), tier._rewards))]);
    }
}
