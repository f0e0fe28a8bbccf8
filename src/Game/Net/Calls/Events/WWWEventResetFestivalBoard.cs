namespace Brimoth;

public sealed class WWWEventResetFestivalBoard : WWWData<EventResetFestivalBoardReq, EventResetFestivalBoardAck>;

public sealed class EventResetFestivalBoardReq : ReqParam
{
    public int _festivalId;
}

public sealed class EventResetFestivalBoardAck : AckParam;
