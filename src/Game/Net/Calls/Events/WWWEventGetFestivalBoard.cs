namespace Brimoth;

public sealed class WWWEventGetFestivalBoard : WWWData<EventGetFestivalBoardReq, EventGetFestivalBoardAck>
{
    protected override bool GetAckState(AckParam ack) =>
        ack._result == STATE.STATE_NOT_SYNC ? HandledWithBox(ack, 46153) : base.GetAckState(ack);
}

public sealed class EventGetFestivalBoardReq : ReqParam
{
    public int _festivalId;
}

public sealed class EventGetFestivalBoardAck : AckParam
{
    public List<EventFestivalBoard>? _datas;
}
