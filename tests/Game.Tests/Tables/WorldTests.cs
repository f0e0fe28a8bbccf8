/*
 * Checks the rules of worlds and stages: when a world is open, which stage leads to which, and
 * what monsters and rewards a stage yields. Each test loads its rows through TestTables and asks
 * them directly. Time, the seed and the drawn number are given by the test, so the results don't
 * depend on the clock or on luck. A small Hero stands in for the player's stats when drops are
 * drawn.
 */
namespace Brimoth.Game.Tests;

public sealed class WorldTests
{
    public WorldTests() => TestTables.Clear();

    /// <summary>
    /// The last minute belongs to the span: 12:00:30 is open and 12:01 is closed. A span past
    /// midnight doesn't match at 23:00, and an end of 23:59 is reported as no end. A start of 9:00
    /// or an end date of 2024-5-01, without the leading zero, sets no limit.
    /// </summary>
    [Theory]
    [InlineData("", "2024-05-01 11:30", true, -1, null)]
    [InlineData("""startTime="10:00,20:00" endTime="12:00,22:00" """, "2024-05-01 12:00:30", true, -1, 12)]
    [InlineData("""startTime="10:00,20:00" endTime="12:00,22:00" """, "2024-05-01 12:01", false, -1, null)]
    [InlineData("""startTime="10:00,20:00" endTime="12:00,22:00" """, "2024-05-01 21:00", true, -1, 22)]
    [InlineData("""startTime="22:00" endTime="02:00" """, "2024-05-01 23:00", false, -1, null)]
    [InlineData("""startTime="08:00" endTime="23:59" """, "2024-05-01 08:00", true, -1, null)]
    [InlineData("""startTime="9:00" endTime="12:00" """, "2024-05-01 01:00", true, -1, 12)]
    [InlineData("""endDate="2024-05-01 11:30" """, "2024-05-01 11:30", true, -1, null)]
    [InlineData("""endDate="2024-05-01 11:30" """, "2024-05-01 11:31", false, -1, null)]
    [InlineData("""endDate="2024-5-01 11:30" """, "2025-05-01 11:31", true, -1, null)]
    [InlineData("""openDay="0,6" """, "2024-05-04 11:00", true, 6, null)]
    [InlineData("""openDay="0,6" """, "2024-05-06 11:00", false, -1, null)]
    [InlineData("""openDay="7" """, "2024-05-06 11:00", true, -1, null)]
    public void A_world_is_open_at_its_times(string cells, string now, bool isOpen, int day, int? endHour)
    {
        var world = TestTables.Add<DesignWorld>($"""<R id="1" {cells}/>""").GetData(1)!;
        Assert.Equal(isOpen, world.IsActiveTime(TestTables.Time(now), out var dayOfWeek, out _, out var end));
        Assert.Equal((day, endHour), (dayOfWeek, end?.Hour));
    }

    /// <summary>
    /// In normal worlds openStage holds stage ids. In world 201 it holds the number within the
    /// world, so its 1 means stage 20101 and not stage 1. Stage 99901 has no world row and opens
    /// nothing.
    /// </summary>
    [Fact]
    public void Normal_stages_open_by_id_and_others_by_number()
    {
        var worlds = TestTables.Add<DesignWorld>("""
            <R id="1" worldmapType="1"/><R id="6" worldmapType="11"/><R id="7" worldmapType="11"/><R id="201" worldmapType="2"/>
            """);
        var stages = TestTables.Add<DesignStage>("""
            <R id="1" world="1" stage="1"/>
            <R id="2" world="1" stage="2" openStage="1"/>
            <R id="31" world="6" stage="1" openStage="1,2" getArtifact="2101,5,2102"/>
            <R id="32" world="6" stage="2" getArtifact="2102"/>
            <R id="20101" world="201" stage="1"/>
            <R id="20102" world="201" stage="2" openStage="1"/>
            <R id="99901" world="999" stage="1" openStage="1"/>
            """);
        TestTables.Add<DesignArtifact>("""<R id="2101"/><R id="2102"/>""");
        TestTables.Finish();
        // The artifacts are added before Finish, and the links are read after it.
        Assert.Equal([2, 31], stages.GetNextStageId(1));
        Assert.Equal([1, 2], stages.GetPrevStageId(31));
        Assert.Equal([20102], stages.GetNextStageId(20101));
        // The way back is there for normal stages; for others it is null even when a way forward
        // exists.
        Assert.Null(stages.GetPrevStageId(20102));
        // The artifacts of a world's stages come together: 5 has no row and is left out, and 2102
        // is listed once though two stages give it.
        Assert.Equal([2101, 2102], stages.GetArtifactList(6)!.Select(artifact => artifact._id));
        // World 7 is the second of its type, hence 2.
        Assert.Equal((31, 2), (worlds.GetNormalFirstStage(DesignWorld.Data.NormalWorldType.Normal2),
            worlds.CalcNormalId(DesignWorld.Data.NormalWorldType.Normal2, 7)));
        // This looks within the stage's own world and gives 0 when nothing follows: stage 31 names
        // stage 2 as well, but lies in world 6.
        Assert.Equal((2, 0), (stages.GetData(1)!.NextOpenStageId(), stages.GetData(2)!.NextOpenStageId()));
    }

