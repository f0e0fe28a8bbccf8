namespace Brimoth.GameServer;

/// <summary>Every monthly package, as if bought some days ago. This shop takes no orders ahead.</summary>
public sealed class TestShopMonthly : DevRule<TestShopMonthlyReq, TestShopMonthlyAck>
{
    protected override TestShopMonthlyAck Change(Call call, TestShopMonthlyReq request)
    {
        var start = call.Now.Date.AddDays(-Math.Clamp(request._daysAgo, 0, ShopMonthly.MAX_MONTHLY_DATA));
        var packages = call.Account.Get<GetShopMonthlyAck>()._list;
        foreach (var row in Call.Table<DesignShop>()._data.Where(row => row._functionType == DesignShop.Data.FunctionType.Montyly))
        {
            Put(packages, ShopBook.NewPackage(row._id, start), package => package._shopId);
        }

        return new();
    }
}
