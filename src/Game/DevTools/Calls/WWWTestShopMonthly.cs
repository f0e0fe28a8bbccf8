namespace Brimoth;

public sealed class WWWTestShopMonthly : WWWData<TestShopMonthlyReq, TestShopMonthlyAck>;

public sealed class TestShopMonthlyReq : ReqParam
{
    public int _daysAgo;
    public int _preOrderCount;
}

public sealed class TestShopMonthlyAck : AckParam
{
    public List<ShopMonthlyInfo> _infoList = [];
}
