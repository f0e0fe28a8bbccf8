/*
 * Checks the managers that keep what a player owns and has raised: what a step costs, when a new
 * mark shows, which bonuses count, and what survives a login. These managers are shared
 * singletons, so the constructor sets tables and clock and then calls Reset, which feeds them
 * empty server answers. Each test adds the rows it needs, hands its state to a manager and reads
 * the result. The helpers at the end write table rows as text, so a test's costs and bonuses can
 * be read off its own lines.
 */
using Kind = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth.Game.Tests;

/// <summary>Pets, patterns, stones, relics, treasures, upgrades, signs, town and ad buffs, on small tables.</summary>
public sealed class StoreTests : IDisposable
{
    private const int Coin = 201;
    private const int Kept = 202;
    private const string Noon = "2030-01-01 12:00";

    private readonly TestGame _game = new();

    public StoreTests()
    {
        TestTables.Clear();
        TestTables.SetClock(Noon);
        TestTables.Add<DesignContentsFunction>("""<R id="1" functionType="41" formatType="0"/>""");
        TestTables.Add<DesignItem>($"""<R id="{Coin}" type="1"/><R id="{Kept}" type="1"/>""");
        // The limits are small on purpose of the tests below: four patterns are over the limit of
        // 3, and two stones fill the 2 places. Items in ignoreSellListId are left out of sell
        // lists.
        TestTables.Add<DesignGameConfig>($"""
            <R id="1" configName="pattern_maxCount" configValue="3"/><R id="2" configName="soulstone_maxCount" configValue="2"/>
            <R id="3" configName="ignoreSellListId" configValue="{Kept}"/>
            """);
        Reset();
    }

    /// <summary>
    /// A step costs what the row of the level it leads to says: 10 for level 2 and 20 for level 3.
    /// Pets are raised one after the other, each as far as possible. With 39, pet 1 takes 30 and
    /// the 9 left are too few for pet 2; with 40, pet 2 gets its first step.
    /// </summary>
    [Theory]
    [InlineData(9, "")]
    [InlineData(10, "1:2")]
    [InlineData(39, "1:3")]
    [InlineData(40, "1:3 2:2")]
    public void Levelling_all_pets_spends_in_store_order_and_keeps_what_was_booked(long free, string raised)
    {
        TestTables.Add<DesignPet>("""<R id="1" levelUpType="1"/><R id="2" levelUpType="1"/>""");
        TestTables.Add<DesignPetLevel>(Rows(1, 3, level => $"levelUpType='1' level='{level}' {Cost(Coin, (level - 1) * 10)}"));
        PetManager.Instance.SetData([new() { _designId = 1, _level = 1 }, new() { _designId = 2, _level = 1 }], false);
        // Five more than the free amount are owned and then booked. If bookings were ignored, the
        // case of 9 could pay for a step.
        Own(Coin, free + 5);
        Global.Instance._inventory.AddConsumeTempData([new(Coin, 5)]);

        Assert.Equal(raised, string.Join(' ', PetManager.Instance.GetAllLevelUpList().Select(pet => $"{pet._designId}:{pet._level}")));
        // The list is only a plan: neither the coins nor the pet's own level have changed.
        Assert.Equal((free, 1), (Global.Instance._inventory.GetCount(Coin), PetManager.Instance.GetData(1)!._level));
    }

