/*
 * Checks the hero's stat lines against bonuses put straight into the list of the zodiac signs.
 * Each test adds its rows first, then sets the flag on Global, and only then evaluates, so the
 * values include what was added.
 */
using FunctionType = Brimoth.DesignContentsFunction.Data.FunctionType;

namespace Brimoth.Game.Tests;

/// <summary>
/// All tests start from a new account, which keeps other bonuses from blurring the expected
/// numbers.
/// </summary>
public sealed class HeroStatTests
{
    /// <summary>Bonus ids: the stat times 1000, the target times 10, and 0 to add or 1 for a share.</summary>
    [Theory]
    [InlineData(FunctionType.critical_percentage, 0, 63000, 0, 0.1, 0.15)]
    [InlineData(FunctionType.damage_up, 0, 51001, 0, 0.25, 0.25)]
    [InlineData(FunctionType.boss_monster_damage_up, 2, 102231, 2, 0.3, 0.3)]
    [InlineData(FunctionType.skill_attribute_damage, 1, 54420, 1, 0.2, 0.2)]
    [InlineData(FunctionType.skill_attribute_damage, 1, 54420, 2, 0.2, 0)]
    [InlineData(FunctionType.Pet_Damage, 0, 134001, 0, 0.5, 1.5)]
    [InlineData(FunctionType.Skill_CoolTime, 0, 92000, 0, 0.5, 0)]
    public void A_line_shows_what_its_bonuses_make_of_its_base(
        FunctionType type, int condition, int bonusId, int bonusCondition, double bonus, double expected)
    {
        using var game = new HeadlessGame(SampleAccount.New);
        ZodiacSignManager.Instance._contentsFunctionData.Add(new() { _designId = bonusId, _condition = bonusCondition, _value = bonus });
        Global.Instance._isCalcContentsFunction = true;

        Assert.Equal(expected, HeroStatLines.Evaluate(HeroBanner.GetHero(), type, condition), precision: 6);
    }

    /// <summary>A share of a stat that begins at nothing would stay nothing, and a point more is nothing to a hit of a million.</summary>
    [Fact]
    public void The_seals_of_the_trials_and_the_last_pet_raise_what_they_name()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var hero = HeroBanner.GetHero();
        var lines = TableManager.Require<DesignContentsFunctionList>()._data.FindAll(line => line._type == FunctionType.skill_attribute_damage);
        var pebble = TableManager.Require<DesignPet>()._data[^1].GetContentsFunction(1)[0];

        // The four seals have the ids 2305, 2310, 2315 and 2320, one for each element.
        var seals = Enumerable.Range(1, 4).Select(element => TableManager.Require<DesignArtifact>().Require(2300 + (5 * element))._contentsFunctionData[0]);
        ZodiacSignManager.Instance._contentsFunctionData.AddRange([.. seals, pebble]);
        Global.Instance._isCalcContentsFunction = true;

        // Each seal must raise its own element's line and no other, or a line would show more than
        // 25%. The pet's bonus works as a share: 2% of 1,000,000 gives 1,020,000, where adding it
        // as a plain number would vanish.
        Assert.Equal(["25%", "25%", "25%", "25%"], lines.Select(line => HeroStatLines.Describe(hero, line)));
        Assert.Equal(1_020_000, ContentsFunction.GetValue((int)FunctionType.damage_up, 1_000_000, hero), precision: 0);
    }

    [Fact]
    public void The_portrait_of_the_top_bar_opens_the_list()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Press("TopCharacterInfo/BattleInfo");

        Assert.Equal("World rank -", game.Text("BattleStatRanking"));
        Assert.Contains("1% (30)", game.Find("Detail").AllBelow<UILabel>().Select(label => label.Text));
    }
}
