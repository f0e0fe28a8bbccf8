namespace Brimoth;

/// <summary>Prices, yields and recipes of the town. Shared by client and server.</summary>
public static class TownRules
{
    private const int MinutesPerHour = 60;

    /// <summary>The item that buys profit.</summary>
    public static int ProfitCurrency => TableManager.GameConfig("townprofit_itemType", 0);

    /// <summary>The hours of yield in one bought portion.</summary>
    public static int ProfitHours => TableManager.GameConfig("townprofit_time", 0);

    /// <summary>Null at the last level.</summary>
    public static OrderedDictionary<int, long>? GetLevelUpPrice(TownInfo town) => town.GetDesignTown()?.Next()?._needItem;

    /// <summary>Null at the last level, and for a facility that crafts: it has no levels.</summary>
    public static OrderedDictionary<int, long>? GetLevelUpPrice(TownFacility facility) => facility.GetDesignFacility() switch
    {
        { type: DesignFacility.Data.Type.Profit } row => row.GetProfit(facility._level + 1)?._needItem,
        { type: DesignFacility.Data.Type.Function } row => row.GetFunction(facility._level + 1)?._needItem,
        _ => null,
    };

    // ---- Profit

    /// <summary>What the facility yields at its level; null for one of another kind.</summary>
    public static DesignFacilityProfit.Data? GetProfit(TownFacility facility) =>
        facility.GetDesignFacility() is { type: DesignFacility.Data.Type.Profit } row ? row.GetProfit(facility._level) : null;

    /// <summary>The whole periods in a span of time, up to those that fill the facility.</summary>
    public static int GetPeriods(DesignFacilityProfit.Data profit, TimeSpan span) =>
        profit.profitTime > 0 ? (int)Math.Clamp(span.TotalMinutes / profit.profitTime, 0, profit.profitMaxCount) : 0;

    /// <summary>What so many bought portions bring, one line for each currency.</summary>
    public static List<ItemReward> GetBoughtProfit(IEnumerable<TownFacility> facilities, int portions)
    {
        var minutes = Num.Multiply(portions, (long)ProfitHours * MinutesPerHour);
        var yields = new OrderedDictionary<int, long>();
        foreach (var profit in facilities.Select(GetProfit).OfType<DesignFacilityProfit.Data>())
        {
            yields.AddAmount(profit.profitItemType, Num.Multiply(minutes, profit.profitItemValue));
        }

        return [.. yields.Select(static line => new ItemReward(line.Key, line.Value))];
    }

    /// <summary>What one portion costs. It grows with the levels of the facilities, as the yield does.</summary>
    public static long GetProfitPrice(IEnumerable<TownFacility> facilities)
    {
        var levels = facilities.Where(static facility => GetProfit(facility) is not null).Sum(static facility => facility._level);
        return Math.Max(1, TableManager.GameConfig("townprofit_price", 0L)) * Math.Max(1, levels);
    }

    // ---- Crafting. The counts are what the player has of an item.

    public static bool IsOpen(DesignFacilityProduction.Data recipe, Func<int, long> count) =>
        recipe.conditionItemType < 1 || count(recipe.conditionItemType) >= recipe.conditionItemCount;

    /// <summary>What so many of its goods grant.</summary>
    public static List<ContentsFunctionData> GetBonuses(DesignFacilityProduction.Data recipe, long count)
    {
        List<ContentsFunctionData> bonuses = [];
        recipe.GetContentsFunctionData(count, bonuses);
        return bonuses;
    }

    public static bool IsMaxed(DesignFacilityProduction.Data recipe, Func<int, long> count) =>
        recipe.maxCount > 0 && count(recipe.productItem) >= recipe.maxCount;
}
