namespace Brimoth;

public sealed class WWWUpdatePlayTimeAchievement : WWWData<UpdatePlayTimeAchievementReq, UpdatePlayTimeAchievementAck>
{
    public override short Tries => 255;
}

public sealed class UpdatePlayTimeAchievementReq : ReqParam
{
    public List<int> _groupList = [];
    public List<int>? _missionListIdList;
}

public sealed class UpdatePlayTimeAchievementAck : AckParam
{
    public List<AchievementData> _achievementDataList = [];
    public List<MissionProgressData>? _missionDataList;
}
