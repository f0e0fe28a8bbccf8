namespace Brimoth.GameServer;

/// <summary>What the rules of the town's buildings share.</summary>
public static class Facilities
{
    public static (TownFacility Record, DesignFacility.Data Row) Owned(Call call, int id) =>
        GetTownFacility.Of(call)._facilitys?.Find(other => other._designId == id) is { } record
        && Call.Table<DesignFacility>().GetData(id) is { } row ? (record, row) : throw new Refusal(Texts.Closed);

    /// <summary>Takes out what the building has yielded at its level; null for nothing.</summary>
    public static ItemReward? Empty(Call call, TownFacility record)
    {
        if (TownRules.GetProfit(record) is not { } profit
            || TownRules.GetPeriods(profit, call.Now - record._profitTime) is not (> 0 and var periods))
        {
            return null;
        }

        record._profitTime = periods == profit.profitMaxCount ? call.Now : record._profitTime.AddMinutes(periods * profit.profitTime);
        return new(profit.profitItemType, Num.Multiply(profit.profitItemValue, periods));
    }
}
