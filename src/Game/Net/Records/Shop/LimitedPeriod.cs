using LimitedType = Brimoth.DesignShop.Data.LimitedType;

namespace Brimoth;

/// <summary>Periods after which a count resets.</summary>
public static class LimitedPeriod
{
    /// <summary>Whether what was counted at <paramref name="counted"/> no longer counts now.</summary>
    public static bool IsOver(LimitedType? type, DateTime counted, DateTime now) => type switch
    {
        LimitedType.Day => counted.Date < now.Date,
        LimitedType.Week => Util.getweekofyear(counted) < Util.getweekofyear(now),
        LimitedType.Month => (counted.Year, counted.Month).CompareTo((now.Year, now.Month)) < 0,
        _ => false,
    };
}
