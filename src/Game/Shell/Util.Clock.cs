using System.Globalization;

namespace Brimoth;

/// <summary>
/// The game clock: wall time of the UTC+9 zone, without a zone attached. The minimum value means "not set".
/// </summary>
public static partial class Util
{
    public const int GameClockUtcOffsetHours = 9;

    private const string PlainFormat = "yyyy-MM-dd HH:mm:ss";
    private static readonly DateTime Epoch = new(1970, 1, 1);
    private static DateTime _serverTime;
    private static DateTime _updateTime;

    /// <summary>The one source of "now", in UTC. Tests and the server hand in their own.</summary>
    public static Func<DateTime> UtcNow { get; set; } = () => DateTime.UtcNow;

    /// <summary>The one source of ticks: monotonic milliseconds, unaffected by changes of the clock.</summary>
    public static Func<int> TickCount { get; set; } = () => Environment.TickCount;

    /// <summary>The clock of this machine, read in UTC+9.</summary>
    public static DateTime DeviceTime => DateTime.SpecifyKind(UtcNow().AddHours(GameClockUtcOffsetHours), DateTimeKind.Unspecified);

    public static DateTime GetCurrentTime() => UsesServerTime ? GetServerTime() : DeviceTime;

    /// <summary>The server's clock as last reported, moved on by this machine's.</summary>
    public static DateTime GetServerTime() => _serverTime == DateTime.MinValue
        ? DeviceTime
        : _serverTime.AddMilliseconds(Math.Round((DeviceTime - _updateTime).TotalMilliseconds));

    public static void SetServerTime(DateTime serverTime)
    {
        _updateTime = DeviceTime;
        _serverTime = DateTime.SpecifyKind(serverTime, DateTimeKind.Unspecified);
    }

    /// <summary>The head of a log line.</summary>
    public static string gettimestamp() => GetCurrentTime().ToString("yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture);

    /// <summary>Milliseconds of this machine's clock. Only differences of two readings mean anything.</summary>
    public static long gettimeof64bit() => (long)(DeviceTime - Epoch).TotalMilliseconds;

    /// <summary>Milliseconds since 1970; 0 below 1.</summary>
    public static double gettimeof64bit(DateTime time) => (time - Epoch).TotalMilliseconds is >= 1 and var value ? value : 0;

    /// <summary>The way back: below 1 it is "not set".</summary>
    public static DateTime gettimeof64bit(double milliseconds) =>
        milliseconds < 1 ? DateTime.MinValue : Epoch.AddMilliseconds(milliseconds);

    // ---- Keys of periodic counters

    /// <summary>yyyyww. Week 1 is the first full one, weeks start on Monday; days before it belong to the old year.</summary>
    public static int getweekofyear(DateTime date)
    {
        var week = CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(date, CalendarWeekRule.FirstFullWeek, DayOfWeek.Monday);
        var year = date is { Month: 1, Day: < 7 } && week > 50 ? date.Year - 1 : date.Year;
        return (year * 100) + week;
    }

    // ---- Days

    public static DateTime GetCurrentDay() => GetCurrentTime().Date;

    public static DateTime GetCurrentDay(DateTime time) => time.Date;

    public static DateTime GetNextDay(int days) => GetCurrentDay().AddDays(days);

    /// <summary>Days from today to the next such weekday: 7 for today's own.</summary>
    public static int FindDayOfWeekDay(int day) =>
        day is < 0 or > 6 ? 6 : (day - (int)GetCurrentDay().DayOfWeek + 6) % 7 + 1;

    /// <summary>Both ends belong to the period.</summary>
    public static bool IsBetween(this DateTime time, DateTime start, DateTime end) => start <= time && time <= end;

    // ---- Texts

    /// <summary>"yyyy-MM-dd HH:mm:ss" unless told otherwise.</summary>
    public static string DateTimeToString(DateTime time, string format = "") =>
        time.ToString(format.Length == 0 ? PlainFormat : format, CultureInfo.InvariantCulture);

    // ---- Ticks

    public static int GetTickCount() => TickCount();

    /// <summary>Right also when the count has wrapped in between.</summary>
    public static float GetElapsedTickTime(int start, int end) => unchecked(end - start) / 1000f;

    private static bool UsesServerTime => Config.GetEnvironmentConfig("SERVERTIME_ENABLE", 0) == 1;
}
