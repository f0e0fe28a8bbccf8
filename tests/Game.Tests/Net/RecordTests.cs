namespace Brimoth.Game.Tests;

public sealed class RecordTests
{
    [Theory]
    [InlineData(LimitedPeriod.Day, "2024-03-04T23:59:59", "2024-03-05T00:00:00", true)]
    [InlineData(LimitedPeriod.Day, "2024-03-05T00:00:00", "2024-03-05T23:59:59", false)]
    [InlineData(LimitedPeriod.Week, "2024-03-10T12:00:00", "2024-03-11T00:00:00", true)]
    [InlineData(LimitedPeriod.Week, "2024-03-04T12:00:00", "2024-03-10T23:00:00", false)]
    [InlineData(LimitedPeriod.Week, "2023-03-06T12:00:00", "2024-03-05T12:00:00", true)]
    [InlineData(LimitedPeriod.Month, "2024-01-31T12:00:00", "2024-02-01T00:00:00", true)]
    [InlineData(LimitedPeriod.Month, "2023-02-10T12:00:00", "2024-02-10T12:00:00", true)]
    [InlineData(LimitedPeriod.Month, "2024-02-01T00:00:00", "2024-02-29T23:59:59", false)]
    [InlineData(2, "2000-01-01T00:00:00", "2024-02-29T23:59:59", false)]
    public void A_count_ends_with_its_period(int kind, string counted, string now, bool isOver)
    {
        var record = new ShopRecord { _updateTime = DateTime.Parse(counted), _count = 3 };
        Assert.Equal(isOver ? 0 : 3, record.GetCount(kind, DateTime.Parse(now)));
    }

    [Fact]
    public void A_monthly_package_pays_once_a_day_until_its_last_reward()
    {
        var start = new DateTime(2024, 3, 1, 15, 0, 0);
        var package = new ShopMonthly { _startTime = start, _endTime = start.AddDays(29), _rewardByDay = [.. new bool[30]] };
        Assert.True(package.IsReward(30, start));
        package._rewardByDay[0] = true;
        package._lastRewardTime = start;
        Assert.False(package.IsReward(30, start.AddHours(8)));
        Assert.True(package.IsReward(30, start.AddHours(10)));
        Assert.Equal(30, package.GetCurrentDayCount(start.AddDays(50)));
        Assert.False(package.IsEnd(30, start.AddDays(29)));
        package._rewardByDay[29] = true;
        Assert.True(package.IsEnd(30, start.AddDays(29)));
        Assert.True(package.IsEnd(30, start.AddSeconds(-1)));
    }

    [Fact]
    public void A_labyrinth_reads_its_texts()
    {
        var run = new EventLabyrinthData { _pastRoad = ",3,,18,", _rewards = "1,2|3,1|" };
        Assert.Equal([3, 18], run.PastRoad);
        Assert.Equal(new Dictionary<int, int> { [1] = 2, [3] = 1 }, run.Rewards);
        Assert.Equal(120, EventLabyrinthData.GetPositionIdx(14, 7));
        Assert.Equal((0, 1), (EventLabyrinthData.GetPositionX(16), EventLabyrinthData.GetPositionY(16)));
    }
}
