namespace Brimoth.GameServer;

/// <summary>Hours of yield at once, for gems.</summary>
public sealed class BuyProfitTownFacility : Rule<BuyProfitTownFacilityReq, BuyProfitTownFacilityAck>
{
    protected override BuyProfitTownFacilityAck Answer(Call call, BuyProfitTownFacilityReq request)
    {
        var count = request._count >= 1 ? request._count : throw Refusal.OutOfStep;
        var facilities = GetTownFacility.Of(call)._facilitys ?? throw new Refusal(Texts.Closed);
        var (item, price) = TownRules.ProfitPrice;
        call.Purse.Pay(item, Num.Multiply(price, count));
        var answer = new BuyProfitTownFacilityAck { _rewards = TownRules.GetBoughtProfit(facilities, count) };
        call.Goods.Give(answer._rewards);
        return answer;
    }
}
