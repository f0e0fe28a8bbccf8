namespace Brimoth;

public sealed class WWWOfflineReward : WWWData<OfflineRewardReq, OfflineRewardAck>
{
    protected override void Ack(OfflineRewardReq req, OfflineRewardAck ack) => Gain(ack._items, ack._itemMoneys);
}

public sealed class OfflineRewardReq : ReqParam;

public sealed class OfflineRewardAck : AckParam
{
    public int _stageId;

    /// <summary>Minutes paid.</summary>
    public int _rewardTime;
    public string _exp = "0";
    public List<ItemReward> _rewardList = [];
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
