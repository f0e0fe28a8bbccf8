/*
 * Keeps a record for each achievement group, with its current step, the last step rewarded and the
 * value counted so far. Find makes the record on first use, Raise lifts its value, and Claim pays
 * a step and moves on to the next. The claim methods only return rewards; the rules that call them
 * put these into the purse. Played time also feeds Raise, for achievements here and for missions
 * through call.Missions.
 */
namespace Brimoth.GameServer;

/// <summary>Chains of steps; the value counts on from step to step.</summary>
public sealed class AchievementBook(Call call)
{
    private readonly DesignAchievement _rows = Call.Table<DesignAchievement>();
    private readonly List<AchievementData> _records = call.Missions.Records._achievementList;

    /// <summary>0 on the day on which the missions of the first week began.</summary>
    private int DaysOfFirstWeek => (call.Now.Date - (call.Account.Find(SaveType.SevenDayMission)?._updateTime ?? call.User._createTime).Date).Days;

    /// <summary>
    /// A missing record starts at step 1. A group without that step in the table gives null and
    /// leaves no record behind.
    /// </summary>
    public AchievementData? Find(int group)
    {
        var record = _records.Find(other => other._stepGroup == group);
        if (record is null && _rows.GetStep(group, 1) is { } first)
        {
            record = new()
            {
                _stepGroup = group,
                _step = 1,
                _lastProgressTime = call.Now,
                _isReplay = first._replay,
                _isRepetition = first._repetition,
            };
            _records.Add(record);
        }

        return record;
    }

    /// <summary>
    /// Takes a total, not an increase, and never lowers the value: at 12, a 9 leaves 12 and a 15
    /// makes it 15.
    /// </summary>
    public AchievementData? Raise(int group, long value)
    {
        if (Find(group) is not { } record)
        {
            return null;
        }

        record._curValue = Math.Max(record._curValue, value);
        record._lastProgressTime = call.Now;
        return record;
    }

    /// <summary>
    /// Refuses unless the step exists, is reached, is not yet rewarded and its day is open.
    /// </summary>
    public List<ItemReward> Claim(AchievementData record)
    {
        if (_rows.GetStep(record._stepGroup, record._step) is not { } row || !IsReached(record, row)
            || record._rewardStep >= record._step || !IsDayOpen(row))
        {
            throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        }

        // A repeating row pays for each full multiple and keeps the rest: 25 with a goal of 10
        // pays twice and leaves 5. The step stays unrewarded, so it can be claimed again; a goal
        // of 0 must not get here, as it would divide by zero.
        if (row._repetition != 0 && row._criteriaData._value > 0)
        {
            var times = Math.DivRem(record._curValue, row._criteriaData._value, out record._curValue);
            return row.GetRewardList(times);
        }

        record._rewardStep = record._step;
        // The last step stays where it is, and the equal reward step then blocks another claim.
        // With three steps, claiming the third leaves both at 3.
        record._step += row.GetNextStep() is null ? 0 : 1;
        return row.GetRewardList(1);
    }

    /// <summary>Once more for an advertisement, once a day.</summary>
    public (List<ItemReward> Rewards, AdsData Ad) ClaimAgain(AchievementData record)
    {
        // The steps are equal only after the last step of a group is claimed, since Claim moves on
        // from earlier ones.
        var row = _rows.GetStep(record._stepGroup, record._step);
        if (row is null || row._category != (int)DesignAchievement.Data.CategoryType.Day
            || !IsReached(record, row) || record._rewardStep != record._step)
        {
            throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        }

        // Use throws when the advertisement for this group was already used today, and then no
        // rewards come back.
        return (row.GetRewardList(1), call.Ads.Use(AdBook.Achievement, record._stepGroup));
    }

    /// <summary>The reward for all missions of the first week, while it lasts.</summary>
    public List<ItemReward> ClaimWeek()
    {
        var rows = _rows._data.FindAll(row => row._category == (int)DesignAchievement.Data.CategoryType.New7Day);
        // For a row of step 2, a reward step of 3 is enough, 2 also needs the goal to be reached,
        // and 1 fails.
        var isComplete = rows.TrueForAll(row => Find(row._stepGroup) is { } record
            && (record._rewardStep > row._step || (record._rewardStep == row._step && IsReached(record, row))));
        // The reward for the whole week stands on one of its rows; without such a row the claim is
        // refused.
        var reward = rows.Find(row => row._completeRewardItemType > 0);
        return reward is not null && isComplete && DaysOfFirstWeek <= DesignAchievement.NEW_7D_MISSION_PERIOD
            ? [new(reward._completeRewardItemType, reward._completeRewardItemValue)]
            : throw new Refusal(Texts.Closed);
    }

    /// <summary>
    /// Only first week rows depend on the day: one for day 3 opens when DaysOfFirstWeek is 2, and
    /// stays open through the last day of the period.
    /// </summary>
    private bool IsDayOpen(DesignAchievement.Data row) => row._category != (int)DesignAchievement.Data.CategoryType.New7Day
        || (DaysOfFirstWeek >= row._day - 1 && DaysOfFirstWeek <= DesignAchievement.NEW_7D_MISSION_PERIOD);

    /// <summary>
    /// A stage below 1 means that no stage has to be cleared.
    /// </summary>
    private bool IsReached(AchievementData record, DesignAchievement.Data row) =>
        record._curValue >= row._criteriaData._value && (row._openClearStage < 1 || call.Stages.IsClearStage(row._openClearStage));
}

public sealed class AchievementProgress : Rule<AchievementProgressReq, AchievementProgressAck>
{
    /// <summary>
    /// Groups and values are paired by position; a surplus is ignored, and OfType drops the nulls
    /// of unknown groups.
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
        // A group sent twice is claimed once.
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

        // Runs after the loop, so a refused group ends the call before the purse gains anything.
        call.Purse.Gain(answer._rewardList);
        return answer;
    }
}

public sealed class AchievementDayReward : Rule<AchievementDayRewardReq, AchievementDayRewardAck>
{
    protected override AchievementDayRewardAck Answer(Call call, AchievementDayRewardReq request)
    {
        var records = call.Account.Get<GetMissionAck>();
        if (records._isDayCompleteReward)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        // ClaimWeek checks but records nothing, so the flag set below is what stops a second
        // payment. A refusal leaves it unset.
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
    /// <summary>
    /// In seconds; a longer gap between two requests counts as this much.
    /// </summary>
    private const double LongestPause = 60;

    protected override UpdatePlayTimeAchievementAck Answer(Call call, UpdatePlayTimeAchievementReq request)
    {
        var notes = call.Account.Notes;
        notes._playSeconds += Math.Clamp((call.Now - notes._playTime).TotalSeconds, 0, LongestPause);
        notes._playTime = call.Now;
        // Only whole minutes are paid out and the rest is kept: 50 seconds stored and 45 passed
        // make 95, which gives 1 minute and leaves 35.
        var minutes = (long)(notes._playSeconds / 60);
        notes._playSeconds -= minutes * 60;
        var answer = new UpdatePlayTimeAchievementAck { _missionDataList = [] };
        if (minutes == 0)
        {
            return answer;
        }

        foreach (var group in request._groupList.Distinct())
        {
            // Raise wants a total, so the minutes are added to the current value first.
            if (call.Achievements.Find(group) is { } record
                && call.Achievements.Raise(group, Purse.Add(record._curValue, minutes)) is { } raised)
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
