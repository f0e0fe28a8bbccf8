/*
 * Raises the goals of one mission by their full target values through call.Missions and answers
 * with the progress that came back.
 */
namespace Brimoth.GameServer;

/// <summary>Reaches one goal of a running mission, or all of them.</summary>
public sealed class TestMissionClear : DevRule<TestMissionClearReq, TestMissionClearAck>
{
    protected override TestMissionClearAck Change(Call call, TestMissionClearReq request)
    {
        var rows = Call.Table<DesignMissionList>().GetMissionListWithMissionId(request._missionGroupId);
        var raised = Choose(rows, row => row._id, request._missionListId)
            .Select(row => call.Missions.Raise(row, row._criteriaData._value)).OfType<MissionProgressData>().ToList();
        // Goals for which Raise gave null are gone by now; if none is left, the call is refused.
        return raised.Count > 0 ? new() { _missionDataList = raised } : throw new Refusal(Texts.Closed);
    }
}
