namespace Brimoth;

/// <summary>The reward for a finished step was taken.</summary>
public sealed class GachaRecordReward
{
    public int _gachaGroupIdx;
    public DateTime _rewardTime;
}
