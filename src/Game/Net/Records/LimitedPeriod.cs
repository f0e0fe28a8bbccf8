namespace Brimoth;

/// <summary>Periods after which a count starts anew. The numbers are those of the product table's limits.</summary>
public static class LimitedPeriod
{
    public const int Day = 3;
    public const int Week = 4;
    public const int Month = 5;

    /// <summary>Whether what was counted at <paramref name="counted"/> no longer counts now.</summary>
    public static bool IsOver(int limitedType, DateTime counted, DateTime now) => limitedType switch
    {
        Day => counted.Date < now.Date,
        Week => Util.getweekofyear(counted) != Util.getweekofyear(now),
        Month => (counted.Year, counted.Month).CompareTo((now.Year, now.Month)) < 0,
        _ => false,
    };
}
