using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>
/// Turns what happens in the game into progress. Each report reaches the achievements, the mission rows, the guide mission and
/// the special missions, in that order; what it changes waits for the next upload.
/// </summary>
public sealed partial class MissionProgressManager : KeptService<MissionProgressManager>
{
    /// <summary>The queues are sent with the next frame of the main scene.</summary>
    public bool _isForce;

    private static MissionListManager Store => MissionListManager.Instance;

    private static GuideMissionManager Guide => GuideMissionManager.Instance;

    private static SpecialMissionManager Special => Global.Instance._specialMissionManager;

    private static DateTime Now => Util.GetCurrentTime();

    /// <summary>Drops all that is queued.</summary>
    public static void DestroyObj()
    {
        Guide.ClearGuideMissionProgressReq();
        DestroyInstance();
    }

    /// <summary>The player has cleared the stage that opens the achievement.</summary>
    public static bool CheckOpenClearStage(DesignAchievement.Data? row) =>
        row is not null && (row._openClearStage < 1 || StageManager.Instance.IsClearStage(row._openClearStage));

    // ---- Reports

    /// <summary>Something has happened so many times.</summary>
    public void AddMissionProgress(TYPE criteriaType, long addValue, int condition1 = 0, int condition2 = 0) =>
        Report(new(criteriaType, addValue, condition1, condition2, IsFix: false));

    /// <summary>The player has reached that state.</summary>
    public void AddFixMissionProgress(TYPE criteriaType, long curValue, int condition1 = 0, int condition2 = 0)
    {
        if (curValue > 0)
        {
            Report(new(criteriaType, curValue, condition1, condition2, IsFix: true));
        }
    }

    /// <summary>For goals like "three things of level 5 or more": the level of each thing.</summary>
    public void AddFixMissionProgress(TYPE criteriaType, IReadOnlyCollection<long> values)
    {
        foreach (var threshold in GetThresholds(criteriaType))
        {
            AddFixMissionProgress(criteriaType, values.Count(value => value >= threshold), threshold);
        }
    }

    /// <summary>An answer has changed what the player owns of an item.</summary>
    public void UpdateItemMission(int itemId, long diffCount)
    {
        if (diffCount == 0)
        {
            return;
        }

        var (isGain, amount) = (diffCount > 0, Math.Abs(diffCount));
        if (itemId is ItemIds.Gems or ItemIds.PaidGems)
        {
            AddMissionProgress(isGain ? TYPE.Ruby_Get : TYPE.Ruby_Use, amount, isGain ? itemId : 0);
        }

        AddMissionProgress(isGain ? TYPE.Reward_Count_Target : TYPE.Item_Use, amount, itemId);
    }

    /// <summary>Counts today once. A daily record that was just reset carries today's stamp without having counted it.</summary>
    public void UpdateLoginDayMission()
    {
        var report = new ProgressReport(TYPE.LoginDayCount, 1, 0, 0, IsFix: false);
        foreach (var row in Store.GetMissionListFromCriteria(report.Type))
        {
            if (Store.GetMissionProgress(row) is not { _curValue: > 0 } record || record._progressTime.Date < Now.Date)
            {
                AddMissionProgressSingle(row, report);
            }
        }

        foreach (var row in Store.GetAchievementFromCriteria(report.Type))
        {
            if (Store.GetAchievement(row._stepGroup) is not { } record || record._lastProgressTime.Date < Now.Date
                || (record._curValue == 0 && row._repetition == 0))
            {
                AddAchievementProgressSingle(row, report);
            }
        }

        WebConnector.Add<WWWSpecialMissionProgress>().Send(static req => req.isCheckDailyMission = true);
    }

    /// <summary>Ignored until the records are loaded: the goods that arrive with the login are no progress.</summary>
    private void Report(ProgressReport report)
    {
        if (!Store.IsLoaded)
        {
            return;
        }

        Store.GetAchievementFromCriteria(report.Type).ForEach(row => AddAchievementProgressSingle(row, report));
        Store.GetMissionListFromCriteria(report.Type).ForEach(row => AddMissionProgressSingle(row, report));
        AddGuideMissionProgressSingle(report);
        Special.UpdateProgress(report);
    }

