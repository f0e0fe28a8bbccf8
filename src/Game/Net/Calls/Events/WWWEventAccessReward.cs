namespace Brimoth;

public sealed class WWWEventAccessReward : WWWData<EventAccessRewardReq, EventAccessRewardAck>;

public sealed class EventAccessRewardReq : EventRewardReq
{
    public int _id;
    public DateTime _requestTime;

    /// <summary>Bought, after the time was missed.</summary>
    public bool _isCash;
}

public sealed class EventAccessRewardAck : EventRewardAck
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];

    public EventAccessUserData _eventUserData => WireJson.Read<EventAccessUserData>(_strEventUserData);
}
