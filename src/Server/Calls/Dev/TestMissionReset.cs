/*
 * Resets one of three kinds of progress: the guide mission, achievements or ordinary missions. The
 * guide flag is tested first and wins if both flags are set. The answer carries the guide mission
 * in all three cases.
 */
namespace Brimoth.GameServer;

/// <summary>Without an id the guide goes back to its start, and all achievements are reset.</summary>
public sealed class TestMissionReset : DevRule<TestMissionResetReq, TestMissionResetAck>
{
    protected override TestMissionResetAck Change(Call call, TestMissionResetReq request)
    {
        var (records, group, entry) = (call.Missions.Records, request._missionGroupId, request._missionListId);
        if (request._isGuideMission)
        {
            // For group 0 this is the table's first row, otherwise the one named.
            var row = Choose(Call.Table<DesignGuideMission>()._data, row => row._id, group)[0];
            records._guideMission = new(row) { _progressTime = call.Now };
            call.Account.Notes._guideReturn = 0;
        }
        else if (request._isAchievement)
        {
            records._achievementList.RemoveAll(record => group < 1 || record._stepGroup == group);
        }
        else
        {
            // The mission id must match, while an entry below 1 takes all its goals.
            records._listProgressData.RemoveAll(record => record._missionId == group && (entry < 1 || record._missionListId == entry));
        }

        return new() { _guideMissionData = records._guideMission };
    }
}
