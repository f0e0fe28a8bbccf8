using Condition = Brimoth.DesignMission.Data.ConditionType;

namespace Brimoth.GameServer;

/// <summary>The open missions of an account and how far they are.</summary>
public sealed class MissionBook(Call call)
{
    private readonly DesignMission _missions = Call.Table<DesignMission>();
    private readonly DesignMissionList _entries = Call.Table<DesignMissionList>();
    private readonly GetMissionAck _records = call.Account.Get<GetMissionAck>();

    public GetMissionAck Records => _records;

    private static DesignGuideMission Guide => Call.Table<DesignGuideMission>();

    private ServerNotes Notes => call.Account.Notes;

    /// <summary>
    /// The first call of a day starts it, and mails what was not claimed the day before. Nothing may touch the missions earlier: what
    /// came after midnight would else keep yesterday's reward taken.
    /// </summary>
    public static MissionBook OpenToday(Call call)
    {
        var book = new MissionBook(call);
        book.StartWeek();
        book.StartDay();
        return book;
    }

    /// <summary>
    /// Opens what is due and drops what is over. Missions that depend on stage or level are opened by the
    /// client.
    /// </summary>
    public void Refresh()
    {
        foreach (var row in _missions.GetMissionList(call.User, call.User._prevConnectTime, -1))
        {
            if (row._step <= 1 && row._conditionType is not (Condition.Stage or Condition.Level))
            {
                if (row._conditionType == Condition.ReturnUser)
                {
                    // Who comes back once more is greeted once more.
                    Forget(mission => mission._missionId == row._id && mission._startDate < call.User._lastConnectTime);
                }

                Open(row);
            }
        }

        // Whoever had reached the end of the guide goes on with what was added since.
        if (_records._guideMission is { _isReward: true, _missionId: var last } && Call.Table<DesignGuideMission>().GetNext(last) is { } added)
        {
            _records._guideMission.Update(new() { _missionId = added._id, _progressTime = call.Now });
        }

        // The same goes for a ladder of achievements.
        foreach (var record in _records._achievementList.Where(static record => record._rewardStep == record._step))
        {
            record._step += record.GetDesignAchievement()?.GetNextStep() is null ? 0 : 1;
        }

        SendUnclaimed(_records._listData.FindAll(mission => !IsRunning(mission)));
        _records._listData.RemoveAll(mission => mission._endDate < call.Now || _missions.GetData(mission._missionId) is null);
        _records._listProgressData.RemoveAll(entry => _entries.GetData(entry._missionListId) is null
            || !_records._listData.Exists(mission => mission._missionId == entry._missionId));
    }

    /// <summary>The guide asks for no floor of a world that is closed today, and remembers it for a day when that is open.</summary>
    public void PassClosedGoals()
    {
        var guide = _records._guideMission;
        while (!guide._isReward && Guide.GetData(guide._missionId) is { } goal && MissionRules.IsClosed(goal, call.Now)
            && !IsWon(goal) && NextGoal is { } next)
        {
            Notes._passedGoals.Add(goal._id);
            BeginGoal(next, returnTo: 0);
        }
    }

    /// <summary>The guide's goal is claimed: it asks for a floor that it has passed over, or for the next goal. False after the last one.</summary>
    public bool GoOn()
    {
        if (NextGoal is not { } next)
        {
            return false;
        }

        if (Guide._data.Find(goal => Notes._passedGoals.Contains(goal._id) && !MissionRules.IsClosed(goal, call.Now) && !IsWon(goal)) is { } passed)
        {
            Notes._passedGoals.Remove(passed._id);
            BeginGoal(passed, returnTo: next._id);
        }
        else
        {
            BeginGoal(next, returnTo: 0);
            PassClosedGoals();
        }

        return true;
    }

    /// <summary>False when it was open already, or is closed.</summary>
    public bool Open(DesignMission.Data row)
    {
        if (!IsDue(row) || _records._listData.Exists(mission => mission._missionId == row._id))
        {
            return false;
        }

        _records._listData.Add(new(row) { _startDate = call.Now });
        return true;
    }

    /// <summary>The progress of an entry; null unless its mission is running.</summary>
    public MissionProgressData? Progress(DesignMissionList.Data row)
    {
        if (!IsRunning(_records._listData.Find(mission => mission._missionId == row._missionId)))
        {
            return null;
        }

        return _records._listProgressData.FindOrAdd(
            entry => entry._missionListId == row._id,
            () => new(row) { _progressTime = call.Now });
    }

