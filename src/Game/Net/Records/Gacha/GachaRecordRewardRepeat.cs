namespace Brimoth;

/// <summary>Progress of the reward that a chain's last step pays again and again.</summary>
public sealed class GachaRecordRewardRepeat
{
    public int _gachaGroupIdx;

    /// <summary>Taken.</summary>
    public int _stepRewardValue;

    /// <summary>Counted.</summary>
    public int _stepCompleteValue;
    public DateTime _updateTime;
}
