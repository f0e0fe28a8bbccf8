/*
 * Answers the mission requests: reading the records, reporting progress, claiming rewards and
 * following the guide. Opening, counting and claiming of missions are done by call.Missions, and
 * the answers are drawn from its Records. Mission rewards go out by mail, whereas guide rewards go
 * straight to call.Purse.
 */
namespace Brimoth.GameServer;

public sealed class GetMission : Rule<GetMissionReq, GetMissionAck>
{
    protected override GetMissionAck Answer(Call call, GetMissionReq request)
    {
        call.Missions.Refresh();
        return call.Missions.Records;
    }
}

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

            // A mission must be open before Raise can count for it. Because |= does not skip its
            // right side, Open is called even when isOpened is already true.
            isOpened |= mission.IsUnlocked(call.User._level, call.Stages) && call.Missions.Open(mission);
            if (call.Missions.Raise(row, value) is { } progress)
            {
                answer._missionDataList.Add(progress);
            }
        }

        // Null stands for a list to which this request added nothing.
        answer._listData = isOpened ? call.Missions.Records._listData : null;
        return answer;
    }
}

public sealed class MissionReward : Rule<MissionRewardReq, MissionRewardAck>
{
    protected override MissionRewardAck Answer(Call call, MissionRewardReq request)
    {
        var answer = new MissionRewardAck();
        foreach (var id in request._missionIdList)
        {
            var row = Call.Table<DesignMissionList>().GetData(id) ?? throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
            // Claiming comes before mailing, because Claim throws for an entry that is unfinished
            // or already taken. A completion entry sent together with its goals must come after
            // them, since it checks that they are taken.
            answer._missionDataList.Add(call.Missions.Claim(row));
            foreach (var reward in row.GetRewardList())
            {
                call.Mail(reward._itemId, reward._count, row.GetDesignMission()!._mailBoxID);
                answer._rewardList.Add(reward);
            }
        }

        return answer;
    }
}

/// <summary>
/// Sets no daily counts back itself; MissionBook.OpenToday does that through StartDay. Here the
/// open missions are brought up to date and the three lists returned.
/// </summary>
public sealed class ResetDailyMission : Rule<ResetDailyMissionReq, ResetDailyMissionAck>
{
    protected override ResetDailyMissionAck Answer(Call call, ResetDailyMissionReq request)
    {
        call.Missions.Refresh();
        return new()
        {
            _listData = call.Missions.Records._listData,
            _listProgressData = call.Missions.Records._listProgressData,
            _achievementList = call.Missions.Records._achievementList,
        };
    }
}

/// <summary>The guide leads through the game one mission at a time.</summary>
public sealed class GuideMissionProgress : Rule<GuideMissionProgressReq, GuideMissionProgressAck>
{
    protected override GuideMissionProgressAck Answer(Call call, GuideMissionProgressReq request)
    {
        var guide = call.Missions.Records._guideMission;
        // The reported value is a total, and a lower one changes nothing: 5 followed by 3 stays 5.
        guide._curValue = Math.Max(guide._curValue, request._curValue);
        guide._progressTime = call.Now;
        return new() { _guideMissionData = guide };
    }
}

public sealed class GuideMissionReward : Rule<GuideMissionRewardReq, GuideMissionRewardAck>
{
    protected override GuideMissionRewardAck Answer(Call call, GuideMissionRewardReq request)
    {
        var guide = call.Missions.Records._guideMission;
        var guides = Call.Table<DesignGuideMission>();
        if (guides.GetData(guide._missionId) is not { } row || guide._isReward || guide._curValue < row._criteriaData._value)
        {
            throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        }

        var rewards = row.GetRewardList();
        call.Purse.Gain(rewards);
        // The search starts from row, the mission just paid, which was read before Update moves
        // the guide to another one.
        if (guides.GetNext(row._id) is { } next)
        {
            guide.Update(new() { _missionId = next._id, _progressTime = call.Now });
        }
        else
        {
            // With no mission left, the guide stays on its last one and this flag refuses a second
            // claim. MissionBook.Refresh looks for the flag to go on once a further mission is in
            // the table.
            guide._isReward = true;
        }

        return new()
        {
            _guideMissionData = guide,
            _rewardList = rewards,
        };
    }
}
