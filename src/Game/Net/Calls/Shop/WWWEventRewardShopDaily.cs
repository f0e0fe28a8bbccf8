namespace Brimoth;

public sealed class WWWEventRewardShopDaily : WWWData<EventRewardShopDailyReq, EventRewardShopDailyAck>
{
    protected override bool GetAckState(AckParam ack)
    {
        if (ack._result != STATE.STATE_SUCCESS)
        {
            Option.SetOption(Option.OptionType.EventShopDailyReqTime, "");
        }

        return base.GetAckState(ack);
    }
}

public sealed class EventRewardShopDailyReq : ReqParam
{
    /// <summary>One entry a day collected; empty for everything that waits.</summary>
    public List<int> _designIds = [];
    public List<int> _days = [];
}

public sealed class EventRewardShopDailyAck : AckParam
{
    public List<EventShopDaily>? _datas;
    public List<int> _designIds = [];
    public List<int> _days = [];
}
