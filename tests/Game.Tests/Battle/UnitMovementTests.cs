/*
 * Checks how units move by knock backs, dashes, steering, wandering, following and summoning.
 * xUnit creates the class anew for each test, so every test has a SkillArena of its own, which
 * Dispose ends. A test places the arena's Hero and Enemy, starts a move and lets game time run,
 * because moves are spread over frames. Units that shall act by themselves are enabled first.
 */
using System.Numerics;
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth.Game.Tests;

public sealed class UnitMovementTests : IDisposable
{
    /// <summary>Where the top and right walls of the field begin.</summary>
    private const float TopWall = 120;
    private const float RightWall = 640;

    private readonly SkillArena _arena = new();

    private BattleObjectHero Hero => _arena.Hero;

    private BattleObjectHero Enemy => _arena.Enemy;

    public void Dispose() => _arena.Dispose();

    /// <summary>
    /// A positive move pushes away from the attacker and a negative one pulls towards him: 300 -
    /// 200 = 100. With both on the same spot the push goes to the right. Near the right wall the
    /// unit would reach 890, but it is stopped at 540, 100 before the wall.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 200, 300)]
    [InlineData(-100, 0, 200, -300)]
    [InlineData(0, 0, 200, 200)]
    [InlineData(300, 0, -200, 100)]
    [InlineData(RightWall - 50, 0, 300, RightWall - 100)]
    public void A_knock_back_ends_at_its_distance_or_before_a_wall(float from, float attacker, float move, float end)
    {
        (Enemy.Node.Position, Hero.Node.Position) = (new(from, 0, 0), new(attacker, 0, 0));
        Enemy.KnockBack(Hero, move, time: 0.3f);
        _arena.Game.Until(() => !Enemy._isKnockBack);

        Assert.Equal(end, Enemy.Position.X, tolerance: 0.5);
        Assert.Equal(0, Enemy.Position.Y, tolerance: 0.01);
    }

    [Fact]
    public void A_stun_does_not_run_down_in_the_air()
    {
        Enemy.Enabled = true;
        Enemy.Stun(0.2f);
        Enemy.KnockBack(Hero, move: 100, time: 0.5f);
        _arena.Game.Wait(0.45f);
        // The knock back lasts 0.5 s, so after 0.45 s the unit is still in the air and its stun
        // must be untouched to the last digit.
        Assert.Equal(0.2f, Enemy._stunTime);

        // This makes 0.85 s in all, enough for 0.5 s in the air and the 0.2 s of stun that follow.
        _arena.Game.Wait(0.4f);
        Assert.False(Enemy.FindBuffEffect("Stun"));
    }

    /// <summary>
    /// The third option means the number of landings for a Dash, but the height of the leap for a
    /// JumpDash. The dash refers to the skill for its hits by id, so that skill is created first.
    /// </summary>
    [Theory]
    [InlineData(Kind.Dash, 3, 3, 0)]
    [InlineData(Kind.JumpDash, 80, 1, 80)]
    public void A_dash_hits_on_each_landing(Kind kind, int option, int landings, float height)
    {
        var aim = _arena.Skill("", _arena.Function(Kind.Attack));
        _arena.Cast(Hero, Hero, kind, $"1,0.2,{option},{aim._id}");
        var highest = 0f;
        // The condition also records the highest point on each check. Its first half is true at
        // all times, as the value starts at 0 and only grows, so the end of the dash alone
        // decides.
        _arena.Game.Until(() => (highest = Math.Max(highest, Hero.Position.Y)) >= 0 && !Hero._dashData.IsActive());

        Assert.Equal(landings, Enemy._continualHitCount);
        Assert.Equal(height, highest, tolerance: 1);
        Assert.Equal(Enemy.Position.X, Hero.Position.X, tolerance: 0.1);
    }

    [Fact]
    public void Nothing_of_a_life_that_was_cut_short_reaches_the_next()
    {
        Hero.ShieldCount(3);
        Hero.Freeze(5);
        Hero.KnockBack(Enemy, move: 300, time: 1);
        // Ten steps are far less than the freeze and the knock back last, so both are still
        // running when the hero is summoned again.
        _arena.Game.Step(10);
        _arena.Battle.UserSummon(isContinueHPMP: false);
        var start = Hero.Position;
        _arena.Game.Wait(1);

        // The very same object is used for the next life, so its old state has to be cleared. A
        // knock back left over would also show as a changed position after the second of waiting.
        Assert.Same(Hero, _arena.Battle.User);
        Assert.Equal((start, false, 0f, 0), (Hero.Position, Hero._isKnockBack, Hero._freezeTime, Hero._shieldCount));
        Assert.Empty(Hero.Node.AllBelow<Particles>());
    }

