/*
 * Turns the time between reports into whole minutes and adds them to the achievements and missions
 * named in the request. The unspent seconds and the time of the last report are kept in the
 * account's notes, so short gaps add up over several calls. Records go into the answer only when
 * Raise returns one.
 */
namespace Brimoth.GameServer;

/// <summary>Played time, which the server measures itself: the request only names what counts it.</summary>
public sealed class UpdatePlayTimeAchievement : Rule<UpdatePlayTimeAchievementReq, UpdatePlayTimeAchievementAck>
{
    private const double MaxSecondsPerReport = 60;

    protected override UpdatePlayTimeAchievementAck Answer(Call call, UpdatePlayTimeAchievementReq request)
    {
        var notes = call.Account.Notes;
        // A gap counts for 0 to 60 seconds: ten minutes of silence add 60, and a clock that went
        // back adds 0.
        notes._playSeconds += Math.Clamp((call.Now - notes._playTime).TotalSeconds, 0, MaxSecondsPerReport);
        notes._playTime = call.Now;
        var minutes = (long)(notes._playSeconds / TimeSpan.SecondsPerMinute);
        // The rest is carried over: 45 stored seconds plus 30 make 75, so one minute is paid and
        // 15 seconds stay.
        notes._playSeconds -= minutes * TimeSpan.SecondsPerMinute;
        var answer = new UpdatePlayTimeAchievementAck { _missionDataList = [] };
        if (minutes == 0)
        {
            return answer;
        }

        foreach (var group in request._groupList.Distinct())
        {
            if (call.Achievements.Find(group) is { } record
                && call.Achievements.Raise(group, Num.Add(record._curValue, minutes)) is { } raised)
            {
                answer._achievementDataList.Add(raised);
            }
        }

        foreach (var id in request._missionListIdList?.Distinct() ?? [])
        {
            if (Call.Table<DesignMissionList>().GetData(id) is { } row && call.Missions.Progress(row) is { } progress
                && call.Missions.Raise(row, progress._curValue + minutes) is { } raised)
            {
                answer._missionDataList.Add(raised);
            }
        }

        return answer;
    }
}
