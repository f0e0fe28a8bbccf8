namespace Brimoth;

/// <summary>The rewards of the last season that were just paid, a row for each world.</summary>
public sealed class PopupRankingRewardGetAll : PopupBase
{
    public void Init(ReceivePrevBossRankingRewardResult result)
    {
        Node.Require<RewardTable>("RewardInfo").Show(
        [
            .. result._worldIds.Zip(result._itemRewards, static (worldId, reward) => (WorldId: worldId, Reward: reward))
                .GroupBy(static line => TableManager.Require<DesignWorld>().Require(line.WorldId), static line => line.Reward)
                .OrderBy(static rewards => rewards.Key._order)
                .Select(static rewards => new RewardTable.Line(Texts.Get(rewards.Key._name), rewards)),
        ]);
        Node.Require<RowList>("RewardInfo").ShrinkWindow();
    }
}
