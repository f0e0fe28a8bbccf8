/*
 * Sends a number of days and a pre-order count, then brings the monthly shop up to date through
 * its normal call.
 */
namespace Brimoth;

public sealed class WWWTestShopMonthly : DevCall<TestShopMonthlyReq, TestShopMonthlyAck>
{
    protected override void Apply(TestShopMonthlyReq req, TestShopMonthlyAck ack) => WebConnector.Add<WWWGetShopMonthly>().Req();
}

public sealed class TestShopMonthlyReq : ReqParam
{
    public int _daysAgo;
    public int _preOrderCount;
}

public sealed class TestShopMonthlyAck : AckParam
{
    public List<ShopMonthlyInfo> _infoList = [];
}
