/*
 * Asks for the reward of some minutes offline, books it and shows it as the normal offline reward
 * does.
 */
namespace Brimoth;

public sealed class WWWTestOfflineReward : DevCall<TestOfflineRewardReq, TestOfflineRewardAck>
{
    protected override void Apply(TestOfflineRewardReq req, TestOfflineRewardAck ack)
    {
        Gain(ack._items, ack._itemMoneys);
        // _rewardList goes only to Show; what is booked comes from the two lists given to Gain.
        WWWOfflineReward.Show(ack._stageId, ack._rewardTime, ack._rewardList, ack._exp);
    }
}

public sealed class TestOfflineRewardReq : ReqParam
{
    /// <summary>Minutes.</summary>
    public int _min;
}

public sealed class TestOfflineRewardAck : AckParam
{
    public int _stageId;
    public int _rewardTime;
    /// <summary>
    /// Kept as text, and "0" until something sets it.
    /// </summary>
    public string _exp = "0";
    public List<ItemReward> _rewardList = [];
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
