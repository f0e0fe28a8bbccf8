namespace Brimoth;

public abstract class BattleAckParam : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<ItemReward> _rewardList = [];

    /// <summary>What event buffs added; shown behind the other rewards.</summary>
    public List<ItemReward> _getEventBuffRewardList = [];
}
