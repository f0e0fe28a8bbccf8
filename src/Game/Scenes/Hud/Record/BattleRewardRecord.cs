namespace Brimoth;

/// <summary>What the kills of one stage have paid, for twelve hours at most.</summary>
public sealed class BattleRewardRecord
{
    public const int NoStage = -1;

    private const double _maxTime = 12 * 60 * 60;

    public readonly OrderedDictionary<int, long> _rewards = [];
    public int _playStageId = NoStage;

    /// <summary>Seconds. A float would lose a tenth of each frame after some hours.</summary>
    public double _time { get; private set; }

    public bool IsFull => _time >= _maxTime;

    /// <summary>At the pace so far, the hero earns that many in such a time.</summary>
    public bool IsEarnedWithin(double seconds, ItemReward goods) =>
        _rewards.GetValueOrDefault(goods._itemId) is > 0 and var earned && goods._count * _time <= earned * seconds;

    public void PlayStage(int stageId)
    {
        if (stageId != _playStageId)
        {
            Clear();
        }

        _playStageId = stageId;
    }

    public void AddReward(List<ItemReward> rewards)
    {
        if (!IsFull)
        {
            rewards.ForEach(AddItemReward);
        }
    }

    public void AddTime(float deltaTime) => _time = Math.Min(_time + deltaTime, _maxTime);

    public void Clear()
    {
        _time = 0;
        _rewards.Clear();
    }

    private void AddItemReward(ItemReward reward)
    {
        if (reward._count > 0)
        {
            _rewards[reward._itemId] = _rewards.GetValueOrDefault(reward._itemId) + reward._count;
        }
    }
}
