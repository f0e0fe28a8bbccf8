/*
 * Casts single skill functions between the hero and his enemies and reads the outcome from their
 * hit points, buffs, timers and places. _arena.Cast takes an actor, a target and a function, given
 * ready-made or as a kind with its comma-separated values, and returns the damage that the target
 * took. Casts leave their effects on the units, so their order within a test matters. Time passes
 * only where a test lets the game run or calls TimedRecords.Update itself. Expected damage is
 * mostly given in terms of PlainBlow, so it follows the stats of the units.
 */
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth.Game.Tests;

public sealed class SkillActionTests : IDisposable
{
    /// <summary>
    /// Extra cells for the row of a function that tie it to a buff. What is cast with Debuff is
    /// counted as a debuff and can be removed as such; what is cast with Buff stays.
    /// </summary>
    private const string Buff = "buffSkillId='11'";
    private const string Debuff = "buffSkillId='21'";

    private readonly SkillArena _arena = new();

    private BattleObjectHero Hero => _arena.Hero;

    private BattleObjectHero Enemy => _arena.Enemy;

    /// <summary>
    /// The damage of an uncritical blow of strength 1. It is worked out at each reading, so attack
    /// and defence buffs in force at that moment are included.
    /// </summary>
    private double PlainBlow => Hero.GetAttack(Enemy) - Enemy.GetDefence(Hero);

    public void Dispose() => _arena.Dispose();

    [Fact]
    public void A_blow_wears_down_the_count_shield_then_the_hp_shield_then_kills_once()
    {
        _arena.Cast(Enemy, Enemy, Kind.Shield_Count, "1");
        Enemy.ShieldHP(PlainBlow * 1.25);
        // Even a blow of strength 50 is swallowed whole by the count. The next takes 1 of the 1.25
        // blows that the other shield holds, and the third finds 0.25 left, so 0.75 of it comes
        // through.
        Assert.Equal(0, _arena.Cast(Hero, Enemy, Kind.Attack, "50"));
        Assert.Equal(0, _arena.Cast(Hero, Enemy, Kind.Attack));
        Assert.Equal((false, true), (Enemy.FindBuffEffect("ShieldCount"), Enemy.FindBuffEffect("ShieldHP")));
        Assert.Equal(PlainBlow * 0.75, _arena.Cast(Hero, Enemy, Kind.Attack), 6);
        Assert.False(Enemy.FindBuffEffect("ShieldHP"));

        // The blow leaves 0.7 hit points and the hit after it asks for 5. Hit points must still
        // stop at exactly 0, and the kill is counted once.
        Enemy._hp = PlainBlow + 0.7;
        _arena.Cast(Hero, Enemy, Kind.Attack);
        Enemy.TakePlainHit(5);
        Assert.Equal((0, true), (Enemy._hp, Enemy._isDeath));
        Assert.Equal(1, _arena.Battle._battleCalcData.GetValueCompare(BattleCalcData.Type.KillCount, 0));
    }

    [Fact]
    public void A_critical_blow_multiplies_the_attack()
    {
        var settings = _arena.Battle._battleCalcData.Settings;
        (settings._criticalPercentage, settings._criticalDamage) = (1, 3);
        // The attack is multiplied before defence is taken off, so the ratio is (3A - D) / (A -
        // D), a little more than 3. The tolerance of 0.2 makes room for that.
        Assert.Equal(3, _arena.Cast(Hero, Enemy, Kind.Attack) / PlainBlow, 0.2);
    }

    [Fact]
    public void A_shadow_user_deals_and_takes_nothing_but_still_breaks_a_count_shield()
    {
        Hero._isShadowUser = true;
        Enemy.ShieldCount(1);
        // The first blow uses up the shield; the second shows that there is no damage without one
        // either.
        Assert.Equal(0, _arena.Cast(Hero, Enemy, Kind.Attack) + _arena.Cast(Hero, Enemy, Kind.Attack));
        Assert.Equal(0, Enemy._shieldCount);
        Assert.Equal(0, _arena.Cast(Enemy, Hero, Kind.Attack));
    }

