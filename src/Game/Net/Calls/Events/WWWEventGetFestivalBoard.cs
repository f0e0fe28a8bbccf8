/*
 * Fetches one festival board and stores it under the id in the request, then has the event popup,
 * if open, build its view again. Entry names the same board, so that the base class can end the
 * event on a "not in sync" answer.
 */
namespace Brimoth;

public sealed class WWWEventGetFestivalBoard : WWWTableEvent<EventGetFestivalBoardReq, EventGetFestivalBoardAck>
{
    protected override (EventTab.Type Type, int Id) Entry => (EventTab.Type.FestivalBoard, GetReq()._festivalId);

    protected override void Ack(EventGetFestivalBoardReq req, EventGetFestivalBoardAck ack)
    {
        // A null list is stored as an empty one.
        Global.Instance._eventFestivalBoardManager.SetData(req._festivalId, ack._datas ?? []);
        PopupManager.Find<PopupEvent>()?.InitView(isCardOpenFirst: false);
        MainScene.InvokeUpdateNew();
    }
}

public sealed class EventGetFestivalBoardReq : ReqParam
{
    public int _festivalId;
}

public sealed class EventGetFestivalBoardAck : AckParam
{
    public List<EventFestivalBoard>? _datas;
}
