/*
 * Claims a reward of the accessBigOntime event: goods are booked first, then Claimed gets the
 * answered user data and reward id.
 */
namespace Brimoth;

public sealed class WWWEventAccessBigOntimeReward : WWWEventReward<EventAccessRewardReq, EventAccessBigOntimeRewardAck>
{
    protected override void Ack(EventAccessRewardReq req, EventAccessBigOntimeRewardAck ack)
    {
        Gain(ack._items, ack._itemMoneys);
        Claimed(req, ack, ack._eventUserData, EventList.eventType.accessBigOntime, req._id);
    }
}

public sealed class EventAccessBigOntimeRewardAck : EventAccessAck;
