using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth.Game.Tests;

public sealed class AttackScheduleTests : IDisposable
{
    private const string Immediately = "activeTiming='1'";
    private const string Swung = "actionAnimation='attack' damageCastingTime='0.5'";
    private const int ArrowEffect = 21;

    private readonly SkillArena _arena = new();

    public AttackScheduleTests()
    {
        // Stunned, he starts nothing by himself, while his pending hits still land.
        Hero.Stun(1000);
        Hero.Enabled = true;
    }

    private BattleObjectHero Hero => _arena.Hero;

    public void Dispose() => _arena.Dispose();

    [Theory]
    [InlineData(Swung, Kind.Multiple_Attack, "1,3,0.2", new[] { 0.5, 0.7, 0.9 })]
    [InlineData(Swung, Kind.Multiple_Attack, "1,0.9,0.2", new double[0])]
    [InlineData("actionAnimation='attack'", Kind.Attack, "1", new[] { 0.3 })]
    [InlineData(Immediately, Kind.Attack, "1", new[] { 0.0 })]
    public void Hits_land_after_the_casting_time(string skill, Kind kind, string values, double[] seconds)
    {
        Use(_arena.Skill(skill, _arena.Function(kind, values)));

        Assert.Equal(seconds, HitTimes(_arena.Enemy), WithinThreeFrames);
    }

    [Fact]
    public void An_arrow_hits_when_it_has_flown_and_is_used_again()
    {
        var skill = _arena.Skill(Immediately, _arena.Function(Kind.Attack, cells: $"arrowEffect='{ArrowEffect}'"));
        var muzzle = Hero.GetCenterPos() + Hero.GetArrowAttackOffset(isLeft: true, skill);
        var target = _arena.Enemies[5];
        _arena.Enemies.Where(enemy => enemy != target).ToList().ForEach(enemy => enemy.Node.Position *= 10);
        var flight = (target.GetCenterPos() - muzzle).Length() / TableManager.Require<DesignSkillEffect>().Require(ArrowEffect)._arrowSpeed;
        Assert.True(muzzle.X > Hero.Position.X);

        for (var shot = 0; shot < 2; shot++)
        {
            Use(skill);
            Assert.Equal([flight], HitTimes(target), WithinThreeFrames);
        }

        Assert.Equal(1, _arena.Battle._throwManager.Node.ChildCount);
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(ArrowEffect, true)]
    public void The_splash_around_a_target_that_died_is_hit_only_by_an_arrow_on_its_way(int arrowEffect, bool isHit)
    {
        var function = _arena.Function(Kind.Attack, cells: $"range='120' arrowEffect='{arrowEffect}'");
        Use(_arena.Skill(isHit ? Immediately : Swung, function));
        _arena.Game.Step();
        _arena.Enemy.Kill();

        Assert.Equal(isHit, HitTimes(_arena.Enemies[1]).Count > 0);
    }

    [Fact]
    public void A_unit_frozen_by_a_hit_leaves_the_hits_that_are_pending()
    {
        Use(_arena.Skill(Swung, _arena.Function(Kind.Attack, cells: "targetCount='2'")));
        Use(_arena.Skill(Immediately, _arena.Function(Kind.Freeze, "5")));

        Assert.Single(HitTimes(_arena.Enemies[1]));
        Assert.Equal(SkillArena.FullHP, _arena.Enemy._hp);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(1001, true)]
    public void Steering_cancels_a_basic_attack_but_no_skill_of_the_hero(int skillId, bool lands)
    {
        Use(TableManager.Require<DesignSkill>().Require(skillId));
        Hero.StunRemove(Hero._stunTime);
        _arena.Game.App.Input.Push(new InputEvent(InputKind.KeyDown, Key: Key.Down));

        Assert.Equal(lands, HitTimes(_arena.Enemy).Count > 0);
    }

    private static bool WithinThreeFrames(double expected, double actual) => actual >= expected && actual <= expected + (3.1 / 60);

    private void Use(DesignSkill.Data skill) => Hero.UseSkill([new() { _designSkill = skill }]);

    /// <summary>The seconds from now at which the unit loses hit points.</summary>
    private List<double> HitTimes(BattleObjectBase unit)
    {
        var times = new List<double>();
        for (var frame = 1; frame <= 90; frame++)
        {
            var before = unit._hp;
            _arena.Game.Step();
            if (unit._hp < before)
            {
                times.Add(frame / 60.0);
            }
        }

        return times;
    }
}