    /// <summary>
    /// Synergy 1 has no condition and applies even with empty slots. Synergy 2 needs two owned pets
    /// with characteristic 7 in the first four places.
    /// </summary>
    [Theory]
    [InlineData(new long[] { 0, 0 }, new[] { 1 })]
    [InlineData(new long[] { 1, 3 }, new[] { 1 })] // the second is not owned
    [InlineData(new long[] { 1, 2 }, new[] { 1, 2 })]
    [InlineData(new long[] { 1, 0, 0, 0, 2 }, new[] { 1 })] // there is no fifth slot
    public void Synergies_count_the_owned_pets_in_the_four_slots(long[] loadout, int[] synergies)
    {
        TestTables.Add<DesignPet>(Rows(1, 3, _ => "petCharacteristic='7'"));
        TestTables.Add<DesignPetSynergy>(
            $"<R id='1' {Bonus(1)}/><R id='2' needCharacteristicType='7' needCharacteristicValue='2' {Bonus(2)}/>");
        PetManager.Instance.SetData([new() { _designId = 1, _level = 1 }, new() { _designId = 2, _level = 1 }], false);
        EquipManager.Instance.SetEquip(new() { _type = (int)Equip.eType.Pet, _slot = 1, _equips = [.. loadout] }, true);

        Assert.Equal(synergies, PetManager.Instance.GetPetSynergy().Select(row => row.id));
        // Each synergy's bonus equals its id, so the sum shows which ones count: 1 + 2 = 3 when
        // both do.
        Assert.Equal(synergies.Sum(), Sum(PetManager.Instance));
    }

    [Fact]
    public void A_merge_needs_a_next_grade_and_unlocked_material_and_leaves_no_mark_of_it()
    {
        var patterns = PatternManager.Instance;
        TestTables.Add<DesignPattern>(
            Rows(1, 2, grade => $"patternGroup='1' grade='{grade}' combineConditionCount='1' combineConditionGrade='1'"));
        patterns.Gain([new() { _idx = 1, _designId = 1 }, new() { _idx = 2, _designId = 1, _isLock = true }]);
        patterns.Gain([new() { _idx = 3, _designId = 2 }, new() { _idx = 4, _designId = 2 }]);
        // Pattern 2 can use the unlocked 1 as material, though it is locked itself. Pattern 1
        // cannot, since its only partner is the locked 2. Patterns 3 and 4 are of grade 2 and have
        // no next grade.
        Assert.Equal([2L], patterns.GetList().Keys.Where(patterns.IsPossibleMerge));
        // Four patterns exceed the limit of 3, so there is no room for any of the five asked
        // about.
        Assert.Equal((true, 0), (patterns.IsFull(), patterns.GetReqRewardCount(5)));

        // An entry with only its _idx and no design id takes that pattern out, and its new mark
        // has to go with it.
        patterns.SetData([.. patterns.GetList().Keys.Select(idx => new Pattern { _idx = idx })], true);
        Assert.Equal((0, false), (patterns.GetList().Count, patterns.IsNew()));
    }

    [Fact]
    public void Soul_stones_merge_their_bonuses_and_new_kinds_give_room()
    {
        var board = SoulStoneManager.Instance;
        // Kind 1 brings no room and a bonus of 1; kind 2 brings two places and a bonus of 2.
        TestTables.Add<DesignSoulStone>(Rows(1, 2, id => $"grade='{id}' plusMaxSlot='{(id - 1) * 2}' {Bonus(id)}"));
        // The return value is the number of places gained. Kind 1 gives none, so two stones fill
        // the two places and CheckGacha is false.
        Assert.Equal(0, board.Gain([new() { _idx = 9, _designId = 1 }, new() { _idx = 3, _designId = 1 }], [new() { _designId = 1 }]));
        Assert.False(board.CheckGacha());

        // Kind 2 is new and raises the limit from 2 to 4, which leaves room beside three stones.
        // The same kind asked about again adds nothing.
        Assert.Equal(2, board.Gain([new() { _idx = 5, _designId = 2 }], [new() { _designId = 1 }, new() { _designId = 2 }]));
        Assert.Equal((4, true, 0), (board.GetMaxCount(), board.CheckGacha(), board.IsMaxCountUp([new() { _designId = 2 }])));
        Assert.Equal([2, 0, 1], board.GetList().Values.Select(stone => stone._depthIndex));
        // Entries of the same type and condition are merged into one: 1 + 1 + 2 = 4.
        Assert.Equal(4, Assert.Single(board.GetContentsFunctionList())._value);
    }

