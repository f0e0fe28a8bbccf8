namespace Brimoth;

public sealed class WWWEventMoveLabyrinth : WWWData<EventMoveLabyrinthReq, EventMoveLabyrinthAck>
{
    protected override void Ack(EventMoveLabyrinthReq req, EventMoveLabyrinthAck ack)
    {
        // TODO(PopupWorldEventLabyrinth): first, isFirstVisit = req is { _designIds: [var id], _movePosition: [var x, var y] } && GetData(id)?.IsOpen(x, y) == false
        var labyrinths = Global.Instance._eventLabyrinthManager;
        labyrinths.SetData(ack._datas);
        req._designIds.ForEach(designId => labyrinths.MakeEmptyData(designId));
        labyrinths.SetRewardData(ack._rewardDatas);
        Gain(ack._items, ack._itemMoneys);
        if (ack._rewardSlotIdx > 0)
        {
            WebConnector.Add<WWWGetLastStorage>().Req();
        }

        // TODO(PopupWorldEventLabyrinth): when open, Ack(req._movePosition, ack._rewardSlotIdx, isFirstVisit); else open it for req._designIds[0]
    }
}

public sealed class EventMoveLabyrinthReq : ReqParam
{
    /// <summary>One labyrinth.</summary>
    public List<int> _designIds = [];

    /// <summary>x and y; empty to enter.</summary>
    public List<int> _movePosition = [];
}

public sealed class EventMoveLabyrinthAck : AckParam
{
    public List<EventLabyrinthData> _datas = [];
    public List<EventLabyrinthRewardData> _rewardDatas = [];

    /// <summary>0 for none.</summary>
    public int _rewardSlotIdx;
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
