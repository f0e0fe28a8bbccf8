namespace Brimoth;

public sealed class WWWEventRewardFestivalBoard : WWWData<EventRewardFestivalBoardReq, EventRewardFestivalBoardAck>
{
    protected override bool GetAckState(AckParam ack) =>
        ack._result == STATE.STATE_NOT_SYNC ? HandledWithBox(ack, 46153) : base.GetAckState(ack);
}

public sealed class EventRewardFestivalBoardReq : ReqParam
{
    public int _festivalId;
    public int _designId;
}

public sealed class EventRewardFestivalBoardAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<int> _rewardedDesignIds = [];
}
