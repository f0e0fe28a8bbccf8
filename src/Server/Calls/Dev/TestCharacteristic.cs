/*
 * Sets the level of one characteristic or of all, or forgets them all. The answer lists only the
 * records that were set, not the whole list.
 */
namespace Brimoth.GameServer;

public sealed class TestCharacteristic : DevRule<TestCharacteristicReq, TestCharacteristicAck>
{
    protected override TestCharacteristicAck Change(Call call, TestCharacteristicReq request)
    {
        var records = call.Account.Get<GetCharacteristicAck>()._list;
        // This must come before Choose, which would look the reset value up as an ordinary id.
        if (request._id == TestCharacteristicReq.ResetAll)
        {
            records.Clear();
            return new();
        }

        var answer = new TestCharacteristicAck();
        foreach (var row in Choose(Call.Table<DesignCharacteristic>()._data, row => row.id, request._id, TestCharacteristicReq.All))
        {
            // Levels are tried one by one from 1, and the first that FindOpenLevel does not find
            // ends the climb.
            var level = Reachable(request._level, level => CharacteristicRules.FindOpenLevel(row.id, level, _ => int.MaxValue) is not null);
            answer._list.Add(Put(records, new() { _designId = row.id, _level = level }, record => record._designId));
        }

        return answer;
    }
}
