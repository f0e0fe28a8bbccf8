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
        DealRules.StartPeriods(record, call.Now);

        // The client asks again for a record that is a day old.
        record._updateTime = call.Now;
        return record;
    }

    /// <summary>The world's rewards in the order of the record's flags, each with the damage that counts for it.</summary>
    public static IEnumerable<(int Flag, DesignEventDealReward.Data Row, double Damage)> Rewards(BossDealRankingData record) =>
        DealRules.GetRewards(record._worldId)
        .Select((row, flag) => (flag, row,
            row.dealType == DesignEventDealReward.Data.DealType.Maximum ? record._maxDamage : record._sumDamage));

    public sealed class Deals
    {
        public List<BossDealRankingData> _list = [];
    }
}
