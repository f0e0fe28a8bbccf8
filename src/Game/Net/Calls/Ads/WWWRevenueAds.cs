/*
 * Sends one RevenueAds record; the answer has no fields of its own.
 */
namespace Brimoth;

public sealed class WWWRevenueAds : WWWData<RevenueAdsReq, RevenueAdsAck>;

public sealed class RevenueAdsReq : ReqParam
{
    public RevenueAds _data = new();
}

public sealed class RevenueAdsAck : AckParam;
