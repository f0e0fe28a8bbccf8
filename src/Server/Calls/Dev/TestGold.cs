namespace Brimoth.GameServer;

/// <summary>A lot of every currency, or none of any.</summary>
public sealed class TestGold : DevRule<TestGoldReq, TestGoldAck>
{
    private const long Plenty = 1_000_000_000;

    protected override TestGoldAck Change(Call call, TestGoldReq request)
    {
        // Tickets and equipment are stored as currencies too.
        foreach (var item in Call.Table<DesignItem>()._dicDataCurrency.Values.Where(static item => item._detailType == DesignItemDetailType.Currency))
        {
            call.Purse.Set(item._id, request._isReset ? 0 : Plenty);
        }

        return new();
    }
}
