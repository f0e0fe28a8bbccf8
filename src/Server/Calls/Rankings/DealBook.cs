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
        return record;
    }

    /// <summary>What was reached in a day that is over, and not claimed, goes by mail.</summary>
    public void StartPeriods() => call.Account.Get<Deals>()._list.ForEach(StartPeriods);

    private void StartPeriods(BossDealRankingData record)
    {
        foreach (var row in DealRules.StartPeriods(record, call.Now))
        {
            call.Mail(row.rewardItemType, row.rewardItemValue, row.mailboxId);
        }

        // The client asks again for a record that is a day old.
        record._updateTime = call.Now;
    }

    public sealed class Deals
    {
        public List<BossDealRankingData> _list = [];
    }
}
