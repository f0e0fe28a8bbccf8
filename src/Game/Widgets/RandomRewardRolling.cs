namespace Brimoth;

/// <summary>Flips an item card through the possible rewards before it settles on the one received.</summary>
public sealed class RandomRewardRolling : Component
{
    private IReadOnlyList<ItemReward> _rollingRewards = [];
    private ItemReward? _finish;
    private ItemCard? _itemCard;
    private Action? _delegate;
    private int _rollingCount = 10;
    private float _rollingTime = 0.1f;

    /// <param name="rewards">What the stage may give; without any the card shows its reward at once.</param>
    public void Init(ItemReward reward, IReadOnlyList<ItemReward> rewards, Action? callback)
    {
        _delegate = callback;
        _itemCard = Node.Get<ItemCard>();
        _rollingRewards = rewards;
        _finish = reward;
        RandomRolling();
    }

    public void RandomRolling()
    {
        if (_rollingCount < 1 || _rollingRewards.Count == 0)
        {
            _itemCard?.SetCard(MakeItem(_finish!));
            _delegate?.Invoke();
            return;
        }

        _itemCard?.SetCard(MakeItem(_rollingRewards[Util.Next(0, _rollingRewards.Count)]));
        _rollingCount--;
        Invoke(nameof(RandomRolling), _rollingTime);
    }

    /// <summary>Null for a pattern, which has a card of its own.</summary>
    internal static Item? MakeItem(ItemReward reward) => reward._type == (int)ItemReward.eType.DesignItem
        ? new Item { _idx = reward._itemId, _designId = reward._itemId, _count = reward._count }
        : null;
}
