namespace Brimoth;

public sealed class WWWEventAccessKeepReward : WWWData<EventAccessRewardReq, EventAccessKeepRewardAck>;

public sealed class EventAccessKeepRewardAck : EventRewardAck
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];

    public EventAccessUserData _eventUserData => WireJson.Read<EventAccessUserData>(_strEventUserData);
}
