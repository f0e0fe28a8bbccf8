namespace Brimoth;

public sealed class WWWEventClearRewardLabyrinth : WWWData<EventClearRewardLabyrinthReq, EventClearRewardLabyrinthAck>;

public sealed class EventClearRewardLabyrinthReq : ReqParam
{
    public int _designId;
}

public sealed class EventClearRewardLabyrinthAck : AckParam
{
    public List<EventLabyrinthRewardData> _rewardDatas = [];
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
