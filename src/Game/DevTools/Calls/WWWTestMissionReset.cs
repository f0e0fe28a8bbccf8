/*
 * Resets missions along one of two paths: ordinary ones are fetched again, while the guide mission
 * is taken from the answer.
 */
namespace Brimoth;

public sealed class WWWTestMissionReset : DevCall<TestMissionResetReq, TestMissionResetAck>
{
    protected override void Apply(TestMissionResetReq req, TestMissionResetAck ack)
    {
        if (!req._isGuideMission)
        {
            // The answer holds only guide mission data, so the other missions need a call of their
            // own.
            WebConnector.Add<WWWGetMission>().Req();
            return;
        }

        GuideMissionManager.Instance.ClearGuideMissionProgressReq();
        GuideMissionManager.Instance.SetGuideMission(ack._guideMissionData);
        // The row tells which kind of criteria to count again for the new guide mission; without a
        // row there is nothing to count.
        if (ack._guideMissionData.GetDesignGuideMission() is { } row)
        {
            MissionProgressManager.Instance.UpdateMissionFixProgress((DesignCriteria.Data.TYPE)row._criteriaData._type, isForce: true);
        }
    }
}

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
