/*
 * Sells yield of the town's buildings: the price for one is multiplied by the count, paid, and the
 * goods are given at once.
 */
namespace Brimoth.GameServer;

/// <summary>Hours of yield at once, for gems.</summary>
public sealed class BuyProfitTownFacility : Rule<BuyProfitTownFacilityReq, BuyProfitTownFacilityAck>
{
    protected override BuyProfitTownFacilityAck Answer(Call call, BuyProfitTownFacilityReq request)
    {
        // A count below 1 is refused, as it would make the price zero or negative.
        var count = request._count >= 1 ? request._count : throw Refusal.OutOfStep;
        var facilities = GetTownFacility.Of(call)._facilitys ?? throw new Refusal(Texts.Closed);
        call.Purse.Pay(TownRules.ProfitCurrency, Num.Multiply(TownRules.GetProfitPrice(facilities), count));
        var answer = new BuyProfitTownFacilityAck { _rewards = TownRules.GetBoughtProfit(facilities, count) };
        call.Goods.Give(answer._rewards);
        return answer;
    }
}
