/*
 * Either wipes the account's power stone record or stores one stone of a known design, at a level
 * for which its design row has a function level.
 */
namespace Brimoth.GameServer;

public sealed class TestPowerStoneLevel : DevRule<TestPowerStoneLevelReq, TestPowerStoneLevelAck>
{
    protected override TestPowerStoneLevelAck Change(Call call, TestPowerStoneLevelReq request)
    {
        if (request._isReset)
        {
            call.Account.Reset<GetPowerStoneAck>();
            return new() { _isReset = true };
        }

        var row = Known(Call.Table<DesignPowerStoneFunction>().GetData(request._powerStoneId));
        var stone = new PowerStone
        {
            _powerStoneId = row._id,
            _level = Reachable(request._level, level => row.GetPowerStoneFunctionLevel(level) is not null),
        };
        // Only the stone just stored goes into the answer, not the whole list of the account.
        return new() { _powerStoneList = [Put(call.Account.Get<GetPowerStoneAck>()._powerStoneList, stone, record => record._powerStoneId)] };
    }
}
