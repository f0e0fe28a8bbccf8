namespace Brimoth;

public sealed class WWWMissionReward : WWWData<MissionRewardReq, MissionRewardAck>;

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
