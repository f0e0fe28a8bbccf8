namespace Brimoth;

/// <summary>What each rank of a world's ranking pays.</summary>
public sealed class PopupRankingRewardList : PopupBase
{
    public void Init(DesignWorld.Data designWorld)
    {
        var tiers = TableManager.Require<DesignRankingReward>().GetDataListByGroup(designWorld._rankingGroup) ?? [];
        Node.SetText("WorldLabel", designWorld._name);
        Node.SetActive("StaticLabel", designWorld._worldMapType != DesignWorld.Data.WorldMapType.WorldBoss);
        Node.Require<RewardTable>("RewardList").Show(
            [.. tiers.Select((tier, i) => new RewardTable.Line(RankingTexts.Tier(tier, tiers.ElementAtOrDefault(i - 1)), tier._rewards))]);
    }
}
