using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>The opening times of timed worlds.</summary>
public sealed partial class StageManager
{
    private const int DaysInWeek = 7;

    /// <summary>The worlds of a kind, each with the end of its running window or the start of its next.</summary>
    public List<ScheduleData> GetActiveWorldList(WorldMapType worldMapType)
    {
        var now = Util.GetCurrentTime();
        return
        [
            .. (TableManager.Get<DesignWorld>()?.GetWorldMapTypeList(worldMapType) ?? [])
                .Where(world => world._endDate >= now && (world._openScenario.Length == 0 || IsClearScenario(world._openScenario)))
                .Select(world => world._startHour.Zip(world._endHour, (start, end) => ScheduleWindow(world, start, end, now))
                    .MinBy(static entry => entry._sp))
                .OfType<ScheduleData>()
                .OrderBy(static entry => entry._designWorld._order),
        ];
    }

    /// <summary>Until the world closes. False when it is closed, or open without an end.</summary>
    public bool GetRemainTime(int worldId, out DateTime end, out TimeSpan span)
    {
        var now = Util.GetCurrentTime();
        var window = FindWindow(worldId, now);
        (end, span) = window is { End: var last } ? (last, last - now) : (now, TimeSpan.MinValue);
        return window is not null;
    }

    /// <summary>The part of the running window that is over.</summary>
    public bool GetRemainTime(int worldId, out double percent)
    {
        var now = Util.GetCurrentTime();
        percent = 0;
        if (FindWindow(worldId, now) is not var (start, end) || end <= start)
        {
            return false;
        }

        percent = Math.Clamp((now - start) / (end - start), 0, 1);
        return true;
    }

    /// <summary>Empty for a world that is open without an end.</summary>
    public string GetRemainTimeString(int worldId) =>
        GetRemainTime(worldId, out _, out var span) ? UpdateTimeLabel.GetString(UpdateTimeLabel.eType.Remain, span)
        : IsActive(worldId) ? ""
        : Texts.Get(Texts.Ended);

    /// <summary>A world that opens only at some hours is open now.</summary>
    public bool AlertWorld(WorldMapType worldMapType) =>
        TableManager.Get<DesignWorld>()?.GetWorldMapTypeList(worldMapType)?
            .Exists(world => world.IsTimeWorld() && IsActive(world._id)) == true;

    private (DateTime Start, DateTime End)? FindWindow(int worldId, DateTime now)
    {
        if (!this.IsActive(worldId, 1, now) || TableManager.Get<DesignWorld>()?.GetData(worldId) is not { } world)
        {
            return null;
        }

        world.IsActiveTime(now, out _, out var start, out var end);
        return start is not null && end is not null ? (start.On(now), end.On(now))
            : world._openDayOfWeek.Count is > 0 and < DaysInWeek ? (LastOpenDay(world, now.Date, -1), LastOpenDay(world, now.Date, 1).AddDays(1))
            : world._endDate.Year < DateTime.MaxValue.Year ? (world._startDate, world._endDate)
            : null;
    }

    /// <summary>The last of the days, one after the other, on which the world is open.</summary>
    private static DateTime LastOpenDay(DesignWorld.Data world, DateTime day, int step)
    {
        while (world._openDayOfWeek.Contains(day.AddDays(step).DayOfWeek))
        {
            day = day.AddDays(step);
        }

        return day;
    }

    /// <summary>The entry for one of a world's daily windows: its end while it runs, else its next start.</summary>
    private ScheduleData ScheduleWindow(DesignWorld.Data world, DateHour start, DateHour end, DateTime now)
    {
        if (DateHour.IsActive(start, end, now) && this.IsActive(world._id, 1, now))
        {
            return FindWindow(world._id, now) is { End: var last }
                ? new(world, true, last, last - now)
                : new(world, true, now, TimeSpan.MinValue);
        }

        var next = NextStart(world, start, now);
        return new(world, false, next, next - now);
    }

    /// <summary>Returns <paramref name="now"/> for a world that is closed for another reason than its times.</summary>
    private static DateTime NextStart(DesignWorld.Data world, DateHour start, DateTime now)
    {
        var isEveryDay = world._openDayOfWeek.Count == 0;
        if (isEveryDay && world._startDate > now)
        {
            return world.IsTimeWorld() ? start.On(world._startDate) : world._startDate;
        }

        if (isEveryDay && !world.IsTimeWorld())
        {
            return now;
        }

        var days = now < start.On(now) && IsListed(0) ? 0 : Enumerable.Range(1, DaysInWeek).First(IsListed);
        return start.On(now).AddDays(days);

        bool IsListed(int days) => isEveryDay || world._openDayOfWeek.Contains(now.AddDays(days).DayOfWeek);
    }

    /// <summary>A world that can be played, or the next time that it can.</summary>
    public sealed class ScheduleData(DesignWorld.Data world, bool isActive, DateTime pivotTime, TimeSpan span)
    {
        public readonly DesignWorld.Data _designWorld = world;
        public readonly bool _isActive = isActive;

        /// <summary>The end of the running window, or the next start.</summary>
        public readonly DateTime _pivotTime = pivotTime;

        /// <summary>The time from now to <see cref="_pivotTime"/>.</summary>
        public readonly TimeSpan _sp = span;

        /// <summary>Its row in a list of the world map.</summary>
        public Node? _object;
    }
}
