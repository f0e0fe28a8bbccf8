/*
 * Gives the account a treasure at the level asked for, or at the last one its level table reaches.
 * A treasure that is owned already is replaced, with a new creation time.
 */
namespace Brimoth.GameServer;

public sealed class TestAddTreasure : DevRule<TestAddTreasureReq, TestAddTreasureAck>
{
    protected override TestAddTreasureAck Change(Call call, TestAddTreasureReq request)
    {
        var row = Known(Call.Table<DesignTreasure>().GetData(request._treasureId));
        var level = Reachable(request._level, level => Call.Table<DesignTreasureLevel>().GetData(row.levelUpType, level) is not null);
        // A missing list is created and stored in the account's record as well, or the new
        // treasure would be lost with the local variable.
        var records = call.Account.Get<GetTreasureAck>()._list ??= [];
        Put(records, new() { _treasureId = row.id, _level = level, _createTime = call.Now }, record => record._treasureId);
        return new() { _list = records };
    }
}
