namespace Brimoth;

public sealed class WWWTestOneDayReward : WWWData<TestOneDayRewardReq, TestOneDayRewardAck>;

public sealed class TestOneDayRewardReq : ReqParam;

public sealed class TestOneDayRewardAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
