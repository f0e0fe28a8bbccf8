/*
 * Gives the account one pattern of the requested design and sets its level within what the design
 * allows.
 */
namespace Brimoth.GameServer;

public sealed class TestPatternAdd : DevRule<TestPatternAddReq, TestPatternAddAck>
{
    protected override TestPatternAddAck Change(Call call, TestPatternAddReq request)
    {
        var row = Known(Call.Table<DesignPattern>().GetData(request._designId));
        call.Goods.GivePatterns(row.id, 1);
        // Counts on the pattern just given standing at index 0. With a maxLevel of 10, a request
        // for 99 gives 10 and one for 0 gives 1.
        call.Goods.Patterns[0]._level = Math.Clamp(request._level, 1, row.maxLevel);
        return new() { _info = call.Account.Get<GetPatternAck>()._info, _list = call.Goods.Patterns };
    }
}
