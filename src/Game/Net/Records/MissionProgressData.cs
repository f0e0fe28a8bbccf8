/*
 * Holds the progress of one mission entry and lets it be overwritten in place or duplicated.
 */
namespace Brimoth;

/// <summary>Progress of one entry of a mission.</summary>
public sealed class MissionProgressData
{
    public int _missionListId;
    public int _missionId;
    public long _curValue;

    /// <summary>Taken.</summary>
    public bool _isReward;
    public DateTime _progressTime;

    /// <summary>
    /// Each field is assigned by hand, so a new one must be added here too, whereas Copy picks it
    /// up by itself.
    /// </summary>
    public void Update(MissionProgressData other)
    {
        _missionListId = other._missionListId;
        _missionId = other._missionId;
        _curValue = other._curValue;
        _isReward = other._isReward;
        _progressTime = other._progressTime;
    }

    public MissionProgressData Copy() => (MissionProgressData)MemberwiseClone();
}
