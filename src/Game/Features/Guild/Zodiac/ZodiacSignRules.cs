namespace Brimoth;

/// <summary>Buying along the trees of the zodiac. Shared by client and server.</summary>
public static class ZodiacSignRules
{
    /// <summary>The sign and all that it needs, back to the first one that is owned. Empty for an owned sign.</summary>
    public static List<DesignZodiacSign.Data> GetPath(int targetId, Func<int, bool> isOwned)
    {
        var table = TableManager.Get<DesignZodiacSign>();
        var path = new List<DesignZodiacSign.Data>();
        for (var row = table?.GetData(targetId); row is not null && !isOwned(row.id) && !path.Contains(row); row = table!.GetData(row.needId))
        {
            path.Add(row);
        }

        return path;
    }

    /// <summary>The first amounts of all signs of a path that is not empty, paid in the first item of its target.</summary>
    public static (int ItemId, long Amount) GetPrice(List<DesignZodiacSign.Data> path) =>
        (path[0]._needItems.Keys.First(), path.Aggregate(0L, static (sum, row) => Num.Add(sum, row._needItems.Values.First())));
}
