namespace Brimoth;

public sealed class WWWTestAddItem : WWWData<TestAddItemReq, TestAddItemAck>;

public sealed class TestAddItemReq : ReqParam
{
    public int _itemId;
    public long _itemCount;
}

public sealed class TestAddItemAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<Pet> _pets = [];
}
