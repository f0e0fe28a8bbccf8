namespace Brimoth;

public sealed class WWWEventIsRewardShopDaily : WWWData<EventIsRewardShopDailyReq, EventIsRewardShopDailyAck>;

public sealed class EventIsRewardShopDailyReq : ReqParam;

public sealed class EventIsRewardShopDailyAck : AckParam
{
    public bool _isReward;

    /// <summary>Events with rewards still waiting.</summary>
    public List<int> _designIds = [];
    public List<int> _days = [];
}
