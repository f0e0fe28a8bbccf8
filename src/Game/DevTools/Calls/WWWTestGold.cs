/*
 * Sends a reset flag and books the items and item moneys of the answer through Gain.
 */
namespace Brimoth;

public sealed class WWWTestGold : DevCall<TestGoldReq, TestGoldAck>
{
    protected override void Apply(TestGoldReq req, TestGoldAck ack) => Gain(ack._items, ack._itemMoneys);
}

public sealed class TestGoldReq : ReqParam
{
    public bool _isReset;
}

public sealed class TestGoldAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
