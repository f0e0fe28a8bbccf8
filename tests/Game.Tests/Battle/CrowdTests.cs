/*
 * Checks where units and floating numbers are drawn in a battle, apart from where the units stand
 * by the rules. The crowd tests set Node.Position, let the game run until the picture has settled
 * and then compare Position, which must stay as set, with LookOffset or LookPosition, which may
 * move away. The label tests raise numbers under UI/DamageRoot and read back their places or
 * texts. _arena is built anew for each case, as xUnit makes a new instance of the class, and
 * Dispose ends it; tests that need a certain stage start and dispose a SampleBattle of their own.
 */
using System.Numerics;

namespace Brimoth.Game.Tests;

public sealed class CrowdTests : IDisposable
{
    private readonly SkillArena _arena = new();

    public void Dispose() => _arena.Dispose();

    [Fact]
    public void Monsters_on_one_spot_are_drawn_apart_and_at_rest_without_moving()
    {
        var spot = new Vector3(-120, 0, 0);
        var heap = _arena.Enemies[..4];
        heap.ForEach(unit => unit.Node.Position = spot);
        _arena.Game.Wait(5);

        var offsets = heap.ConvertAll(unit => unit.LookOffset);
        // Four units make six pairs. The closest pair has to be more than 45 apart, so one overlap
        // is enough to fail.
        Assert.True(Pairs(offsets).Min(pair => Vector3.Distance(pair.A, pair.B)) > 45);
        Assert.All(heap, unit => Assert.Equal(spot, unit.Position));
        Assert.Equal(Vector3.Zero, _arena.Hero.LookOffset);
        // One more frame may shift an offset by less than 0.2, so units that go on trembling or
        // drifting after five seconds are caught.
        _arena.Game.App.Step(1 / 60f);
        Assert.All(heap.Zip(offsets), pair => Assert.True(Vector3.Distance(pair.First.LookOffset, pair.Second) < 0.2f));

        // Now 280 away from the rest, the unit has nobody to make room for, and its offset has to
        // shrink back instead of staying where the heap had pushed it.
        heap[0].Node.Position = new Vector3(-400, 0, 0);
        _arena.Game.Wait(5);
        Assert.True(heap[0].LookOffset.Length() < 1);
    }

    [Fact]
    public void A_crowd_comes_into_sight_bit_by_bit_but_who_is_attacked_at_once()
    {
        using var game = SampleBattle.Start(4, prepare: call => call.OpenWayTo(4, isWon: true));
        var crowd = game.Battle!.GetEnemyList().ToList();
        Assert.Contains(crowd, enemy => enemy.Look.ActiveSelf);
        // First throws if nobody is hidden. With the assertion above it, this shows that the crowd
        // is only partly visible at the start, before any time has passed.
        var unseen = crowd.First(enemy => !enemy.Look.ActiveSelf);
        game.Battle.EnemyCounterattack(game.Battle.User, unseen._respawnIndex);
        Assert.True(unseen.Look.ActiveSelf);

        game.Wait(1.1f);
        Assert.All(crowd, enemy => Assert.True(enemy.Look.ActiveSelf));
    }

    [Theory]
    [InlineData(0, 100)]
    [InlineData(-10, 50)]
    [InlineData(10, -20)]
    public void A_monster_behind_or_before_the_hero_is_drawn_at_his_side(float x, float y)
    {
        // The chained assignment keeps the same vector in place, so the next assertion can prove
        // that only the drawn spot has moved.
        var place = _arena.Enemy.Node.Position = _arena.Hero.Position + new Vector3(x, y, 0);
        _arena.Game.Wait(2);
        Assert.Equal(place, _arena.Enemy.Position);
        // Only X counts here. A monster set 100 above the hero at the same X must still be drawn
        // more than 75 to one side, and Math.Abs leaves open which side.
        Assert.True(Math.Abs(_arena.Enemy.LookPosition.X - _arena.Hero.LookPosition.X) > 75);
    }

    [Fact]
    public void A_monster_in_the_outer_ring_leaps_at_the_hero_for_its_blow_and_back()
    {
        var ring = _arena.Enemies[..6];
        // Six on one spot are more than fit close to the hero, so at least one of them has to be
        // drawn over 150 away from him.
        ring.ForEach(unit => unit.Node.Position = new Vector3(-110, 0, 0));
        _arena.Game.Wait(3);
        var outermost = ring.MaxBy(ApartFromHero)!;
        var place = outermost.LookPosition;
        Assert.True(ApartFromHero(outermost) > 150);

        outermost.Enabled = true;
        _arena.Game.Until(() => outermost.Lunge != default, "it leaps");
        _arena.Game.App.Step(0);
        // The wait ends in the step in which the hero first lacks hit points, so the distance
        // below is that of the blow itself and not of the way there or back.
        _arena.Game.Until(() => _arena.Hero._hp < SkillArena.FullHP, "it strikes");
        Assert.True(ApartFromHero(outermost) < 130);
        outermost.Enabled = false;
        _arena.Game.Wait(1);
        Assert.True(Vector3.Distance(outermost.LookPosition, place) < 10);

        float ApartFromHero(BattleObjectHero unit) => Vector3.Distance(unit.LookPosition, _arena.Hero.LookPosition);
    }

