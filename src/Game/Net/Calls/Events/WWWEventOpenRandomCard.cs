namespace Brimoth;

public sealed class WWWEventOpenRandomCard : WWWData<EventOpenRandomCardReq, EventOpenRandomCardAck>
{
    /// <summary>Also for the login's batches.</summary>
    public static void Ack(EventOpenRandomCardAck ack, EventOpenRandomCardReq? req, bool isGetLastStorage)
    {
    }

    protected override void Ack(EventOpenRandomCardReq req, EventOpenRandomCardAck ack) => Ack(ack, req, isGetLastStorage: true);

    protected override bool GetAckState(AckParam ack) =>
        ack._result == STATE.STATE_NOT_SYNC ? HandledWithBox(ack, 46153) : base.GetAckState(ack);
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

public sealed class EventOpenRandomCardAck : AckParam
{
    public List<EventRandomCardInfo> _list = [];
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
