/*
 * Checks how a player's bonuses change a value: in which order sums, shares and products apply,
 * whom a bonus is for, and what it needs from the fight. The constructor writes a fresh set of
 * tables, and each test then builds entries that point to their rows by id. Some tests hand the
 * bonuses over with a hero and call ContentsFunction.GetValue. Others set them as the player's own
 * through PlayerBonuses and call the function for one kind of effect. CalcContentsFunction, which
 * merges a list of entries, is tested directly.
 */
using static Brimoth.Game.Tests.TestBonuses;
using Function = Brimoth.DesignContentsFunction.Data.FunctionType;

namespace Brimoth.Game.Tests;

/// <summary>Bonuses as tables write them. All results are worked out by hand.</summary>
public sealed class BonusTests
{
    /// <summary>
    /// The position of a word is the id of its row below, so "sum" is kind 1 and "most" kind 4. The
    /// empty first entry keeps the two in step.
    /// </summary>
    private static readonly string[] Ways = ["", "sum", "share", "product", "most"];

    /// <summary>
    /// Runs before each case, so a table that one test replaces is back for the next.
    /// </summary>
    public BonusTests()
    {
        TestTables.Clear();

        // Kinds 1 to 4 change the attack in all four ways, those from 11 on in one way each but for somebody.
        TestTables.Add<DesignContentsFunction>("""
            <R id="1" functionType="41" formatType="0"/>
            <R id="2" functionType="41" formatType="1"/>
            <R id="3" functionType="41" formatType="2"/>
            <R id="4" functionType="41" formatType="3"/>
            <R id="11" functionType="42" formatType="0" functionTargetType="1"/>
            <R id="12" functionType="42" formatType="0" functionTargetType="10"/>
            <R id="13" functionType="42" formatType="0" functionTargetType="21"/>
            <R id="14" functionType="42" formatType="0" functionTargetType="27"/>
            <R id="15" functionType="42" formatType="0" functionTargetType="32"/>
            <R id="16" functionType="42" formatType="0" functionTargetType="42"/>
            <R id="17" functionType="42" formatType="0" functionTargetType="43"/>
            <R id="18" functionType="42" formatType="0" functionTargetType="51"/>
            <R id="19" functionType="42" formatType="0" functionTargetType="52"/>
            <R id="20" functionType="42" formatType="0" functionTargetType="99"/>
            """);
        // Row 1 is the hero, with attribute 2. The other two are enemies that differ in fame, 3
        // and 4, so a filter on fame can tell them apart.
        TestTables.Add<DesignCharacter>("""<R id="1" attribute="2"/><R id="10001" fame="3"/><R id="10002" fame="4"/>""");
        TestTables.Add<DesignSkill>("""<R id="101" attribute="4"/>""");
        // Makes 101 a skill of the player. 102 is in no table and serves as the counterexample.
        TestTables.Add<DesignCharacterSkill>("""<R id="1" skillId="101" category="1"/>""");
        // Upgrade 7 is of kind 2 and points to bonus row 1, whose functionType is 41. That is why
        // condition 2 fits it in kind 18 and condition 41 in kind 19.
        TestTables.Add<DesignUpgrade>("""<R id="7" type="2" contentsFunctionType="1"/>""");
    }

