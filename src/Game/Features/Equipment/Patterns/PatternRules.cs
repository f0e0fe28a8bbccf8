namespace Brimoth;

/// <summary>Capacity, levels and merges of patterns. Shared by client and server.</summary>
public static class PatternRules
{
    private const int MaxDropsPerRun = 3;

    public static int MaxCount => TableManager.GameConfig("pattern_maxCount", 0);

    /// <summary>How many of the runs may be claimed at once. The last one may bring more than fits.</summary>
    /// <param name="free">Below 0 when there are too many already.</param>
    public static int GetReqRewardCount(int requested, int free) => free < 0 ? 0 : Math.Min(requested, (free / MaxDropsPerRun) + 1);

    /// <summary>Null at the last level of the pattern's grade.</summary>
    public static OrderedDictionary<int, long>? GetLevelUpPrice(Pattern pattern) =>
        pattern.GetDesignPattern() is { } row && pattern._level < row.maxLevel
            ? TableManager.Get<DesignPatternLevel>()?.GetData(row.levelUpType, pattern._level + 1)?._needItem
            : null;

    /// <summary>Another pattern, not locked and of a fitting kind. Doesn't check whether it is worn.</summary>
    public static bool IsMaterial(Pattern main, Pattern material) =>
        material._idx != main._idx
        && !material._isLock
        && material.GetDesignPattern() is { } row
        && main.GetDesignPattern()?.MergeMaterialCheck(row) == true;
}
