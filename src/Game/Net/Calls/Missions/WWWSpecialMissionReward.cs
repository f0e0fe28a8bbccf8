namespace Brimoth;

public sealed class WWWSpecialMissionReward : WWWData<SpecialMissionRewardReq, SpecialMissionRewardAck>
{
    protected override bool GetAckState(AckParam ack) =>
        ack._result == STATE.STATE_NOT_SYNC ? HandledWithBox(ack, 46017) : base.GetAckState(ack);

    protected override void Ack(SpecialMissionRewardReq req, SpecialMissionRewardAck ack) =>
        WebConnector.Add<WWWGetLastStorage>().Req();
}

public sealed class SpecialMissionRewardReq : ReqParam
{
    public int _specialMissionId;
    public List<int> _criteriaValueNormalList = [];
    public List<int> _criteriaValuePremiumList = [];
}

public sealed class SpecialMissionRewardAck : AckParam
{
    public SpecialMissionGroupData? _specialMissionGroup;
    public List<SpecialMissionRewardData> _specialMissionList = [];
    public List<ItemReward> _rewardList = [];
}
