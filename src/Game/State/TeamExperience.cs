using System.Numerics;

namespace Brimoth;

/// <summary>The level that experience is worth, together with the items that can be turned into it.</summary>
/// <param name="Level">At least the present one.</param>
/// <param name="Exp">After the items are turned into experience.</param>
/// <param name="Used">No more items than the level needs.</param>
public readonly record struct TeamExperience(int Level, long Exp, Dictionary<int, long> Used)
{
    /// <summary>Items that can be turned into experience count already.</summary>
    public static BigInteger Total(long exp, Func<int, long> count) => (TableManager.Get<DesignGameConfig>()?._exchangeExpItem ?? [])
        .Aggregate(new BigInteger(exp), (sum, item) => sum + (item.Worth * Math.Max(0, count(item.Item))));

    public static TeamExperience Reach(int level, long exp, Func<int, long> count)
    {
        var levels = TableManager.Get<DesignTeamLevel>();
        var items = TableManager.Get<DesignGameConfig>()?._exchangeExpItem ?? [];
        var total = Total(exp, count);
        var used = new Dictionary<int, long>();
        if (levels?.GetLevel(total) is not { } reached || reached._teamLevel <= level)
        {
            return new(level, exp, used);
        }

        var now = new BigInteger(exp);
        var needed = reached.PrevLevel()?._teamExp ?? 0;
        foreach (var (_, item, worth) in items)
        {
            var missing = needed - now;
            if (missing > 0 && worth > 0)
            {
                var pieces = BigInteger.Min((missing + worth - 1) / worth, count(item));
                used[item] = (long)pieces;
                now += pieces * worth;
            }
        }

        return new(reached._teamLevel, (long)BigInteger.Min(now, long.MaxValue), used);
    }
}
