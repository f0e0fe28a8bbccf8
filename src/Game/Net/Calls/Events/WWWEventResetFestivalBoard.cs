namespace Brimoth;

public sealed class WWWEventResetFestivalBoard : WWWData<EventResetFestivalBoardReq, EventResetFestivalBoardAck>
{
    protected override bool GetAckState(AckParam ack) =>
        ack._result == STATE.STATE_NOT_SYNC ? HandledWithBox(ack, 46153) : base.GetAckState(ack);
}

public sealed class EventResetFestivalBoardReq : ReqParam
{
    public int _festivalId;
}

public sealed class EventResetFestivalBoardAck : AckParam;
