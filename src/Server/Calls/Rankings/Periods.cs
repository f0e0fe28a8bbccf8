/*
 * Finds midnight of the Monday that begins the week of a given time.
 */
namespace Brimoth.GameServer;

public static class Periods
{
    /// <summary>
    /// DayOfWeek counts from Sunday = 0, so Sunday goes back (0 + 6) % 7 = 6 days and Monday (1 +
    /// 6) % 7 = 0.
    /// </summary>
    public static DateTime Monday(DateTime time) => time.Date.AddDays(-(((int)time.DayOfWeek + 6) % 7));
}
