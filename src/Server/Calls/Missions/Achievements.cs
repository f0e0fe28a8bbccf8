/*
 * Answers the requests about achievements: progress, claims by group, the first week's reward, and
 * played time. Counts and claim checks live in call.Achievements; the rules here walk the request
 * lists, hand claimed rewards to call.Purse and build the answers. UpdatePlayTimeAchievement works
 * out its own amount from the time between reports, which it keeps in call.Account.Notes, and
 * raises missions as well as achievements.
 */
namespace Brimoth.GameServer;

public sealed class AchievementProgress : Rule<AchievementProgressReq, AchievementProgressAck>
{
    /// <summary>
    /// Pairs end with the shorter list, and a group for which Raise gives null does not appear in
    /// the answer.
    /// </summary>
    protected override AchievementProgressAck Answer(Call call, AchievementProgressReq request) => new()
    {
        _achievementDataList =
            [.. request._groupList.Zip(request._curValueList)
                .Select(entry => call.Achievements.Raise(entry.First, entry.Second)).OfType<AchievementData>()],
    };
}

public sealed class AchievementReward : Rule<AchievementRewardReq, AchievementRewardAck>
{
    protected override AchievementRewardAck Answer(Call call, AchievementRewardReq request)
    {
        var answer = new AchievementRewardAck { _achievementList = [], _adsList = [] };
        // Without Distinct, a repeated group would reach Claim with nothing left to pay, and the
        // whole request would be refused.
        foreach (var group in request._stepGroupList.Distinct())
        {
            var record = call.Achievements.Find(group) ?? throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
            if (request._isAds)
            {
                var (rewards, ad) = call.Achievements.ClaimAgain(record);
                answer._rewardList.AddRange(rewards);
                answer._adsList.Add(ad);
            }
            else
            {
                answer._rewardList.AddRange(call.Achievements.Claim(record));
            }

            answer._achievementList.Add(record);
        }

        call.Purse.Gain(answer._rewardList);
        return answer;
    }
}

public sealed class AchievementDayReward : Rule<AchievementDayRewardReq, AchievementDayRewardAck>
{
    protected override AchievementDayRewardAck Answer(Call call, AchievementDayRewardReq request)
    {
        var records = call.Account.Get<GetMissionAck>();
        // The flag is checked here because ClaimWeek only tests the missions and the time, not
        // whether the reward was already given.
        if (records._isDayCompleteReward)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        var rewards = call.Achievements.ClaimWeek();
        call.Purse.Gain(rewards);
        records._isDayCompleteReward = true;
        return new()
        {
            _rewardList = rewards,
            _isDayCompleteReward = true,
        };
    }
}

/// <summary>Played time, which the server measures itself: the request only names what counts it.</summary>
public sealed class UpdatePlayTimeAchievement : Rule<UpdatePlayTimeAchievementReq, UpdatePlayTimeAchievementAck>
{
    private const double MaxSecondsPerReport = 60;

    protected override UpdatePlayTimeAchievementAck Answer(Call call, UpdatePlayTimeAchievementReq request)
    {
        var notes = call.Account.Notes;
        // A report counts for 60 seconds at most, and for none if the clock went back: a gap of 95
        // seconds adds 60.
        notes._playSeconds += Math.Clamp((call.Now - notes._playTime).TotalSeconds, 0, MaxSecondsPerReport);
        notes._playTime = call.Now;
        // Only whole minutes are passed on: 95 collected seconds give 1 minute and leave 35 for
        // the next report.
        var minutes = (long)(notes._playSeconds / 60);
        notes._playSeconds -= minutes * 60;
        var answer = new UpdatePlayTimeAchievementAck { _missionDataList = [] };
        if (minutes == 0)
        {
            return answer;
        }

        foreach (var group in request._groupList.Distinct())
        {
            // Raise takes a total, so the minutes are added to the count that Find returns.
            if (call.Achievements.Find(group) is { } record
                && call.Achievements.Raise(group, Purse.Add(record._curValue, minutes)) is { } raised)
            {
                answer._achievementDataList.Add(raised);
            }
        }

        foreach (var id in request._missionListIdList?.Distinct() ?? [])
        {
            // Progress is null unless the entry's mission is running, and Raise stops the count at
            // the entry's goal.
            if (Call.Table<DesignMissionList>().GetData(id) is { } row && call.Missions.Progress(row) is { } progress
                && call.Missions.Raise(row, progress._curValue + minutes) is { } raised)
            {
                answer._missionDataList.Add(raised);
            }
        }

        return answer;
    }
}