    [Fact]
    public void Relics_complete_their_group_wait_for_its_gate_and_leave_each_material_once()
    {
        var relics = RelicManager.Instance;
        TestTables.Add<DesignWorld>("<R id='2' worldmapType='1' order='2'/><R id='7' worldmapType='1' order='7'/>");
        TestTables.Add<DesignRelicGroup>($"<R id='1' world='7' {Bonus(100)}/>");
        TestTables.Add<DesignRelic>(Rows(1, 2, _ => $"relicGroup='1' {Cost(Coin, 1)}"));
        // Ids 0 to 3 become relic 1 at levels 1 and 2, then relic 2 at levels 1 and 2: id 2 gives
        // relic 2 / 2 + 1 = 2 and level 2 % 2 + 1 = 1.
        TestTables.Add<DesignRelicLevel>(Rows(0, 3, id => $"relicId='{(id / 2) + 1}' level='{(id % 2) + 1}' {Cost(Kept, 1)}"));
        Own(Coin, 8);
        Own(Kept, 9);
        relics.SetRelicList([new() { _relicId = 1, _level = 2 }, new() { _relicId = 2, _level = 1 }], true);
        // Three of four levels are reached, so the share is 0.75. The group's bonus does not grow
        // with it but waits until the group is complete.
        Assert.Equal((0.75f, 0d), (relics.GetRelicGroupPercent(1), Sum(relics)));
        // Relic 2 could be raised, yet no mark shows while the group's gate is closed. Only the
        // stage changes before the mark appears.
        Assert.Equal((true, false), (relics.IsLevelUp(2), relics.IsNew()));
        StageManager.Instance.SetStage(new() { _worldId = 2, _stage = 6 }, false);
        Assert.True(relics.IsNew());

        relics.SetRelic(new() { _relicId = 2, _level = 2 }, true);
        Assert.Equal((1f, 100d, false), (relics.GetRelicGroupPercent(1), Sum(relics), relics.IsNew()));
        // With both relics at their top, the leftover coins can be sold. The coin is listed once
        // though two relics use it, and the other material is on the ignore list.
        Assert.Equal([new(Coin, 8)], relics.GetSellList());
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(1, 1, false)] // too dear
    [InlineData(1, 2, false)] // the last step
    [InlineData(2, 0, false)] // every stone is at its top
    public void A_material_slot_shows_a_dot_while_it_can_raise_a_stone(int level, int step, bool isNew)
    {
        TestTables.Add<DesignPowerStoneFunction>("<R id='1'/>");
        TestTables.Add<DesignPowerStoneFunctionLevel>(Rows(1, 2, id => $"powerStoneFunctionType='1' functionLevel='{id}'"));
        // The price stands in the row of the current step: 5 at step 0 and step 2, 6 at step 1.
        // Exactly 5 are owned, so at step 2 it is the missing next row that stops it, not the
        // price.
        TestTables.Add<DesignPowerStoneMaterial>(Rows(0, 2, id => $"slot='1' step='{id}' {Cost(Coin, id == 1 ? 6 : 5)}"));
        Own(Coin, 5);
        // A level or step of 0 stands for a record the player does not have, so an empty list is
        // set.
        PowerStoneManager.Instance.SetPowerStoneList(level > 0 ? [new() { _powerStoneId = 1, _level = level }] : [], false);
        PowerStoneManager.Instance.SetPowerStoneMaterialList(step > 0 ? [new() { _slot = 1, _step = step }] : []);
        Assert.Equal(isNew, PowerStoneManager.Instance.IsNew());
    }

    [Theory]
    [InlineData(new[] { 5 }, false)]
    [InlineData(new[] { 5, 3 }, false)]
    [InlineData(new[] { 5, 0 }, false)] // opened, never rolled
    [InlineData(new[] { 5, 4 }, true)]
    public void The_set_bonus_needs_every_slot_at_its_grade(int[] grades, bool isActive)
    {
        // The open condition has two parts, which gives the legend two slots. Option n has grade
        // n, so the grades of a case double as design ids.
        TestTables.Add<DesignLegend>("<R id='1' randomOptionOpenCondition='0,3' randomOptionHaveEffectType='1'/>");
        TestTables.Add<DesignRandomOptionMagic>(Rows(1, 5, grade => $"magicGrade='{grade}'"));
        TestTables.Add<DesignRandomOptionHaveEffect>($"<R randomOptionHaveEffectType='1' openCondition='4' {Bonus(1)}/>");
        var options = RandomOptionManager.Instance;
        options.SetList([.. grades.Select((grade, i) => new RandomOption { type = 1, _itemId = 1, _slot = i + 1, _designId = grade })], true);
        // The bonus needs grade 4 or more in both slots. A single 5 leaves slot 2 missing, and a
        // grade of 3 or 0 there is too low.
        Assert.Equal((isActive, isActive), (options.IsActiveHaveEffect(RandomOption.eType.Legend, 1), Sum(options) > 0));
    }

