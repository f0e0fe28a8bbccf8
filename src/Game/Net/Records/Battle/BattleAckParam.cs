namespace Brimoth;

public abstract class BattleAckParam : GoodsAck
{
    public List<ItemReward> _rewardList = [];

    /// <summary>What event buffs added; shown behind the other rewards.</summary>
    public List<ItemReward> _getEventBuffRewardList = [];
}
