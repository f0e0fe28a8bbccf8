namespace Brimoth;

public sealed class WWWMergeAllItem : WWWData<MergeAllItemReq, MergeAllItemAck>;

public sealed class MergeAllItemReq : ReqParam
{
    public MergeItemType _type;
    public int _subType;
}

public sealed class MergeAllItemAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