    [Fact]
    public void A_treasure_waits_for_the_team_level_and_knows_what_it_has_cost()
    {
        var treasures = TreasureManager.Instance;
        TestTables.Add<DesignTreasure>("<R id='1' levelUpType='1'/>");
        TestTables.Add<DesignTreasureLevel>(Rows(1, 4, level => $"type='1' level='{level}' needUserLevel='{level}' {Cost(Coin, level * 10)}"));
        Own(Coin, 40);
        treasures.SetTreasure(new() { _treasureId = 1, _level = 3 });
        Global.Instance._User._level = 3;
        // The next level is 4 and needs user level 4. The 40 coins already cover its price, so
        // only the user's level holds the mark back.
        Assert.False(treasures.IsNew());
        Global.Instance._User._level = 4;
        Assert.True(treasures.IsNew());
        // The price paid so far is that of levels 2 and 3, 20 + 30; the first level is not
        // counted.
        Assert.Equal([new(Coin, 50)], treasures.LevelUpPrice(1));
    }

    [Fact]
    public void Points_held_by_the_preset_in_use_pay_for_nothing_more()
    {
        var upgrades = AddUpgrades();
        Own(Coin, 1000);
        upgrades.SetUpgradeList([new() { _designId = 1, _slot = 1, _level = 3 }], true);
        // At level 3 the refund of 300 times the price factor 2 makes 600 points held. Of the 1000
        // owned, 400 can still be spent on this kind, while the other kind has all 1000.
        Assert.Equal((true, false, true), (CanPay(Kind.Upgrade, 400), CanPay(Kind.Upgrade, 401), CanPay(Kind.Stat, 1000)));
        // The second preset holds no upgrades, so nothing is held back and no bonus counts.
        upgrades.ChangeSlot(Kind.Upgrade, 2);
        Assert.Equal((true, 0d), (CanPay(Kind.Upgrade, 1000), Sum(upgrades)));

        bool CanPay(Kind kind, long amount) => upgrades.CheckConsumeResult(kind, [new(Coin, amount)]);
    }

    [Fact]
    public void A_further_level_marks_nothing_that_was_open_before()
    {
        var upgrades = AddUpgrades();
        upgrades.SetUpgradeList([new() { _designId = 1, _slot = 1, _level = 2 }], true);
        upgrades.CheckUpgradeNew(1);
        // Upgrade 2 needs upgrade 1 at level 2, which has just been reached.
        Assert.True(upgrades.IsNewUpgrade(2));

        upgrades.RemoveUpgradeNew([2]);
        upgrades.SetUpgradeList([new() { _designId = 1, _slot = 1, _level = 3 }], true);
        upgrades.CheckUpgradeNew(1);
        // Level 3 meets the same condition, but upgrade 2 was open already. Its mark was removed
        // and must not come back.
        Assert.False(upgrades.IsNewUpgrade());
    }

