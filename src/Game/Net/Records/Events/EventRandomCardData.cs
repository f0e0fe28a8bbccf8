namespace Brimoth;

/// <summary>One card.</summary>
public sealed class EventRandomCardData
{
    public const int MainReward = 1;

    /// <summary>Turned.</summary>
    public bool _isReward;

    /// <summary>From 1, into the reward lists of the event.</summary>
    public int _rewardIdx;
}
