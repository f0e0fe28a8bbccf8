namespace Brimoth;

public sealed class WWWTestGold : WWWData<TestGoldReq, TestGoldAck>;

public sealed class TestGoldReq : ReqParam
{
    public bool _isReset;
}

public sealed class TestGoldAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
