/*
 * Sets all legends the account owns to one level, at least 1, and adds none.
 */
namespace Brimoth.GameServer;

public sealed class TestLegendLevel : DevRule<TestLegendLevelReq, TestLegendLevelAck>
{
    protected override TestLegendLevelAck Change(Call call, TestLegendLevelReq request)
    {
        call.Account.Get<GetLegendAck>()._legendList.ForEach(legend => legend._level = Math.Max(1, request._level));
        return new();
    }
}
