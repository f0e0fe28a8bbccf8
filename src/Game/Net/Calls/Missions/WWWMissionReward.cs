/*
 * Claims mission rewards, which arrive by mail: the answer updates the progress and announces the
 * rewards, but books no goods.
 */
namespace Brimoth;

public sealed class WWWMissionReward : MissionClaim<MissionRewardReq, MissionRewardAck>
{
    /// <inheritdoc cref="WWWAchievementReward.IsClaiming"/>
    public static bool IsClaiming => WebConnector.IsReq<WWWMissionReward>()
        || WebConnector.IsReq<WWWMissionProgress>(static www => www.GetReq().rewardSyncList is not null);

    protected override void Ack(MissionRewardReq req, MissionRewardAck ack)
    {
        // Stored before the event popup is refreshed, so that it shows the claimed state.
        ack._missionDataList.ForEach(MissionListManager.Instance.SetMissionProgress);
        PopupEvent.Refresh();
        PopupMailGetAll.Announce(ack._rewardList, isInMailbox: true);
        req._missionIdList.ForEach(AnalyticsIntegration.Instance.MissionReward);
        UpdateInventory();
        // The reward mails are newer than the last index the client knows, so it is fetched again.
        WebConnector.Add<WWWGetLastStorage>().Req();

        // The mission's next step may be due now.
        MissionProgressManager.Instance._isForce = true;
    }
}

public sealed class MissionRewardReq : ReqParam
{
    /// <summary>Ids of mission-list rows.</summary>
    public List<int> _missionIdList = [];
}

public sealed class MissionRewardAck : AckParam
{
    public List<ItemReward> _rewardList = [];
    public List<MissionProgressData> _missionDataList = [];
}