    /// <summary>Two pets live on it: one frees the hero, the other bites into shields.</summary>
    [Fact]
    public void A_boss_stuns_before_he_hits_back_and_shields_himself_with_thorns()
    {
        const int HittingBack = 115, thorns = 112;
        UseAll(HittingBack, Hero);
        UseAll(thorns, Enemy);
        Assert.True(Hero._stunTime > 0 && Enemy._shieldHP > 0);

        void UseAll(int skillId, BattleObjectBase target)
        {
            var skill = TableManager.Require<DesignSkill>().Require(skillId);
            // Lands the functions of the skill one after the other, each with the first of its
            // rows, without waiting for a boss to choose the skill.
            foreach (var function in skill._skillFunctionId)
            {
                SkillHit.Land(Enemy, target, [], skill, new(TableManager.Require<DesignSkillFunction>().GetData(function)![0], 1, 1));
            }
        }
    }

    [Fact]
    public void A_shadow_user_neither_moves_nor_freezes_an_enemy_nor_replaces_the_players_poison()
    {
        const string Poison = "buffSkillId='32'";
        // The poison has to be cast before the hero becomes a shadow user, so that it counts as
        // the player's.
        _arena.Cast(Hero, Enemy, Kind.Poison, "1,3,1", Poison);
        var place = Enemy.Position;

        Hero._isShadowUser = true;
        _arena.Cast(Hero, Enemy, Kind.KnockBack, "100,0.1");
        _arena.Cast(Hero, Enemy, Kind.Freeze, "2");
        _arena.Cast(Hero, Enemy, Kind.Attack_Debuff, "-0.5,9", Debuff);
        _arena.Game.Wait(0.3f);

        // The wait of 0.3 s outlasts the throw of 0.1 s, so any push would show in the place. The
        // single debuff left is the poison.
        Assert.Equal((place, 0, 1), (Enemy.Position, Enemy._freezeTime, Enemy.GetBuffCount(DesignBuff.Data.BuffType.DeBuff)));
    }

    [Fact]
    public void Of_one_kind_the_strongest_buff_counts_and_a_function_replaces_its_own()
    {
        // The same function object is cast twice, so its second cast renews the first. The one of
        // -0.3 is a different function and gets an entry of its own, which makes two debuffs and
        // not three.
        var weak = _arena.Function(Kind.Attack_Debuff, "-0.1,3", Debuff);
        _arena.Cast(Enemy, Hero, weak);
        _arena.Cast(Enemy, Hero, Kind.Attack_Debuff, "-0.3,1", Debuff);
        _arena.Cast(Enemy, Hero, weak);
        _arena.Cast(Hero, Hero, Kind.Attack_Buff, "1,0.5,9", Buff);
        _arena.Cast(Hero, Hero, Kind.Attack_Buff, "0.25,9", Buff);
        Assert.Equal(2, Hero.GetBuffCount(DesignBuff.Data.BuffType.DeBuff));
        Assert.Equal(-0.3, Hero.GetBuffValue(Kind.Attack_Debuff, -1), 6);
        // The buff with three values holds for attribute 1 only, the one with two values for all.
        // Attribute 1 therefore gets the stronger 0.5 and attribute 2 the general 0.25, while -1
        // asks for the strongest of any attribute.
        Assert.Equal([0.5, 0.5, 0.25], new[] { -1, 1, 2 }.Select(attribute => Hero.GetBuffValue(Kind.Attack_Buff, attribute)));

        var sharedEffect = $"{TableManager.Require<DesignBuff>().Require(21)._buffEffect}";
        // The debuff of -0.3 lasts 1 s and has now run out, while the weaker one goes on. Both
        // show the same effect, which must not vanish with the first of them.
        _arena.Game.Wait(1.1f);
        Assert.Equal(-0.1, Hero.GetBuffValue(Kind.Attack_Debuff, -1), 6);
        Assert.True(Hero.FindBuffEffect(sharedEffect));

        _arena.Cast(Hero, Hero, Kind.Debuff_Remover, "");
        Assert.False(Hero.FindBuffEffect(sharedEffect));
        // The remover took the debuffs only; both attack buffs are left.
        Assert.Equal(2, Hero._buffCondition.GetBuffList().Count);
    }

