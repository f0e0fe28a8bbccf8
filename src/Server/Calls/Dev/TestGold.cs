namespace Brimoth.GameServer;

/// <summary>A lot of every currency, or none of any.</summary>
public sealed class TestGold : DevRule<TestGoldReq, TestGoldAck>
{
    private const long Plenty = 1_000_000_000;

    protected override TestGoldAck Change(Call call, TestGoldReq request)
    {
        foreach (var item in Call.Table<DesignItem>()._dicDataCurrency.Keys)
        {
            call.Purse.Set(item, request._isReset ? 0 : Plenty);
        }

        return new();
    }
}
