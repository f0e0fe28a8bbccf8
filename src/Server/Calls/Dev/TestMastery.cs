/*
 * Sets the level of one mastery, or of all for id 0, or forgets them all. The reset value is
 * tested first, since Choose would take it for a row's id.
 */
namespace Brimoth.GameServer;

public sealed class TestMastery : DevRule<TestMasteryReq, TestMasteryAck>
{
    protected override TestMasteryAck Change(Call call, TestMasteryReq request)
    {
        var records = call.Account.Get<GetMasteryAck>()._masterys;
        if (request._id == TestMasteryReq.ResetAll)
        {
            records.Clear();
            return new();
        }

        foreach (var row in Choose(Call.Table<DesignMastery>()._data, row => row.id, request._id))
        {
            // The climb follows the level table of the row's own type, so one request may end at
            // different levels for different masteries.
            var level = Reachable(request._level, level => Call.Table<DesignMasteryLevel>().GetLevelData(row.levelupType, level) is not null);
            Put(records, new() { _designId = row.id, _level = level }, record => record._designId);
        }

        return new() { _masterys = records };
    }
}
