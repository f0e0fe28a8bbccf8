/*
 * Tracks one guide mission and judges it against the goal in the design table, which is looked up
 * through the mission id on each call. Once the goal is reached, the claim flag decides which of
 * the two checks holds, so they are never both true.
 */
namespace Brimoth;

/// <summary>The current guide mission.</summary>
public sealed class GuideMissionProgressData
{
    /// <summary>0 for none.</summary>
    public int _missionId;
    public long _curValue;
    public bool _isReward;
    public DateTime _progressTime;

    public GuideMissionProgressData() { }

    public GuideMissionProgressData(DesignGuideMission.Data row) => _missionId = row._id;

    public void Update(GuideMissionProgressData other)
    {
        _missionId = other._missionId;
        _curValue = other._curValue;
        _isReward = other._isReward;
        _progressTime = other._progressTime;
    }

    public GuideMissionProgressData Copy() => (GuideMissionProgressData)MemberwiseClone();

    public DesignGuideMission.Data? GetDesignGuideMission() => TableManager.Get<DesignGuideMission>()?.GetData(_missionId);

    /// <summary>The goal; 0 without a row.</summary>
    public long GetMaxValue() => GetDesignGuideMission()?._criteriaData._value ?? 0;

    /// <summary>The reward waits.</summary>
    public bool CheckRewardOpen() => GetMaxValue() is >= 1 and var goal && _curValue >= goal && !_isReward;

    /// <summary>
    /// A goal below 1, as with a missing row, gives false. With goal 5, a value of 5 passes once
    /// the reward is claimed.
    /// </summary>
    public bool CheckComplete() => GetMaxValue() is >= 1 and var goal && _curValue >= goal && _isReward;
}
