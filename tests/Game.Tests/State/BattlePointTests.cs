/*
 * Checks the combat power of a party with one owned hero against small tables whose numbers can be
 * followed by hand. The constructor fills the tables and puts user, hero and party into the shared
 * singletons. The tests then set bonuses through TestBonuses.PlayerBonuses, or legends and skills
 * through their managers, and read the result from PartyManager. Attack and defence are checked
 * separately, then as a truncated total.
 */
namespace Brimoth.Game.Tests;

/// <summary>Combat power. All results are worked out by hand.</summary>
public sealed class BattlePointTests : IDisposable
{
    /// <summary>
    /// The test framework builds a new instance for each case, so this runs before every one and
    /// replaces what earlier tests left in the static tables and singletons.
    /// </summary>
    public BattlePointTests()
    {
        TestTables.Clear();
        // The ids are the "kind" numbers of the test cases below. Rows with formatType 1 take
        // their value as a share, so 0.5 means 50 %; those with 0 add it as an amount.
        TestTables.Add<DesignContentsFunction>("""
            <R id="1" functionType="51" formatType="1"/>
            <R id="2" functionType="49" formatType="0"/>
            <R id="3" functionType="112" formatType="0"/>
            <R id="4" functionType="54" formatType="0" functionTargetType="42"/>
            <R id="5" functionType="101" formatType="1" functionTargetType="23"/>
            <R id="6" functionType="50" formatType="0"/>
            """);
        // All growth values are 0, so the hero's level cannot shift the results.
        TestTables.Add<DesignCharacter>("""
            <R id="1" levelupType="1" upgradeType="1" hp="900" growHp="0" mp="300" growMp="0" attack="10" growAttack="0" defence="50" growDefence="0"
               attackSpeed="2" growAttackSpeed="0" attackDistance="200" moveSpeed="200"/>
            """);
        TestTables.Add<DesignGameConfig>(string.Concat(new Dictionary<string, string>
        {
            ["criticalPercentage"] = "0.5",
            ["criticalDamage"] = "2",
            ["critical2Percentage"] = "0.5",
            ["critical2Damage"] = "2",
            ["critical3Percentage"] = "0",
            ["critical3Damage"] = "1",
            ["minDamage"] = "0.5",
            ["maxDamage"] = "1.5",
            ["battlepoint_AttackValue"] = "0.5",
            ["battlepoint_AttackValue2"] = "2",
            ["battlepoint_DefenceValue"] = "5",
            ["battlepoint_DefenceValue2"] = "2",
            ["battlepoint_DefenceGrowValue"] = "2",
            ["battlepoint_DefenceGrowValue2"] = "1",
            ["hpRegain"] = "5",
            ["hpRegainMaxPercentage"] = "0.001",
            ["hpMonsterKillRegain"] = "2",
            ["hpMonsterKillRegainMaxPercentage"] = "1",
            ["mpRegain"] = "1",
            ["mpRegainMaxPercentage"] = "1",
            ["mpMonsterKillRegain"] = "1",
            ["mpMonsterKillRegainMaxPercentage"] = "1",
            ["battlepoint_HpValue"] = "1",
            ["battlepoint_MpValue1"] = "10",
            ["battlepoint_MpValue2"] = "1",
        }.Select(pair => $"""<R configName="{pair.Key}" configValue="{pair.Value}"/>""")));
        // The party slot must match the _slot of the party set below, or there is no current party
        // and the power is 0.
        Global.Instance._User = new() { _id = 1, _partySlot = 2 };
        Global.Instance._inventory._char.Init();
        WWWGetCharacters.Ack(new() { _chars = [new() { _idx = 40, _designId = 1 }] });
        // Hero 41 is in the party but not owned. It adds nothing, so the expected numbers are
        // those of hero 40 alone.
        PartyManager.Instance.SetParty([new() { _slot = 2, _charIdxList = [40, 41] }]);
        PartyManager.Instance.Init();
        // Legends and skills multiply the power. Both lists are emptied, since the managers
        // outlive a single test.
        LegendManager.Instance.SetLegendList([], false);
        SkillManager.Instance.SetSkillList([], false);
    }

