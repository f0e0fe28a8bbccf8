using LimitedType = Brimoth.DesignShop.Data.LimitedType;

namespace Brimoth;

/// <summary>Periods after which a count resets.</summary>
public static class LimitedPeriod
{
    private const int DaysInWeek = 7;

    /// <summary>Whether what was counted at <paramref name="counted"/> no longer counts now.</summary>
    public static bool IsOver(LimitedType? type, DateTime counted, DateTime now) => type switch
    {
        LimitedType.Day => counted.Date < now.Date,
        LimitedType.Week => Util.getweekofyear(counted) < Util.getweekofyear(now),
        LimitedType.Month => (counted.Year, counted.Month).CompareTo((now.Year, now.Month)) < 0,
        _ => false,
    };

    /// <summary>The Monday of that week, at midnight.</summary>
    public static DateTime StartOfWeek(DateTime time) => time.Date.AddDays(-((time.DayOfWeek - DayOfWeek.Monday + DaysInWeek) % DaysInWeek));

    public static DateTime StartOfNextWeek(DateTime time) => StartOfWeek(time).AddDays(DaysInWeek);

    public static DateTime StartOfNextMonth(DateTime time) => new DateTime(time.Year, time.Month, 1).AddMonths(1);
}
