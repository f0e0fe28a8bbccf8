/*
 * Checks how design rows turn a level, a count of ads or a sum of experience into a bonus or a
 * price. Each test feeds small XML rows to TestTables, fetches the row under test and compares its
 * figures with ones worked out by hand. Rows that scale the growth go in before the row that uses
 * them. The tables are shared between tests, so the constructor clears them, and xUnit builds a
 * new instance for each case.
 */
namespace Brimoth.Game.Tests;

/// <summary>Bonuses and levels that grow by rules of their own.</summary>
public sealed class GrowthTests
{
    /// <summary>
    /// The space at the end keeps the last quote apart from the closing delimiter of the raw
    /// string. As a constant it can also go into the constant Row of the altar test.
    /// </summary>
    private const string Bonus = """contentsFunctionType="1" contentsFunctionCondition="0" """;

    public GrowthTests() => TestTables.Clear();

    /// <summary>
    /// Growth is 2 a level up to 100, twice that up to 150 and three times that up to 200. Level
    /// 180 gives 10 + 99 * 2 + 50 * 4 + 30 * 6 = 588, and level 250 counts as 200, which gives 708.
    /// </summary>
    [Theory]
    [InlineData(1, 10)]
    [InlineData(100, 208)]
    [InlineData(180, 588)]
    [InlineData(250, 708)]
    public void Expand_levels_give_equipment_more_for_each_level(int level, double value)
    {
        TestTables.Add<DesignEquipmentExpandLevel>("""
            <R id="1" expandLevelType="3" expandLevel="1" maxLevel="150" multiplyValue="2"/>
            <R id="2" expandLevelType="3" expandLevel="2" maxLevel="200" multiplyValue="3"/>
            """);
        var sword = TestTables.Add<DesignEquipment>($"""
            <R id="1" slot="1" itemId="1101" maxLevel="100" expandLevelType="3" {Bonus} contentsFunctionValue="10" contentsFunctionPlusValue="2"/>
            """).GetData(1)!;
        Assert.Equal(value, sword.GetContentsFunction(level)[0]._value);
    }

    /// <summary>
    /// The factor multiplies the growth and not the base: 5 + 1.5 * 4 = 11. Level 4 has no enchant
    /// row, so the base of 5 stands alone.
    /// </summary>
    [Fact]
    public void A_charm_grows_by_the_factor_of_its_enchant_level()
    {
        TestTables.Add<DesignEquipmentEnchant>("""<R id="1" enchantType="2" enchantLevel="3" multiplyValue="4"/>""");
        var ring = TestTables.Add<DesignEquipment>($"""
            <R id="1" slot="4" itemId="1401" enchantType="2" {Bonus} contentsFunctionValue="5" contentsFunctionPlusValue="1.5"/>
            """).GetData(1)!;
        Assert.Equal([11, 5], new[] { 3, 4 }.Select(level => ring.GetContentsFunction(level)[0]._value));
    }

    /// <summary>
    /// Up to the needed level the base holds. Level 14 is four above it: 2 + 4 * 0.5 = 4.
    /// </summary>
    [Theory]
    [InlineData(5, 2)]
    [InlineData(10, 2)]
    [InlineData(14, 4)]
    public void What_a_pet_gives_its_owner_grows_from_its_own_level_on(int level, double value)
    {
        var pet = TestTables.Add<DesignPet>($"""
            <R id="1" {Bonus} contentsFunctionValue="2" contentsFunctionPlusValue="0.5" contentsFunctionNeedLevel="10"/>
            """).GetData(1)!;
        Assert.Equal(value, pet.GetContentsFunction(level)[0]._value);
    }

    /// <summary>
    /// Each full 10 exp since the level began adds 0.5, so 137 is 37 into level 2 and gives 5 + 3 *
    /// 0.5 = 6.5. The last level goes on growing past its needExp: 900 gives 5 + 80 * 0.5 = 45.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 5)]
    [InlineData(99, 1, 9.5)]
    [InlineData(100, 2, 5)]
    [InlineData(137, 2, 6.5)]
    [InlineData(900, 2, 45)]
    public void The_altar_grows_within_its_levels_too(long exp, int level, double value)
    {
        const string Row = $"""multiplyExp="10" {Bonus} contentsFunctionValue="5" contentsFunctionPlusValue="0.5" """;
        var altar = TestTables.Add<DesignAltar>($"""<R id="1" level="1" needExp="100" {Row}/><R id="2" level="2" needExp="300" {Row}/>""");
        var list = new List<ContentsFunctionData>();
        var row = altar.GetLevel(exp)!;
        row.GetContentsFunctionData(exp, list);
        Assert.Equal((level, value), (row.level, list[0]._value));
        // The last level names itself as the next one, so this holds for both rows and a caller
        // gets no null there.
        Assert.Equal(2, row.NextLevel().level);
    }

    /// <summary>
    /// Level 0 gives nothing, not even the base. Level 1 gives 0.1 + 0.1 * 3 = 0.4, compared
    /// without tolerance.
    /// </summary>
    [Fact]
    public void Upgrades_add_up_in_decimals()
    {
        TestTables.Add<DesignUpgradeLevel>("""<R id="1" levelupType="1" level="1" multiplyValue="3"/>""");
        var upgrade = TestTables.Add<DesignUpgrade>("""
            <R id="1" levelupType="1" contentsFunctionValue="0.1" contentsFunctionPlusValue="0.1"/>
            """).GetData(1)!;
        Assert.Equal([0, 0.4], new[] { 0, 1 }.Select(upgrade.GetFunctionValue));
        Assert.Equal(1, upgrade.MaxLevel());
    }

    /// <summary>
    /// Each needCount is counted from the level before, so the levels are full at 1, 3 and 6 ads.
    /// Five ads leave 6 - 5 = 1, and ads beyond the last level make the rest negative: 6 - 10 = -4.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(1, 2, 2)]
    [InlineData(5, 3, 1)]
    [InlineData(6, 3, 0)]
    [InlineData(10, 3, -4)]
    public void Ads_raise_the_level_of_their_buff(int ads, int level, int remaining)
    {
        var table = TestTables.Add<DesignAdsBuffLevel>("""
            <R id="1" levelType="1" level="1" needCount="1"/>
            <R id="2" levelType="1" level="2" needCount="2"/>
            <R id="3" levelType="1" level="3" needCount="3"/>
            """);
        Assert.Equal((level, remaining), (table.GetDataForExp(1, ads)!._level, table.GetRemainExp(1, ads)));
        // A type without rows gives -1.
        Assert.Equal(-1, table.GetRemainExp(2, ads));
    }

    /// <summary>
    /// The first level costs the base, so level 3 costs 100 + 2 * 2.5 = 105. The result is keyed by
    /// item type, here 36.
    /// </summary>
    [Fact]
    public void Legends_cost_more_with_each_level()
    {
        var legend = TestTables.Add<DesignLegend>("""
            <R id="1" levelUpNeedItemType="36" levelUpNeedItemValue="100" levelUpNeedItemPlusValue="2.5"/>
            """).GetData(1)!;
        Assert.Equal([100, 105], new[] { 1, 3 }.Select(level => legend.GetLevelUpNeedItem(level)[36]));
    }
}
