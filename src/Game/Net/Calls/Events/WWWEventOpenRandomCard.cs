namespace Brimoth;

public sealed class WWWEventOpenRandomCard : WWWTableEvent<EventOpenRandomCardReq, EventOpenRandomCardAck>
{
    protected override (EventTab.Type Type, int Id) Entry => (EventTab.Type.CardOpen, GetReq()._id);

    public static void Ack(EventOpenRandomCardAck ack, EventOpenRandomCardReq? req, bool isGetLastStorage)
    {
        Global.Instance._eventCardOpenManager.SetData(ack._list);
        Gain(ack);
        if (req is { _slot: > 0 })
        {
            // The player may have turned to the other card event meanwhile, which has cards of its own.
            if (PopupManager.Find<PopupEvent>() is { } hub && hub.IsChosen(EventTab.Type.CardOpen, req._id))
            {
                hub.CardOpen(req._slot);
            }
        }
        else if (req is not null)
        {
            PopupManager.Find<PopupEvent>()?.InitView(req._isFirstOpen);
        }

        if (isGetLastStorage)
        {
            WebConnector.Add<WWWGetLastStorage>().Req();
        }
    }

    protected override void Ack(EventOpenRandomCardReq req, EventOpenRandomCardAck ack) => Ack(ack, req, isGetLastStorage: true);
}

public sealed class EventOpenRandomCardReq : ReqParam
{
    /// <summary>0 for all.</summary>
    public int _id;
    public int _page;

    /// <summary>0 only fetches, or moves to the page.</summary>
    public int _slot;
    public bool _isFirstOpen;
}

public sealed class EventOpenRandomCardAck : GoodsAck
{
    public List<EventRandomCardInfo> _list = [];
}
