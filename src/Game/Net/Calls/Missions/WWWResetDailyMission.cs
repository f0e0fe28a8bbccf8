namespace Brimoth;

public sealed class WWWResetDailyMission : WWWData<ResetDailyMissionReq, ResetDailyMissionAck>;

public sealed class ResetDailyMissionReq : ReqParam;

public sealed class ResetDailyMissionAck : AckParam
{
    public List<MissionData> _listData = [];
    public List<MissionProgressData> _listProgressData = [];
    public List<AchievementData> _achievementList = [];
}
