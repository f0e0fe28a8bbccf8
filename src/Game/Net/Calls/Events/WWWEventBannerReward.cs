/*
 * Claims a banner event's reward by passing the answer to Claimed, with no separate Gain call.
 */
namespace Brimoth;

public sealed class WWWEventBannerReward : WWWEventReward<EventBannerRewardReq, EventBannerRewardAck>
{
    protected override void Ack(EventBannerRewardReq req, EventBannerRewardAck ack) =>
        Claimed(req, ack, ack._eventUserData, EventList.eventType.bannerReward, req._id);
}

public sealed class EventBannerRewardReq : EventRewardReq
{
    public int _id;
}

public sealed class EventBannerRewardAck : EventRewardAck
{
    /// <summary>
    /// Read from the string on each access, so keep the result when using it repeatedly.
    /// </summary>
    public EventBannerRewardUserData _eventUserData => WireJson.Read<EventBannerRewardUserData>(_strEventUserData);
}
