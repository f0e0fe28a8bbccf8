namespace Brimoth;

/// <summary>Flips an item card through the rewards of the next stage before it settles on the one received.</summary>
public sealed class RandomRewardRolling : Component
{
    private List<ItemReward> _rollingRewards = [];
    private ItemReward _finish = new();
    private ItemCard? _itemCard;
    private Action? _delegate;
    private int _rollingCount = 10;
    private float _rollingTime = 0.1f;

    /// <summary>Without anything to roll the card shows its reward at once.</summary>
    public void Init(ItemReward reward, Action? callback)
    {
        _delegate = callback;
        _itemCard = Node.Get<ItemCard>();
        _rollingRewards = TableManager.Get<DesignStage>()?.GetData(Global.Instance._battleInfo._stageId)?.GetRewardList() ?? [];
        _finish = reward;
        RandomRolling();
    }

    private void RandomRolling()
    {
        if (_rollingCount < 1 || _rollingRewards.Count == 0)
        {
            _itemCard?.SetCard(_finish.GetItem());
            _delegate?.Invoke();
            return;
        }

        _itemCard?.SetCard(_rollingRewards[Util.Next(0, _rollingRewards.Count)].GetItem());
        _rollingCount--;
        Invoke(RandomRolling, _rollingTime);
    }
}
