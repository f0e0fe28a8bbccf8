/*
 * Claims the previous boss ranking's reward, books the goods and shows them in a popup.
 */
namespace Brimoth;

public sealed class WWWReceivePrevBossRankingReward : WWWData<ReceivePrevBossRankingRewardReq, ReceivePrevBossRankingRewardAck>
{
    protected override void Ack(ReceivePrevBossRankingRewardReq req, ReceivePrevBossRankingRewardAck ack)
    {
        Gain(ack._rewardResult?._items, ack._rewardResult?._itemMoneys);
        // A null result still opens the popup, with an empty result in its place.
        PopupManager.Open<PopupRankingRewardGetAll>().Init(ack._rewardResult ?? new());
        // Clears the local claim flag without asking the server again.
        PlayTimeMission.Instance.canReceivePrevBossRankingReward?.CanReceive = false;
    }
}

public sealed class ReceivePrevBossRankingRewardReq : ReqParam;

public sealed class ReceivePrevBossRankingRewardAck : AckParam
{
    public ReceivePrevBossRankingRewardResult _rewardResult = new();
}
