namespace Brimoth.GameServer;

/// <summary>Collects what one building has yielded, or all of them.</summary>
public sealed class ProfitTownFacility : Rule<ProfitTownFacilityReq, ProfitTownFacilityAck>
{
    protected override ProfitTownFacilityAck Answer(Call call, ProfitTownFacilityReq request)
    {
        var answer = new ProfitTownFacilityAck { _facilitys = [] };
        foreach (var record in GetTownFacility.Of(call)._facilitys ?? [])
        {
            if ((request._facility is { _designId: > 0 } asked && asked._designId != record._designId)
                || TownRules.GetProfit(record) is not { } profit)
            {
                continue;
            }

            var periods = TownRules.GetPeriods(profit, call.Now - record._profitTime);
            if (periods < 1)
            {
                continue;
            }

            answer._rewards.Add(new(profit.profitItemType, Num.Multiply(profit.profitItemValue, periods)));
            record._profitTime = periods == profit.profitMaxCount ? call.Now
                : record._profitTime.AddMinutes(periods * profit.profitTime);
            answer._facilitys.Add(record);
        }

        call.Goods.Give(answer._rewards);
        return answer;
    }
}