    [Theory]
    [InlineData("", 100)]
    [InlineData("sum 60", 160)]
    [InlineData("share 0.5", 150)]
    [InlineData("product 3", 300)]
    [InlineData("most 1000", 100)]
    [InlineData("sum 60, share 0.5, product 3", 720)] // 3 x (1 + 0.5) x (60 + 100)
    [InlineData("sum 60, share 0.25, product 3, share 0.25, product 2", 1440)]
    [InlineData("product 0", 100)] // A value of 0 is not a factor.
    public void A_value_goes_through_all_bonuses_of_its_stat(string bonuses, double expected)
    {
        // "sum 60, share 0.5" becomes the entries (1, 0, 60) and (2, 0, 0.5). An empty text gives
        // no entries, because empty parts are dropped.
        var entries = bonuses.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split(' '))
            .Select(parts => Entry(Array.IndexOf(Ways, parts[0]), 0, double.Parse(parts[1])));
        // Sums join the base value, shares are added to each other and products multiplied. The
        // longest case is (3 x 2) x (1 + 0.25 + 0.25) x (60 + 100) = 1440. A "most" entry leaves
        // this result alone.
        Assert.Equal(expected, ContentsFunction.GetValue((int)Function.character_attack, 100, Hero([.. entries])), 9);
    }

    [Theory]
    [InlineData(11, 5, 5, 0, 0, true)] // the item in question
    [InlineData(11, 5, 6, 0, 0, false)]
    [InlineData(12, 3, 0, 3, 0, true)] // the world
    [InlineData(12, 0, 0, 0, 0, true)] // no stage counts as world 0
    [InlineData(13, 3, 0, 0, 10001, true)] // the fame of the enemy
    [InlineData(13, 3, 0, 0, 10002, false)]
    [InlineData(13, 3, 0, 0, 0, false)] // nobody there
    [InlineData(14, 10002, 0, 0, 10002, true)]
    [InlineData(15, 2, 0, 0, 0, true)] // the hero's own attribute
    [InlineData(15, 3, 0, 0, 0, false)]
    [InlineData(16, 4, 101, 0, 0, true)] // the skill's attribute
    [InlineData(16, 4, 102, 0, 0, false)]
    [InlineData(17, 9, 102, 0, 0, true)] // no skill of a player
    [InlineData(17, 9, 101, 0, 0, false)]
    [InlineData(18, 2, 7, 0, 0, true)] // the kind of upgrade
    [InlineData(18, 0, 8, 0, 0, true)] // no upgrade counts as kind 0
    [InlineData(19, 41, 7, 0, 0, true)] // the stat that the upgrade changes
    [InlineData(20, 0, 0, 0, 0, true)] // an unknown filter
    [InlineData(20, 1, 0, 0, 0, false)]
    public void A_bonus_may_be_for_somebody_or_something(int kind, int condition, int compareValue, int world, int enemy,
        bool applies)
    {
        // World 0 and enemy 0 mean that no stage and no target are passed, which the filters must
        // cope with.
        var stage = world == 0 ? null : TestTables.Add<DesignStage>($"""<R id="1" world="{world}" stage="1"/>""").GetData(1);
        var target = enemy == 0 ? null : new Character { _designId = enemy, _isUser = false };
        // The bonus adds 1 to a base of 10, so 11 says that it applied and 10 that it did not.
        Assert.Equal(applies ? 11 : 10,
            ContentsFunction.GetValue((int)Function.character_hp, 10, Hero([Entry(kind, condition, 1)]), compareValue, stage,
                target));
    }

    [Fact]
    public void What_was_evaluated_is_not_kept_for_another_enemy_or_a_later_list()
    {
        var owner = new Owner([Entry(14, 10001, 5)]);
        var hero = new Character { _designId = 1, Owner = owner };
        // The same question is asked for one enemy, another and the first again. A result
        // remembered without its enemy would give 15 for 10002 as well.
        Assert.Equal(15, Hp(10001));
        Assert.Equal(10, Hp(10002));
        Assert.Equal(15, Hp(10001));
        // Recalculating puts a new list in place on the same owner. A result remembered from the
        // old one would still say 15.
        owner.Bonuses.Calc([[Entry(14, 10001, 6)]]);
        Assert.Equal(16, Hp(10001));

        // A monster has none of what its killer owns.
        hero._isUser = false;
        Assert.Equal(10, Hp(10001));

        double Hp(int enemy) => ContentsFunction.GetValue(
            (int)Function.character_hp, 10, hero, target: new Character { _designId = enemy, _isUser = false });
    }

    [Fact]
    public void Equal_bonuses_become_one_and_kinds_that_are_gone_are_left_out()
    {
        List<ContentsFunctionData> list =
            [Entry(3, 0, 2), Entry(1, 1, 2), Entry(99, 0, 7), Entry(3, 0, 3), Entry(1, 2, 5), Entry(1, 1, 3), Entry(3, 1, 4),
                Entry(4, 0, 1), Entry(4, 0, 1)];
        new CalcContentsFunction().Calc(list);
        // Calc changes the list in place. Entries with the same kind and condition merge: products
        // multiply, 2 x 3 = 6, and the others add up, 2 + 3 = 5. Kinds keep the order of their
        // first appearance, with their conditions side by side, so (3, 1) moves up behind (3, 0).
        // Kind 99 has no row and drops out.
        Assert.Equal([(3, 0, 6), (3, 1, 4), (1, 1, 5), (1, 2, 5), (4, 0, 2)],
            list.Select(entry => (entry._designId, entry._condition, entry._value)));
    }

    [Theory]
    [InlineData(103, 3, 0.1, 120)] // 7 hits, every 3: twice
    [InlineData(103, 1, 0.1, 150)] // at most five times
    [InlineData(103, 8, 0.1, 100)]
    [InlineData(103, 0, 0.1, 100)]
    [InlineData(104, 10, 1, 200)] // 100 of 1000
    [InlineData(104, 11, 1, 100)]
    [InlineData(106, 30, -0.5, 50)] // 30 of 100 left
    [InlineData(106, 29, -0.5, 100)]
    [InlineData(111, 0, 0.05, 50)] // never more than 5 % of 1000
    [InlineData(111, 0, 0.2, 100)]
    [InlineData(114, 2, 1, 200)] // at most 2 near
    [InlineData(114, 1, 1, 100)]
    [InlineData(115, 2, 1, 200)] // at least 2 near
    [InlineData(115, 3, 1, 100)]
    [InlineData(118, 5000, 1, 200)] // half health left
    [InlineData(118, 5001, 1, 100)]
    [InlineData(119, 5000, 1, 200)]
    [InlineData(119, 4999, 1, 100)]
    [InlineData(120, 3, 1, 200)] // 3.9 seconds
    [InlineData(120, 4, 1, 100)]
    public void Some_bonuses_depend_on_the_fight(int type, int condition, double value, double expected)
    {
        // Gives row 1 the type under test, with formatType 1, so the value works as a share: 0.1
        // applied twice turns 100 into 120.
        TestTables.Add<DesignContentsFunction>($"""<R id="1" functionType="{type}" formatType="1"/>""");
        using var own = new PlayerBonuses([Entry(1, condition, value)]);
        // The conditions have different units. Health for types 118 and 119 counts in
        // ten-thousandths, so 0.5 is 5000, type 104 counts in percent, and type 120 in seconds,
        // where 3.9 reaches 3 but not 4. Types 114 and 115 share the last branch, with two near.
        Assert.Equal(expected, (Function)type switch
        {
            Function.continual_hit => ContentsFunction.GetContinualHitValue(100, 7),
            Function.hp_percent_damage_up => ContentsFunction.GetHPPercentDamageValue(type, 100, 1000),
            Function.emergency_damage_down => ContentsFunction.GetEmergencyDamageValue(100, 30, 100),
            Function.maximum_damage => ContentsFunction.GetMaximumDamageValue(100, 1000),
            Function.hp_over_attack => ContentsFunction.GetHPOverAttack(100, 0.5f),
            Function.hp_under_defence => ContentsFunction.GetHPUnderDefence(100, 0.5f),
            Function.time_hit_attack => ContentsFunction.GetTimeHitAttack(100, 3.9f),
            _ => ContentsFunction.GetNearDamageValue(type, 100, 2),
        }, 9);
    }

    [Fact]
    public void Weak_hits_are_blocked_and_others_avoided_as_often_as_the_chance_says()
    {
        TestTables.Add<DesignContentsFunction>("""
            <R id="1" functionType="112" formatType="1"/><R id="2" functionType="113" formatType="0"/>
            """);
        using (new PlayerBonuses([]))
        {
            // Without a bonus even a hit of 0 goes through, so weakness alone is not enough.
            Assert.False(ContentsFunction.IsBlock(0, 1000));
            Assert.False(ContentsFunction.IsAvoid(0, 1000));
        }

        using (new PlayerBonuses([Entry(1, 0, -0.9), Entry(2, 50, 1)]))
        {
            // A value of -0.9 leaves a limit of 100 out of 1000 health, with 99 below it and 101
            // above.
            Assert.True(ContentsFunction.IsBlock(99, 1000));
            Assert.False(ContentsFunction.IsBlock(101, 1000));
            // Condition 50 means hits below half of the 1000 health: 499 counts and 500 no longer
            // does. The value 1 is a certain chance, so no luck is involved.
            Assert.True(ContentsFunction.IsAvoid(499, 1000));
            Assert.False(ContentsFunction.IsAvoid(500, 1000));
        }

        // A fixed seed makes the draws, and with them the counted share, repeatable.
        Util.SetSeed(1);
        using (new PlayerBonuses([Entry(2, 50, 0.05)]))
        {
            const int hits = 100_000;
            // About 5000 of the 100,000 hits should be avoided, and the tolerance allows 300
            // either way. That is more than four standard deviations, which are about 69 hits
            // here.
            Assert.Equal(0.05, Enumerable.Range(0, hits).Count(_ => ContentsFunction.IsAvoid(499, 1000)) / (double)hits, 0.003);
        }
    }
}