    [Fact]
    public void Opened_upgrades_stay_marked_over_a_login_which_also_ends_a_lost_level_up()
    {
        var upgrades = AddUpgrades();
        Global.Instance._User._level = 7;
        upgrades.CheckUpgradeNew(1);
        // Upgrade 1 has no level yet, so nothing that depends on it can be marked.
        Assert.False(upgrades.IsNewUpgrade());
        upgrades.SetUpgradeList([new() { _designId = 1, _slot = 1, _level = 2 }], true);
        upgrades.CheckUpgradeNew(1);
        // Upgrade 3 needs level 6. The user is now at 7 and was at 4, so it opened in between and
        // gets its mark.
        upgrades.CheckUpgradeNewSince(teamLevel: 4);
        // While one level-up is under way, another upgrade cannot start one either.
        upgrades.SetLevelUpUpgrade(1);
        Assert.False(upgrades.PossibleLevelUp(2));

        // Init stands for the login: the marks are still there after it, but the level-up in
        // progress is dropped. After the removal a second Init shows that removed marks do not
        // return.
        upgrades.Init();
        Assert.Equal((true, true, true), (upgrades.IsNewUpgrade(2), upgrades.IsNewUpgrade(3), upgrades.PossibleLevelUp(2)));
        upgrades.RemoveUpgradeNew([2, 3]);
        upgrades.Init();
        Assert.False(upgrades.IsNewUpgrade());
    }

    /// <summary>
    /// Only the entry under key 2 is read. Empty parts between commas are skipped and the order is
    /// kept, so 3,,2 gives 3 and 2.
    /// </summary>
    [Theory]
    [InlineData("", new byte[0])]
    [InlineData("""{"1":"2"}""", new byte[0])]
    [InlineData("""{"2":"3,,2"}""", new byte[] { 3, 2 })]
    public void Bought_preset_slots_are_read_from_their_save(string save, byte[] slots) =>
        Assert.Equal(slots, UpgradeRules.ReadOpenSlots(save));

