namespace Brimoth;

public sealed class WWWTestMissionReset : WWWData<TestMissionResetReq, TestMissionResetAck>;

public sealed class TestMissionResetReq : ReqParam
{
    public int _missionGroupId;
    public int _missionListId;
    public bool _isAchievement;
    public bool _isGuideMission;
}

public sealed class TestMissionResetAck : AckParam
{
    public GuideMissionProgressData _guideMissionData = new();
    public GuideMissionProgressData _updateGuideMissionData = new();
}
