namespace Brimoth;

public sealed class WWWSpecialMissionProgress : WWWData<SpecialMissionProgressReq, SpecialMissionProgressAck>
{
    public override bool IsGuarded => false;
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
