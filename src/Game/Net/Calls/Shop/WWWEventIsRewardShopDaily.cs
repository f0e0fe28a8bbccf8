namespace Brimoth;

public sealed class WWWEventIsRewardShopDaily : WWWData<EventIsRewardShopDailyReq, EventIsRewardShopDailyAck>
{
    /// <summary>The days of the running event are claimed on its own screen; the mark is for those of others.</summary>
    protected override void Ack(EventIsRewardShopDailyReq req, EventIsRewardShopDailyAck ack) =>
        Global.Instance._shopDailyReward.SetRewardState(ShopDailyReward.ActiveEvent is { } week && ack._designIds.Exists(id => id != week.id));
}

public sealed class EventIsRewardShopDailyReq : ReqParam;

public sealed class EventIsRewardShopDailyAck : AckParam
{
    public bool _isReward;

    /// <summary>Events with rewards still waiting.</summary>
    public List<int> _designIds = [];
    public List<int> _days = [];
}
