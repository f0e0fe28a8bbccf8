namespace Brimoth;

/// <summary>Capacity, prices and refunds of treasures. Shared by client and server.</summary>
public static class TreasureRules
{
    /// <param name="rewardedStageIds">The stages whose first clear was rewarded: some of them raise the capacity.</param>
    public static int GetMaxCount(IEnumerable<int> rewardedStageIds) =>
        TableManager.GameConfig("default_treasureCount", 0)
        + rewardedStageIds.Sum(static id => TableManager.Get<DesignStage>()?.GetData(id)?.plusTreasureCount ?? 0);

    /// <summary>The row of the next level, which holds its price; null at the last level or below the team level that it needs.</summary>
    public static DesignTreasureLevel.Data? GetReachableLevel(TreasureData treasure, int teamLevel) =>
        treasure.GetDesignTreasureLevel()?.Next() is { } next && teamLevel >= next.needUserLevel ? next : null;

    /// <summary>What its levels have cost, which a sale pays back.</summary>
    public static OrderedDictionary<int, long> GetInvested(TreasureData treasure)
    {
        var sum = new OrderedDictionary<int, long>();
        for (var row = treasure.GetDesignTreasureLevel(); row is { level: >= 2 }; row = row.Before())
        {
            sum.AddAmounts(row._needItem);
        }

        return sum;
    }
}