    /// <summary>Progress only grows, up to its goal.</summary>
    public MissionProgressData? Raise(DesignMissionList.Data row, long value)
    {
        if (row.IsCompletion || Progress(row) is not { } progress)
        {
            return null;
        }

        progress._curValue = Math.Max(progress._curValue, Math.Min(value, row._criteriaData._value));
        progress._progressTime = call.Now;
        return progress;
    }

    /// <summary>Takes the reward of an entry. The completion entry stands for all the others of its mission.</summary>
    public MissionProgressData Claim(DesignMissionList.Data row)
    {
        var isReached = row.IsCompletion
            ? MissionRules.AreGoalsTaken(row._missionId, IsTaken)
            : Progress(row)?._curValue >= row._criteriaData._value;
        if (Progress(row) is not { _isReward: false } progress || !isReached)
        {
            throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        }

        progress._curValue = Math.Max(progress._curValue, row._criteriaData._value);
        progress._isReward = true;
        progress._progressTime = call.Now;
        return progress;
    }

    private DesignGuideMission.Data? NextGoal => Guide.GetData(Notes._guideReturn) ?? Guide.GetNext(_records._guideMission._missionId);

    private void BeginGoal(DesignGuideMission.Data goal, int returnTo)
    {
        _records._guideMission.Update(new() { _missionId = goal._id, _progressTime = call.Now });
        Notes._guideReturn = returnTo;
    }

    private bool IsWon(DesignGuideMission.Data floor) => call.Stages.IsClearStage(floor._criteriaData._conditionList[0]);

    private bool IsDue(DesignMission.Data row) => MissionRules.IsDue(row, call.Now, IsTaken);

    /// <summary>A personal mission whose hours are over keeps its record, so that it can't be begun again.</summary>
    private bool IsRunning(MissionData? begun) => begun is not null && _missions.GetData(begun._missionId) is { } row && IsDue(row)
        && (row._timeLimit <= 0 || call.Now < begun._startDate.AddHours(row._timeLimit));

    private bool IsTaken(DesignMissionList.Data row) =>
        _records._listProgressData.Exists(entry => entry._missionListId == row._id && entry._isReward);

    /// <summary>Whatever repeats daily begins anew. All of it carries today's stamp afterwards, by which the client knows.</summary>
    private void StartDay()
    {
        var stale = _records._listProgressData.Where(entry => MissionRules.IsStale(entry, call.Now))
            .Select(static entry => entry._missionId).ToHashSet();
        SendUnclaimed(_records._listData.FindAll(mission => stale.Contains(mission._missionId)));
        foreach (var entry in _records._listProgressData.Where(entry => stale.Contains(entry._missionId)))
        {
            (entry._curValue, entry._isReward, entry._progressTime) = (0, false, call.Now);
        }

        foreach (var record in _records._achievementList.Where(record => MissionRules.IsStale(record, call.Now)))
        {
            if (record.IsReward())
            {
                call.Mail(record.GetDesignAchievement()!.GetRewardList(1), call.Definitions.Lists.MissionMailId);
            }

            MissionRules.StartDay(record, call.Now);
        }
    }

    /// <summary>The weekly missions of an earlier week are forgotten, so that their first step opens anew.</summary>
    private void StartWeek() =>
        Forget(mission => mission.GetDesignMission()?._isWeekly == true && mission._startDate < LimitedPeriod.StartOfWeek(call.Now));

    private void Forget(Predicate<MissionData> isOver)
    {
        var over = _records._listData.FindAll(isOver);
        SendUnclaimed(over);
        _records._listData.RemoveAll(over.Contains);
        _records._listProgressData.RemoveAll(entry => over.Exists(mission => mission._missionId == entry._missionId));
    }

    /// <summary>What was reached in missions that are over, and not claimed, goes by mail.</summary>
    private void SendUnclaimed(List<MissionData> over)
    {
        foreach (var row in over.SelectMany(static mission => MissionRules.GetRows(mission._missionId)).OrderBy(static row => row.IsCompletion))
        {
            var record = Find(row);
            var isReached = row.IsCompletion
                ? MissionRules.AreGoalsTaken(row._missionId, goal => Find(goal)._isReward)
                : record._curValue >= row._criteriaData._value;
            if (isReached && !record._isReward)
            {
                record._isReward = true;
                call.Mail(row.GetRewardList(), row.GetDesignMission()!._mailBoxID);
            }
        }

        MissionProgressData Find(DesignMissionList.Data row) => _records._listProgressData.FindOrAdd(
            entry => entry._missionListId == row._id, () => new(row) { _progressTime = call.Now });
    }
}