    [Fact]
    public void A_steered_hero_slides_along_a_wall_and_looks_where_he_goes()
    {
        Hero.Enabled = true;
        // No key is released, so both stay held for the whole two seconds. The wall stops the
        // upward part, while the leftward part must go on.
        _arena.Game.App.Input.Push(new InputEvent(InputKind.KeyDown, Key: Key.Up));
        _arena.Game.App.Input.Push(new InputEvent(InputKind.KeyDown, Key: Key.Left));
        _arena.Game.Wait(2);

        Assert.InRange(Hero.Position.Y, TopWall - 55, TopWall - 51);
        Assert.InRange(Hero.Position.X, -290, -270);
        Assert.True(Hero.Look.Require<Rig>("CharacterRes/Body").FlipX);
    }

    [Fact]
    public void A_hero_amid_foes_turns_from_the_fallen_one_to_the_next_without_a_step()
    {
        _arena.Enemies.ForEach(enemy => enemy.Node.Position = new Vector3(40, 0, 0));
        Hero.Enabled = true;
        var motions = new HashSet<string>();
        var swings = new HashSet<string>();
        for (var frame = 0; frame < 200; frame++)
        {
            _arena.Game.Step();
            motions.Add(Hero.GetCurrentAnimation());
            swings.Add(Hero.Look.Require<Rig>("CharacterRes/Body").Current);
            if (frame % 50 == 0)
            {
                // The target is killed at frames 0, 50, 100 and 150. There may be none at that
                // moment, hence the null check.
                Hero._target?.Kill();
            }
        }

        // The sets keep each animation once, and sorting gives them a fixed order. Any walking
        // between two foes would appear as a further name.
        Assert.Equal([UnitAnimation.Attack, UnitAnimation.Idle], motions.Order());
        Assert.Equal([UnitAnimation.Attack, "attack-other", UnitAnimation.Idle], swings.Order());
    }

    [Fact]
    public void A_wanderer_keeps_near_its_birthplace_and_is_not_stuck_at_a_wall()
    {
        var born = new Vector3(-500, TopWall - 55, 0);
        // With the hero far away and the target cleared, the unit wanders instead of chasing
        // someone.
        Hero.Node.Position = new Vector3(5000, 0, 0);
        Enemy.SetPosition(born);
        Enemy.SetTarget(null);
        Enemy.Enabled = true;
        var places = new HashSet<Vector3>();
        for (var second = 0; second < 30; second++)
        {
            _arena.Game.Wait(1);
            Assert.InRange(Enemy.Position.X - born.X, -50, 99);
            // Add returns false for a place that is already in the set, so a unit that rests for a
            // full second at the wall fails here.
            Assert.True(places.Add(Enemy.Position));
        }
    }

    [Fact]
    public void A_pet_catches_up_and_comes_to_rest_also_in_slow_frames()
    {
        _arena.Battle.Arm();
        var pets = _arena.Battle._battleZoneRoot.AllBelow<BattleObjectHero>().FindAll(unit => unit._petSummonData is not null);
        Hero.Node.Position = new Vector3(-500, 0, 0);
        for (var frame = 0; frame < 100; frame++)
        {
            // Steps of 0.1 s over ten seconds are coarse enough for a pet to overshoot its place
            // and run to and fro, which the idle check would reveal.
            _arena.Game.App.Step(0.1f);
        }

        Assert.Equal(EquipManager.EQUIP_COUNT_PET, pets.Count);
        Assert.All(pets, pet => Assert.Equal(UnitAnimation.Idle, pet.GetCurrentAnimation()));
        Assert.All(pets, pet => Assert.InRange(Vector3.Distance(pet.Position, Hero.Position), 50, 100));
        // The pair tells the quadrant around the hero. There are four of them, and no two pets may
        // share one.
        Assert.Distinct(pets.Select(pet => (pet.Position.X < Hero.Position.X, pet.Position.Y < Hero.Position.Y)));
    }

    [Fact]
    public void A_summon_ends_with_its_time_and_is_no_death()
    {
        var summon = _arena.Battle.UserSkillSummon(Hero, new Vector3(-300, 0, 0), summonTime: 1, isShadowUser: false);
        _arena.Game.Wait(0.95f);
        // At 0.95 of its 1 second the summon is alive and has come more than 100 units closer. The
        // wait below takes it past its time.
        Assert.True(summon is { _isDeath: false, Position.X: > -200 });

        _arena.Game.Wait(0.1f);
        Assert.False(summon.Node.ActiveSelf);
        Assert.True(_arena.Battle.IsPlaying);
    }
}
