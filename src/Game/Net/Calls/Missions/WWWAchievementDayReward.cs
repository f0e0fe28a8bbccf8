namespace Brimoth;

public sealed class WWWAchievementDayReward : WWWData<AchievementDayRewardReq, AchievementDayRewardAck>
{
    protected override void Ack(AchievementDayRewardReq req, AchievementDayRewardAck ack)
    {
        Gain(ack._items, ack._itemMoneys);
        MissionListManager.Instance._isCompleteReward = ack._isDayCompleteReward;
        MainScene.InvokeUpdateNew();
        PopupManager.Find<Popup7dMission>()?.Close();
        PopupMailGetAll.Announce(ack._rewardList);
    }
}

public sealed class AchievementDayRewardReq : ReqParam;

public sealed class AchievementDayRewardAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<ItemReward> _rewardList = [];
    public bool _isDayCompleteReward;
}
