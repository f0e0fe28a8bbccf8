/*
 * Claims a reward of a festival board. The manager is updated before the goods and the storage
 * request, and the event popup, if open, is told last.
 */
namespace Brimoth;

public sealed class WWWEventRewardFestivalBoard : WWWTableEvent<EventRewardFestivalBoardReq, EventRewardFestivalBoardAck>
{
    protected override (EventTab.Type Type, int Id) Entry => (EventTab.Type.FestivalBoard, GetReq()._festivalId);

    protected override void Ack(EventRewardFestivalBoardReq req, EventRewardFestivalBoardAck ack)
    {
        // Uses the server's list of rewarded ids, not the requested _designId, so one claim can
        // mark several entries or none.
        Global.Instance._eventFestivalBoardManager.SetData(req._festivalId, ack._rewardedDesignIds);
        Gain(ack);
        WebConnector.Add<WWWGetLastStorage>().Req();
        PopupManager.Find<PopupEvent>()?.FestivalBoardReward(ack._rewardedDesignIds);
    }
}

public sealed class EventRewardFestivalBoardReq : ReqParam
{
    public int _festivalId;
    public int _designId;
}

public sealed class EventRewardFestivalBoardAck : GoodsAck
{
    public List<int> _rewardedDesignIds = [];
}
