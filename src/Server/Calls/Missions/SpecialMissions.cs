/*
 * Lists special missions, counts their progress and pays their rewards. The three rules share one
 * GetSpecialMissionAck kept in the account, which serves both as stored state and as the answer to
 * the list request: its group list holds progress and its reward list holds the steps already
 * taken. Each rule reaches a progress record through GetSpecialMission.Group, which checks the
 * dates and creates the record on first use, so no rule depends on another having run before.
 */
namespace Brimoth.GameServer;

/// <summary>Long missions with a row of rewards, on a free and a bought track.</summary>
public sealed class GetSpecialMission : Rule<GetSpecialMissionReq, GetSpecialMissionAck>
{
    protected override GetSpecialMissionAck Answer(Call call, GetSpecialMissionReq request)
    {
        // Group is called only for its side effect: it adds the missing records, so the list
        // returned below also covers missions the player has not started.
        foreach (var row in Call.Table<DesignSpecialMission>().GetMissionList(call.Now, isAllStep: true))
        {
            Group(call, row);
        }

        return call.Account.Get<GetSpecialMissionAck>();
    }

    /// <summary>The account's record of a mission that is on.</summary>
    public static SpecialMissionGroupData? Group(Call call, DesignSpecialMission.Data row)
    {
        // Both limits are inclusive: a call at exactly the start or end time still gets the
        // record. Callers treat null as a mission that is not on.
        if (call.Now < row._startDate || call.Now > row._endDate)
        {
            return null;
        }

        var groups = call.Account.Get<GetSpecialMissionAck>()._specialMissionGroupList;
        // The mission id is the key, so repeated calls find the same record. The end date is
        // copied only at creation.
        return groups.FindOrAdd(
            other => other._specialMissionId == row._id,
            () => new() { _specialMissionId = row._id, _endDate = row._endDate });
    }
}

/// <summary>
/// Takes client values for other criteria but counts login days from the server's own clock, so a
/// reported value for a login mission is skipped.
/// </summary>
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
                // Progress only moves up: 3 stored and 8 reported gives 8, while a later 5 leaves
                // 8. The date and the answer are updated even when the value stays the same.
                group._lastValue = Math.Max(group._lastValue, data._curCount);
                group._lastUpdateDate = call.Now;
                changed.Add(group);
            }
        }

        if (request.isCheckDailyMission)
        {
            foreach (var row in Call.Table<DesignSpecialMission>().GetMissionList(call.Now, isAllStep: true))
            {
                // The stored date is what limits this to one login day per date: a second check on
                // the same day finds equal dates and adds nothing.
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

/// <summary>
/// Claims are judged against the stored progress, not against numbers in the request; the request
/// only names the mission and the steps wanted.
/// </summary>
public sealed class SpecialMissionReward : Rule<SpecialMissionRewardReq, SpecialMissionRewardAck>
{
    protected override SpecialMissionRewardAck Answer(Call call, SpecialMissionRewardReq request)
    {
        var taken = call.Account.Get<GetSpecialMissionAck>()._specialMissionRewardList;
        // IsUnlocked receives IsClaimed as a callback, so it can ask about rewards taken in other
        // missions as well; that is why IsClaimed has a mission id parameter.
        if (Call.Table<DesignSpecialMission>().GetData(request._specialMissionId) is not { } row
            || GetSpecialMission.Group(call, row) is not { } group || !MissionRules.IsUnlocked(row, IsClaimed))
        {
            throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        }

        var answer = new SpecialMissionRewardAck { _specialMissionGroup = group };
        Claim(request._criteriaValueNormalList, isPremium: false);
        // The bought track is read from the stored record, so asking for premium steps without it
        // claims nothing and raises no refusal.
        Claim(group._isPremium ? request._criteriaValuePremiumList : [], isPremium: true);
        return answer;

        bool IsClaimed(int missionId, int value, bool isPremium) =>
            taken.Exists(old => old._specialMissionId == missionId && old._criteriaValue == value && old._isPremium == isPremium);

        void Claim(List<int> values, bool isPremium)
        {
            foreach (var value in values.Distinct())
            {
                // A value must name an existing step, pass CheckCriteria with the player's level
                // and the stored progress, and not be taken on this track. The first value that
                // fails refuses the request.
                if (row.GetRewardDataList()?.Find(step => step._criteriaValue == value) is not { } step
                    || !row.CheckCriteria(value, call.User._level, group._lastValue)
                    || IsClaimed(row._id, value, isPremium))
                {
                    throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
                }

                // One step carries a reward for each track, and the track is part of the record,
                // so the same value can be claimed once on each.
                var reward = isPremium ? step._premiumReward : step._normalReward;
                var record = new SpecialMissionRewardData
                {
                    _specialMissionId = row._id,
                    _criteriaValue = value,
                    _isPremium = isPremium,
                    _rewardTime = call.Now,
                };
                taken.Add(record);
                answer._specialMissionList.Add(record);
                answer._rewardList.Add(reward);
                call.Mail(reward._itemId, reward._count, call.Definitions.Lists.MissionMailId);
            }
        }
    }
}
