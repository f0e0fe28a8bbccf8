/*
 * Stores the mission progress of the answer and announces the missions that it completes.
 */
namespace Brimoth;

public sealed class WWWTestMissionClear : DevCall<TestMissionClearReq, TestMissionClearAck>
{
    protected override void Apply(TestMissionClearReq req, TestMissionClearAck ack)
    {
        foreach (var record in ack._missionDataList)
        {
            MissionListManager.Instance.SetMissionProgress(record);
            // Reaching the maximum is enough: 10 of 10 raises a notice, 9 of 10 doesn't.
            if (record._curValue >= record.GetMaxValue())
            {
                QuickNotice.Instance?.Add(QuickNoticeInfo.NoticeType.Mission, record._missionListId);
            }
        }

        // Runs once after the loop, so the popup shows all the new progress together.
        PopupEvent.Refresh();
    }
}

public sealed class TestMissionClearReq : ReqParam
{
    public int _missionGroupId;
    public int _missionListId;
}

public sealed class TestMissionClearAck : AckParam
{
    public List<MissionProgressData> _missionDataList = [];
}
