/*
 * Defines the call that claims the previous boss ranking's reward; the request has no fields of
 * its own.
 */
namespace Brimoth;

public sealed class WWWReceivePrevBossRankingReward : WWWData<ReceivePrevBossRankingRewardReq, ReceivePrevBossRankingRewardAck>;

public sealed class ReceivePrevBossRankingRewardReq : ReqParam;

public sealed class ReceivePrevBossRankingRewardAck : AckParam
{
    public ReceivePrevBossRankingRewardResult _rewardResult = new();
}
