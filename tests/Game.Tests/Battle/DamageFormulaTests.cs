/*
 * Pins the arithmetic of battle damage: direct hits, ticks of damage over time, critical tiers,
 * shields, the way damage is booked in each kind of world, and reflection. The tests are tables of
 * inputs and results that call the calculation directly, without a running battle. The hit and
 * tick tests share _formula and give each case a copy with its own Defence, so no case alters it
 * for the next.
 */
using CriticalType = Brimoth.BattleObjectBase.CriticalType;
using MapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.Game.Tests;

/// <summary>Cases worked by hand.</summary>
public sealed class DamageFormulaTests
{
    /// <summary>Attack 100, doubled by gear; 10 of it ignores defence; criticals lose a quarter; skill bonuses of 50 %.</summary>
    private static readonly HitFormula _formula = new(
        Attack: 100, BoostedAttack: 200, Defence: 0, DefenceIgnore: 10, CriticalDefence: 0.25f, SkillFactor: 1.5);

    /// <summary>
    /// The multiplier scales the boosted attack and the ignored defence, but not the defence
    /// itself. The floor starts from the plain attack: with a multiplier of 4 it is 100 x 4 x 1.5 x
    /// 0.1 = 60. In the last case freezing would leave 11.25, so the floor of 15 holds and is not
    /// halved in turn.
    /// </summary>
    [Theory]
    [InlineData(1, 50, false, false, 240)] // (200 - 50 + 10) x 1.5
    [InlineData(3, 50, false, false, 870)] // (600 - 50 + 30) x 1.5
    [InlineData(3, 50, true, false, 652.5)] // a quarter off
    [InlineData(1, 50, false, true, 120)] // frozen: half
    [InlineData(1, 1000, false, false, 15)] // the floor: 100 x 1.5 x 0.1, without the gear
    [InlineData(4, 1000, true, false, 60)] // grows with criticals, and critical defence doesn't touch it
    [InlineData(1, 195, false, true, 15)] // 22.5 halved would be below it
    public void A_hit(double multiplier, double defence, bool isCritical, bool isFrozen, double damage) =>
        Assert.Equal(damage, (_formula with { Defence = defence }).Hit(multiplier, isCritical, isFrozen), 9);

    /// <summary>
    /// The multiplier of a tick is _skillOffset times the critical factor: 0.5 for a plain tick and
    /// 0.5 x 2 = 1 for a critical one, hence 100 and 200 at the start. Resistance comes before the
    /// flat sums: 82.5 x 0.5 = 41.25, then 1.1 x (41.25 + 12 - 2.5) x 1.5 = 83.7375. That last 1.5
    /// is 1 + 0.75 - 0.25.
    /// </summary>
    [Theory]
    [InlineData(50, 0, CriticalType.None, 151.8)] // (100 - 50 + 5) x 1.5 = 82.5; 1.1 x (82.5 + 12 - 2.5) x 1.5
    [InlineData(50, -0.5, CriticalType.None, 83.7375)] // 41.25
    [InlineData(50, 0, CriticalType.Critical, 312.675)] // (200 - 50 + 10) x 0.75 x 1.5 = 180
    [InlineData(900, 0, CriticalType.None, 28.05)] // the floor, 7.5, comes before the sums
    public void A_tick(double defence, double resist, CriticalType critical, double damage)
    {
        var dot = new BuffCondition.BuffDotData
        {
            _formula = _formula with { Defence = defence },
            _criticalTiers = new(new(50, 2), default, default),
            _skillOffset = 0.5,
            _resist = resist,
            _sumDamageUp = 12,
            _sumDamageDown = -2.5,
            _multiplyDamageUp = 0.75,
            _multiplyDamageDown = -0.25,
            _randomRange = 1.1,
        };
        Assert.Equal(damage, dot.GetDamage(critical), 9);
    }

    /// <summary>
    /// A draw succeeds up to a hundred times the chance: at 25, 2500 is a critical and 2501 is not.
    /// Factors multiply from tier to tier while the buff of 1.5 enters once, so the third tier
    /// gives 2 x 3 x 5 x 1.5 = 45.
    /// </summary>
    [Theory]
    [InlineData(25, new[] { 2501 }, CriticalType.None, 1)]
    [InlineData(25, new[] { 2500, 1001 }, CriticalType.Critical, 3)]
    [InlineData(25, new[] { 1, 1000, 501 }, CriticalType.Critical2, 9)]
    [InlineData(25, new[] { 1, 1, 500 }, CriticalType.Critical3, 45)]
    [InlineData(0, new[] { 1 }, CriticalType.None, 1)]
    [InlineData(100, new[] { 10000, 10000 }, CriticalType.Critical, 3)]
    public void Each_critical_tier_is_drawn_only_after_the_one_before(float chance, int[] draws, CriticalType reached, double factor)
    {
        var tiers = new CriticalTiers(new(chance, 2), new(10, 3), new(5, 5)).WithBuff(1.5);
        // The queue pins the number of draws as well: Dequeue throws on one too many, and
        // Assert.Empty below finds one too few.
        var left = new Queue<int>(draws);
        Assert.Equal(reached, tiers.Roll(left.Dequeue));
        Assert.Empty(left);
        Assert.Equal(factor, tiers.Apply(1, reached));
    }

    /// <summary>
    /// A count above zero swallows the whole hit, even one of 1e30 or of nothing, and spares the
    /// shield's hit points. Otherwise these absorb what they can: 150 against 100 leaves 50. A
    /// count of -1 acts like none.
    /// </summary>
    [Theory]
    [InlineData(150, 0, 0, 150, 0, false)]
    [InlineData(150, 0, 100, 50, 100, false)]
    [InlineData(100, 0, 100, 0, 100, false)]
    [InlineData(60, 0, 100, 0, 60, false)]
    [InlineData(1e30, 1, 100, 0, 0, true)]
    [InlineData(0, 2, 0, 0, 0, true)]
    [InlineData(150, -1, 0, 150, 0, false)]
    public void Shields(double damage, int count, double shieldHP, double left, double absorbed, bool usedCount) =>
        Assert.Equal(new(left, absorbed, usedCount), ShieldResult.Of(damage, count, shieldHP));

    [Theory]
    [InlineData(MapType.Normal, true, true, false, false, false)]
    [InlineData(MapType.Boss, true, true, true, false, false)]
    [InlineData(MapType.Trial, false, false, false, false, false)]
    [InlineData(MapType.WorldBoss, false, false, true, true, false)]
    [InlineData(MapType.GuildBattle, true, true, true, false, true)]
    [InlineData(MapType.Passive, true, false, true, false, true)]
    [InlineData(MapType.Passive, false, true, false, false, false)]
    public void Where_the_damage_goes(MapType mapType, bool isBoss, bool isGoal, bool scores, bool passesThrough, bool isRestored) =>
        Assert.Equal(new(scores, passesThrough, isRestored), DamageRoute.OfEnemy(WorldRules.Of(mapType).Damage, isBoss, isGoal));

    /// <summary>
    /// Half of 4000 would be 2000, so the full 1000 is the limit.
    /// </summary>
    [Theory]
    [InlineData(400, 0.5f, 200)]
    [InlineData(4000, 0.5f, 1000)]
    public void A_reflection_by_rate_stops_at_the_full_hit_points(double damage, float share, double reflected) =>
        Assert.Equal(reflected, new ReflectRateData { _value = share }.GetDamage(damage, hpMax: 1000), 9);
}
