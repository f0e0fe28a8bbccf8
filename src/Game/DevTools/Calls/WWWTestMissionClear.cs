namespace Brimoth;

public sealed class WWWTestMissionClear : WWWData<TestMissionClearReq, TestMissionClearAck>;

public sealed class TestMissionClearReq : ReqParam
{
    public int _missionGroupId;
    public int _missionListId;
}

public sealed class TestMissionClearAck : AckParam
{
    public List<MissionProgressData> _missionDataList = [];
}