    [Fact]
    public void A_buff_plays_its_effect_in_a_blow_and_not_when_it_is_read()
    {
        const string Shown = $"{Buff} actionEffect='1'";
        _arena.Cast(Hero, Hero, Kind.MoveSpeed_Buff, "0.5,9", Shown);
        _arena.Cast(Hero, Hero, Kind.Attack_Buff, "1,9", Shown);
        var effects = Hero.Effects.EffectRoot.ChildCount;
        // Walking reads the speed buff and GetAttack reads the attack buff. Neither may play an
        // effect, or a mere query would show on the field.
        Hero.Mover.WalkTo(Enemy.Position);
        Hero.GetAttack(Enemy);
        Assert.Equal(effects, Hero.Effects.EffectRoot.ChildCount);

        _arena.Cast(Hero, Enemy, Kind.Attack);
        // Just one more effect: the blow plays that of the attack buff and not that of the speed
        // buff.
        Assert.Equal(effects + 1, Hero.Effects.EffectRoot.ChildCount);
    }

    [Fact]
    public void Ticks_come_one_interval_apart_and_only_while_the_battle_plays()
    {
        Hero._hp = 1000;
        // The values are the strength, the number of ticks and the seconds between them.
        _arena.Cast(Hero, Hero, Kind.HP_Dot_Heal, "0.05,4,0.5");
        _arena.Cast(Enemy, Enemy, Kind.Burn_Resist, "-0.5,9", Buff);
        _arena.Cast(Hero, Enemy, Kind.Burn, "1,3,0.5");
        _arena.Game.Wait(0.6f);
        _arena.Battle.GamePause(true);
        _arena.Game.Wait(3);
        // Only the tick at 0.5 s has come, and it healed 500. The 3 s of the pause would have been
        // enough for all the others.
        Assert.Equal(1500, Hero._hp, 3);
        Assert.True(Enemy.FindBuffEffect("Burn"));

        _arena.Battle.GamePause(false);
        _arena.Game.Wait(3);
        // All four heals are in: 1000 + 4 x 500 = 3000. The burn ticked three times, each halved
        // by the resistance, and its effect ended with it.
        Assert.Equal(3000, Hero._hp, 3);
        Assert.Equal(SkillArena.FullHP - (3 * 0.5 * PlainBlow), Enemy._hp, 6);
        Assert.False(Enemy.FindBuffEffect("Burn"));
    }

    /// <summary>
    /// An immunity to 0 repels attribute 3 as well, whereas one to 2 lets attribute 1 through.
    /// </summary>
    [Theory]
    [InlineData(2, 2, true)]
    [InlineData(2, 1, false)]
    [InlineData(0, 3, true)]
    public void An_immunity_repels_its_attribute(int immuneTo, int attribute, bool isRepelled)
    {
        _arena.Cast(Enemy, Enemy, Kind.Attribute_Immune, $"{immuneTo},5");
        Assert.Equal(isRepelled, _arena.Cast(Hero, Enemy, _arena.Function(Kind.Attack), attribute) == 0);
    }

    [Fact]
    public void Resistances_shorten_a_stun_which_never_cuts_a_longer_one()
    {
        _arena.Cast(Enemy, Enemy, Kind.Stun_Resist, "-0.5,9", Buff);
        _arena.Cast(Enemy, Enemy, Kind.Freeze_Resist, "-1,9", Buff);
        _arena.Cast(Hero, Enemy, Kind.Stun, "4");
        _arena.Cast(Hero, Enemy, Kind.Stun, "1");
        _arena.Cast(Hero, Enemy, Kind.Freeze, "4");
        // The stun of 4 s is halved to 2. The later one would last 0.5 s and leaves the longer one
        // alone. A resistance of -1 takes the whole freeze away.
        Assert.Equal((2, 0), (Enemy._stunTime, Enemy._freezeTime));
    }

