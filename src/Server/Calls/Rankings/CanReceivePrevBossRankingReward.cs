/*
 * Says whether a rank of a past week still has rewards to pay; asking first rolls over any week
 * that has ended.
 */
namespace Brimoth.GameServer;

public sealed class CanReceivePrevBossRankingReward : Rule<CanReceivePrevBossRankingRewardReq, CanReceivePrevBossRankingRewardAck>
{
    protected override CanReceivePrevBossRankingRewardAck Answer(Call call, CanReceivePrevBossRankingRewardReq request) =>
        new() { CanReceive = call.Rankings.Due().Count > 0 };
}
