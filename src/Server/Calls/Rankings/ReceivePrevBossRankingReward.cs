/*
 * Pays the waiting ranks of past weeks and returns the rewards together with the player's items
 * and moneys. World ids and rewards are added in pairs, so the two lists match by index.
 */
namespace Brimoth.GameServer;

public sealed class ReceivePrevBossRankingReward : Rule<ReceivePrevBossRankingRewardReq, ReceivePrevBossRankingRewardAck>
{
    protected override ReceivePrevBossRankingRewardAck Answer(Call call, ReceivePrevBossRankingRewardReq request)
    {
        var result = new ReceivePrevBossRankingRewardResult();
        foreach (var due in call.Rankings.Due())
        {
            foreach (var reward in call.Rankings.Reward(due))
            {
                result._worldIds.Add(due._worldId);
                result._itemRewards.Add(reward);
            }

            // Cleared only after the rewards are looked up by this rank; 0 keeps the world from
            // being paid again.
            due._dueRank = 0;
        }

        call.Goods.Give(result._itemRewards);
        result._items = call.Purse.Items;
        result._itemMoneys = call.Purse.Moneys;
        return new() { _rewardResult = result };
    }
}
