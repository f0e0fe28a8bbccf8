/*
 * Tracks one entry of a mission and measures it against the goal of its own list row, not of the
 * mission's row. A record can start from that list row, be overwritten by Update or be duplicated
 * by Copy; the two checks then split reached entries by the claim flag.
 */
namespace Brimoth;

/// <summary>Progress of one entry of a mission.</summary>
public sealed class MissionProgressData
{
    public int _missionListId;
    public int _missionId;
    public long _curValue;

    /// <summary>The reward was claimed.</summary>
    public bool _isReward;
    public DateTime _progressTime;

    public MissionProgressData() { }

    /// <summary>
    /// Takes both ids from the list row; progress starts at 0 and unclaimed.
    /// </summary>
    public MissionProgressData(DesignMissionList.Data row) => (_missionListId, _missionId) = (row._id, row._missionId);

    public void Update(MissionProgressData other)
    {
        _missionListId = other._missionListId;
        _missionId = other._missionId;
        _curValue = other._curValue;
        _isReward = other._isReward;
        _progressTime = other._progressTime;
    }

    public MissionProgressData Copy() => (MissionProgressData)MemberwiseClone();

    public DesignMissionList.Data? GetDesignMissionList() => TableManager.Get<DesignMissionList>()?.GetData(_missionListId);

    public DesignMission.Data? GetDesignMission() => TableManager.Get<DesignMission>()?.GetData(_missionId);

    /// <summary>The goal; 0 without a row.</summary>
    public long GetMaxValue() => GetDesignMissionList()?._criteriaData._value ?? 0;

    /// <summary>The reward waits.</summary>
    public bool CheckRewardOpen() => _curValue >= GetMaxValue() && !_isReward;

    /// <summary>
    /// A goal of 0 counts as reached from the start, so for a value of 0 the claim flag alone
    /// decides.
    /// </summary>
    public bool CheckComplete() => _curValue >= GetMaxValue() && _isReward;
}
