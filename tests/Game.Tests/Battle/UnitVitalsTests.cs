/*
 * Checks heals, shields, bars, status effects, drawn weapons and floating labels on the two units
 * of a SkillArena, which each test gets fresh and Dispose ends. Most tests change a unit directly
 * and read the result at once. Game time runs only where an effect, a flash or a label has to end
 * by itself, or where a frame must be drawn.
 */
using System.Numerics;
using HPState = Brimoth.BattleObjectBase.HPState;
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth.Game.Tests;

/// <summary>Heals, bars, and the effects and labels that show what happens to a unit.</summary>
public sealed class UnitVitalsTests : IDisposable
{
    private const int HitEffect = 1;

    private readonly SkillArena _arena = new();

    private BattleObjectHero Hero => _arena.Hero;

    private BattleObjectHero Enemy => _arena.Enemy;

    public void Dispose() => _arena.Dispose();

    /// <summary>
    /// The heal is the smaller of the amount and the share of the full 10,000 HP: half of that is
    /// far above 30, but 0.001 of it is 10.
    /// </summary>
    [Theory]
    [InlineData(30, 0.5, 30)]
    [InlineData(30, 0.001, 10)]
    public void The_natural_heal_is_capped_by_a_share_and_comes_once_a_frame(double amount, double share, double gain)
    {
        var settings = _arena.Battle._battleCalcData.Settings;
        (settings._hpRegain, settings._hpRegainMaxPercentage) = (amount, share);
        Hero._hp = 100;

        // The second value is the total of heals so far. 2.5 s are enough for two heals, but each
        // call gives only one; the next call pays out the second without any new time, and the
        // third finds nothing left.
        foreach (var (deltaTime, heals) in new[] { (2.5f, 1), (0, 2), (0, 2) })
        {
            Hero.Recovery.Heal(deltaTime);
            Assert.Equal(100 + (heals * gain), Hero._hp, tolerance: 1e-6);
        }
    }

    [Fact]
    public void A_drain_kills_once_and_the_dead_regain_nothing()
    {
        // The first drain leaves half a point and the second takes more than that. Together they
        // may count as one kill only.
        Enemy.HPHeal(-SkillArena.FullHP + 0.5, null);
        Enemy.HPHeal(-1, null);
        Assert.Equal(1, _arena.Battle._battleCalcData.GetValue(BattleCalcData.Type.KillCount, 0));

        // A share of 1 keeps the cap out of the way, so a dead hero who stays at 0 does so because
        // he is dead.
        var settings = _arena.Battle._battleCalcData.Settings;
        (settings._hpRecoverPerHit, settings._hpRecoverPerHitMaxPercentage) = (5, 1);
        Hero.HPHeal(-SkillArena.FullHP, null);
        Hero.AttackHeal();
        Hero.KillHeal();
        Assert.Equal(0, Hero._hp);
    }

    [Fact]
    public void The_bar_shows_what_the_next_hit_wears_down()
    {
        var bar = Enemy.Look.Require<UISlider>("UI/Head/HP");
        // The bar shows the counted shield first, then the HP shield, then the health. Here 3 of 4
        // counts remain, which gives 0.75.
        Enemy.HPHeal(-7500, null);
        Enemy.ShieldHP(80);
        Enemy.ShieldHP(50);
        Enemy.ShieldCount(4);
        Enemy.ShieldCountRemove(1);
        Assert.Equal((HPState.BarrierCount, 0.75f), (Enemy.Bars._hpState, bar.Value));

        Enemy.ShieldCountRemove(3);
        // Half of the bar proves that the shield of 80 was kept: the later one of 50 neither
        // replaces it nor is added, as (80 - 40) / 80 = 0.5.
        Enemy.ShieldHPRemove(40);
        Assert.Equal((HPState.BarrierHP, 0.5f), (Enemy.Bars._hpState, bar.Value));

        // Half a point of shield is left, which counts as used up. The bar falls back to the
        // health, 2,500 of 10,000, and the shield's particles are gone.
        Enemy.ShieldHPRemove(39.5);
        Assert.Equal((HPState.Normal, 0.25f), (Enemy.Bars._hpState, bar.Value));
        Assert.Empty(Enemy.Node.AllBelow<Particles>());

        // The heal is larger than what is missing, so the filled part must end exactly at the
        // width of the bar.
        Enemy.HPHeal(SkillArena.FullHP, null);
        Assert.Equal(bar.Node.Require<UISprite>().Width, bar.Foreground!.Width);
    }

