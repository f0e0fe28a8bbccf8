namespace Brimoth;

public sealed class WWWMissionReward : WWWData<MissionRewardReq, MissionRewardAck>
{
    protected override bool GetAckState(AckParam ack)
    {
        if (ack._result != STATE.STATE_NOT_SYNC)
        {
            return base.GetAckState(ack);
        }

        WebConnector.Add<WWWGetMission>().Req();
        return HandledWithBox(ack, 46017);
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
