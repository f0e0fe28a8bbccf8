namespace Brimoth;

public sealed class WWWUseItem : WWWData<UseItemReq, UseItemAck>;

public sealed class UseItemReq : ReqParam
{
    public int _itemId;
}

public sealed class UseItemAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<Character> _chars = [];
}
