/*
 * Sends an empty request and books the items and item moneys of the answer, by the same path as
 * WWWTestGold.
 */
namespace Brimoth;

public sealed class WWWTestOneDayReward : DevCall<TestOneDayRewardReq, TestOneDayRewardAck>
{
    protected override void Apply(TestOneDayRewardReq req, TestOneDayRewardAck ack) => Gain(ack._items, ack._itemMoneys);
}

public sealed class TestOneDayRewardReq : ReqParam;

public sealed class TestOneDayRewardAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
