using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>The player's progress along the reward ladders of the special missions, and the steps that he has claimed.</summary>
public sealed class SpecialMissionManager
{
    private readonly Dictionary<int, SpecialMissionGroupData> _specialMissionGroupList = [];
    private readonly HashSet<(int MissionId, int CriteriaValue, bool IsPremium)> _rewardList = [];
    private readonly OrderedDictionary<int, SpecialMissionData> _specialMissionReqList = [];

    public bool IsRemainProgressQueue => _specialMissionReqList.Count > 0;

    private static DesignSpecialMission Table => TableManager.Require<DesignSpecialMission>();

    public void Clear()
    {
        _specialMissionGroupList.Clear();
        _rewardList.Clear();
        _specialMissionReqList.Clear();
    }

    // ---- Records

    public void AddSpecialMissionGroup(List<SpecialMissionGroupData>? list) => list?.ForEach(AddSpecialMissionGroup);

    /// <summary>What was counted while the server's record was on its way stays.</summary>
    public void AddSpecialMissionGroup(SpecialMissionGroupData group)
    {
        group._lastValue = Math.Max(group._lastValue, GetSpecialMissionGroup(group._specialMissionId)?._lastValue ?? 0);
        _specialMissionGroupList[group._specialMissionId] = group;
    }

    public void AddSpecialMissionReward(List<SpecialMissionRewardData> list) =>
        list.ForEach(step => _rewardList.Add((step._specialMissionId, step._criteriaValue, step._isPremium)));

    public SpecialMissionGroupData? GetSpecialMissionGroup(int specialMissionId) =>
        _specialMissionGroupList.GetValueOrDefault(specialMissionId);

    public bool IsClaimed(int specialMissionId, int criteriaValue, bool isPremium) =>
        _rewardList.Contains((specialMissionId, criteriaValue, isPremium));

    public bool IsPremium(int specialMissionId) => GetSpecialMissionGroup(specialMissionId) is { _isPremium: true };

    /// <summary>Every step is claimed on both tracks.</summary>
    public bool IsCompleteGroup(int specialMissionId) => MissionRules.IsComplete(Table.Require(specialMissionId), IsClaimed);

    public long GetValue(DesignSpecialMission.Data mission) => (TYPE)mission._criteriaType == TYPE.Lv
        ? Global.Instance.GetUserLevel()
        : GetSpecialMissionGroup(mission._id)?._lastValue ?? 0;

    /// <summary>A reached premium step is ready whether or not the player has bought that track.</summary>
    public RewardState GetState(DesignSpecialMission.Data mission, DesignSpecialMission.RewardData step, bool isPremium) =>
        IsClaimed(mission._id, step._criteriaValue, isPremium) ? RewardState.Taken
        : GetValue(mission) >= step._criteriaValue ? RewardState.Ready
        : RewardState.Waiting;

    /// <summary>The criteria values of the steps that can be claimed on a track.</summary>
    public List<int> GetClaimable(DesignSpecialMission.Data mission, bool isPremium) => isPremium && !IsPremium(mission._id)
        ? []
        : [.. (mission.GetRewardDataList() ?? []).Where(step => GetState(mission, step, isPremium) == RewardState.Ready)
            .Select(static step => step._criteriaValue)];

    /// <summary>The items that can be claimed on the normal track.</summary>
    public List<int> FindRewards(DesignSpecialMission.Data mission) => [.. (mission.GetRewardDataList() ?? [])
        .Where(step => GetState(mission, step, isPremium: false) == RewardState.Ready).Select(static step => step._normalReward._itemId)];

    // ---- Open missions

    public List<DesignSpecialMission.Data> GetMissionList() => Table.GetMissionList(Util.GetCurrentTime(), isAllStep: true);

    /// <summary>The missions that count that type. None for levels, which are read directly, and login days, which the server counts.</summary>
    public List<DesignSpecialMission.Data> GetMissionList(TYPE criteriaType) =>
        criteriaType is TYPE.Lv or TYPE.LoginDayCount ? [] : GetMissionList().FindAll(mission => mission._criteriaType == (int)criteriaType);

