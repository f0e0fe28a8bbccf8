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

    public sealed class Deals
    {
        public List<BossDealRankingData> _list = [];
    }
}
