namespace Brimoth;

/// <summary>State of one card event.</summary>
public sealed class EventRandomCardInfo
{
    public int _id;
    public int _page;

    /// <summary>The cards of the page, in order.</summary>
    public List<EventRandomCardData> _datas = [];

    /// <summary>What is left of each reward.</summary>
    public List<int> _itemLimitCounts = [];

    public bool IsAllTurned() => _datas.TrueForAll(card => card._isReward);

    /// <summary>The main reward is found, or no card is left.</summary>
    public bool CanMoveOn() => _datas.Exists(card => card is { _isReward: true, _rewardIdx: EventRandomCardData.MainReward }) || IsAllTurned();
}
