using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>Sends what was counted, and the claims that must come behind it.</summary>
public sealed partial class MissionProgressManager
{
    private const float delaySecond = 60;
    private const int AllCategories = -1;

    /// <summary>By row id. Copies, since an answer may overwrite the stored record before they are sent.</summary>
    private readonly OrderedDictionary<int, MissionProgressData> _missionProgressReq = [];

    /// <summary>By step group, each with the value that the server knows.</summary>
    private readonly OrderedDictionary<int, (AchievementData Record, long Uploaded)> _achievementProgressReq = [];

    private float _time;
    private bool _isQuitting;

    /// <summary>Once a frame in the main scene.</summary>
    public void UpdateProgress()
    {
        if (WebConnector._isRetry > 0)
        {
            _time = 0;
            return;
        }

        _time += Time.Delta;
        if ((_isForce || _time > delaySecond) && Store.IsLoaded)
        {
            BeginMissions(AllCategories);
            (_time, _isForce) = (0, false);
            Req();
        }
    }

    public bool IsRemainProgressQueue() =>
        _missionProgressReq.Count > 0 || _achievementProgressReq.Count > 0 || Guide.IsRemainProgressQueue() || Special.IsRemainProgressQueue;

    /// <summary>For the answers of uploads: what was counted meanwhile may be of a type that is sent at once.</summary>
    public void ForceIfUrgent() => _isForce |= IsNextForceReq();

    private bool IsNextForceReq() =>
        _missionProgressReq.Values.Any(static record => IsSentAtOnce(record.GetDesignMissionList()?._criteriaData))
        || _achievementProgressReq.Values.Any(static queued => IsSentAtOnce(queued.Record.GetDesignAchievement()?._criteriaData))
        || (Guide.IsRemainProgressQueue() && IsSentAtOnce(Guide.GetGuideMission().GetDesignGuideMission()?._criteriaData));

    /// <summary>Begins the missions that have opened for the player. The server hears of each by a progress of 0.</summary>
    public void BeginMissions(int category)
    {
        foreach (var mission in TableManager.Require<DesignMission>().GetMissionList(category).Where(Store.CanBegin))
        {
            Store.SetMission(new MissionData(mission));
            if (MissionRules.GetGoals(mission._id) is [var first, ..] goals)
            {
                _missionProgressReq.TryAdd(first._id, new MissionProgressData(first) { _progressTime = Now });
                UpdateMissionFixProgressList(goals.Select(static row => (TYPE)row._criteriaData._type), isQuickUpdate: true);
            }
        }
    }

    // ---- Requests

    /// <summary>Sends every queue that holds something.</summary>
    public void Req()
    {
        ReqMissionList();
        ReqAchievement();
        ReqGuideMission();
        Special.Req();
    }

    /// <param name="rewardSyncList">Rows to claim.</param>
    public void ReqMissionList(List<int>? rewardSyncList = null, UIButton? button = null)
    {
        var queued = _missionProgressReq.Values.Where(static record => !MissionRules.IsStale(record, Now)).ToList();
        _missionProgressReq.Clear();
        if (queued.Count > 0)
        {
            var www = WebConnector.Add<WWWMissionProgress>();
            www.GetReq().SplitMissionProgressData(queued);
            www.Send(req => req.rewardSyncList = rewardSyncList, button);
        }
        else if (rewardSyncList is not null)
        {
            WebConnector.Add<WWWMissionReward>().Send(req => req._missionIdList = rewardSyncList, button);
        }
    }

    /// <summary>
    /// The queue waits while a claim is on its way: a repeating achievement loses what it has paid for, and an upload behind
    /// the claim would bring that back.
    /// </summary>
    /// <param name="rewardSyncList">Step groups to claim.</param>
    public void ReqAchievement(List<int>? rewardSyncList = null, UIButton? button = null)
    {
        if (WebConnector.IsReq<WWWAchievementReward>())
        {
            return;
        }

        var queued = _achievementProgressReq.Values.Select(static entry => entry.Record)
            .Where(static record => !MissionRules.IsStale(record, Now)).ToList();
        _achievementProgressReq.Clear();
        if (queued.Count > 0)
        {
            var www = WebConnector.Add<WWWAchievementProgress>();
            www.GetReq().SplitMissionProgressData(queued);
            www.Send(req => req.rewardSyncList = rewardSyncList, button);
        }
        else if (rewardSyncList?.FindAll(static group => Store.GetAchievement(group)?._curValue >= 1) is { Count: > 0 } groups)
        {
            WebConnector.Add<WWWAchievementReward>().Send(req => req._stepGroupList = groups, button);
        }
    }

