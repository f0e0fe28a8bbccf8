/*
 * Checks records that work out their answers from stored fields and design tables: shop counts,
 * monthly packages, achievements and labyrinth texts. A test puts the rows it needs into the
 * static tables, builds a record by hand and then asks it about chosen moments. Tables and clock
 * are shared by the whole process, so the constructor clears the tables and Dispose restores the
 * statics; without that, one test's rows would reach the next.
 */
using System.Reflection;

namespace Brimoth.Game.Tests;

public sealed class RecordTests : IDisposable
{
    public RecordTests() => TestTables.Clear();

    public void Dispose() => Statics.Restore();

    /// <summary>It lists all properties: one of the value's own type would list them again, until the stack is full.</summary>
    [Fact]
    public void The_text_of_a_value_ends()
    {
        Assembly[] assemblies = [typeof(Node).Assembly, typeof(Global).Assembly, typeof(GameService).Assembly];
        // A non-public PrintMembers marks a record struct. The query yields names instead of a
        // count, so that a failure tells which property to change.
        Assert.Empty(
            from type in assemblies.SelectMany(static assembly => assembly.GetTypes())
            where type.IsValueType && type.GetMethod("PrintMembers", BindingFlags.NonPublic | BindingFlags.Instance) is not null
            from property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance)
            where property.PropertyType == type
            select $"{type.Name}.{property.Name}");
    }

    /// <summary>
    /// The stored count of 3 reads as 0 once the period has turned. Kind 3 turns at midnight, kind
    /// 4 on Monday (10 March 2024 is a Sunday), kind 5 with the month, and kind 2 not even after 24
    /// years. The rows a year apart fall into the same week number or month, so comparing that
    /// number without the year would fail.
    /// </summary>
    [Theory]
    [InlineData(3, "2024-03-04T23:59:59", "2024-03-05T00:00:00", true)]
    [InlineData(3, "2024-03-05T00:00:00", "2024-03-05T23:59:59", false)]
    [InlineData(4, "2024-03-10T12:00:00", "2024-03-11T00:00:00", true)]
    [InlineData(4, "2024-03-04T12:00:00", "2024-03-10T23:00:00", false)]
    [InlineData(4, "2023-03-06T12:00:00", "2024-03-05T12:00:00", true)]
    [InlineData(5, "2024-01-31T12:00:00", "2024-02-01T00:00:00", true)]
    [InlineData(5, "2023-02-10T12:00:00", "2024-02-10T12:00:00", true)]
    [InlineData(5, "2024-02-01T00:00:00", "2024-02-29T23:59:59", false)]
    [InlineData(2, "2000-01-01T00:00:00", "2024-02-29T23:59:59", false)]
    public void A_count_ends_with_the_period_of_its_product(int kind, string counted, string now, bool isOver)
    {
        TestTables.Add<DesignShop>($"""<Row id="7" limitedType="{kind}"/>""");
        var record = new ShopRecord { _shopId = 7, _updateTime = TestTables.Time(counted), _count = 3 };
        Assert.Equal(isOver ? 0 : 3, record.GetCount(TestTables.Time(now)));
    }

    [Fact]
    public void A_monthly_package_pays_once_a_day_until_its_last_reward()
    {
        TestTables.Add<DesignShopReward>("""<Row id="1" shopId="7" rewardDay="1"/><Row id="2" shopId="7" rewardDay="30"/>""");
        var start = new DateTime(2024, 3, 1, 15, 0, 0);
        var package = new ShopMonthly { _shopId = 7, _startTime = start, _endTime = start.AddDays(29), _rewardByDay = [.. new bool[30]] };
        // The package starts at 15:00. Eight hours later it is 23:00 of the same day and nothing
        // is due; ten hours later it is 01:00 of the next day and the second reward is.
        Assert.True(package.IsReward(start));
        package._rewardByDay[0] = true;
        package._lastRewardTime = start;
        Assert.False(package.IsReward(start.AddHours(8)));
        Assert.True(package.IsReward(start.AddHours(10)));
        // Day 51 is capped at 30, the length of the package.
        Assert.Equal(30, package.GetCurrentDayCount(start.AddDays(50)));
        // Reaching the end time does not end the package while the reward of day 30 is still
        // unpaid.
        Assert.False(package.IsEnd(start.AddDays(29)));
        package._rewardByDay[29] = true;
        Assert.True(package.IsEnd(start.AddDays(29)));
        Assert.True(package.IsEnd(start.AddSeconds(-1)));
    }

    [Fact]
    public void A_repeating_achievement_pays_for_every_goal_reached()
    {
        TestTables.SetClock("2024-03-05 12:00");
        TestTables.Add<DesignAchievement>("""
            <Row id="1" stepGroup="4" step="1" repetition="1" criteriaType="1" criteriaValue="10" rewardItemType="2" rewardItemValue="5" category="1"/>
            """);
        var data = new AchievementData { _stepGroup = 4, _step = 1, _curValue = 9 };
        Assert.False(data.IsReward());
        // With a goal at each 10, a value of 39 has reached three goals, and 3 * 5 gives the 15
        // below.
        data._curValue = 39;
        Assert.True(data.IsReward());
        Assert.Equal(15, data.GetRewardCount());
        data._rewardStep = 1;
        Assert.True(data.IsComplete() && data.IsAdsReward(null));
        // One advert counted today uses up the extra reward; the same count dated yesterday no
        // longer stands in the way.
        Assert.False(data.IsAdsReward(new AdsData { _updateTime = Util.GetCurrentTime(), _count = 1 }));
        Assert.True(data.IsAdsReward(new AdsData { _updateTime = Util.GetCurrentTime().AddDays(-1), _count = 1 }));
    }

    [Fact]
    public void A_labyrinth_reads_its_texts()
    {
        // The commas at the ends and in a row, and the last bar, leave empty pieces that the
        // readers must skip.
        var run = new EventLabyrinthData { _pastRoad = ",3,,18,", _rewards = "1,2|3,1|" };
        Assert.Equal([3, 18], run.PastRoad);
        Assert.Equal(new Dictionary<int, int> { [1] = 2, [3] = 1 }, run.Rewards);
        // Positions count from 1 in rows of 15: 7 * 15 + 14 + 1 = 120, and 16 is the first cell of
        // the second row.
        Assert.Equal(120, EventLabyrinthData.GetPositionIdx(14, 7));
        Assert.Equal((0, 1), (EventLabyrinthData.GetPositionX(16), EventLabyrinthData.GetPositionY(16)));
    }
}
