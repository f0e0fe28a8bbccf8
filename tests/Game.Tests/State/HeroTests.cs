/*
 * Checks how a Character turns the design tables into health, attack, damage and skills, and what
 * an unknown design id or a copy gives. The constructor clears the shared tables and fills them
 * with a few small rows before each test, since xUnit builds a new instance for every test. The
 * tests then set a hero's fields and compare a getter with a sum written out from those rows. A
 * changed number in a row therefore changes the expected values of several tests.
 */
namespace Brimoth.Game.Tests;

/// <summary>Heroes and monsters. All results are worked out by hand.</summary>
public sealed class HeroTests
{
    public HeroTests()
    {
        TestTables.Clear();
        // Bonus entries name a row here by its id, not by its functionType. Rows 3 and 6 share
        // functionType 51 but differ in formatType: in the damage test the value of row 3 is added
        // to 1, while that of row 6 multiplies the result.
        TestTables.Add<DesignContentsFunction>("""
            <R id="1" functionType="41" formatType="0"/>
            <R id="2" functionType="47" formatType="1"/>
            <R id="3" functionType="51" formatType="1"/>
            <R id="4" functionType="52" formatType="1"/>
            <R id="5" functionType="50" formatType="0"/>
            <R id="6" functionType="51" formatType="2"/>
            """);
        // Row 2 names skill 999, which has no DesignSkill row, and row 3 has no skill at all. The
        // skin test needs both.
        TestTables.Add<DesignCharacter>("""
            <R id="1" levelupType="1" upgradeType="1" enchantType="1" hp="100" growHp="10" mp="5" growMp="0" attack="20" growAttack="2"
               contentsFunctionType="1" contentsFunctionCondition="0" contentsFunctionValue="1" attackDistance="300" skill="101"/>
            <R id="2" upgradeType="1" hp="100" growHp="10" skill="102,999" contentsFunctionType="4" contentsFunctionCondition="0" contentsFunctionValue="-0.25"/>
            <R id="3"/>
            """);
        TestTables.Add<DesignCharacterLevel>(
            """<R id="1" type="1" grade="1" level="7" plusStat="30"/><R id="2" type="1" grade="2" level="7" plusStat="50"/>""");
        TestTables.Add<DesignCharacterUpgrade>("""<R id="1" type="1" grade="1" plusStat="4"/><R id="2" type="1" grade="2" plusStat="6"/>""");
        TestTables.Add<DesignCharacterEnchant>("""
            <R id="1" type="1" enchantLevel="1" needItemType="11,12" needItemContentsFunctionType="1,1" needItemContentsFunctionCondition="0,0"
               needItemContentsFunctionValue="10,20" contentsFunctionType="1" contentsFunctionCondition="0" contentsFunctionValue="1000"/>
            <R id="2" type="1" enchantLevel="2" needItemType="11,12" needItemContentsFunctionType="1,1" needItemContentsFunctionCondition="0,0"
               needItemContentsFunctionValue="100,200" contentsFunctionType="1" contentsFunctionCondition="0" contentsFunctionValue="2000"/>
            """);
        TestTables.Add<DesignCharacterMagic>("""
            <R id="5" contentsFunctionType="1" contentsFunctionCondition="0" contentsFunctionValue="0.5"/>
            """);
        TestTables.Add<DesignSkill>("""<R id="101"/><R id="102"/><R id="103"/>""");
    }

    /// <summary>
    /// Health is hp plus growHp times the plusStat of the level row and of the upgrade row: 100 +
    /// 300 + 40 = 440, and 660 at grade 2. The monster of level 5 counts level - 1 = 4 instead of a
    /// level row, which gives 180.
    /// </summary>
    [Fact]
    public void A_hero_grows_by_the_row_of_its_level_and_a_monster_by_the_level_itself()
    {
        var hero = TestBonuses.Hero([]);
        hero._level = 7;
        Assert.Equal(100 + (30 * 10) + (4 * 10), hero.GetHpBase());

        // The level's row depends on the grade too.
        hero._grade = 2;
        Assert.Equal(100 + (50 * 10) + (6 * 10), hero.GetHpBase());

        var monster = new Character { _designId = 2, _level = 5, _isUser = false };
        Assert.Equal(100 + (4 * 10) + (4 * 10), monster.GetHp());
    }

