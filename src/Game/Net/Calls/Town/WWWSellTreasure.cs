namespace Brimoth;

public sealed class WWWSellTreasure : WWWData<SellTreasureReq, SellTreasureAck>;

public sealed class SellTreasureReq : ReqParam
{
    public int _treasureId;
}

public sealed class SellTreasureAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
