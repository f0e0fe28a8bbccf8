namespace Brimoth;

/// <summary>Progress of the reward that a chain's last step pays again and again.</summary>
public sealed class GachaRecordRewardRepeat
{
    public int _gachaGroupIdx;

    /// <summary>The summons whose repeated rewards were claimed already.</summary>
    public int _stepRewardValue;

    /// <summary>The summons that count towards the repeated reward.</summary>
    public int _stepCompleteValue;
    public DateTime _updateTime;
}
