using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>The missions that run for the player, the progress of their rows, and that of his achievements.</summary>
public sealed partial class MissionListManager : Manager<MissionListManager>
{
    private readonly List<MissionData> _missionDataList = [];

    /// <summary>By mission id. A finished step keeps its records after the next one has replaced it.</summary>
    private readonly Dictionary<int, List<MissionProgressData>> _missionProgressList = [];

    /// <summary>False until the login has brought the records.</summary>
    public bool IsLoaded { get; private set; }

    private static DateTime Now => Util.GetCurrentTime();

    public void Clear()
    {
        _missionDataList.Clear();
        _missionProgressList.Clear();
        _achievementProgressList.Clear();
        _isCompleteReward = IsLoaded = false;
    }

    /// <summary>Replaces the missions and merges the progress. Records that only the client holds start the day here.</summary>
    public void Load(List<MissionData> missions, List<MissionProgressData> progress)
    {
        foreach (var record in _missionProgressList.Values.SelectMany(static records => records))
        {
            MissionRules.StartDay(record, Now);
        }

        foreach (var record in _achievementProgressList.Values)
        {
            MissionRules.StartDay(record, Now);
        }

        SetMissionList(missions);
        progress.ForEach(SetMissionProgress);
        IsLoaded = true;
    }

    // ---- Missions

    public void SetMissionList(List<MissionData> missions)
    {
        _missionDataList.Clear();
        missions.ForEach(SetMission);
    }

    /// <summary>A later step takes the place of the earlier ones.</summary>
    public void SetMission(MissionData mission)
    {
        _missionDataList.RemoveAll(other => other._missionId == mission._missionId
            || (other._stepGroupId == mission._stepGroupId && other._step < mission._step));
        _missionDataList.Add(mission);
    }

    public MissionData? GetMission(int missionId) => _missionDataList.Find(mission => mission._missionId == missionId);

    public IReadOnlyList<MissionData> GetMissionList() => _missionDataList;

    /// <summary>Not stored yet, unlocked, and of a kind that the client starts.</summary>
    public bool CanBegin(DesignMission.Data mission) =>
        !_missionDataList.Exists(held => held._missionId == mission._id
            || (held._stepGroupId == mission._stepGroup && held._step > mission._step))
        && CheckMissionPersonalCondition(mission)
        && MissionRules.IsDue(mission, Now, IsTaken);

    /// <summary>A time limit runs from the record's start date, or from now while there is no record.</summary>
    public DateTime GetEndTime(DesignMission.Data mission) =>
        mission._timeLimit > 0 && (GetMission(mission._id)?._startDate ?? Now).AddHours(mission._timeLimit) is var end && end < mission._endDate
            ? end
            : mission._endDate;

    public bool IsOpen(DesignMission.Data mission) => mission._startDate <= Now && Now < GetEndTime(mission);

    /// <summary>The rows of that type in the missions that are held.</summary>
    public List<DesignMissionList.Data> GetMissionListFromCriteria(TYPE criteriaType) =>
    [
        .. _missionDataList.SelectMany(static mission => MissionRules.GetRows(mission._missionId))
            .Where(row => row._criteriaData._type == (int)criteriaType),
    ];

    /// <summary>A mission or an achievement asks the player to own that item.</summary>
    public bool CheckItemMission(int itemId) =>
        GetMissionListFromCriteria(TYPE.Have_Item_Target).Exists(row => row._criteriaData.MatchesFirst(itemId))
        || GetAchievementFromCriteria(TYPE.Have_Item_Target).Exists(row => row._criteriaData.MatchesFirst(itemId));

    // ---- Progress of rows

    public void SetMissionProgress(MissionProgressData record)
    {
        if (record._missionId < 1 || record.GetDesignMissionList() is null)
        {
            return;
        }

        if (GetMissionProgress(record._missionId, record._missionListId) is { } stored)
        {
            stored.Update(record);
        }
        else
        {
            _missionProgressList.TryAdd(record._missionId, []);
            _missionProgressList[record._missionId].Add(record);
        }
    }

    public List<MissionProgressData> GetMissionProgressList(int missionId) => _missionProgressList.GetValueOrDefault(missionId) ?? [];

    public MissionProgressData? GetMissionProgress(int missionId, int missionListId) =>
        _missionProgressList.GetValueOrDefault(missionId)?.Find(record => record._missionListId == missionListId);

    public MissionProgressData? GetMissionProgress(DesignMissionList.Data row) => GetMissionProgress(row._missionId, row._id);

    /// <summary>A completion row counts the other rows whose reward is taken.</summary>
    public (long Value, long Goal) GetProgress(DesignMissionList.Data row) =>
        row.IsCompletion && MissionRules.GetGoals(row._missionId) is var goals
            ? (goals.Count(IsTaken), goals.Count)
            : (GetMissionProgress(row)?._curValue ?? 0, row._criteriaData._value);

    public RewardState GetState(DesignMissionList.Data row) =>
        IsTaken(row) ? RewardState.Taken
        : GetProgress(row) is var (value, goal) && value >= goal ? RewardState.Ready
        : RewardState.Waiting;

    private bool IsTaken(DesignMissionList.Data row) => GetMissionProgress(row) is { _isReward: true };

    // ---- Red dots and resets

    /// <summary>A reward waits in a mission that is listed under that event button.</summary>
    public bool CheckMissionRewardOpen(EventList.buttonType buttonType) => _missionDataList.Exists(held =>
        held.GetDesignMission() is { IsPersonal: false } mission && mission._location == (int)buttonType && IsOpen(mission)
        && CheckMissionRewardOpen(mission._id));

    public bool CheckMissionRewardOpen(int missionId) => MissionRules.GetRows(missionId).Exists(row => GetState(row) == RewardState.Ready);

    /// <summary>Every reward is taken, that for the completion too.</summary>
    public bool CheckMissionCompleted(int missionId) => MissionRules.GetRows(missionId).TrueForAll(IsTaken);

    public bool CheckDailyMissionList() => _missionDataList.Exists(mission =>
        GetMissionProgressList(mission._missionId).Exists(static record => MissionRules.IsStale(record, Now)));

    // ---- Personal missions

    /// <summary>The player has the level or the stage that it asks for, or had what it asked for when it began.</summary>
    public bool CheckMissionPersonalCondition(DesignMission.Data mission) =>
        GetMission(mission._id) is not null || mission.IsUnlocked(Global.Instance.GetUserLevel(), StageManager.Instance);

    /// <summary>The personal missions that are unlocked, running and unfinished.</summary>
    public List<DesignMission.Data> GetMissionPersonalList() => TableManager.Require<DesignMission>().GetMissionList(DesignMission.Personal)
        .FindAll(mission => CheckMissionPersonalCondition(mission) && IsOpen(mission) && !CheckMissionCompleted(mission._id));

    public bool CheckMissionPersonalNew() => GetMissionPersonalList().Exists(mission => CheckMissionRewardOpen(mission._id));

    public bool CheckMissionPersonalNew(int missionId) =>
        GetMissionPersonalList().Exists(mission => mission._id == missionId) && CheckMissionRewardOpen(missionId);

    /// <summary>Starts the personal missions that were unlocked since the last call.</summary>
    public void ReqMissionPersonalNew() => MissionProgressManager.Instance.BeginMissions(DesignMission.Personal);
}
