
namespace Brimoth;

/// <summary>The damage done to the bosses that pay for it, by world, and the rewards reached and not yet taken.</summary>
public sealed class DealRankingData
{
    private readonly Dictionary<int, BossDealRankingData> _datas = [];

    public void Init() => _datas.Clear();

    public void Add(BossDealRankingData? record)
    {
        if (record is not null)
        {
            _datas[record._worldId] = record;
        }
    }

    /// <summary>As it counts today.</summary>
    public BossDealRankingData? Get(int worldId)
    {
        var record = _datas.GetValueOrDefault(worldId);
        if (record is not null)
        {
            DealRules.StartPeriods(record, Util.GetCurrentTime());
        }

        return record;
    }

    /// <summary>A record that is a day old is asked for again.</summary>
    public bool IsFresh(int worldId) => Get(worldId) is { } record && Util.GetCurrentTime() - record._updateTime < TimeSpan.FromDays(1);

    public bool HasDamage(int worldId) => Get(worldId) is { _maxDamage: > 0 } or { _sumDamage: > 0 };

    public bool IsNew(int worldId) => Reached(worldId).Any();

    /// <summary>Rows of the reward table; null for none.</summary>
    public List<int>? GetRewardAll(int worldId) => Reached(worldId).ToList() is [_, ..] rewards ? rewards : null;

    /// <summary>All rewards of the world. The flags of those that are taken count through all kinds of damage.</summary>
    public IEnumerable<Goal> GetGoals(int worldId)
    {
        var record = Get(worldId);
        return DealRules.GetRewards(worldId).Select((row, position) =>
        {
            var damage = record is null ? 0 : DealRules.GetDamage(record, row);
            var state = record is null || damage < row.point ? RewardState.Waiting
                : record._isRewards.ElementAtOrDefault(position) ? RewardState.Taken
                : RewardState.Ready;
            return new Goal(row, damage, state);
        });
    }

    private IEnumerable<int> Reached(int worldId) =>
        GetGoals(worldId).Where(static goal => goal.State == RewardState.Ready).Select(static goal => goal.Row.id);

    /// <param name="Damage">What counts towards the row's points.</param>
    public sealed record Goal(DesignEventDealReward.Data Row, double Damage, RewardState State);
}
