/*
 * Sets the level of one keep mark or of all, or forgets them all, and answers with the whole list
 * after a change.
 */
namespace Brimoth.GameServer;

/// <summary>The level may lie beyond the last one.</summary>
public sealed class TestKeepMark : DevRule<TestKeepMarkReq, TestKeepMarkAck>
{
    protected override TestKeepMarkAck Change(Call call, TestKeepMarkReq request)
    {
        var records = call.Account.Get<GetKeepMarkAck>()._list;
        if (request._id == TestKeepMarkReq.ResetAll)
        {
            records.Clear();
            return new();
        }

        foreach (var row in Choose(Call.Table<DesignKeepMark>()._data, row => row.id, request._id, TestKeepMarkReq.All))
        {
            // Only the lower end is limited: -3 becomes 0, while a high level is stored as asked,
            // without a look at the tables.
            Put(records, new() { _designId = row.id, _level = Math.Max(0, request._level) }, record => record._designId);
        }

        return new() { _list = records };
    }
}
