namespace Brimoth;

public sealed class WWWEventRandomBoxReward : WWWData<EventRandomBoxRewardReq, EventRandomBoxRewardAck>;

public sealed class EventRandomBoxRewardReq : EventRewardReq
{
    public int _boxId;
    public int _buyTypeIdx;

    /// <summary>0 for a single box.</summary>
    public long _buyCount;
}

public sealed class EventRandomBoxRewardAck : EventRewardAck
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];

    public EventRandomBoxUserData _eventUserData => WireJson.Read<EventRandomBoxUserData>(_strEventUserData);
}
