/*
 * Checks the rules that decide which missions, rewards, ranks and notices a player gets, mostly at
 * the edges of time spans and value ranges. The constructor empties the static tables and stops
 * the clock at 2024-05-20 12:00, and the dates in the tests are chosen around that moment. Tests
 * add XML rows, often in the wrong order on purpose, and query the table. Where rows depend on
 * other rows or tables, TestTables.Finish must run between adding and asking.
 */
namespace Brimoth.Game.Tests;

/// <summary>Missions, events and rankings: who gets what, and when.</summary>
public sealed class EventTests : IDisposable
{
    public EventTests()
    {
        TestTables.Clear();
        TestTables.SetClock("2024-05-20 12:00");
    }

    /// <summary>
    /// Seen from the fixed clock, the first case lies exactly on both edges: created 7 days ago and
    /// away for 14, and both count. The second is one minute past 7 days and one minute short of
    /// 14, so only the mission without a condition is left.
    /// </summary>
    [Theory]
    [InlineData("2024-05-13 12:00", "2024-05-06 12:00", "1,2,3")]
    [InlineData("2024-05-13 11:59", "2024-05-06 12:01", "1")]
    public void Some_missions_are_for_new_and_returning_players(string created, string before, string ids)
    {
        // The last connection is already now, as after signing in. The absence must therefore come
        // from the earlier time passed as an argument.
        var user = new CUser { _createTime = TestTables.Time(created), _lastConnectTime = TestTables.Time("2024-05-20 12:00") };
        // The rows stand in reverse, so the result also proves the sorting by order. Row 4 ended a
        // minute ago and is left out.
        var missions = TestTables.Add<DesignMission>("""
            <R id="3" order="3" conditionType="3" conditionValue="14"/>
            <R id="2" order="2" conditionType="2" conditionValue="7"/>
            <R id="1" order="1" conditionType="1"/>
            <R id="4" endDate="2024-05-20 11:59"/>
            """);
        Assert.Equal(ids, string.Join(',', missions.GetMissionList(user, TestTables.Time(before), -1).Select(row => row._id)));
    }

    [Fact]
    public void A_personal_mission_counts_from_its_own_start()
    {
        // timeLimit is in hours and runs from the player's own start, and the long-past endDate
        // does not matter. Started at 12:01 three days ago, the mission has a minute left; at
        // 12:00 its 72 hours are used up. Without a start it is not listed.
        var missions = TestTables.Add<DesignMission>("""<R id="1" category="2" timeLimit="72" endDate="2024-01-01 00:00"/>""");
        Assert.Empty(missions.GetMissionList(2));
        Assert.Single(missions.GetMissionList(2, _ => TestTables.Time("2024-05-17 12:01")));
        Assert.Empty(missions.GetMissionList(2, _ => TestTables.Time("2024-05-17 12:00")));
    }

    [Fact]
    public void A_condition_without_arguments_takes_every_report()
    {
        // The listed arguments are compared by position with the report 5, 9. Row 2 asks only for
        // the 5 and ignores the rest; row 3 fails because its second argument is 8, not 9.
        var missions = TestTables.Add<DesignMissionList>("""<R id="1"/><R id="2" criteriaCondition="5"/><R id="3" criteriaCondition="5,8"/>""");
        Assert.Equal([true, true, false], new[] { 1, 2, 3 }.Select(id => missions.GetData(id)!.CheckCondition(5, 9)));
        var achievement = TestTables.Add<DesignAchievement>("""<R id="1"/>""").GetData(1)!;
        Assert.True(achievement.CheckCondition(4, 0));
    }

