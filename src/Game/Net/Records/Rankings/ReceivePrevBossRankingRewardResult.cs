namespace Brimoth;

/// <summary>Rewards of the ranking period before.</summary>
public sealed class ReceivePrevBossRankingRewardResult
{
    /// <summary>One entry a reward line.</summary>
    public List<int> _worldIds = [];
    public List<ItemReward> _itemRewards = [];
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
