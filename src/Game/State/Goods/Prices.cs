namespace Brimoth;

/// <summary>Arithmetic on prices, which are amounts by item id. Shared by game and server.</summary>
public static class Prices
{
    public static void AddAmount(this OrderedDictionary<int, long> sum, int itemId, long amount) =>
        sum[itemId] = Num.Add(sum.GetValueOrDefault(itemId), amount);

    public static void AddAmounts(this OrderedDictionary<int, long> sum, IEnumerable<KeyValuePair<int, long>> price)
    {
        foreach (var (itemId, amount) in price)
        {
            sum.AddAmount(itemId, amount);
        }
    }

    /// <summary>The rubies that pay for whatever is missing of a price, rounded up for each item.</summary>
    /// <param name="rubiesPerUnit">What a missing unit costs, unless the shop sells it for less.</param>
    /// <param name="count">What the player has of an item.</param>
    public static long GetRubyCost(IEnumerable<KeyValuePair<int, long>> price, float rubiesPerUnit, int teamLevel, Func<int, long> count)
    {
        var rubies = 0L;
        foreach (var (itemId, amount) in price)
        {
            var missing = Math.Max(0, amount - Math.Max(0, count(itemId)));
            var unitPrice = Math.Min((decimal)rubiesPerUnit, ShopRules.GetGemPrice(itemId, teamLevel) ?? decimal.MaxValue);
            rubies = Num.Add(rubies, (long)Math.Min(Math.Ceiling(missing * unitPrice), long.MaxValue));
        }

        return rubies;
    }
}
