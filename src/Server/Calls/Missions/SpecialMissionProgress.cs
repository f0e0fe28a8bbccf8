/*
 * Raises the account's special mission counters in two passes: first with the values the client
 * reports, then with one login day when the request asks for the daily check. Both passes take the
 * stored record from GetSpecialMission.Group, which yields null outside the mission's dates, and
 * the answer lists the records touched.
 */
namespace Brimoth.GameServer;

public sealed class SpecialMissionProgress : Rule<SpecialMissionProgressReq, SpecialMissionProgressAck>
{
    private const int LoginDayCount = (int)DesignCriteria.Data.TYPE.LoginDayCount;

    protected override SpecialMissionProgressAck Answer(Call call, SpecialMissionProgressReq request)
    {
        var changed = new List<SpecialMissionGroupData>();
        foreach (var data in request._specialMissionIdList)
        {
            // Login days are counted here alone.
            if (Call.Table<DesignSpecialMission>().GetData(data._missionId) is { } row && row._criteriaType != LoginDayCount
                && GetSpecialMission.Group(call, row) is { } group)
            {
                // The larger value wins, so a late or repeated report cannot lower progress: 7
                // stored and 5 reported stays 7.
                group._lastValue = Math.Max(group._lastValue, data._curCount);
                group._lastUpdateDate = call.Now;
                changed.Add(group);
            }
        }

        if (request.isCheckDailyMission)
        {
            foreach (var row in Call.Table<DesignSpecialMission>().GetMissionList(call.Now, isAllStep: true))
            {
                // Calendar dates are compared, not elapsed hours: after an update at 23:59 the
                // next day can count at 00:01.
                if (row._criteriaType == LoginDayCount && GetSpecialMission.Group(call, row) is { } group
                    && group._lastUpdateDate.Date < call.Now.Date)
                {
                    group._lastValue++;
                    group._lastUpdateDate = call.Now;
                    changed.Add(group);
                }
            }
        }

        return new() { _specialMissionGroupList = changed };
    }
}