    /// <summary>
    /// The fee is an item and an amount, and a third part may be missing. Four copies cost 4 * 30 =
    /// 120.
    /// </summary>
    [Theory]
    [InlineData("201,30")]
    [InlineData("201,30,0")]
    public void Dividing_costs_its_fee_for_each_copy(string fee)
    {
        TestTables.Add<DesignGameConfig>($"<R id='1' configName='equipmentDivideCost' configValue='{fee}'/>");

        Assert.Equal([new(Coin, 120)], EquipmentRules.GetDivideCost(copies: 4));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 3)] // the second step is over
    [InlineData(3, null)]
    public void The_current_special_mission_is_the_first_open_step_that_is_not_complete(int completed, int? current)
    {
        // The clock stands in 2030, so step 2, which ended in 2029, is passed over and step 3
        // follows step 1.
        TestTables.Add<DesignSpecialMission>(Rows(1, 3, step => $"""
            group='1' stepGroup='1' step='{step}' endDate='{(step == 2 ? 2029 : 2031)}-01-01 00:00' criteriaValue='5'
            rewardItemType='1' rewardItemValue='1' premiumRewardItemType='1' premiumRewardItemValue='1'
            """));
        Global.Instance.AddSpecialMissionGroupDataList([]);
        foreach (var id in Enumerable.Range(1, completed))
        {
            // A step is given both its plain and its premium reward here, so that nothing of it is
            // left to take.
            Global.Instance.AddSpecialMissionRewardDataList(
                [new() { _specialMissionId = id, _criteriaValue = 5 }, new() { _specialMissionId = id, _criteriaValue = 5, _isPremium = true }]);
        }

        Assert.Equal((current is not null, current), (Global.Instance.GetLastSpecialMissionGroup(3, out var row), row?._id));
    }

    [Fact]
    public void Signs_are_bought_back_to_the_first_owned_and_do_not_pass_to_the_next_account()
    {
        var signs = ZodiacSignManager.Instance;
        TestTables.Add<DesignZodiacSign>(Rows(1, 4, id => $"category='1' needId='{id - 1}'"));
        WWWGetZodiacSign.Ack(new() { _zodiacSigns = [new() { _designId = 2 }, new() { _designId = 1 }] });
        // The list runs from the wanted sign back along needId and stops before the first owned
        // one: 4, then 3, as 2 is owned.
        Assert.Equal([4, 3], signs.FindAllList(4));
        Assert.Equal((2, 0.5f), (signs.GetLastZodiacSign(1), signs.GetCompleteZodiacSign(1)));

        WWWGetZodiacSign.Ack(new());
        // An answer replaces the signs held before. With none owned, the first sign of the
        // category is named and the share is 0.
        Assert.Equal((1, 0f), (signs.GetLastZodiacSign(1), signs.GetCompleteZodiacSign(1)));
    }

    /// <summary>
    /// Only full periods of 60 minutes count, up to 8. After 479 minutes 7 are complete, which
    /// gives 0.875. A profit time that lies ahead, as with -90, gives 0 and no negative share.
    /// </summary>
    [Theory]
    [InlineData(-90, 0)]
    [InlineData(59, 0)]
    [InlineData(60, 0.125)]
    [InlineData(479, 0.875)]
    [InlineData(9999, 1)]
    public void Profit_grows_in_whole_periods_until_it_is_full(int minutes, float ratio)
    {
        var town = TownManager.Instance;
        TestTables.Add<DesignFacility>("<R id='1' type='1' facilityType='1'/>");
        TestTables.Add<DesignFacilityProfit>("<R id='1' facilityType='1' level='1' profitTime='60' profitMaxCount='8'/>");
        Assert.False(town.IsProfitNew());
        town.SetFacility(new TownFacility { _designId = 1, _level = 1, _profitTime = TestTables.Time(Noon).AddMinutes(-minutes) }, false);
        // Profit can be collected from the first full period on, but the mark waits until the
        // store is full.
        Assert.Equal((ratio, ratio > 0, ratio == 1), (town.GetFacilityProfitPercent(1), town.CheckFacilityProfit(), town.IsProfitNew()));
    }

    [Fact]
    public void A_buff_runs_until_its_time_is_reported_and_no_second_is_reported_twice()
    {
        var buffs = AddBuffs(seconds: 60);
        TestTables.SetClock("2030-01-01 12:01:30.6");
        // The buff had 60 seconds and 90 have passed, yet it still counts, because its time is
        // taken off only when the use is reported.
        Assert.Equal((1, 5d), (buffs.GetActiveCount(), Sum(buffs)));
        // Reports the whole seconds of 90.6 and keeps the 0.6 for the next call. The buff ends at
        // 0, not at -30.
        Assert.Equal(90, buffs.TakeUsedSeconds());
        Assert.Equal((0, 0d, 0), (buffs.GetActiveCount(), Sum(buffs), buffs.GetAdsBuffData(1)!._buffRemainTimeSeconds));
        TestTables.SetClock("2030-01-01 12:01:31.1");
        // 0.6 kept plus 0.5 more make a full second. Without the kept part this would be 0.
        Assert.Equal(1, buffs.TakeUsedSeconds());
    }

    /// <summary>
    /// One minute passes before the check, and a buff is due below LimitTime, 10 minutes. 660
    /// leaves exactly 600 and is not due; 659 leaves 599 and gains 30 minutes. The first case has
    /// less than 600 left but no NoAds save, so nothing happens.
    /// </summary>
    [Theory]
    [InlineData(false, 600, 600)]
    [InlineData(true, 660, 660)]
    [InlineData(true, 659, 659 - 60 + 1800)]
    [InlineData(true, 0, 1800)] // the minute that has passed is not taken off the new time
    public void Buffs_that_are_due_renew_themselves_without_ads_one_request_at_a_time(bool isNoAds, int seconds, int renewed)
    {
        TestTables.Add<DesignGameConfig>("<R id='1' configName='open_AdsBuff' configValue='1'/>");
        TestTables.Add<DesignStage>("<R id='1' world='1' stage='1'/>");
        StageManager.Instance.SetStage(new() { _worldId = 1, _stage = 1 }, false);
        WWWClientSaveGet.Ack(new() { _clientSaves = isNoAds ? [new() { _type = (int)ClientSave.eType.NoAds, _value = "1" }] : [] });
        var buffs = AddBuffs(seconds);
        TestTables.SetClock("2030-01-01 12:01");
        buffs.CheckAutoEnable();
        Assert.Equal(renewed, buffs.GetAdsBuffData(1)!._buffRemainTimeSeconds);
        if (renewed != seconds)
        {
            buffs.CheckAutoEnable();
            // The request for buff 1 is still open, so buff 2 has to wait. Once that request is
            // disposed of, the next check renews it.
            Assert.Null(buffs.GetAdsBuffData(2));
            WebConnector.Get<WWWPlayAds>()!.Dispose();
            buffs.CheckAutoEnable();
            Assert.Equal(1800, buffs.GetAdsBuffData(2)?._buffRemainTimeSeconds);
        }
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Empties each store with a blank server answer, since the singletons would carry one test's
    /// state into the next. The calculation comes last so that it works on the emptied stores.
    /// </summary>
    private static void Reset()
    {
        Global.Instance.Init();
        WWWClientSaveGet.Ack(new());
        EquipManager.Instance.Clear();
        StageManager.Instance.SetStageList([], withClear: true, contentsFunctionDataUpdate: false);
        WWWGetPet.Ack(new());
        WWWGetPattern.Ack(new());
        WWWGetSoulStone.Ack(new());
        WWWGetRelic.Ack(new());
        WWWGetPowerStone.Ack(new());
        WWWGetRandomOption.Ack(new());
        WWWGetTreasure.Ack(new());
        WWWGetUpgrade.Ack(new());
        WWWGetZodiacSign.Ack(new());
        Global.Instance.GameDataFinishGlobalCalc();
    }

    /// <summary>
    /// Upgrade 2 opens when upgrade 1 reaches level 2, and upgrade 3 at user level 6. The tests of
    /// marks rest on these two conditions.
    /// </summary>
    private static UpgradeManager AddUpgrades()
    {
        TestTables.Add<DesignUpgrade>("""
            <R id="1" type="2" levelupType="1" priceMultiplyValue="2" contentsFunctionType="1" contentsFunctionValue="1"/>
            <R id="2" type="2" needUpgrade="1,2"/><R id="3" type="1" needCharacterLevel="6"/>
            """);
        TestTables.Add<DesignUpgradeLevel>(
            Rows(1, 3, level => $"levelupType='1' level='{level}' refundValue='{level * 100}' {Cost(Coin, 100)}"));
        return UpgradeManager.Instance;
    }

    private static AdsBuffManager AddBuffs(int seconds)
    {
        TestTables.Add<DesignAdsBuff>(Rows(1, 2, _ => $"levelType='1' buffTime='30' LimitTime='10' {Bonus(0)}"));
        TestTables.Add<DesignAdsBuffLevel>("<R id='1' levelType='1' level='1' needCount='3' contentsFunctionValue='5'/>");
        // Only buff 1 is running at the start; buff 2 exists in the table but not in the player's
        // state.
        Global.Instance._adsBuffManager.Init([new() { _buffType = 1, _buffRemainTimeSeconds = seconds }], true);
        return Global.Instance._adsBuffManager;
    }

    /// <summary>
    /// Both ends are included, and the id is handed to the cells: Rows(1, 3, ...) gives ids 1, 2
    /// and 3. The cells use single quotes so that they fit into C# strings.
    /// </summary>
    private static string Rows(int first, int last, Func<int, string> cells) =>
        string.Concat(Enumerable.Range(first, last - first + 1).Select(id => $"<R id='{id}' {cells(id)}/>"));

    private static string Cost(int itemId, int amount) => $"needItemType='{itemId}' needItemValue='{amount}'";

    /// <summary>
    /// Type 1 is the one DesignContentsFunction row the constructor adds. As all bonuses share it,
    /// Sum can simply add their values.
    /// </summary>
    private static string Bonus(int value) => $"contentsFunctionType='1' contentsFunctionCondition='0' contentsFunctionValue='{value}'";

    private static double Sum(BonusSource source) => source.GetContentsFunctionList().Sum(entry => entry._value);

    /// <summary>
    /// Sets the amount owned and does not add to an earlier one.
    /// </summary>
    private static void Own(int itemId, long count) => Global.Instance._inventory.Add(new ItemMoney { _designId = itemId, _count = count });
}
