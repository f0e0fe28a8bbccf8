/*
 * Claims a reward of the access event: goods are booked, then Claimed is called.
 */
namespace Brimoth;

public sealed class WWWEventAccessReward : WWWEventReward<EventAccessRewardReq, EventAccessRewardAck>
{
    protected override void Ack(EventAccessRewardReq req, EventAccessRewardAck ack)
    {
        Gain(ack._items, ack._itemMoneys);
        Claimed(req, ack, ack._eventUserData, EventList.eventType.access, req._id);
    }
}

/// <summary>
/// Shared by the access, accessKeep and accessBigOntime calls, so a change here alters all three.
/// </summary>
public sealed class EventAccessRewardReq : EventRewardReq
{
    public int _id;
    public DateTime _requestTime;

    /// <summary>Bought, after the time was missed.</summary>
    public bool _isCash;
}

public sealed class EventAccessRewardAck : EventAccessAck;