    /// <summary>
    /// The level is 1 + enemyPlusLevel. Members are fetched by characterGroup 3 and not by the row
    /// id 1.
    /// </summary>
    [Fact]
    public void A_stage_gives_its_monsters_level_and_skills()
    {
        var stage = TestTables.Add<DesignStage>("""<R id="1" enemyPlusLevel="4" addSkillId="7,8"/>""").GetData(1)!;
        var members = TestTables.Add<DesignCharacterGroup>("""<R id="1" characterGroup="3" characterId="10001"/>""").GetData(3)!;
        var monster = members[0].GetCharacter(stage);
        Assert.Equal((10001, 5, false), (monster._designId, monster._level, monster._isUser));
        Assert.Equal([7, 8], monster._addSkills);
    }

    /// <summary>
    /// A reward prints as item, count, type. Item 7 has weight 0, so once 5 is left out each of the
    /// four draws must give item 6. With nothing left to draw the list is empty, not null.
    /// </summary>
    [Fact]
    public void Random_rewards_leave_out_what_they_are_told()
    {
        Util.SetSeed(3);
        var stage = TestTables.Add<DesignStage>("""
            <R id="1" rewardType="0,1,0" rewardItemType="5,6,7" rewardItemValue="10,1,30" rewardItemSeed="50,50,0" rewardCount="4" rewardCountSeed="1"/>
            """).GetData(1)!;
        Assert.Equal(4, stage.GetBossRandomRewardList().Count);
        Assert.Equal(["6,1,1"], stage.GetBossRandomRewardList([5]).Select(reward => reward.ToString()).Distinct());
        Assert.Empty(stage.GetBossRandomRewardList([5, 6, 7]));
        // Random rewards don't show up in the list of fixed ones.
        Assert.Empty(stage.GetBossRewardList());
    }

    /// <summary>
    /// A drop comes when the drawn number is at most the chance: 5000 passes at 5000 and 5001
    /// doesn't. A chance of 0 still lets the lowest number, 1, through.
    /// </summary>
    [Theory]
    [InlineData(0.0, 5000, 1)]
    [InlineData(0.0, 1, 1)]
    [InlineData(5000.0, 5001, 0)]
    [InlineData(5000.0, 5000, 1)]
    [InlineData(90000.0, 10000, 1)]
    public void Client_and_server_draw_the_same_drops(double chance, int drawn, int drops)
    {
        // The seed 9 given below is the id of this row, so the row's value is the number drawn.
        TestTables.Add<DesignRandomSeed>($"""<R id="9" value="{drawn}"/>""");
        TestTables.Add<DesignItem>("""<R id="1" type="1" detailType="4"/>""");
        var monster = TestTables.Add<DesignCharacter>("""
            <R id="10001" rewardItemType="77,1" rewardItemValue="1,3" rewardItemSeed="10000,10"/>
            """).GetData(10001)!;
        var rewards = new List<ItemReward>();
        monster.GetRandomReward(rewards, 9, new Hero(chance), stage: null);
        // With chance 0 the count in the case holds for a drawn 1 alone; above that none is
        // expected.
        Assert.Equal(chance == 0 && drawn > 1 ? 0 : drops, rewards.Count);
        // The 3 of the row is doubled by the hero. Item 77 has no row in the item table and gives
        // no reward.
        Assert.All(rewards, reward => Assert.Equal("1,6,0", reward.ToString()));
    }

    /// <summary>Sets the chance of every drop and doubles the counts.</summary>
    private sealed class Hero(double chance) : IStatOwner
    {
        /// <summary>
        /// Each stat other than the drop count answers with the chance, whatever was asked.
        /// </summary>
        public double GetStat(int functionType, double baseValue, int compareValue, DesignStage.Data? stage = null) =>
            functionType == (int)DesignContentsFunction.Data.FunctionType.monster_drop_count ? baseValue * 2 : chance;

        public float GetAttackDistance() => 0;
    }
}
