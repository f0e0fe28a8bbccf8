namespace Brimoth;

public sealed class WWWSpecialMissionProgress : WWWData<SpecialMissionProgressReq, SpecialMissionProgressAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(SpecialMissionProgressReq req, SpecialMissionProgressAck ack)
    {
        if (req is { isCheckDailyMission: false, rewardReq: { } claim })
        {
            var www = WebConnector.Add<WWWSpecialMissionReward>();
            var reward = www.GetReq();
            reward._specialMissionId = claim._specialMissionId;
            reward._criteriaValueNormalList.AddRange(claim._criteriaValueNormalList);
            reward._criteriaValuePremiumList.AddRange(claim._criteriaValuePremiumList);
            www.Req();
        }
    }
}

public sealed class SpecialMissionProgressReq : ReqParam
{
    public List<SpecialMissionData> _specialMissionIdList = [];
    public SpecialMissionRewardRequest? rewardReq;

    /// <summary>The daily login check; it carries no progress.</summary>
    public bool isCheckDailyMission;
}

public sealed class SpecialMissionProgressAck : AckParam
{
    public List<SpecialMissionGroupData>? _specialMissionGroupList;
}
