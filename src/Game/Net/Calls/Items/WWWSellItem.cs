namespace Brimoth;

public sealed class WWWSellItem : WWWData<SellItemReq, SellItemAck>
{
    public override bool IsGuarded => false;
}

public sealed class SellItemReq : ReqParam
{
    /// <summary>At most 100 lines.</summary>
    public List<ItemReward> _items = [];
}

public sealed class SellItemAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<Item> _addItems = [];
    public List<ItemMoney> _addItemMoneys = [];
}
