namespace Brimoth;

public sealed class WWWAchievementDayReward : WWWData<AchievementDayRewardReq, AchievementDayRewardAck>;

public sealed class AchievementDayRewardReq : ReqParam;

public sealed class AchievementDayRewardAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<ItemReward> _rewardList = [];
    public bool _isDayCompleteReward;
}
