/*
 * Keeps an account's achievement records: it makes them on first use, raises their counts, and
 * works out the rewards for steps and for the first week. Rules call Raise for progress and Claim,
 * ClaimAgain or ClaimWeek for rewards, which are only returned; crediting them is left to the
 * caller. The records are the list inside call.Missions.Records, so changes made here show up in
 * the mission answers. Once the first week is over, ClaimWeek refuses and SendUnclaimedOfWeek
 * mails what is left.
 */
namespace Brimoth.GameServer;

/// <summary>Chains of steps; the value counts on from step to step.</summary>
public sealed class AchievementBook(Call call)
{
    private readonly DesignAchievement _rows = Call.Table<DesignAchievement>();
    private readonly List<AchievementData> _records = call.Missions.Records._achievementList;

    /// <summary>0 on the day on which the missions of the first week began.</summary>
    private int DaysOfFirstWeek =>
        (call.Now.Date - (call.Account.Find(SaveType.SevenDayMission)?._updateTime ?? call.User._createTime).Date).Days;

    /// <summary>
    /// Days count from 0, so the day numbered NEW_7D_MISSION_PERIOD is the first one outside the
    /// week.
    /// </summary>
    private bool IsFirstWeekOver => DaysOfFirstWeek >= DesignAchievement.NEW_7D_MISSION_PERIOD;

    private List<DesignAchievement.Data> FirstWeek => _rows._data.FindAll(static row => row.IsSevenDay);

    /// <summary>
    /// Adds a record at step 1 when the group has none yet, so even a lookup can lengthen the list.
    /// Null when there is no record and the table has no first step for the group.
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

    /// <summary>Null when nothing is counted there.</summary>
    public AchievementData? Raise(int group, long value)
    {
        if (Find(group) is not { } record || (IsFirstWeekOver && _rows.GetStep(group, 1)?.IsSevenDay == true))
        {
            return null;
        }

        // The value is a new total, not an amount to add: 40 followed by 25 stays 40.
        record._curValue = Math.Max(record._curValue, value);
        record._lastProgressTime = call.Now;
        return record;
    }

    /// <summary>Pays all steps that are reached.</summary>
    public List<ItemReward> Claim(AchievementData record)
    {
        var rewards = new List<ItemReward>();
        // The loop ends because Pay changes the record. With goals of 10, 30 and 60 and a count of
        // 40, steps 1 and 2 are paid and step 3 stops it.
        while (FindClaimable(record) is { } row)
        {
            rewards.AddRange(Pay(record, row));
        }

        return rewards.Count > 0 ? rewards : throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
    }

    private DesignAchievement.Data? FindClaimable(AchievementData record) =>
        _rows.GetStep(record._stepGroup, record._step) is { } row && IsReached(record, row) && record._rewardStep < record._step && IsDayOpen(row)
            ? row
            : null;

    private static List<ItemReward> Pay(AchievementData record, DesignAchievement.Data row)
    {
        if (row._repetition != 0 && row._criteriaData._value > 0)
        {
            // A repeating row pays once per full goal and keeps the rest: a count of 250 with a
            // goal of 100 pays 2 times and leaves 50. _rewardStep is not touched, so the row can
            // be claimed again.
            var times = Math.DivRem(record._curValue, row._criteriaData._value, out record._curValue);
            return row.GetRewardList(times);
        }

        record._rewardStep = record._step;
        // On the last step _step stays equal to _rewardStep, which FindClaimable reads as nothing
        // left to pay.
        record._step += row.GetNextStep() is null ? 0 : 1;
        return row.GetRewardList(1);
    }

    /// <summary>Once more for an advertisement, once a day.</summary>
    public (List<ItemReward> Rewards, AdsData Ad) ClaimAgain(AchievementData record)
    {
        var row = _rows.GetStep(record._stepGroup, record._step);
        // The ordinary reward has to be taken first, which _rewardStep equal to _step shows.
        if (row is null || row._category != (int)DesignAchievement.Data.CategoryType.Day
            || !IsReached(record, row) || record._rewardStep != record._step)
        {
            throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        }

        return (row.GetRewardList(1), call.Ads.Use(AdsData.eType.dailyMission, record._stepGroup));
    }

    /// <summary>The reward for all missions of the first week, while it lasts.</summary>
    public List<ItemReward> ClaimWeek() => !IsFirstWeekOver && FindWeekReward() is { } reward ? [reward] : throw new Refusal(Texts.Closed);

    /// <summary>What was reached in the first week, and not claimed, goes by mail when it is over.</summary>
    public void SendUnclaimedOfWeek()
    {
        if (!IsFirstWeekOver)
        {
            return;
        }

        var mailId = call.Definitions.Lists.MissionMailId;
        // Runs before the week's reward is looked at, because steps marked here count as claimed
        // in FindWeekReward. The mark also keeps a later call from mailing them again.
        foreach (var row in FirstWeek)
        {
            if (Find(row._stepGroup) is { } record && record._rewardStep < row._step && IsReached(record, row))
            {
                record._rewardStep = row._step;
                call.Mail(row.GetRewardList(1), mailId);
            }
        }

        var records = call.Missions.Records;
        if (!records._isDayCompleteReward && FindWeekReward() is { } reward)
        {
            records._isDayCompleteReward = true;
            call.Mail([reward], mailId);
        }
    }

    /// <summary>Null until all missions of the week are claimed.</summary>
    private ItemReward? FindWeekReward() => FirstWeek.Find(static row => row._completeRewardItemType > 0) is { } row
        && FirstWeek.TrueForAll(row => Find(row._stepGroup) is { } record
            && (record._rewardStep > row._step || (record._rewardStep == row._step && IsReached(record, row))))
        ? new(row._completeRewardItemType, row._completeRewardItemValue)
        : null;

    /// <summary>
    /// _day counts from 1: a row of day 3 opens when DaysOfFirstWeek is 2.
    /// </summary>
    private bool IsDayOpen(DesignAchievement.Data row) =>
        !row.IsSevenDay || (DaysOfFirstWeek >= row._day - 1 && !IsFirstWeekOver);

    private bool IsReached(AchievementData record, DesignAchievement.Data row) =>
        record._curValue >= row._criteriaData._value && (row._openClearStage < 1 || call.Stages.IsClearStage(row._openClearStage));
}
