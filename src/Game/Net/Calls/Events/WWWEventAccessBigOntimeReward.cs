namespace Brimoth;

public sealed class WWWEventAccessBigOntimeReward : WWWData<EventAccessRewardReq, EventAccessBigOntimeRewardAck>;

public sealed class EventAccessBigOntimeRewardAck : EventRewardAck
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];

    public EventAccessUserData _eventUserData => WireJson.Read<EventAccessUserData>(_strEventUserData);
}
