namespace Brimoth;

public sealed class WWWEventGetFestivalBoard : WWWData<EventGetFestivalBoardReq, EventGetFestivalBoardAck>;

public sealed class EventGetFestivalBoardReq : ReqParam
{
    public int _festivalId;
}

public sealed class EventGetFestivalBoardAck : AckParam
{
    public List<EventFestivalBoard>? _datas;
}
