namespace Brimoth;

/// <summary>The one guide mission that the player is on.</summary>
public sealed class GuideMissionManager : Manager<GuideMissionManager>
{
    private readonly GuideMissionProgressData _guideMission = new();

    /// <summary>The value has risen since its last upload.</summary>
    private bool _isQueued;

    public static void UpdateGuideBar() => GlobalMenu.Instance?.UpdateGuideMission();

    /// <summary>Its id is 0 until the server has sent one.</summary>
    public GuideMissionProgressData GetGuideMission() => _guideMission;

    /// <summary>Takes the server's record. Progress of the same mission that is not uploaded yet stays.</summary>
    public void SetGuideMission(GuideMissionProgressData record)
    {
        _isQueued &= record._missionId == _guideMission._missionId && record._curValue < _guideMission._curValue;
        if (!_isQueued)
        {
            _guideMission.Update(record);
        }

        UpdateGuideBar();
    }

    /// <summary>The goal may be met already by what the player did before it came up.</summary>
    public void Recount()
    {
        if (_guideMission is { _isReward: false } && _guideMission.GetDesignGuideMission() is { _criteriaData._type: var type })
        {
            MissionProgressManager.Instance.UpdateMissionFixProgress((DesignCriteria.Data.TYPE)type, isForce: true);
        }
    }

    public void SetProgress(long value)
    {
        (_guideMission._curValue, _guideMission._progressTime, _isQueued) = (value, Util.GetCurrentTime(), true);
        UpdateGuideBar();
    }

    /// <summary>A player who has outgrown the guide must not be held by a goal that he can no longer work on.</summary>
    public void CompleteIfExhausted()
    {
        if (_guideMission.GetDesignGuideMission() is { _criteriaData: var criteria } && _guideMission._curValue < criteria._value
            && GuideLimits.IsExhausted(criteria))
        {
            SetProgress(criteria._value);
        }
    }

    public bool IsRemainProgressQueue() => _isQueued;

    public void ClearGuideMissionProgressReq() => _isQueued = false;
}