    [Fact]
    public void Throws_are_resisted_and_a_pull_ends_at_the_actor()
    {
        var (pushed, pulled) = (_arena.Enemies[0], _arena.Enemies[3]);
        _arena.Cast(pushed, pushed, Kind.KnockBack_Resist, "-0.75,0,9");
        _arena.Cast(Hero, pushed, Kind.KnockBack, "200,0.2");
        // The gap has to be measured before the pull closes it.
        var gap = Reach.Gap(pulled.Position, Hero);
        _arena.Cast(Hero, pulled, Kind.KnockBack, "-5000,0.2");
        _arena.Game.Wait(0.3f);
        // A resistance of -0.75 leaves 50 of the throw of 200. The pull of 5000 is far longer than
        // the way and stops when the gap is closed, not behind the hero.
        Assert.Equal(150, pushed.Position.X, 0.5);
        Assert.Equal(400 - gap, pulled.Position.X, 0.5);
    }

    [Fact]
    public void A_unit_that_is_gathered_in_mid_dash_lands_and_can_act_again()
    {
        var dasher = _arena.Enemies[1];
        var aim = _arena.Skill("", _arena.Function(Kind.Attack));
        _arena.Cast(dasher, dasher, Kind.JumpDash, $"1,1,80,{aim._id}");
        dasher._designCharacter = Enemy._designCharacter;
        // Aimed at the first enemy, the gathering has to catch the dasher nearby as well; the next
        // line makes sure that it did.
        _arena.Cast(Hero, Enemy, Kind.Gather, "500,0.2,1");
        Assert.True(dasher._isKnockBack);
        _arena.Game.Wait(1.5f);
        // Both states have to end. If either stayed on, the throw or the dash would still hold the
        // unit.
        Assert.False(dasher._isKnockBack || dasher._dashData.IsActive());
    }

    [Fact]
    public void Reflections_and_counters_answer_in_reach_once_and_the_dead_do_not_counter()
    {
        // The values are the share, the seconds, the distance and the id of the skill that strikes
        // back.
        var counter = $"0.5,5,400,{_arena.Skill("", _arena.Function(Kind.Attack))._id}";
        _arena.Cast(Enemy, Enemy, Kind.Reflect, "0.25,5,400");
        _arena.Cast(Enemy, Enemy, Kind.Reflect, "0.1,5,400");
        _arena.Cast(Enemy, Enemy, Kind.CounterAttack, counter);
        // The hero can counter too. The enemy must still lose no more than the plain blow below,
        // so a counter is not answered by another.
        _arena.Cast(Hero, Hero, Kind.CounterAttack, counter);
        var reflected = 0.25 * PlainBlow;
        // A counter does at least 1 damage, however high the defence.
        var countered = Math.Max(0.5 * Strike.Roll(Enemy, Hero, _arena.Skill(""), 1).Damage, 1);

        Assert.Equal(PlainBlow, _arena.Cast(Hero, Enemy, Kind.Attack), 6);
        // The two reflections don't add up: only the stronger, 0.25, is taken from the hero,
        // together with one counter.
        Assert.Equal(SkillArena.FullHP - reflected - countered, Hero._hp, 6);

        (Hero._hp, Enemy._counterAttackData._distance, Enemy._reflectData._distance) = (100, 50, 50);
        // Both answers now reach only 50, which is less than the distance between the two, so the
        // hero keeps his 100.
        _arena.Cast(Hero, Enemy, Kind.Attack);
        Assert.Equal(100, Hero._hp);

        (Enemy._hp, Enemy._counterAttackData._distance) = (1, 400);
        // The counter is back in reach, but the blow kills the enemy, who had 1 hit point. The
        // reflection still reaches only 50, so it can't blur the result.
        _arena.Cast(Hero, Enemy, Kind.Attack);
        Assert.Equal(100, Hero._hp);
    }

