/*
 * Fills small design tables, puts the player's equipment, stages, legends, masteries, skills and
 * damage records into a known state, and compares what the classes under test report with figures
 * written out by hand. xUnit makes a new instance for each test case, so the constructor lays the
 * same tables every time and Dispose runs after the case. The managers are static instances, so a
 * test sets the stages, items and lists it relies on before it asks for a result. Bonus writes the
 * bonus attributes of a row, Clear and Hold set stages and items, and Sum turns a bonus list into
 * one number.
 */
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth.Game.Tests;

/// <summary>What the player's collections add up to, worked out by hand.</summary>
public sealed class CollectionTests : IDisposable
{
    /// <summary>
    /// Each number is both the itemId of an equipment row and the id of an item row, so holding the
    /// item is what makes the equipment count.
    /// </summary>
    private const int Weapon = 1101;
    private const int Better = 1102;
    private const int Ego = 1103;
    private const int Charm = 1401;

    public CollectionTests()
    {
        TestTables.Clear();
        TestTables.Add<DesignContentsFunction>("""<R id="1" functionType="41" formatType="0"/>""");
        TestTables.Add<DesignGameConfig>("""
            <R configName="openMenu_Altar" configValue="5"/><R configName="openMenu_Charm" configValue="6"/><R configName="ignoreSellListId" configValue="202"/>
            """);
        TestTables.Add<DesignWorld>("""<R id="1" worldmapType="1"/><R id="2" worldmapType="9"/><R id="3" worldmapType="8"/>""");
        TestTables.Add<DesignStage>("""
            <R id="5" world="1" stage="5"/><R id="6" world="1" stage="6"/>
            <R id="21" world="2" stage="1" getArtifact="1"/><R id="22" world="2" stage="2" getArtifact="2"/>
            <R id="31" world="3" stage="1" getArtifact="1"/><R id="32" world="3" stage="2" getArtifact="2"/>
            """);
        TestTables.Add<DesignArtifact>($"<R id=\"1\" {Bonus(1)}/><R id=\"2\" {Bonus(2)}/>");
        TestTables.Add<DesignAltar>(
            """<R id="1" level="1" needExp="100"/><R id="2" level="2" needExp="200"/><R id="3" level="3" needExp="300"/>""");
        // The base values differ in size (10, 100, 1000, 7), so a wrong sum shows which row was
        // counted or left out. The plus value is added once for each level above the first.
        TestTables.Add<DesignEquipment>($"""
            <R id="1" slot="1" slotGrade="1" itemId="{Weapon}" maxLevel="10" {Bonus(10, 1)} {Bonus(5, 1, "equip")}/>
            <R id="2" slot="1" slotGrade="2" itemId="{Better}" openAltarLevel="2" maxLevel="10" {Bonus(100, 1)} {Bonus(6, 1, "equip")}/>
            <R id="3" slot="1" slotGrade="3" itemId="{Ego}" isEgoGrade="1" openBonusLevel="2" expandLevelType="1" maxLevel="10" {Bonus(1000, 1)}/>
            <R id="4" slot="4" slotGrade="1" itemId="{Charm}" enchantType="1" {Bonus(7, 1)}/>
            """);
        // Both steps point to the same bonus row, so each step taken adds that bonus once more.
        TestTables.Add<DesignEquipmentExpandLevel>("""
            <R id="1" expandLevelType="1" expandLevel="1" bonusId="1" maxLevel="20" levelUpPriceMultiplyValue="1.5"/>
            <R id="2" expandLevelType="1" expandLevel="2" bonusId="1" maxLevel="30"/>
            """);
        TestTables.Add<DesignEquipmentExpandBonus>($"<R id=\"1\" {Bonus(10000, 1000)}/>");
        // The levels of the held pieces add up to points for the slot. Three points lead from 0.25
        // to 0.5, and 99 is more than any case here reaches.
        TestTables.Add<DesignEquipmentBonusLevel>($"""
            <R id="1" slot="1" level="1" checkType="1" needEXPValue="3" {Bonus(0.25)}/><R id="2" slot="1" level="2" checkType="1" needEXPValue="99" {Bonus(0.5)}/>
            """);
        TestTables.Add<DesignItem>(string.Concat(new[] { Weapon, Better, Ego, Charm }.Select(id => $"<R id=\"{id}\" type=\"1\"/>"))
            + "<R id=\"201\" type=\"2\"/><R id=\"202\" type=\"2\"/>");
        // The stage table works out derived data from its rows, so this has to follow the adding
        // of worlds and stages.
        TableManager.Require<DesignStage>().GlobalCalcData();
        // The inventory is static, so items from an earlier Hold would otherwise count in the next
        // case.
        Global.Instance._inventory._itemMoney.Init();
        // With 100 needed at level 1, 150 experience puts the altar at level 2, which is what
        // Better asks for in openAltarLevel.
        AltarManager.Instance.Set(new() { _exp = 150 }, false);
        EquipmentManager.Instance.SetEquipmentEquipList([], false);
    }

