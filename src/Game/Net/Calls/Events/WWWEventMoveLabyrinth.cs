namespace Brimoth;

public sealed class WWWEventMoveLabyrinth : WWWData<EventMoveLabyrinthReq, EventMoveLabyrinthAck>;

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