    [Theory]
    [InlineData(-20, 60)]
    [InlineData(30, 20)]
    [InlineData(0, -40)]
    public void A_hero_who_walks_into_a_boss_is_drawn_beside_and_before_him(float x, float y)
    {
        using var game = SampleBattle.Start(FieldBossStage);
        var hero = game.Battle!.User!;
        var boss = game.Battle.GetEnemyList().OfType<BattleObjectHero>().Single(enemy => enemy._isBoss);
        // With both switched off, neither walks or strikes during the second that follows, and the
        // logical place stays comparable.
        hero.Enabled = boss.Enabled = false;
        var place = hero.Node.Position = boss.Position + new Vector3(x, y, 0);
        game.Wait(1);

        Assert.Equal(place, hero.Position);
        // Half the box width, measured from the boss's position, is where his body ends. A smaller
        // Z puts the hero in front of him.
        Assert.True(Math.Abs(hero.LookPosition.X - boss.Position.X) > boss._designActor._boxSizeX / 2);
        Assert.True(hero.LookPosition.Z < boss.Position.Z);
    }

    [Fact]
    public void Who_of_the_party_leaps_at_the_world_boss_is_drawn_beside_him()
    {
        using var game = SampleBattle.Start(WorldBossStage);
        var boss = game.Battle!.GetEnemyList().OfType<BattleObjectHero>().Single();
        var ally = game.Battle._userList.OfType<BattleObjectHero>().First(unit => unit._isShadowUser);
        ally.Enabled = boss.Enabled = false;
        // The ally stands at a lower X than the boss. The difference below has a sign for that
        // reason: being drawn past the boss on his other side would fail.
        ally.Node.Position = boss.Position - new Vector3(120, 0, 0);
        game.Wait(1);
        Assert.True(boss.Position.X - ally.LookPosition.X > boss._designActor._boxSizeX / 2);
    }

    [Fact]
    public void Heals_are_written_over_the_player_and_not_over_the_party_that_nothing_hurts()
    {
        using var game = SampleBattle.Start(WorldBossStage);
        var labels = game.Battle!.Node.Require("UI/DamageRoot");
        foreach (var unit in game.Battle._userList)
        {
            unit.HPHeal(5, designSkillFunction: null);
        }

        Assert.Single(labels.Children, label => label.ActiveSelf);
    }

    [Fact]
    public void Plain_blows_of_one_moment_share_a_number()
    {
        // Five blows of 20, two steps apart, add up in one label: 5 x 20 = 100.
        for (var blow = 0; blow < 5; blow++)
        {
            _arena.Hero.TakePlainHit(20);
            _arena.Game.Step(2);
        }

        var label = Assert.Single(_arena.Battle.Node.Require("UI/DamageRoot").Children, label => label.ActiveSelf);
        Assert.Equal("100", label.Require<UILabel>("Label").Text);
    }

    [Fact]
    public void Numbers_of_one_moment_keep_apart_and_a_later_one_is_in_the_middle_again()
    {
        var root = _arena.Battle.Node.Require("UI/DamageRoot");
        var places = Hurt(times: 6);
        // Two numbers are far enough apart if they differ by more than 60 across or more than 24
        // in height; one of the two is enough. All fifteen pairs of the six are compared.
        Assert.All(Pairs(places), pair => Assert.True(Vector3.Abs(pair.A - pair.B) is { X: > 60 } or { Y: > 24 }));

        // After a second the six are gone, or Hurt would return more than one place. The new
        // number then takes the very place of the first.
        _arena.Game.Wait(1);
        Assert.Equal([places[0]], Hurt(times: 1));

        List<Vector3> Hurt(int times)
        {
            for (var i = 0; i < times; i++)
            {
                _arena.Hero.AddDamageLabel("1.2K", "Prefab_DamageLabel_Character", Vector3.Zero);
            }

            return [.. root.Children.Where(label => label.ActiveSelf).Select(label => label.Position)];
        }
    }

    [Fact]
    public void The_second_number_on_a_boss_stands_higher()
    {
        using var game = SampleBattle.Start(FieldBossStage);
        var boss = game.Battle!.GetEnemyList().OfType<BattleObjectHero>().Single(enemy => enemy._isBoss);
        var first = boss.AddDamageLabel("2.2M", "Prefab_DamageLabel", Vector3.Zero).Position;
        // After only four steps the first number is still fresh, so the second has to rise above
        // it, by more than 24 and with exactly the same X.
        game.Step(4);
        var second = boss.AddDamageLabel("3.3M", "Prefab_DamageLabel", Vector3.Zero).Position;

        Assert.True(second.Y > first.Y + 24 && second.X == first.X, $"{first} {second}");
    }

    /// <summary>
    /// Gives each pair of points once and none with itself, since a point is joined only with those
    /// after it: a, b, c become ab, ac and bc.
    /// </summary>
    private static IEnumerable<(Vector3 A, Vector3 B)> Pairs(List<Vector3> points) =>
        points.SelectMany((a, index) => points.Skip(index + 1).Select(b => (a, b)));
}
