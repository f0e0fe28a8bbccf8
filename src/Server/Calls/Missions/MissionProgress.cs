/*
 * Takes reported mission counts, opening unlocked missions on the way, and answers with the
 * entries that were raised.
 */
namespace Brimoth.GameServer;

public sealed class MissionProgress : Rule<MissionProgressReq, MissionProgressAck>
{
    protected override MissionProgressAck Answer(Call call, MissionProgressReq request)
    {
        var answer = new MissionProgressAck();
        var isOpened = false;
        foreach (var (id, value) in request._missionIdList.Zip(request._missionCurValueList))
        {
            if (Call.Table<DesignMissionList>().GetData(id) is not { } row || row.GetDesignMission() is not { } mission)
            {
                continue;
            }

            // Open has to come before Raise, which gives null for a mission that is not running.
            // The |= still calls Open after an earlier mission was opened.
            isOpened |= mission.IsUnlocked(call.User._level, call.Stages) && call.Missions.Open(mission);
            if (call.Missions.Raise(row, value) is { } progress)
            {
                answer._missionDataList.Add(progress);
            }
        }

        // The mission list is sent only when it has grown.
        answer._listData = isOpened ? call.Missions.Records._listData : null;
        return answer;
    }
}
