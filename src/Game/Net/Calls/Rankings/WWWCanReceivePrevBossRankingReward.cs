/*
 * Defines the call that asks whether a previous boss ranking reward can be claimed, answered by
 * one flag.
 */
namespace Brimoth;

public sealed class WWWCanReceivePrevBossRankingReward
    : WWWData<CanReceivePrevBossRankingRewardReq, CanReceivePrevBossRankingRewardAck>;

public sealed class CanReceivePrevBossRankingRewardReq : ReqParam;

public sealed class CanReceivePrevBossRankingRewardAck : AckParam
{
    public bool CanReceive;
}
