/*
 * Holds the state of one guide mission as plain values; Update overwrites an existing instance, so
 * whoever shares it sees the change, while Copy gives an independent one.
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

    public void Update(GuideMissionProgressData other)
    {
        _missionId = other._missionId;
        _curValue = other._curValue;
        _isReward = other._isReward;
        _progressTime = other._progressTime;
    }

    public GuideMissionProgressData Copy() => (GuideMissionProgressData)MemberwiseClone();
}
