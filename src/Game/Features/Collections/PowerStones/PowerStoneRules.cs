namespace Brimoth;

/// <summary>Steps of material slots and levels of power stones. Shared by client and server.</summary>
public static class PowerStoneRules
{
    /// <summary>The price of leaving a step stands on its own row; null on the last step.</summary>
    public static OrderedDictionary<int, long>? GetStepPrice(int slot, int step) =>
        TableManager.Get<DesignPowerStoneMaterial>()?.GetData(slot, step) is { } row && row.GetNext() is not null ? row._needItem : null;

    /// <summary>The stones that have a level left.</summary>
    /// <param name="levelOf">A stone's level by its id; 0 for one that is not owned.</param>
    public static IEnumerable<DesignPowerStoneFunction.Data> GetGrowing(Func<int, int> levelOf) =>
        (TableManager.Get<DesignPowerStoneFunction>()?._data ?? [])
            .Where(row => row.GetPowerStoneFunctionLevel(levelOf(row._id) + 1) is not null);

    /// <summary>The stone that the next step raises; null when all are at the top.</summary>
    public static DesignPowerStoneFunction.Data? GetNext(Func<int, int> levelOf) => GetGrowing(levelOf).MinBy(row => (levelOf(row._id), row._id));
}
