/*
 * Pins the behaviour of tables on loading: lookup by id, tracks made of a type and its steps,
 * checks of paired lists, and bonuses that are kept once made. Good rows are loaded and then read
 * through their table. Bad rows are wrapped in delegates, so that one theory can run each load and
 * look for the reason in the exception. The constructor clears the tables, so rows of one case
 * don't meet those of another.
 */
namespace Brimoth.Game.Tests;

/// <summary>What all tables share: who wins, what a row knows of its neighbours, what stops a load.</summary>
public sealed class TableRulesTests
{
    public TableRulesTests() => TestTables.Clear();

    /// <summary>
    /// Step 2 of track 7 is wanted by three rows. The second row with id 1 is dropped, and row 2
    /// then comes before row 3. Row 3 loses the step but is still found by its id.
    /// </summary>
    [Fact]
    public void The_first_row_wins_and_a_repeated_id_stands_on_no_track()
    {
        var table = TestTables.Add<DesignSkillLevel>("""
            <R id="1" levelUpType="7" level="1" needItemType="21" needItemValue="10"/>
            <R id="1" levelUpType="7" level="2" needItemType="99" needItemValue="1"/>
            <R id="2" levelUpType="7" level="2" needItemType="22,21" needItemValue="5,6"/>
            <R id="3" levelUpType="7" level="2"/>
            <R id="4" levelUpType="8" level="3"/>
            """);
        Assert.Equal(1, table.GetData(1)!._level);
        Assert.Equal(2, table.GetData(7, 1)!.Next()!._id);
        Assert.Equal(3, table.GetData(3)!._id);
        // The end of a track gives null, and so does a track that doesn't exist.
        Assert.Null(table.GetData(7, 2)!.Next());
        Assert.Null(table.GetData(9, 1));
        // Item 99 is missing because it stands just in the dropped row, and 21 is listed once
        // though two rows need it.
        Assert.Equal([21, 22], table._needTypeList);
        // A row keeps its needs in the order of its cell.
        Assert.Equal([22, 21], table.GetData(2)!._needItem.Keys);
    }

    /// <summary>
    /// The loads are delegates because xUnit reads this list before the test runs; a direct call
    /// would throw here and not inside the assertion. Each text is a part of the message, which
    /// names the row or the counts: 3,2,1 means row 3 with 2 types and 1 value. Paired lists are
    /// refused whichever one is longer, and a rank table without rows is an error as well. A relic
    /// track refuses a repeated step, unlike the skill levels above.
    /// </summary>
    public static TheoryData<Action, string> WrongRows => new()
    {
        { () => TestTables.Add<DesignSkillLevel>("""<R id="1" needItemType="5,5" needItemValue="1,2"/>"""), "item 5 twice" },
        { () => TestTables.Add<DesignSkillLevel>("""<R id="1" needItemType="5,6" needItemValue="1"/>"""), "needs 2" },
        { () => TestTables.Add<DesignSkillLevel>("""<R id="1" needItemType="5" needItemValue="1,2"/>"""), "needs 1" },
        {
            () => TestTables.Add<DesignSkill>("""<R id="1" skillFunctionID="5,6" skillFunctionLevel="1"/>"""),
            "has 1 entries and needs 2, as skillFunctionID"
        },
        {
            () => TestTables.Add<DesignRelicLevel>("""<R id="1" relicId="3" level="1"/><R id="2" relicId="3" level="1"/>"""),
            "track 3 has step 1 twice"
        },
        { () => TestTables.Add<DesignCharacter>("""<R id="1" rewardItemType="1" rewardItemValue="1"/>"""), "reward count different" },
        {
            () => TestTables.Add<DesignCharacterMagicPrice>("""<R id="4" needItemType="1,2" needItemValue="5"/>"""),
            "id=4, needItemTypeCount=2, needItemValueCount=1"
        },
        {
            () => TestTables.Add<DesignGuildBattleArea>("""<R id="3" winRewardItemType="1,12" winRewardItemValue="9"/>"""),
            "winRewardItemType.Count != winRewardItemValue.Count - 3,2,1"
        },
        { () => TestTables.Add<DesignShopCategory>("""<R id="100000001" group="1" subGroup="1"/>"""), "Temp._id > 100000000" },
        { () => TestTables.Add<DesignGuildBossRank>(), "No data" },
        {
            () => TestTables.Add<DesignGuildBossRank>("""<R id="2" rewardItemType="1" rewardItemValue="1" point="0"/>"""),
            "Wrong point. id=2"
        },
        {
            () => TestTables.Add<DesignRankingReward>("""<R id="1" rewardType="1" rewardItem="1,2" rewardValue="5"/>"""),
            "not equal count. id=1, rewardItem.Count=2, rewardValue.Count=1"
        },
        {
            () => TestTables.Add<DesignCardEvent>("""<R id="8" page="1" type="3" needItemType="1" needItemValue="1"/>"""),
            "abnormal designCardEvent type 8,Max"
        },
    };

    /// <summary>
    /// Throws accepts exactly TableException, so another exception from a broken loader fails the
    /// case.
    /// </summary>
    [Theory]
    [MemberData(nameof(WrongRows))]
    public void A_wrong_row_stops_the_load_and_says_why(Action load, string reason) =>
        Assert.Contains(reason, Assert.Throws<TableException>(load).Message);

    /// <summary>
    /// The factor of the level covers base and growth together: (10 + 2 * 2) * 1.5 = 21. The growth
    /// is already in the value, so _valuePlus is 0.
    /// </summary>
    [Fact]
    public void Bonuses_of_a_level_are_made_once()
    {
        TestTables.Add<DesignRelicLevel>("""<R id="1" relicId="5" level="1"/><R id="2" relicId="5" level="3" multiplyValue="1.5"/>""");
        var relic = TestTables.Add<DesignRelic>("""
            <R id="5" contentsFunctionType="8" contentsFunctionCondition="2" contentsFunctionValue="10" contentsFunctionPlusValue="2"/>
            """).GetData(5)!;
        var bonus = Assert.Single(relic.GetContentsFunction(3)!);
        Assert.Equal((8, 2, 21, 0), (bonus._designId, bonus._condition, bonus._value, bonus._valuePlus));
        // Both calls give the same object, so a caller that changed the list would change it for
        // the next one.
        Assert.Same(relic.GetContentsFunction(3), relic.GetContentsFunction(3));
        // Levels 1 and 3 have rows and 2 has none, so the answer is null and not a value in
        // between.
        Assert.Null(relic.GetContentsFunction(2));
    }
}
