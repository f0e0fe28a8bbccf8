namespace Brimoth;

/// <summary>Chains of products that are sold one after the other. Shared by client and server.</summary>
public static class ShopStepUp
{
    /// <param name="step">Counted from 1; 0 for the one on sale now, which is the last one when all are bought out.</param>
    /// <returns>Null for a chain without products.</returns>
    public static DesignShop.Data? GetStepGroupData(int stepGroup, int step, IEnumerable<ShopRecord> records)
    {
        if (TableManager.Get<DesignShop>()?._dicStepUpData.GetValueOrDefault(stepGroup)?.Values is not { Count: > 0 } rows)
        {
            return null;
        }

        if (step != 0)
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