    /// <summary>
    /// Both slots of each level reached count in full, and a filled slot adds its value from the
    /// next level's row. Level 1 with slot 1 filled gives 30 + 100. Level 2 has no next row, so its
    /// filled slot adds nothing to the 330.
    /// </summary>
    [Theory]
    [InlineData(0, "", 1)]
    [InlineData(0, "2", 1 + 20)]
    [InlineData(1, "", 1 + 30)]
    [InlineData(1, "1", 1 + 30 + 100)]
    [InlineData(2, "1", 1 + 330)]
    public void Enchant_slots_give_their_bonus_when_they_are_filled(int level, string filled, double attack)
    {
        var hero = TestBonuses.Hero([]);
        hero._enchantLevel = level;
        hero._equip = [filled.Contains('1'), filled.Contains('2')];
        Assert.Equal(20 + (4 * 2) + attack, hero.GetAttack());
        // The 1000 and 2000 of the level rows come out of this list and are not part of the attack
        // checked above.
        Assert.Equal(new[] { 0, 1000, 3000 }[level], hero.GetEnchantContentsFunctionList().Sum(entry => entry._value));
        Assert.False(hero.IsEnchant());
    }

    [Fact]
    public void New_potentials_count_at_once()
    {
        var owner = new TestBonuses.Owner([]);
        var hero = new Character { _designId = 1, Owner = owner };
        // This is 20 + 4 * 2 + 1. Attack is read once before the potentials exist, so that a
        // result kept from here would show below.
        Assert.Equal(29, hero.GetAttack());
        // Magic 6 has no table row and adds nothing; magic 5 brings the 0.5.
        owner.Magics.AddRange([5, 6]);
        hero.SetMagicList(owner.Magics);
        Assert.Equal(29.5, hero.GetAttack());
    }

    [Fact]
    public void Damage_meets_what_raises_it_and_what_the_enemy_has_against_it()
    {
        var hero = TestBonuses.Hero([TestBonuses.Entry(3, 0, 0.5), TestBonuses.Entry(6, 0, 2)]);
        Assert.Equal(100 * 1.5 * 2, hero.GetDamageCalc(100, null, null));
        // The enemy's -0.25 joins the hero's 0.5 in one sum before the factor applies: 100 * 1.25
        // * 2 = 250, not 300 * 0.75 = 225.
        Assert.Equal(100 * (0.5 + 1 - 0.25) * 2, hero.GetDamageCalc(100, null, new Character { _designId = 2, _isUser = false }));

        // A factor of 0 gives 0 here.
        Assert.Equal(0, TestBonuses.Hero([TestBonuses.Entry(6, 0, 0)]).GetDamageCalc(100, null, null));
    }

    [Fact]
    public void Stats_have_their_own_bounds_and_order()
    {
        // The flat parts are summed to 29 before the -0.5 halves them to 14.5. The 3 from row 5 is
        // cut down to the upper bound of 0.7.
        var hero = TestBonuses.Hero([TestBonuses.Entry(2, 0, -0.5), TestBonuses.Entry(5, 0, 3)]);
        Assert.Equal((20 + 8 + 1) * 0.5, hero.GetAttack());
        Assert.Equal(0.7f, hero.GetCriticalDefence());
        Assert.Equal(300, hero.GetAttackDistance());
        Assert.Equal(0, hero.GetSkillDamage(101));
    }

    [Fact]
    public void A_skin_may_bring_skills_and_a_stage_adds_some()
    {
        TestTables.Add<DesignLegend>("""<R id="8" characterId="3"/><R id="9" characterId="2"/>""");
        var hero = TestBonuses.Hero([]);
        hero._addSkills.Add(103);
        Assert.Equal([101, 103], hero.GetSkillList(true, null).Select(skill => skill._id));
        // Skin 8 belongs to character 3, which has no skills, so the hero keeps 101. Skin 9
        // replaces it with 102 and drops the unknown 999.
        hero._legendId = 8;
        Assert.Equal([101, 103], hero.GetSkillList(true, null).Select(skill => skill._id));
        hero._legendId = 9;
        Assert.Equal([102, 103], hero.GetSkillList(true, null).Select(skill => skill._id));
        var patterns = TestTables.Add<DesignWorld>("""<R id="1" worldmapType="16"/>""").GetData(1);
        Assert.Equal([103], hero.GetSkillList(false, patterns).Select(skill => skill._id));
    }

    [Fact]
    public void An_unknown_hero_is_kept_and_worth_nothing()
    {
        var hero = new Character { _designId = 77, Owner = new TestBonuses.Owner([]) };
        Assert.Equal((0, 0, 0, ""), (hero.GetHp(), hero.GetAttack(), hero.GetAttackDistance(), hero.GetName()));
        Assert.Empty(hero.GetSkillList(true, null));
        Assert.Empty(hero.GetEnchantContentsFunctionList());
    }

    [Fact]
    public void Copies_go_their_own_way()
    {
        var hero = TestBonuses.Hero([]);
        (hero._level, hero._equip) = (7, [true]);
        var copy = hero.Copy();
        // The list itself has to be copied: a shared one would empty the slot of the first hero
        // too. IsEquip counts slots from 1, so slot 1 is index 0.
        copy._equip[0] = false;
        copy._level = 1;
        Assert.True(hero.IsEquip(1));
        Assert.Equal(7, hero._level);
    }
}
