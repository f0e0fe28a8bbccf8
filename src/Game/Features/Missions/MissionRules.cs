namespace Brimoth;

/// <summary>What client and server must judge alike about missions and achievements.</summary>
public static class MissionRules
{
    /// <summary>Inside its dates, and every reward of the step before it is taken.</summary>
    public static bool IsDue(DesignMission.Data mission, DateTime now, Predicate<DesignMissionList.Data> isTaken) =>
        mission.IsOpenTime(now)
        && (TableManager.Require<DesignMission>().GetPrevStep(mission._id) is not { } before || GetRows(before._id).TrueForAll(isTaken));

    /// <summary>The condition of a mission's completion row.</summary>
    public static bool AreGoalsTaken(int missionId, Predicate<DesignMissionList.Data> isTaken) => GetGoals(missionId).TrueForAll(isTaken);

    public static List<DesignMissionList.Data> GetRows(int missionId) =>
        TableManager.Require<DesignMissionList>().GetMissionListWithMissionId(missionId);

    /// <summary>The rows that count something: all but the completion row.</summary>
    public static List<DesignMissionList.Data> GetGoals(int missionId) => GetRows(missionId).FindAll(static row => !row.IsCompletion);

    /// <summary>Every step of a special mission is claimed on both tracks.</summary>
    /// <param name="isClaimed">Gets the mission's id, the step's criteria value, and whether the track is the premium one.</param>
    public static bool IsComplete(DesignSpecialMission.Data mission, Func<int, int, bool, bool> isClaimed) =>
        mission.GetRewardDataList()?.TrueForAll(step =>
            isClaimed(mission._id, step._criteriaValue, false) && isClaimed(mission._id, step._criteriaValue, true)) == true;

    /// <summary>A special mission begins its chain, or the one before it is complete.</summary>
    /// <inheritdoc cref="IsComplete"/>
    public static bool IsUnlocked(DesignSpecialMission.Data mission, Func<int, int, bool, bool> isClaimed) =>
        mission._step < 2 || (mission.GetPrevStepData() is { } before && IsComplete(before, isClaimed));

    /// <summary>The guide asks for a floor that can't be entered now.</summary>
    public static bool IsClosed(DesignGuideMission.Data goal, DateTime now) =>
        goal._criteriaData is { _type: (int)DesignCriteria.Data.TYPE.StageClear_Target, _conditionList: [var stageId, ..] }
        && !TableManager.Require<DesignStage>().Require(stageId).GetDesignWorld()!.IsActiveTime(now, out _, out _, out _);

    /// <summary>It starts over each day or week, and still holds an earlier one's state.</summary>
    public static bool IsStale(MissionProgressData record, DateTime now) => record.GetDesignMission() switch
    {
        { _replay: true } => record._progressTime < now.Date,
        { _isWeekly: true } => record._progressTime < LimitedPeriod.StartOfWeek(now),
        _ => false,
    };

    /// <inheritdoc cref="IsStale(MissionProgressData, DateTime)"/>
    public static bool IsStale(AchievementData record, DateTime now) =>
        record._lastProgressTime.Date < now.Date && record.GetDesignAchievement()?._replay >= 1;

    public static void StartDay(MissionProgressData record, DateTime now)
    {
        if (IsStale(record, now))
        {
            (record._curValue, record._isReward, record._progressTime) = (0, false, now);
        }
    }

    public static void StartDay(AchievementData record, DateTime now)
    {
        if (IsStale(record, now))
        {
            record._curValue = 0;
            record._step = 1;
            record._rewardStep = 0;
            record._lastProgressTime = now;
        }
    }
}
