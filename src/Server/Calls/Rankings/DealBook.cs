namespace Brimoth.GameServer;

/// <summary>Damage dealt to scarecrows, and the rewards taken for it.</summary>
public sealed class DealBook(Call call)
{
    public BossDealRankingData Record(int worldId)
    {
        if (Call.Table<DesignWorld>().GetData(worldId) is null)
        {
            throw new Refusal(Texts.StageClosed);
        }

        var record = call.Account.Get<Deals>()._list.FindOrAdd(other => other._worldId == worldId, () => new() { _worldId = worldId });
        StartPeriods(record);

        // The client asks again for a record that is a day old.
        record._updateTime = call.Now;
        return record;
    }

    /// <summary>The world's rewards in the order of the record's flags, each with the damage that counts for it.</summary>
    public static IEnumerable<(int Flag, DesignEventDealReward.Data Row, double Damage)> Rewards(BossDealRankingData record) =>
        (Call.Table<DesignEventDealReward>().GetDataGroup(
            Call.Table<DesignWorld>().GetData(record._worldId)?._eventDealRewardGroup ?? 0) ?? [])
        .SelectMany(kind => kind.Value)
        .Select((row, flag) => (flag, row,
            row.dealType == DesignEventDealReward.Data.DealType.Maximum ? record._maxDamage : record._sumDamage));

    /// <summary>What counts by day or week begins anew with it.</summary>
    private void StartPeriods(BossDealRankingData record)
    {
        foreach (var (flag, row, _) in Rewards(record).ToList())
        {
            while (record._isRewards.Count <= flag)
            {
                record._isRewards.Add(false);
            }

            if (IsPeriodOver(row, record._updateTime))
            {
                record._isRewards[flag] = false;
                if (row.dealType == DesignEventDealReward.Data.DealType.Maximum)
                {
                    record._maxDamage = 0;
                }
                else
                {
                    record._sumDamage = 0;
                }
            }
        }
    }

    private bool IsPeriodOver(DesignEventDealReward.Data row, DateTime counted) => row.rewardResetType switch
    {
        DesignEventDealReward.Data.RewardResetType.Day => counted < call.Now.Date,
        DesignEventDealReward.Data.RewardResetType.Week => counted < LimitedPeriod.StartOfWeek(call.Now),
        _ => false,
    };

    public sealed class Deals
    {
        public List<BossDealRankingData> _list = [];
    }
}
