/*
 * Clears the account's relics on a reserved id, or else stores a record at the asked level for
 * each relic row that Choose picks.
 */
namespace Brimoth.GameServer;

public sealed class TestRelicLevel : DevRule<TestRelicLevelReq, TestRelicLevelAck>
{
    protected override TestRelicLevelAck Change(Call call, TestRelicLevelReq request)
    {
        var records = call.Account.Get<GetRelicAck>()._relicList;
        if (request._designId == TestRelicLevelReq.ResetAll)
        {
            records.Clear();
            return new();
        }

        foreach (var row in Choose(Call.Table<DesignRelic>()._data, row => row._id, request._designId))
        {
            // With a LastLevel of 20, a request for 50 stores 20 and one for 0 stores 1.
            Put(records, new() { _relicId = row._id, _level = Math.Max(1, Math.Min(request._level, row.LastLevel)) },
                record => record._relicId);
        }

        return new() { _relicList = records };
    }
}
