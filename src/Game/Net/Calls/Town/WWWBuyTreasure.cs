namespace Brimoth;

public sealed class WWWBuyTreasure : WWWData<BuyTreasureReq, BuyTreasureAck>;

public sealed class BuyTreasureReq : ReqParam;

public sealed class BuyTreasureAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];

    /// <summary>Every one owned, the new one last.</summary>
    public List<TreasureData>? _list;
}
