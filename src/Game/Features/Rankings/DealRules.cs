using DealType = Brimoth.DesignEventDealReward.Data.DealType;
using ResetType = Brimoth.DesignEventDealReward.Data.RewardResetType;

namespace Brimoth;

/// <summary>What game and server must count alike in the damage that a boss pays for.</summary>
public static class DealRules
{
    /// <summary>The rewards of a world, in the order of a record's flags.</summary>
    public static IEnumerable<DesignEventDealReward.Data> GetRewards(int worldId)
    {
        var group = TableManager.Get<DesignWorld>()?.GetData(worldId)?._eventDealRewardGroup ?? 0;
        return TableManager.Get<DesignEventDealReward>()?.GetDataGroup(group)?.Values.SelectMany(static list => list) ?? [];
    }

    /// <summary>The damage that counts for a reward.</summary>
    public static double GetDamage(BossDealRankingData record, DesignEventDealReward.Data row) =>
        row.dealType == DealType.Maximum ? record._maxDamage : record._sumDamage;

    /// <summary>What counts by day or week begins anew with it.</summary>
    /// <returns>The rewards that were reached and not taken.</returns>
    public static List<DesignEventDealReward.Data> StartPeriods(BossDealRankingData record, DateTime now)
    {
        var unclaimed = new List<DesignEventDealReward.Data>();
        var (maxDamage, sumDamage) = (record._maxDamage, record._sumDamage);
        foreach (var (flag, row) in GetRewards(record._worldId).Index())
        {
            while (record._isRewards.Count <= flag)
            {
                record._isRewards.Add(false);
            }

            if (!IsPeriodOver(row, record._updateTime, now))
            {
                continue;
            }

            var isMaximum = row.dealType == DealType.Maximum;
            if (!record._isRewards[flag] && (isMaximum ? maxDamage : sumDamage) >= row.point)
            {
                unclaimed.Add(row);
            }

            record._isRewards[flag] = false;
            if (isMaximum)
            {
                record._maxDamage = 0;
            }
            else
            {
                record._sumDamage = 0;
            }
        }

        return unclaimed;
    }

    private static bool IsPeriodOver(DesignEventDealReward.Data row, DateTime counted, DateTime now) => row.rewardResetType switch
    {
        ResetType.Day => counted < now.Date,
        ResetType.Week => counted < LimitedPeriod.StartOfWeek(now),
        _ => false,
    };
}