    private static HashSet<int> GetThresholds(TYPE type) => !Store.IsLoaded ? [] :
    [
        .. Store.GetAchievementFromCriteria(type).Select(static row => row._criteriaData)
            .Concat(Store.GetMissionListFromCriteria(type).Select(static row => row._criteriaData))
            .Concat(TableManager.Require<DesignGuideMission>().GetDataFromCriteria((int)type).Select(static row => row._criteriaData))
            .Select(static criteria => criteria._conditionList.FirstOrDefault()),
        .. Special.GetMissionList(type).Select(static mission => mission._criteriaCondition),
    ];

    // ---- The rule of each kind of record

    /// <summary>The value counts on past the goal: the next step, or the next repetition, begins with it.</summary>
    private void AddAchievementProgressSingle(DesignAchievement.Data row, ProgressReport report)
    {
        if (!row.CheckCondition(report.Condition1, report.Condition2))
        {
            return;
        }

        var record = Store.GetAchievementWithStepGroup(row._stepGroup);
        MissionRules.StartDay(record, Now);
        var before = record._curValue;
        if (record.IsComplete() || (row.IsSevenDay && record.IsCondition()) || !report.Raises(before))
        {
            return;
        }

        (record._curValue, record._lastProgressTime) = (report.Apply(before), Now);
        Enqueue(record, before);
        var isReached = before < record.GetMaxValue() && record.IsCondition();
        _isForce |= isReached || IsSentAtOnce(row._criteriaData);
        if (isReached)
        {
            Announce(record);
        }
    }

    /// <summary>An achievement has just reached its goal.</summary>
    public static void Announce(AchievementData record)
    {
        var global = Global.Instance;
        if (record.GetDesignAchievement() is { IsSevenDay: false } row && CheckOpenClearStage(row))
        {
            global.SetAchievementNew(true);
            QuickNotice.AddAchievement(row._id);
        }

        global.Set7dMissionNew(Store.IsNew7dMissionReward());
        MainScene.InvokeUpdateNew();
    }

    private void AddMissionProgressSingle(DesignMissionList.Data row, ProgressReport report)
    {
        if (row.IsCompletion || !row.CheckCondition(report.Condition1, report.Condition2) || !IsCounting(row.GetDesignMission()))
        {
            return;
        }

        var record = Store.GetMissionProgress(row) ?? new MissionProgressData(row);
        MissionRules.StartDay(record, Now);
        var goal = row._criteriaData._value;
        if (record._isReward || record._curValue >= goal || !report.Raises(record._curValue))
        {
            return;
        }

        (record._curValue, record._progressTime) = (Math.Min(goal, report.Apply(record._curValue)), Now);
        Store.SetMissionProgress(record);
        _missionProgressReq[row._id] = record.Copy();
        _isForce |= record._curValue == goal || IsSentAtOnce(row._criteriaData);
    }

    private static bool IsCounting(DesignMission.Data? mission) => mission is not null && Store.IsOpen(mission)
        && (mission._conditionType is not (DesignMission.Data.ConditionType.Level or DesignMission.Data.ConditionType.Stage)
            || Store.CheckMissionPersonalCondition(mission));

    private void AddGuideMissionProgressSingle(ProgressReport report)
    {
        var record = Guide.GetGuideMission();
        if (record._isReward || record.GetDesignGuideMission() is not { _criteriaData: var criteria } row || criteria._type != (int)report.Type
            || !row.CheckCondition(report.Condition1, report.Condition2) || record._curValue >= criteria._value
            || !report.Raises(record._curValue))
        {
            return;
        }

        var value = report.Apply(record._curValue);
        Guide.SetProgress(report.IsFix ? value : Math.Min(value, criteria._value));
        _isForce |= value >= criteria._value || (!report.IsFix && IsSentAtOnce(criteria));
    }

    private static bool IsSentAtOnce(CriteriaData? criteria) =>
        criteria is not null && TableManager.Require<DesignCriteria>()._dicData.GetValueOrDefault(criteria._type) is { _isInstanceApply: 1 };
}
