namespace Brimoth;

public sealed class WWWEventLoginReward : WWWData<EventLoginRewardReq, EventLoginRewardAck>;

public sealed class EventLoginRewardReq : EventRewardReq
{
    public int _day;
}

public sealed class EventLoginRewardAck : EventRewardAck
{
    public EventLoginUserData _eventUserData => WireJson.Read<EventLoginUserData>(_strEventUserData);
}