    /// <summary>
    /// The text in grown is itemId:level:expansion, with commas between pieces. "1101:4" gives 10 +
    /// 3 × 1, and its four points give 0.5. "1103:3:1" gives 10000 + 2 × 1000 from one expansion,
    /// and "1103:3:9" gives twice that, while the ego's own 1000 stays out.
    /// </summary>
    [Theory]
    [InlineData(new[] { Weapon }, "", false, 10 + 0.25)] // never grown: level 1
    [InlineData(new[] { Weapon }, "1101:4", false, 10 + 3 + 0.5)]
    [InlineData(new[] { Weapon, Better }, "", false, 10 + 0.25)] // the altar is closed; two points
    [InlineData(new[] { Weapon, Better }, "", true, 10 + 100 + 0.25)]
    [InlineData(new[] { Ego }, "1103:3", false, 0.5)] // an ego only gives what its expansions do
    [InlineData(new[] { Ego }, "1103:3:1", false, 10000 + 2000 + 0.5)]
    [InlineData(new[] { Ego }, "1103:3:9", false, 24000 + 0.5)] // there are only two
    [InlineData(new[] { Charm }, "", false, 7 + 0.25)] // not enchanted
    public void Equipment_counts_by_what_the_player_holds(int[] held, string grown, bool isAltarOpen, double bonus)
    {
        // Stage 5 is the openMenu_Altar value. Stage 1 has no row in the table, so Clear(1) leaves
        // no stage cleared and the altar shut.
        Clear(isAltarOpen ? 5 : 1);
        Hold(held);
        // A missing third number becomes expansion 0 through ElementAtOrDefault. Pieces that are
        // held but not listed here have no growth record and count as level 1.
        EquipmentManager.Instance.SetEquipmentList(
            [.. grown.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split(':').Select(int.Parse).ToArray())
                .Select(parts =>
                    new Equipment { _itemId = parts[0], _level = parts[1], _levelExtend = parts.ElementAtOrDefault(2) })],
            contentsFunctionDataUpdate: true);
        Assert.Equal(bonus, Sum(EquipmentManager.Instance.GetContentsFunctionList()));
    }

    [Fact]
    public void A_mark_shows_that_something_better_lies_in_the_bag()
    {
        var equipment = EquipmentManager.Instance;
        Clear(1);
        equipment.SetEquipmentList([], false);
        Assert.False(equipment.IsNew(Slot.Max));
        Hold(Weapon, Better);
        // Nothing is worn yet, so even the plain weapon is an improvement.
        Assert.True(equipment.IsNew(Slot.Weapon));
        equipment.SetEquipmentEquip(new() { _slot = Slot.Weapon, _itemId = Weapon }, contentsFunctionDataUpdate: true);
        Assert.Equal(5, Sum(equipment.GetEquipContentsFunctionList()));
        // Better lies in the bag, but its altar is closed, so it doesn't raise the mark.
        Assert.False(equipment.IsNew(Slot.Weapon));
        Clear(5);
        // Opening the altar is enough to bring the mark back, with no change to the items.
        Assert.True(equipment.IsNew(Slot.Max));

        // A well-grown old piece stands up to it.
        equipment.SetEquipment(new() { _itemId = Weapon, _level = 2 }, false);
        Assert.False(equipment.IsNew(Slot.Weapon));
    }

    [Fact]
    public void Levels_cost_what_single_precision_makes_of_them()
    {
        // Add returns the filled table, so the row under test is taken straight from it. The price
        // factor of 1.5 comes from the first expansion row laid by the constructor.
        var row = TestTables.Add<DesignEquipment>("""
            <R id="1" slot="1" itemId="1101" expandLevelType="1" needItemValue="100" needItemPlusValue="2.5"/>
            """)._data[0];
        // 100 + 3 × 2.5 is 107.5, and the fraction is cut off.
        Assert.Equal(107, row.GetLevelUpCost(null, 4));
        // The cut comes before the factor: 107 × 1.5 = 160.5 gives 160, whereas 107.5 × 1.5 would
        // have given 161.
        Assert.Equal(160, row.GetLevelUpCost(new() { _level = 4, _levelExtend = 1 }, 4));
    }

    [Fact]
    public void Trials_give_the_artifacts_of_the_best_stage_and_towers_all()
    {
        Clear(21, 22, 31, 32);
        // Clear sets the stages without updating the bonuses, so they have to be worked out here.
        StageManager.Instance.UpdateContentsFunction();
        // The artifacts are worth 1 and 2. One world gives only the 2 of its best stage, the other
        // gives 1 + 2.
        Assert.Equal(2 + 1 + 2, Sum(StageManager.Instance.GetContentsFunctionList()));
    }

    [Fact]
    public void Legends_give_all_steps_of_their_fame_and_cores_only_the_one_worn()
    {
        var legends = LegendManager.Instance;
        TestTables.Add<DesignLegend>($"<R id=\"1\" category=\"1\" fameUpType=\"1\" {Bonus(10, 2)}/><R id=\"2\" category=\"3\" {Bonus(100, 1)}/>"
            + "<R id=\"3\" category=\"1\" fameUpType=\"1\"/>");
        // The step at fame 1 has function type 0 and adds nothing, so its 5 must not turn up in a
        // sum.
        TestTables.Add<DesignLegendFameUp>($"""
            <R id="1" fameUpType="1" fame="0" {Bonus(1000)}/>
            <R id="2" fameUpType="1" fame="1" contentsFunctionType="0" contentsFunctionCondition="0" contentsFunctionValue="5"/>
            <R id="3" fameUpType="1" fame="2" needItemType="201,202" needItemValue="1,1" {Bonus(3000)}/>
            <R id="4" fameUpType="1" fame="3" needItemType="201" needItemValue="1" {Bonus(4000)}/>
            """);
        legends.SetLegendEquip([]);
        // Legend 77 has no row in the table and must be passed over without an error.
        legends.SetLegendList(
            [new() { _legendId = 1, _level = 3, _fame = 2 }, new() { _legendId = 2, _level = 1 }, new() { _legendId = 77 }], true);
        // Level 3 gives 10 + 2 × 2 = 14, and fame 2 takes in the steps 0 to 2. Legend 2 isn't
        // worn, so its 100 is missing.
        Assert.Equal(14 + 1000 + 3000, Sum(legends.GetContentsFunctionList()));
        legends.SetLegendEquip([2]);
        legends.UpdateContentsFunction();
        // The 4000 is still 1000 + 3000 from the steps reached, not the bonus of step 3, because
        // the fame is still 2.
        Assert.Equal(14 + 4000 + 100, Sum(legends.GetContentsFunctionList()));

        // Materials are left over only at the top, and some are always kept.
        Global.Instance._inventory._item.Init();
        WWWGetItems.Ack(new() { _items = [new() { _designId = 201, _count = 8 }, new() { _designId = 202, _count = 9 }] });
        // Legend 1 can still rise from fame 2 to 3, so its materials are needed.
        Assert.Empty(legends.GetSellList());
        legends.SetLegend(new() { _legendId = 1, _level = 3, _fame = 3 }, false);
        // At fame 3 no step is left, so all 8 of item 201 may go. Item 202 stays off the list
        // because ignoreSellListId names it.
        Assert.Equal([new(201, 8L)], legends.GetSellList());

        // Two legends that take the same material don't double it.
        legends.SetLegend(new() { _legendId = 3, _level = 1, _fame = 3 }, false);
        Assert.Equal([new(201, 8L)], legends.GetSellList());
    }

    [Fact]
    public void Pages_of_masteries_open_with_others()
    {
        var masteries = MasteryManager.Instance;
        TestTables.Add<DesignMastery>(
            string.Concat(Enumerable.Range(1, 8).Select(id => $"<R id=\"{id}\" page=\"1\" levelupType=\"1\" {Bonus(1, 1)}/>"))
            + "<R id=\"9\" page=\"2\" needMastery=\"1,3\"/>");
        TestTables.Add<DesignMasteryLevel>("""<R id="1" levelupType="1" level="1"/><R id="2" levelupType="1" level="2"/>""");
        TestTables.Add<DesignMasteryPage>("""
            <R page="1"/><R page="2" showConditionType="1" showConditionValue="25" useConditionType="1" useConditionValue="26"/>
            """);
        masteries.SetList(
            [new() { _designId = 1, _level = 2 }, new() { _designId = 2, _level = 2 }, new() { _designId = 4, _level = 1 }], true);
        // Two of the eight masteries are at the top level 2, which makes 0.25. The bonuses are 2 +
        // 2 + 1.
        Assert.Equal((0.25f, 5.0), (masteries.GetComplete(1), Sum(masteries.GetContentsFunctionList())));
        // A quarter complete meets the 25 needed to show the page but not the 26 needed to use it.
        Assert.Equal((true, false), (masteries.IsShowMasteryPage(2), masteries.IsUseMasteryPage(2)));
        // Of the masteries 1 and 3 named in needMastery only 1 is held, so one of them is enough.
        Assert.True(masteries.IsActiveMastery(9));
        masteries.SetList([new() { _designId = 2 }], false);
        Assert.False(masteries.IsActiveMastery(9));
    }

    [Fact]
    public void A_skill_holds_four_values_in_two_numbers()
    {
        TestTables.Add<DesignCharacterSkill>("""<R id="1" skillId="101" category="1" fameUpType="1" skillLimitBreakUpType="1"/>""");
        TestTables.Add<DesignSkillFameUp>(string.Concat(Enumerable.Range(0, 6)
            .Select(fame => $"<R id=\"{fame}\" fameUpType=\"1\" fame=\"{fame}\" maxLevel=\"30\"/>")));
        TestTables.Add<DesignSkillLimitBreakUp>(string.Concat(Enumerable.Range(1, 3)
            .Select(step => $"<R id=\"{step}\" limitBreakUpType=\"1\" limitBreak=\"{step}\"/>")));
        TableManager.Require<DesignCharacterSkill>().GlobalCalcData();
        var skill = new Skill { _skillId = 101, level = 33, fame = 7 };
        // Level 33 is the 30 that the fame row allows plus 3 limit breaks. Fame 7 is the 5 of the
        // highest fame row plus 2 evolutions.
        Assert.Equal((30, 3, 5, 2), (skill._level, skill._limitBreakLevel, skill._fame, skill._evolution));
        // Setting _level to 30 keeps the 3 limit breaks, while 29 drops them. Setting 2 limit
        // breaks on level 12 gives 30 + 2, and 31 is beyond the three rows and gives -1.
        Assert.Equal([33, 29, 32, -1],
            Written(30, 29).Append(Level(s => s._limitBreakLevel = 2, 12)).Append(Level(s => s._limitBreakLevel = 31, 12)));
        skill._evolution = 0;
        Assert.Equal(5, skill.fame);

        // An answer carries the two numbers and nothing else.
        Assert.Equal("""{"_skillId":101,"level":33,"fame":5,"_isLock":false}""", WireJson.WriteText(skill));

        static IEnumerable<int> Written(params int[] levels) => levels.Select(level => Level(s => s._level = level, 33));

        // Starts from a fresh skill each time, so one change can't carry over into the next
        // expected number.
        static int Level(Action<Skill> change, int level)
        {
            var skill = new Skill { _skillId = 101, level = level, fame = 5 };
            change(skill);
            return skill.level;
        }
    }

    [Fact]
    public void Rewards_for_damage_count_through_all_kinds()
    {
        TestTables.Add<DesignWorld>("""<R id="1" worldmapType="101" eventDealRewardGroup="4"/>""");
        TestTables.Add<DesignEventDealReward>("""
            <R id="1" group="4" dealType="1" point="10"/><R id="2" group="4" dealType="1" point="20"/>
            <R id="3" group="4" dealType="2" point="10" rewardResetType="1"/><R id="4" group="4" dealType="2" point="50" rewardResetType="1"/>
            """);
        var deals = new DealRankingData();
        Assert.Null(deals.GetRewardAll(1));
        // The flags run through the rows of the group in order, across both deal types. Type 1 is
        // measured by _maxDamage and type 2 by _sumDamage: 15 reaches 10 but not 20, and 60
        // reaches both 10 and 50. Row 1 is already claimed, so 3 and 4 remain.
        deals.Add(new() { _worldId = 1, _updateTime = Util.GetCurrentTime(), _maxDamage = 15, _sumDamage = 60, _isRewards = [true, false, false, false] });
        Assert.Equal([3, 4], deals.GetRewardAll(1)!);
        deals.Add(new() { _worldId = 1, _updateTime = Util.GetCurrentTime(), _maxDamage = 15, _sumDamage = 60, _isRewards = [true, false, true, true] });
        Assert.False(deals.IsNew(1));

        // What counts by day is over at midnight, also the reward that nobody has claimed.
        deals.Add(new() { _worldId = 1, _updateTime = Util.GetCurrentTime().AddDays(-1), _maxDamage = 25, _sumDamage = 60, _isRewards = [true, false, false, true] });
        // Rows 3 and 4 carry rewardResetType 1, so yesterday's sum of 60 no longer counts. Row 2
        // has no reset, and 25 reaches its 20.
        Assert.Equal([2], deals.GetRewardAll(1)!);
    }

    public void Dispose() => Statics.Restore();

    /// <summary>
    /// The prefix "equip" gives names such as equipContentsFunctionType. Every row uses type 1 and
    /// condition 0, so Sum can add the values up. The invariant culture keeps the point in 0.25
    /// whatever the machine's settings.
    /// </summary>
    private static string Bonus(double value, double plus = 0, string prefix = "")
    {
        var name = prefix.Length == 0 ? "contents" : prefix + "Contents";
        return FormattableString.Invariant(
            $"{name}FunctionType=\"1\" {name}FunctionCondition=\"0\" {name}FunctionValue=\"{value}\" {name}FunctionPlusValue=\"{plus}\"");
    }

    private static double Sum(List<ContentsFunctionData> list) => list.Sum(entry => entry._value);

    /// <summary>
    /// Ids without a row are dropped by OfType. The bonuses are left as they were, so a test that
    /// reads stage bonuses has to update them itself.
    /// </summary>
    private static void Clear(params int[] stages)
    {
        var rows = TableManager.Get<DesignStage>();
        StageManager.Instance.SetStageList(
            [.. stages.Select(id => rows?.GetData(id)).OfType<DesignStage.Data>()
                .Select(row => new Brimoth.Stage { _worldId = row._worldId, _stage = row._stage })],
            withClear: true, contentsFunctionDataUpdate: false);
    }

    private static void Hold(params int[] items) =>
        WWWGetItemMoneys.Ack(new() { _list = [.. items.Select(id => new ItemMoney { _designId = id, _count = 1 })] });
}
