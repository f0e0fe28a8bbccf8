/*
 * Buys or opens random boxes of an event and shows what came out. Ack takes in the goods and calls
 * the inherited Claimed, which stores the progress and calls back into ShowRewards here.
 */
namespace Brimoth;

public sealed class WWWEventRandomBoxReward : WWWEventReward<EventRandomBoxRewardReq, EventRandomBoxRewardAck>
{
    protected override void Ack(EventRandomBoxRewardReq req, EventRandomBoxRewardAck ack)
    {
        // Comes before Claimed, whose popups and refresh then find the new goods in place.
        Gain(ack._items, ack._itemMoneys);
        Claimed(req, ack, ack._eventUserData, EventList.eventType.randomBox, req._boxId);
    }

    protected override void ShowRewards(EventRandomBoxRewardReq req, EventRandomBoxRewardAck ack)
    {
        // Null when the event is no longer in the manager, which leads to the plain reward list
        // below.
        var boxes = Global.Instance._eventManager.GetEvent(req._eventIdx)?._dataList.OfType<EventRandomBox.Data>();
        // The opening effect needs exactly one reward and a known box row. Two rewards from one
        // purchase, for example, go to the base class's list.
        if (ack._rewardList is [var reward] && boxes?.FirstOrDefault(row => row._idx == req._boxId) is { } box)
        {
            PopupManager.Open<PopupFxRandomBoxOpen>().InitPopup(box, reward);
        }
        else
        {
            base.ShowRewards(req, ack);
        }
    }
}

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
