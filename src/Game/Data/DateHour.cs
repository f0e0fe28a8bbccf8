namespace Brimoth;

/// <summary>An hour and minute of any day.</summary>
public sealed class DateHour(DateTime time) : IEquatable<DateHour>
{
    public readonly DateTime _DateTime = time;

    /// <summary>Open start of a window.</summary>
    public static DateHour MinValue => new(DateTime.MinValue);

    /// <summary>Open end of a window.</summary>
    public static DateHour MaxValue => new(DateTime.MaxValue);

    public int Hour => _DateTime.Hour;

    public int Minute => _DateTime.Minute;

    /// <summary>True inside the window, its last minute included. A window over midnight is never open.</summary>
    public static bool IsActive(DateHour start, DateHour end, DateTime moment) =>
        (start.Equals(MinValue) && end.Equals(MaxValue))
        || (moment >= start.On(moment) && moment <= end.On(moment).AddSeconds(59));

    public DateTime On(DateTime day) => day.Date.AddHours(Hour).AddMinutes(Minute);

    public bool Equals(DateHour? other) => other is not null && other.Hour == Hour && other.Minute == Minute;

    public override bool Equals(object? obj) => Equals(obj as DateHour);

    public override int GetHashCode() => (Hour * 60) + Minute;
}