    [Fact]
    public void Achievements_know_their_steps_and_days()
    {
        var table = TestTables.Add<DesignAchievement>("""
            <R id="1" stepGroup="5" step="1" category="4" day="1"/>
            <R id="2" stepGroup="5" step="2" category="4" day="1"/>
            <R id="3" stepGroup="6" step="1" category="4" day="2" completeRewardItemType="501"/>
            <R id="4" category="3" day="2"/>
            """);
        // Steps are linked only inside their stepGroup: id 2 ends group 5 and does not lead on to
        // id 3 in group 6. Id 4 belongs to no group and has no next step.
        Assert.Equal(2, table.GetNextStep(1)!._id);
        Assert.Equal(1, table.GetPrevStep(2)!._id);
        Assert.Null(table.GetNextStep(2));
        Assert.Null(table.GetNextStep(4));
        // Without a day the answer is id 3, the row with a completeRewardItemType. Day 1 has no
        // such row and gives its first one, id 1.
        Assert.Equal(3, table.GetDayCompleteReward()!._id);
        Assert.Equal(1, table.GetDayCompleteReward(1)!._id);
        // Grouping by day ignores the category: id 3 is of category 4 and id 4 of category 3.
        Assert.Equal([3, 4], table.GetDayAchievementGroup(2)!.Select(row => row._id));
        // The only row of category 3 names no stepGroup, which is listed as group 0.
        Assert.Equal([0], table.GetCategoryGroupList(3));
    }

    [Theory]
    [InlineData(5, null)]
    [InlineData(25, 20)]
    [InlineData(99, 30)]
    public void A_special_mission_has_reached_the_last_step_below_the_value(int value, int? step)
    {
        // The lists run in parallel, so the second reward belongs to the value 20. A value of 25
        // has passed 10 and 20 and gives that step; 5 has passed none and gives null.
        var table = TestTables.Add<DesignSpecialMission>("""
            <R id="1" criteriaValue="10,20,30" rewardItemType="1,1,1" rewardItemValue="1,2,3"
               premiumRewardItemType="2,2,2" premiumRewardItemValue="1,2,3"/>
            """);
        Assert.Equal(step, table.GetRewardDataList(1, value)?._criteriaValue);
    }

    [Fact]
    public void Pages_of_a_card_event_follow_the_first()
    {
        const string Row = """needItemType="63" needItemValue="1" itemType="1" itemValue="9" itemLimitCount="1" mailId="4" """;
        // Page 2 comes before page 1 and has its own type and an end date in the past, so it shows
        // that the values of page 1 replace them.
        var table = TestTables.Add<DesignCardEvent>($"""
            <R id="1" page="2" type="2" itemSeed="1" endDate="2020-01-01 00:00" {Row}/>
            <R id="1" page="1" type="1" order="3" {Row}/>
            <R id="1" page="3" type="2" {Row}/>
            """);
        TestTables.Finish();
        var second = table.GetData(1, 2)!;
        // Type and order come from page 1. That page has no end date, so page 2 becomes endless
        // too instead of having ended in 2020.
        Assert.Equal((DesignCardEvent.Data.Type.CardEvent, 3, DateTime.MaxValue), (second.type, second.order, second._endDate));
        Assert.Equal(2, table.GetMaxPage(1));
        // The event is listed once, by its first page, not once for each page.
        Assert.Equal(1, Assert.Single(table.GetActiveList()!).page);
    }

    [Fact]
    public void The_cells_of_a_floor_are_numbered_across_its_rows()
    {
        // Row 1 is added before row 0, so the order must come from mapRow and not from the
        // document.
        TestTables.Add<DesignLabyrinthStageMap>("""
            <R id="1" mapRow="1" cellType="1,1,1,1,1,1,1,1" cellValue="10,11,12,13,14,15,16,17"/>
            <R id="1" mapRow="0" cellType="0,0,0,0,0,0,0,0" cellValue="0,1,2,3,4,5,6,7"/>
            """);
        var floors = TestTables.Add<DesignLabyrinthStage>("""<R id="1"/>""");
        TestTables.Finish();
        // Cells are numbered column by column: with two rows, index 3 is column 1 of row 1, which
        // holds 11.
        Assert.Equal([0, 10, 1, 11, 2, 12], floors.GetData(1)!._cellValue.Take(6));
    }

    /// <summary>
    /// The rank is the first bound not yet passed: 100.5 is over 100 and falls under 500. Points
    /// beyond the last bound keep that last one, and negative points have no rank. The rows are
    /// unsorted, so the table must order them by point.
    /// </summary>
    [Theory]
    [InlineData(-1, null)]
    [InlineData(0, 100.0)]
    [InlineData(100.5, 500.0)]
    [InlineData(700, 1000.0)]
    [InlineData(2000, 1000.0)]
    public void A_guild_ranks_by_the_next_bound(double points, double? bound)
    {
        const string Reward = """rewardItemType="1" rewardItemValue="1" """;
        var table = TestTables.Add<DesignGuildBossRank>(
            $"""<R id="1" point="500" {Reward}/><R id="2" point="1000" {Reward}/><R id="3" point="100" {Reward}/>""");
        Assert.Equal(bound, table.GetDataByPointBounded(points)?._point_DECIMAL);
    }

