/*
 * Checks the helpers for time, random numbers, number conversion, paths and system versions
 * against fixed values. The constructor replaces the clock by a fixed moment, clears the server
 * time and sets the seed, all of it static state that Dispose restores. No game is started.
 */
namespace Brimoth.Game.Tests;

public sealed class UtilTests : IDisposable
{
    /// <summary>
    /// Half past three in the afternoon in UTC is half past midnight on the next day, Tuesday 5
    /// March, once nine hours are added.
    /// </summary>
    private readonly DateTime _utc = new(2024, 3, 4, 15, 30, 0, DateTimeKind.Utc);

    public UtilTests()
    {
        Config.InitEnvironmentConfig("<Root/>");
        Util.UtcNow = () => _utc;
        Util.SetServerTime(default);
        Util.SetSeed(1);
    }

    public void Dispose() => Statics.Restore();

    [Fact]
    public void The_game_clock_runs_nine_hours_ahead_without_a_zone()
    {
        Assert.Equal(new DateTime(2024, 3, 5, 0, 30, 0), Util.GetCurrentTime());
        Assert.Equal(DateTimeKind.Unspecified, Util.GetCurrentTime().Kind);
        Assert.Equal(new DateTime(2024, 3, 5), Util.GetCurrentDay());
        // Counts the days to the next such weekday; today's own is a full week away, never zero.
        Assert.Equal(7, Util.FindDayOfWeekDay((int)DayOfWeek.Tuesday));
        Assert.Equal(1, Util.FindDayOfWeekDay((int)DayOfWeek.Wednesday));
        Assert.Equal(5, Util.FindDayOfWeekDay((int)DayOfWeek.Sunday));
    }

    /// <summary>
    /// The last days of December stay in the old year: 31 December 2024 is in week 53, where ISO
    /// 8601 has week 1 of 2025. A Sunday on 1 January belongs to the week before.
    /// </summary>
    [Theory]
    [InlineData("2023-01-01", 202252)]
    [InlineData("2024-01-01", 202401)]
    [InlineData("2022-01-02", 202152)]
    [InlineData("2024-12-31", 202453)]
    public void Weeks_start_on_monday_and_belong_to_the_year_of_their_first_full_one(string date, int week) =>
        Assert.Equal(week, Util.getweekofyear(DateTime.Parse(date)));

    /// <summary>
    /// One o'clock is inside the span and three o'clock is already outside.
    /// </summary>
    [Theory]
    [InlineData(0, 59, 59, false)]
    [InlineData(1, 0, 0, true)]
    [InlineData(2, 59, 59, true)]
    [InlineData(3, 0, 0, false)]
    public void Ranks_are_computed_from_one_to_three(int hour, int minute, int second, bool expected)
    {
        var end = new DateTime(2024, 3, 5);
        // The hours are meant on the game clock, so nine are taken off for UTC: hour 1 becomes
        // 16:00 on 4 March.
        Util.UtcNow = () => end.AddHours(hour - 9).AddMinutes(minute).AddSeconds(second);
        Assert.Equal(expected, Util.isRankCalcTime(end));
        Assert.False(Util.isRankCalcTime(end.AddDays(1)));
    }

    /// <summary>
    /// A weight of zero is never drawn, unless all are zero, when the first is taken.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 5, 0 }, new[] { 0.0, 1.0, 0.0 })]
    [InlineData(new[] { 0, 0 }, new[] { 1.0, 0.0 })]
    [InlineData(new[] { 3, 1 }, new[] { 0.75, 0.25 })]
    [InlineData(new[] { 1, 1, 2 }, new[] { 0.25, 0.25, 0.5 })]
    public void Picks_follow_their_weights(int[] weights, double[] shares)
    {
        const int Draws = 20000;
        var counts = new int[weights.Length];
        for (var i = 0; i < Draws; i++)
        {
            counts[Util.getRandomSeedValue(weights)]++;
        }

        // With 20000 draws a share strays by about 0.0035, so 0.02 leaves ample room.
        Assert.All(shares.Zip(counts), p => Assert.Equal(p.First, (double)p.Second / Draws, 0.02));
    }

    [Fact]
    public void Rerolls_draw_the_same_numbers_everywhere()
    {
        var (one, other) = (new Xorshift(7), new Xorshift(7));
        // A draw with one possible result uses up no number: the other generator skips this call,
        // yet both give the same row afterwards.
        Assert.Equal(0, one.Next(1));
        var draws = Enumerable.Range(0, 200).Select(_ => one.Next(10)).ToList();
        Assert.Equal(draws, Enumerable.Range(0, 200).Select(_ => other.Next(10)));
        Assert.Equal(Enumerable.Range(0, 10), draws.Distinct().Order());
    }

    /// <summary>
    /// The fraction is cut off before the range is judged, so 2147483647.9 still fits and -1.9
    /// becomes -1.
    /// </summary>
    [Theory]
    [InlineData(double.PositiveInfinity, int.MinValue)]
    [InlineData(double.NaN, int.MinValue)]
    [InlineData(2147483647.9, int.MaxValue)]
    [InlineData(2147483648.0, int.MinValue)]
    [InlineData(-1.9, -1)]
    public void Numbers_that_do_not_fit_are_the_lowest(double value, int expected) => Assert.Equal(expected, Num.ToInt(value));

    /// <summary>
    /// Without a separator there is no file name, and without a dot in the last part no pure name;
    /// both give null. Of several dots the last one counts.
    /// </summary>
    [Theory]
    [InlineData(@"a\b\c.png", "c.png", "c")]
    [InlineData("dir.old/file", "file", null)]
    [InlineData("dir/file.tar.gz", "file.tar.gz", "file.tar")]
    [InlineData("c.png", null, "c")]
    public void Paths_give_their_names(string path, string? name, string? pure)
    {
        Assert.Equal(name, Util.GetFileName(path));
        Assert.Equal(pure, Util.GetPureFileName(path));
    }

    [Theory]
    [InlineData("iOS 17.2", 17)]
    [InlineData("iPadOS 16.0", 16)]
    [InlineData("Linux 6.1", 0)]
    [InlineData("", 0)]
    public void Only_iOS_has_an_iOS_version(string system, int major) => Assert.Equal(major, Util.ParseiOSVersion(system));
}
