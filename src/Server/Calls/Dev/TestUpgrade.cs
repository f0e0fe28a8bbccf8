/*
 * Clears the account's upgrade records on a reserved design id, or else stores the record sent,
 * once its design row is found.
 */
namespace Brimoth.GameServer;

public sealed class TestUpgrade : DevRule<TestUpgradeReq, TestUpgradeAck>
{
    protected override TestUpgradeAck Change(Call call, TestUpgradeReq request)
    {
        var records = call.Account.Get<GetUpgradeAck>()._data;
        if (request._data._designId == TestUpgradeReq.ResetAll)
        {
            records.Clear();
        }
        else
        {
            Known(request._data.GetDesignUpgrade());
            // The key is the pair of design and slot, so one design can have a record in several
            // slots.
            Put(records, request._data, record => (record._designId, record._slot));
        }

        return new() { _data = records };
    }
}