    /// <summary>The open missions that are not complete; of a chain only the step that the player is on.</summary>
    public List<DesignSpecialMission.Data> GetCurrentMissions() =>
        GetMissionList().FindAll(mission => IsUnlocked(mission) && !IsCompleteGroup(mission._id));

    private bool IsUnlocked(DesignSpecialMission.Data mission) => MissionRules.IsUnlocked(mission, IsClaimed);

    // ---- Counting and uploading

    public void UpdateProgress(ProgressReport report)
    {
        foreach (var mission in GetMissionList(report.Type))
        {
            if (mission._criteriaCondition == report.Condition1 && IsUnlocked(mission))
            {
                UpdateProgress(mission, report);
            }
        }
    }

    /// <summary>Claims the steps of these criteria values, one claim at a time.</summary>
    public void Claim(int specialMissionId, List<int> normal, List<int> premium, UIButton button)
    {
        if (!WWWSpecialMissionReward.IsClaiming)
        {
            Req(new() { _specialMissionId = specialMissionId, _criteriaValueNormalList = normal, _criteriaValuePremiumList = premium }, button);
        }
    }

    /// <summary>Uploads the queued progress; a claim is sent behind it.</summary>
    public void Req(SpecialMissionRewardRequest? rewardReq = null, UIButton? button = null)
    {
        if (IsRemainProgressQueue)
        {
            WebConnector.Add<WWWSpecialMissionProgress>().Send(
                req => (req._specialMissionIdList, req.rewardReq) = ([.. _specialMissionReqList.Values], rewardReq), button);
            _specialMissionReqList.Clear();
        }
        else if (rewardReq is not null)
        {
            WWWSpecialMissionReward.Claim(rewardReq, button);
        }
    }

    private void UpdateProgress(DesignSpecialMission.Data mission, ProgressReport report)
    {
        var before = GetValue(mission);
        if (mission.GetRewardDataList() is not [.., var last] steps || before >= last._criteriaValue || !report.Raises(before))
        {
            return;
        }

        var group = GetSpecialMissionGroup(mission._id)
            ?? new() { _specialMissionId = mission._id, _lastUpdateDate = Util.GetCurrentTime(), _endDate = mission._endDate };
        group._lastValue = report.Apply(before);
        AddSpecialMissionGroup(group);
        _specialMissionReqList[mission._id] = new() { _missionId = mission._id, _curCount = group._lastValue };
        MissionProgressManager.Instance._isForce |=
            steps.Exists(step => before < step._criteriaValue && step._criteriaValue <= group._lastValue);
    }

    // ---- New marks, kept on the device

    public bool IsNew()
    {
        CheckComplete();
        return GetCurrentMissions().Exists(mission => IsNew(mission._id));
    }

    public bool IsNew(int specialMissionId) => ReadMark(specialMissionId).IsNew && !IsCompleteGroup(specialMissionId);

    public void DoneNew(int specialMissionId)
    {
        if (ReadMark(specialMissionId) is (var value, IsNew: true))
        {
            Option.SetSpecialMissionNew(specialMissionId, value, isNew: false);
            MainScene.InvokeUpdateNew();
        }
    }

    /// <summary>Marks each mission that has reached a step above all those that marked it before.</summary>
    public void CheckComplete()
    {
        foreach (var mission in GetMissionList())
        {
            if (GetClaimable(mission, isPremium: false) is [.., var highest] && highest > ReadMark(mission._id).Value)
            {
                Option.SetSpecialMissionNew(mission._id, highest, isNew: true);
            }
        }
    }

    private static (int Value, bool IsNew) ReadMark(int specialMissionId)
    {
        var isNew = false;
        return (Option.GetNewSpecialMission(specialMissionId, ref isNew), isNew);
    }
}
