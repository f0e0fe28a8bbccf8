/*
 * Claims one day of a login event. The inherited Claimed does the rest: it stores the progress,
 * shows the rewards and reports the day to analytics as the sub-index.
 */
namespace Brimoth;

public sealed class WWWEventLoginReward : WWWEventReward<EventLoginRewardReq, EventLoginRewardAck>
{
    protected override void Ack(EventLoginRewardReq req, EventLoginRewardAck ack) =>
        Claimed(req, ack, ack._eventUserData, EventList.eventType.login, req._day);
}

public sealed class EventLoginRewardReq : EventRewardReq
{
    public int _day;
}

public sealed class EventLoginRewardAck : EventRewardAck
{
    /// <summary>
    /// Parses the text anew at each read.
    /// </summary>
    public EventLoginUserData _eventUserData => WireJson.Read<EventLoginUserData>(_strEventUserData);
}