    [Theory]
    [InlineData("1,0.5,9,37", 6)] // three in reach, twice: the time left over makes the second strike
    [InlineData("1,0.5,9,37,1", 3)] // each only once
    [InlineData("1,0.5,9,37,0,2", 4)] // two at a time
    public void An_aura_cast_twice_strikes_as_one_and_takes_its_effect_along(string values, int strikes)
    {
        // The range ends just behind the third enemy, rounded up so that the gap itself is not cut
        // off.
        var reach = MathF.Ceiling(Reach.Gap(Hero.Position, _arena.Enemies[2]));
        var aura = _arena.Function(Kind.Reflect_Buff, values, $"range='{reach}'");
        _arena.Cast(Hero, Hero, aura);
        _arena.Cast(Hero, Hero, aura);
        // The aura strikes once per update at most. Of the 1.2 s the first strike uses 0.5, the
        // short second update finds 0.7 and strikes again, and the third finds too little. Two
        // separate auras would double the sums.
        TimedRecords.Update(Hero, 1.2f);
        TimedRecords.Update(Hero, 0.01f);
        TimedRecords.Update(Hero, 0.01f);
        Assert.Equal(strikes, _arena.Enemies.Sum(enemy => enemy._continualHitCount));

        TimedRecords.Update(Hero, 9);
        Assert.False(Hero.FindBuffEffect(ReflectBuffData.EffectNameOf(aura)));
    }

    [Fact]
    public void Auras_of_two_skills_show_side_by_side_and_end_each_by_itself()
    {
        // The two differ in their last value, and each shows an effect under its own name.
        var (shorter, longer) = (_arena.Function(Kind.Reflect_Buff, "1,1,2,37"), _arena.Function(Kind.Reflect_Buff, "1,1,5,81"));
        _arena.Cast(Hero, Hero, shorter);
        _arena.Cast(Hero, Hero, longer);
        Assert.All([shorter, longer], function => Assert.True(Hero.FindBuffEffect(ReflectBuffData.EffectNameOf(function))));

        // Three seconds lie between the ends of the two, at 2 s and at 5 s.
        TimedRecords.Update(Hero, 3);
        Assert.False(Hero.FindBuffEffect(ReflectBuffData.EffectNameOf(shorter)));
        Assert.True(Hero.FindBuffEffect(ReflectBuffData.EffectNameOf(longer)));
    }

    [Fact]
    public void Every_function_of_the_game_can_be_cast_by_either_side()
    {
        var skill = TableManager.Require<DesignSkill>().Require(1001);
        // With 1e12 hit points nobody dies on the way, which would spoil the casts that follow.
        _arena.Enemies.Append(Hero).ToList().ForEach(unit => (unit.Enabled, unit._hp, unit._hpMax) = (true, 1e12, 1e12));
        foreach (var function in TableManager.Require<DesignSkillFunction>()._data)
        {
            foreach (var (actor, opponent) in new[] { (Hero, Enemy), (Enemy, Hero) })
            {
                // A function meant for enemies goes to the opponent, any other to the caster
                // himself.
                var target = function._targetTeam == DesignSkillFunction.Data.TargetTeam.Enemy ? opponent : actor;
                SkillHit.Land(actor, target, [], skill, new(function, 30, 35));
            }

            _arena.Game.Step(3);
        }

        // The casts pass if nothing throws. What is checked at the end is that no dash is left
        // hanging: Until fails if one is still active after 3 s.
        _arena.Game.Until(() => !Hero._dashData.IsActive() && !Enemy._dashData.IsActive(), "all have landed", seconds: 3);
    }
}
