/*
 * Answers with an empty acknowledgement and changes nothing in the account.
 */
namespace Brimoth.GameServer;

public sealed class RevenueAds : Rule<RevenueAdsReq, RevenueAdsAck>
{
    protected override RevenueAdsAck Answer(Call call, RevenueAdsReq request) => new();
}
