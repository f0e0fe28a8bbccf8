/*
 * Claims a reward of the accessKeep event, booking the goods before Claimed is called with the
 * user data.
 */
namespace Brimoth;

public sealed class WWWEventAccessKeepReward : WWWEventReward<EventAccessRewardReq, EventAccessKeepRewardAck>
{
    protected override void Ack(EventAccessRewardReq req, EventAccessKeepRewardAck ack)
    {
        Gain(ack._items, ack._itemMoneys);
        Claimed(req, ack, ack._eventUserData, EventList.eventType.accessKeep, req._id);
    }
}

public sealed class EventAccessKeepRewardAck : EventAccessAck;