    /// <param name="isRewardSync">Claims the guide mission.</param>
    public void ReqGuideMission(bool isRewardSync = false, UIButton? button = null)
    {
        if (isRewardSync && WWWGuideMissionReward.IsClaiming)
        {
            return;
        }

        if (Guide.IsRemainProgressQueue())
        {
            Guide.ClearGuideMissionProgressReq();
            WebConnector.Add<WWWGuideMissionProgress>().Send(
                req => (req._curValue, req._isRewardSync) = (Guide.GetGuideMission()._curValue, isRewardSync), button);
        }
        else if (isRewardSync)
        {
            WebConnector.Add<WWWGuideMissionReward>().Send(button: button);
        }
    }

    /// <summary>Asks for the new day when something that repeats still holds an earlier one.</summary>
    /// <param name="isNewDay">Asks anyhow: after a clock was turned back over midnight, the server may have begun another day than the game.</param>
    public void ReqResetDailyMission(bool isNewDay = false)
    {
        if ((isNewDay || Store.CheckDailyMissionList() || Store.CheckDailyAchievementList()) && !WebConnector.IsReq<WWWResetDailyMission>())
        {
            WebConnector.Add<WWWResetDailyMission>().Req();
        }
    }

    /// <summary>
    /// Reloads all records after a "not in sync" answer. That may be the first word of a new day: once the new records are here, nothing
    /// tells any more that the day has not been counted.
    /// </summary>
    public void ReqReload()
    {
        Req();
        WebConnector.Add<WWWGetMission>().Req();
        ReqResetDailyMission();
    }

    // ---- Answers that replace records

    /// <summary>Stores them, and puts back what was counted while they were on their way.</summary>
    public void Load(List<MissionData> missions, List<MissionProgressData> progress, List<AchievementData> achievements)
    {
        Store.Load(missions, progress);
        achievements.ForEach(SetAchievement);
        foreach (var queued in _missionProgressReq.Values.Where(static record => !MissionRules.IsStale(record, Now)))
        {
            if (!(Store.GetMissionProgress(queued._missionId, queued._missionListId)?._curValue >= queued._curValue))
            {
                Store.SetMissionProgress(queued.Copy());
            }
        }

        foreach (var (record, _) in _achievementProgressReq.Values
            .Where(static queued => Store.GetAchievement(queued.Record._stepGroup) is null))
        {
            Store.SetAchievement(record.Copy());
        }
    }

    /// <summary>Stores the server's record, with what was counted since the last upload on top.</summary>
    public void SetAchievement(AchievementData record)
    {
        if (_achievementProgressReq.Remove(record._stepGroup, out var queued) && !MissionRules.IsStale(queued.Record, Now))
        {
            var uploaded = record._curValue;
            record._curValue = record.GetDesignAchievement() is { _repetition: not 0 }
                ? Num.Add(uploaded, queued.Record._curValue - queued.Uploaded)
                : Math.Max(uploaded, queued.Record._curValue);
            Enqueue(record, uploaded);
        }

        Store.SetAchievement(record);
    }

    // ---- Quitting: the last kills and answers still count

    protected override void OnQuit()
    {
        _isQuitting = true;
        Req();
    }

    protected override void OnLateUpdate()
    {
        if (_isQuitting)
        {
            Req();
        }
    }

    private void Enqueue(AchievementData record, long before) => _achievementProgressReq[record._stepGroup] =
        (record.Copy(), _achievementProgressReq.TryGetValue(record._stepGroup, out var queued) ? Math.Min(queued.Uploaded, before) : before);
}