    /// <summary>
    /// Minutes count from 10:00. 720 leads to 22:00 and 1080 to 04:00, and both move to the next
    /// noon; 300 gives 15:00 and stays. 60 gives 11:00, which is already past, and a recorded id of
    /// 4 means that notice 4 is done: both stay in the plan without an alarm.
    /// </summary>
    [Theory]
    [InlineData(720, 0, "2024-05-21 12:00")]
    [InlineData(1080, 0, "2024-05-21 12:00")]
    [InlineData(300, 0, "2024-05-20 15:00")]
    [InlineData(60, 0, null)]
    [InlineData(300, 4, null)]
    public void Nobody_is_called_at_night(int minutes, int recorded, string? alarm)
    {
        var table = TestTables.Add<DesignRetentionPush>($"""
            <R id="4" enable="1" time="{minutes}" targetLanguage="1"/><R id="5" enable="1" time="{minutes}"/>
            """);
        // A single result also shows that row 5, which names no language, is not planned for
        // language 1; the last assertion shows the same for language 2.
        var (_, planned) = Assert.Single(table.Plan(1, Util.GetCurrentTime(), TestTables.Time("2024-05-20 10:00"), recorded));
        Assert.Equal(alarm is null ? null : TestTables.Time(alarm), planned);
        Assert.Empty(table.Plan(2, Util.GetCurrentTime(), TestTables.Time("2024-05-20 10:00"), recorded));
    }

    /// <summary>
    /// The notice is due at 11:00, 60 minutes after the start, and remainTime is in minutes from
    /// there: 2880 are 48 hours. After 24 hours the gift is still asked for; at exactly 48 it no
    /// longer is.
    /// </summary>
    [Theory]
    [InlineData(0, 24, false)]
    [InlineData(2880, 24, true)]
    [InlineData(2880, 48, false)]
    public void The_gift_of_the_last_notice_is_asked_for_as_long_as_it_is_paid(int remainTime, int hours, bool isAsked)
    {
        var table = TestTables.Add<DesignRetentionPush>($"""<R id="4" enable="1" time="60" targetLanguage="1" remainTime="{remainTime}"/>""");
        var created = TestTables.Time("2024-05-20 10:00");
        Assert.Equal(isAsked, table.CheckRetentionPush(created.AddHours(1 + hours), created, recordedId: 0));
    }

    /// <summary>
    /// The reward takes one of the 32 places, so both lists together hold 31. Item 1 is flagged
    /// itself but cannot be its own near miss: 5 flagged rows leave just the 4 needed, while 4
    /// leave only 3, and then no near misses are shown at all.
    /// </summary>
    [Theory]
    [InlineData(40, 6, 4, 27)]
    [InlineData(10, 5, 4, 27)]
    [InlineData(10, 4, 0, 31)]
    public void A_random_box_shows_near_misses_beside_the_reward(int rows, int fakes, int nearMisses, int others)
    {
        // A fixed seed makes the draw the same in each run.
        Util.SetSeed(1);
        var table = TestTables.Add<DesignItemRewardGroup>(string.Concat(Enumerable.Range(1, rows)
            .Select(i => $"""<R id="{i}" groupId="1" itemId="{i}" itemSeed="1" fakeFlag="{(i <= fakes ? 1 : 0)}"/>""")));
        var (near, rest) = (new List<DesignItemRewardGroup.Data>(), new List<DesignItemRewardGroup.Data>());
        table.GetRandomList(1, 32, rewardItemId: 1, near, rest);
        Assert.Equal((nearMisses, others), (near.Distinct().Count(), rest.Count));
        // Only 40 rows can fill 31 places without repeats and without the reward. With 10 rows
        // items must repeat, so these checks would not hold.
        if (rows >= 32)
        {
            Assert.DoesNotContain(near.Concat(rest), row => row._itemId == 1);
            Assert.Empty(near.Intersect(rest));
        }
    }

    public void Dispose() => Statics.Restore();
}
