/*
 * Feeds small, made-up world tables to StageManager and checks which towers it lists, whether they
 * are open and when that changes. Each test goes through Load, which replaces the tables and sets
 * the clock, and only then asks StageManager. Tables and clock are static state that outlives a
 * test, so Dispose restores it after each case.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.Game.Tests;

/// <summary>When a tower is open or opens again. The 8th of March 2024 is a Friday.</summary>
public sealed class ScheduleTests : IDisposable
{
    /// <summary>
    /// The two lists pair up by position: 10:00 to 12:00 and 18:00 to 20:00. The trailing space
    /// lets another column be appended.
    /// </summary>
    private const string TwiceADay = """startTime="10:00,18:00" endTime="12:00,20:00" """;
    private const string Saturdays = """openDay="6" """;

    /// <summary>
    /// Friday is the 8th, so openDay 6 is the 9th. After Saturday's last window the next is a week
    /// on, the 16th at 10:00. An end of 23:59 counts as midnight, and open days in a row run
    /// together: with 0,1,3,6, Saturday evening lasts through Sunday and Monday until the 12th at
    /// 00:00.
    /// </summary>
    [Theory]
    [InlineData(TwiceADay, "03-08 11:00", true, "03-08 12:00")]
    [InlineData(TwiceADay, "03-08 13:00", false, "03-08 18:00")]
    [InlineData(TwiceADay, "03-08 20:30", false, "03-09 10:00")]
    [InlineData(TwiceADay + Saturdays, "03-08 20:30", false, "03-09 10:00")]
    [InlineData(TwiceADay + Saturdays, "03-09 13:00", false, "03-09 18:00")]
    [InlineData(TwiceADay + Saturdays, "03-09 20:30", false, "03-16 10:00")]
    [InlineData(TwiceADay + """startDate="2024-03-11 00:00" """, "03-08 11:00", false, "03-11 10:00")]
    [InlineData(Saturdays, "03-09 13:00", true, "03-10 00:00")]
    [InlineData(Saturdays + """startTime="08:00" endTime="23:59" """, "03-09 13:00", true, "03-10 00:00")]
    [InlineData(Saturdays, "03-08 13:00", false, "03-09 00:00")]
    [InlineData("""openDay="0,1,3,6" """, "03-09 21:00", true, "03-12 00:00")]
    [InlineData("""startDate="2024-03-11 09:30" """, "03-08 11:00", false, "03-11 09:30")]
    [InlineData("""endDate="2024-03-11 09:30" """, "03-08 11:00", true, "03-11 09:30")]
    public void A_world_shows_when_it_closes_or_opens(string columns, string now, bool isActive, string then)
    {
        Load($"""<R id="7" worldmapType="2" {columns}/>""", now);
        var entry = Assert.Single(StageManager.Instance.GetActiveWorldList(WorldMapType.Tower));
        Assert.Equal((isActive, TestTables.Time($"2024-{then}")), (entry._isActive, entry._pivotTime));
        Assert.Equal(entry._pivotTime - Util.GetCurrentTime(), entry._sp);
        // For a closed world the result must be false and the end is not compared; for an open one
        // the end must also match the list's.
        Assert.Equal(isActive, StageManager.Instance.GetRemainTime(7, out var end, out _) && end == entry._pivotTime);
    }

    [Fact]
    public void Worlds_that_are_over_or_not_yet_told_of_are_left_out()
    {
        // World 3 ended the day before and world 4 waits for a scenario, so two rows remain,
        // sorted by their order column and not by id.
        Load("""
            <R id="1" worldmapType="2" order="2"/><R id="2" worldmapType="2" order="1"/>
            <R id="3" worldmapType="2" endDate="2024-03-07 00:00"/><R id="4" worldmapType="2" openScenario="Unseen"/>
            """, "03-08 11:00");
        Assert.Equal([2, 1], StageManager.Instance.GetActiveWorldList(WorldMapType.Tower).Select(entry => entry._designWorld._id));

        // Open without an end: nothing to count down to.
        Assert.Equal("", StageManager.Instance.GetRemainTimeString(1));
        Assert.False(StageManager.Instance.AlertWorld(WorldMapType.Tower));
    }

    public void Dispose() => Statics.Restore();

    private static void Load(string worlds, string now)
    {
        TestTables.Clear();
        TestTables.SetClock($"2024-{now}");
        TestTables.Add<DesignWorld>(worlds);
        TestTables.Finish();
    }
}
