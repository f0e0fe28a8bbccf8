namespace Brimoth;

/// <summary>A rewarded cell of a festival board.</summary>
public sealed class EventFestivalBoard
{
    public int _festivalId;
    public int _designId;
    public bool _isReward;
    public DateTime _rewardTime;
}
