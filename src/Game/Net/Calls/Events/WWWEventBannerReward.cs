namespace Brimoth;

public sealed class WWWEventBannerReward : WWWData<EventBannerRewardReq, EventBannerRewardAck>;

public sealed class EventBannerRewardReq : EventRewardReq
{
    public int _id;
}

public sealed class EventBannerRewardAck : EventRewardAck
{
    public EventBannerRewardUserData _eventUserData => WireJson.Read<EventBannerRewardUserData>(_strEventUserData);
}