    /// <summary>
    /// Adding the same name twice shows one effect in both cases. "ReflectBuff" counts its
    /// additions and needs as many removals, while "1" is gone after the first.
    /// </summary>
    [Theory]
    [InlineData("ReflectBuff", true)]
    [InlineData("1", false)]
    public void A_named_effect_shows_once_and_stays_until_it_is_removed(string name, bool stacks)
    {
        Hero.AddEffect(HitEffect, Vector3.Zero);
        Hero.AddBuffEffect(HitEffect, name);
        Hero.AddBuffEffect(HitEffect, name);
        // The unnamed effect ends within this time by itself, so the one child left is the named
        // effect.
        _arena.Game.Wait(5);
        Assert.Equal(1, Hero.Effects.EffectRoot.ChildCount);

        Hero.RemoveBuffEffect(name);
        Assert.Equal(stacks, Hero.FindBuffEffect(name));

        // Both copies are back in the pool, and end by themselves again.
        Hero.RemoveBuffEffect(name);
        Hero.AddEffect(HitEffect, Vector3.Zero);
        Hero.AddEffect(HitEffect, Vector3.Zero);
        _arena.Game.Wait(5);
        Assert.Equal(0, Hero.Effects.EffectRoot.ChildCount);
    }

    [Fact]
    public void A_frozen_unit_is_blue_again_after_the_flash_of_a_hit()
    {
        var body = Enemy.Look.Require<Rig>("CharacterRes/Body");
        Enemy.Freeze(5);
        var frozen = body.Color;
        Enemy.AddEffect(HitEffect, Vector3.Zero);
        Assert.NotEqual(frozen, body.Color);

        // After the flash the colour must return to that of the frozen unit, not to white, since
        // the freeze still has most of its 5 s to go.
        _arena.Game.Wait(0.3f);
        Assert.Equal(frozen, body.Color);

        Enemy.FreezeRemove(5);
        Assert.Equal((Color.White, UnitAnimation.Idle), (body.Color, body.Current));
    }

    [Fact]
    public void Stars_show_a_stun_until_it_is_over()
    {
        // Removing shortens the time that is left: 2 - 1.5 leaves 0.5 s and the stars stay, and
        // the next 0.5 s end them.
        Enemy.Stun(2);
        Enemy.StunRemove(1.5f);
        Assert.True(Enemy.FindBuffEffect("Stun"));

        Enemy.StunRemove(0.5f);
        Assert.False(Enemy.FindBuffEffect("Stun"));
    }

    [Fact]
    public void The_hero_holds_the_weapon_of_his_legend_else_that_of_his_item()
    {
        // Only rows that name a texture are of use, since the weapon is recognised by its texture
        // among the drawn batches.
        var item = TableManager.Require<DesignEquipment>()._data.First(row => row._textureData._texture.Length > 0);
        var legend = TableManager.Require<DesignLegend>()._data.First(row => row._textureData._texture.Length > 0);
        string[] weapons = [item._textureData._texture, legend._textureData._texture];
        _arena.Game.App.Draws = true;

        Assert.Equal([weapons[0]], Drawn(item._itemId, 0));
        Assert.Equal([weapons[1]], Drawn(item._itemId, legend._id));
        Assert.Empty(Drawn(0, 0));

        // The weapon is set and the frame stepped at once, but the filter runs only when the
        // assertion reads it. Each result must therefore be read before the next call draws
        // another frame.
        IEnumerable<string> Drawn(int itemId, int legendId)
        {
            Hero.SetWeapon(itemId, legendId);
            _arena.Game.Step();
            return weapons.Where(name => _arena.Game.App.DrawList.Batches.Any(batch => batch.Texture.Name == name));
        }
    }

    [Fact]
    public void Labels_and_effects_are_used_again()
    {
        var blow = _arena.Function(Kind.Attack, cells: $"damageEffect='{HitEffect}'");
        var counts = new List<int>();
        for (var i = 0; i < 3; i++)
        {
            _arena.Cast(Hero, Enemy, blow);
            // Two seconds let the labels and effects of one blow end, so that the next blow can
            // take them again.
            _arena.Game.Wait(2);
            counts.Add(_arena.Battle.Node.AllBelow<Component>().Count);
        }

        // The first round may create objects. If later rounds did so too, the number of components
        // below the battle would grow.
        Assert.Equal(counts[0], counts[^1]);
    }

    [Fact]
    public void Every_label_has_a_template_that_ends()
    {
        string[] criticals = ["", "Critical", "Critical2", "Critical3"];
        string[] others = ["DamageLabel_CountBarrier", "DamageLabel_HpBarrier", "HPHealLabel", "MPHealLabel", "EvadeLabel", "DefenseLabel"];
        var names = criticals.SelectMany(tier => new[] { $"{tier}DamageLabel", $"{tier}DamageLabel_Character" })
            .Concat(others).Concat(Enumerable.Range(0, 5).Select(attribute => $"ImmuneLabel{attribute}")).ToList();
        // There are 8 damage labels from four tiers, 6 others and 5 for the attributes, 19 in all.
        // Each call must yield a visible label of its own, or the count below falls short.
        names.ForEach(name => Hero.AddDamageLabel("1", $"Prefab_{name}", Vector3.Zero));
        var root = _arena.Battle.Node.Require("UI/DamageRoot");
        Assert.Equal(names.Count, root.Children.Count(label => label.ActiveSelf));

        _arena.Game.Wait(1);
        Assert.DoesNotContain(root.Children, label => label.ActiveSelf);
    }
}
