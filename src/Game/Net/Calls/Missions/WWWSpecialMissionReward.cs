namespace Brimoth;

public sealed class WWWSpecialMissionReward : WWWData<SpecialMissionRewardReq, SpecialMissionRewardAck>;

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
