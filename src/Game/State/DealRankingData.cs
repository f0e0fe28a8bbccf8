using DealType = Brimoth.DesignEventDealReward.Data.DealType;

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

    public BossDealRankingData? Get(int worldId) => _datas.GetValueOrDefault(worldId);

    public bool IsNew(int worldId) => Reached(worldId).Any();

    /// <summary>Rows of the reward table; null for none.</summary>
    public List<int>? GetRewardAll(int worldId) => Reached(worldId).ToList() is [_, ..] rewards ? rewards : null;

    /// <summary>The flags of taken rewards count through all kinds of damage.</summary>
    private IEnumerable<int> Reached(int worldId)
    {
        if (Get(worldId) is not { } record
            || TableManager.Get<DesignWorld>()?.GetData(worldId) is not { } world
            || TableManager.Get<DesignEventDealReward>()?.GetDataGroup(world._eventDealRewardGroup) is not { } group)
        {
            yield break;
        }

        var (damage, position) = (0.0, 0);
        foreach (var (type, rows) in group)
        {
            damage = type switch
            {
                DealType.Maximum => record._maxDamage,
                DealType.Accumulate => record._sumDamage,
                _ => damage,
            };
            foreach (var row in rows)
            {
                if (damage >= row.point && !record._isRewards.ElementAtOrDefault(position))
                {
                    yield return row.id;
                }

                position++;
            }
        }
    }
}
