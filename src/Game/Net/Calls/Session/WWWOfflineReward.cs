namespace Brimoth;

public sealed class WWWOfflineReward : WWWData<OfflineRewardReq, OfflineRewardAck>
{
    protected override void Ack(OfflineRewardReq req, OfflineRewardAck ack)
    {
        Gain(ack._items, ack._itemMoneys);
        if (SceneDirector.GetCurScene() is MainScene && ack._rewardList.Count > 0)
        {
            PopupManager.Open<PopupOfflineReward>().InitPopup(ack._stageId, ack._rewardTime, ItemReward.Summed(ack._rewardList), ack._exp);
        }
    }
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