    // Without bonuses: attack 10 x speed 2 x critical (1.5 x 2 x 1.25 x 2 x 1 x 1) x damage (0.5 + 1.5) x 0.5 x weight 0.5 = 75; squared.
    // Defence: ((900 + (0.9 + 2) x 20) + (300 + 40) / 10 + (50 / 5)^2) / 2 = (958 + 34 + 100) / 2 = 546, halved by "damage down" at 1.
    [Theory]
    [InlineData(5625, 273)]
    [InlineData(12656.25, 273, 1, 0, 0.5)] // damage + 50 %: 112.5 squared
    [InlineData(5625 + 5625, 273, 2, 0, 10)] // as much piercing as attack
    [InlineData(5625, 273 * 51, 3, 0, -50)] // 50 of 100 blocked: times 51
    [InlineData(8789.0625, 273, 4, 3, 1)] // skills of one attribute weigh a quarter: 93.75 squared
    [InlineData(7119.140625, 273, 5, 1, 0.5)] // normal monsters + 50 % weigh an eighth: 84.375 squared
    [InlineData(5625, 273 * 1.1, 6, 0, 2)] // critical defence 2 / 20
    public void Power_follows_from_the_hero_and_its_bonuses(double attack, double defence, int kind = 0, int condition = 0,
        double value = 0)
    {
        // Kind 0 stands for no bonus at all. The bonuses last until the end of the method, so all
        // three results see the same ones.
        using var own = new TestBonuses.PlayerBonuses(kind == 0 ? [] : [TestBonuses.Entry(kind, condition, value)]);
        Assert.Equal(attack, PartyManager.Instance.GetBattlePointAttack(), 6);
        Assert.Equal(defence, PartyManager.Instance.GetBattlePointDefence(), 4);
        // The sum is truncated, not rounded: 8789.0625 + 273 = 9062.0625 counts as 9062.
        Assert.Equal(Math.Truncate(attack + defence), PartyManager.Instance.GetCurrentPartyBattleStat());
    }

    [Fact]
    public void Skills_and_legends_multiply_it()
    {
        // Without bonuses the base stays at 5625 + 273 = 5898, and only legends and skills can
        // change it.
        using var own = new TestBonuses.PlayerBonuses([]);
        TestTables.Add<DesignLegend>("""<R id="1" category="1" legendGrade="1"/><R id="2" category="3" legendGrade="1"/>""");
        TestTables.Add<DesignLegendGrade>("""<R legendGrade="1" battlePointValue="833.4"/>""");
        TestTables.Add<DesignCharacterSkill>("""<R id="1" skillId="101" category="1" skillGrade="1" fameUpType="1"/>""");
        TestTables.Add<DesignSkillFameUp>(
            """<R id="1" fameUpType="1" fame="0" maxLevel="10"/><R id="2" fameUpType="1" fame="1" maxLevel="20"/>""");
        TestTables.Add<DesignSkillGrade>("""<R skillGrade="1" battlePointLevelValue="100.09" battlePointFameValue="1000"/>""");
        TestTables.Finish();
        LegendManager.Instance.SetLegendList([new() { _legendId = 1, _fame = 3 }, new() { _legendId = 2, _fame = 9 }], false);
        SkillManager.Instance.SetSkillList([new() { _skillId = 101, level = 15, fame = 1 }], false);

        // 3 x 833.4 = 2500, cores count nothing; 15 x 100.09 = 1501 and 1 x 1000. Together 5001.
        Assert.Equal(2500, LegendManager.Instance.GetBattlePoint());
        // Each product loses its fraction before the sum: 1501.35 becomes 1501, and with 1000 for
        // the fame that makes 2501.
        Assert.Equal(2501, SkillManager.Instance.GetBattlePoint());
        // The division has to keep its fraction. 5898 x 2.0002 = 11797.1796 gives 11797, whereas a
        // whole-number division would make the factor 2 and the result 11796.
        Assert.Equal(Math.Truncate((5625 + 273) * ((5001 / 5000.0) + 1)), PartyManager.Instance.GetCurrentPartyBattleStat());
    }

    [Theory]
    [InlineData(1, 40)] // no such party
    [InlineData(2, 41)] // its first hero is not owned, whoever follows
    public void Without_a_battle_hero_there_is_none(int slot, long first)
    {
        // Replaces the whole party list from the constructor. In the first case this leaves only
        // slot 1, while the user still plays slot 2.
        PartyManager.Instance.SetParty([new() { _slot = slot, _charIdxList = [first, 40] }]);
        Assert.Equal(0, PartyManager.Instance.GetCurrentPartyBattleStat());
    }

    /// <summary>
    /// Puts back a blank user only. Tables, hero and party stay in the shared state until another
    /// test sets its own.
    /// </summary>
    public void Dispose() => Global.Instance._User = new();
}
