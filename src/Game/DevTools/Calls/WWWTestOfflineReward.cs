namespace Brimoth;

public sealed class WWWTestOfflineReward : WWWData<TestOfflineRewardReq, TestOfflineRewardAck>;

public sealed class TestOfflineRewardReq : ReqParam
{
    /// <summary>Minutes.</summary>
    public int _min;
}

public sealed class TestOfflineRewardAck : AckParam
{
    public int _stageId;
    public int _rewardTime;
    public string _exp = "0";
    public List<ItemReward> _rewardList = [];
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
