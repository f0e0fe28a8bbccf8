namespace Brimoth;

/// <summary>Base of the answers to the claims of the three kinds of access event.</summary>
public abstract class EventAccessAck : EventRewardAck
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];

    public EventAccessUserData _eventUserData => WireJson.Read<EventAccessUserData>(_strEventUserData);
}
