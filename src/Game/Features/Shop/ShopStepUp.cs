namespace Brimoth;

/// <summary>Chains of products that are sold one after the other. Shared by client and server.</summary>
public sealed class ShopStepUp
{
    /// <summary>In place of a step: the one on sale now, which is the last one when all are sold out.</summary>
    public const int Current = 0;

    /// <summary>A step of the product's chain; null for a product outside any chain.</summary>
    public static DesignShop.Data? GetStepData(int shopId, int step, IEnumerable<ShopRecord> records) =>
        TableManager.Get<DesignShop>()?.GetData(shopId) is { } product && product.IsStepUp()
            ? GetStepGroupData(product._stepGroup, step, records)
            : null;

    /// <param name="step">Counted from 1, or <see cref="Current"/>.</param>
    /// <returns>Null for a chain without products.</returns>
    public static DesignShop.Data? GetStepGroupData(int stepGroup, int step, IEnumerable<ShopRecord> records)
    {
        if (TableManager.Get<DesignShop>()?._dicStepUpData.GetValueOrDefault(stepGroup)?.Values is not { Count: > 0 } rows)
        {
            return null;
        }

        if (step != Current)
        {
            return rows.ElementAt(Math.Clamp(step, 1, rows.Count) - 1);
        }

        var bought = new Dictionary<int, int>();
        foreach (var record in records)
        {
            bought[record._shopId] = record.GetCount();
        }

        return rows.FirstOrDefault(row => !bought.TryGetValue(row._id, out var count) || count < row._limitedCount) ?? rows.Last();
    }
}
