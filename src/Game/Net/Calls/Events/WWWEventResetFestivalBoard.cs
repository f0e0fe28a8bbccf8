/*
 * Resets one festival board. The answer carries no board data, so the client resets its own copy
 * by the requested id and then tells the event popup, if open. Entry lets the base class end an
 * event that is over.
 */
namespace Brimoth;

public sealed class WWWEventResetFestivalBoard : WWWTableEvent<EventResetFestivalBoardReq, EventResetFestivalBoardAck>
{
    protected override (EventTab.Type Type, int Id) Entry => (EventTab.Type.FestivalBoard, GetReq()._festivalId);

    protected override void Ack(EventResetFestivalBoardReq req, EventResetFestivalBoardAck ack)
    {
        Global.Instance._eventFestivalBoardManager.ResetBoard(req._festivalId);
        PopupManager.Find<PopupEvent>()?.FestivalBoardReset();
    }
}

public sealed class EventResetFestivalBoardReq : ReqParam
{
    public int _festivalId;
}

public sealed class EventResetFestivalBoardAck : AckParam;
