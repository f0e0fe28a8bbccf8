/*
 * Compares a value of the game with and without one bonus. In the main test Measure starts a fresh
 * arena, grants the bonus if asked, sets up a named moment and lets Read fetch the number that the
 * bonus should change; the two runs are then held against the bonus's own value from the design
 * tables. The last two tests do the same with whole accounts, for rewards and for trained health.
 * Each run disposes its game before the next one starts.
 */
using System.Numerics;
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;
using MoveType = Brimoth.BattleObjectHero.MoveType;
using Stat = Brimoth.DesignContentsFunction.Data.FunctionType;

namespace Brimoth.Game.Tests;

/// <summary>The small bonuses of orbs, traits, pets, teams and weapon cores, each against the same moment without it.</summary>
public sealed class SmallBonusTests
{
    private const int LanternSlash = 1001;
    private const int TuesdayOrb = 2101;
    private const int SockOrb = 2104;
    private const int QuickWit = 6;

    /// <summary>
    /// Moments are set up after the bonus is granted and just before the reading. Most limits
    /// appear as a pair of moments, one on either side, such as 0.5 and 0.499 of full health. "two
    /// foes near" sends all but the first two enemies to 1000, and "heavy" shrinks the maximum
    /// health to 50, so that a blow of the same size takes a far larger share of it.
    /// </summary>
    private static readonly Dictionary<string, Action<SkillArena>> _moments = new()
    {
        [""] = _ => { },
        ["scratched"] = arena => arena.Hero._hp--,
        ["half health"] = arena => arena.Hero._hp = 0.5 * SkillArena.FullHP,
        ["less than half"] = arena => arena.Hero._hp = 0.499 * SkillArena.FullHP,
        ["30% health"] = arena => arena.Hero._hp = 0.3 * SkillArena.FullHP,
        ["less than 30%"] = arena => arena.Hero._hp = 0.299 * SkillArena.FullHP,
        ["hit 2.9 s ago"] = arena => arena.Hero._hitTime = 2.9f,
        ["hit 3 s ago"] = arena => arena.Hero._hitTime = 3,
        ["moving"] = arena => arena.Hero.SetMoveType(MoveType.Move),
        ["two foes near"] = arena => arena.Enemies.Skip(2).ToList().ForEach(foe => foe.Node.Position = new Vector3(1000, 0, 0)),
        ["9 hits"] = arena => arena.Enemy._continualHitCount = 9,
        ["25 hits"] = arena => arena.Enemy._continualHitCount = 25,
        ["99 hits"] = arena => arena.Enemy._continualHitCount = 99,
        ["heavy"] = arena => arena.Hero._hpMax = arena.Enemy._hpMax = arena.Hero._hp = 50,
        ["critical"] = arena => arena.Battle._battleCalcData.Settings._criticalPercentage = 1,
    };

    /// <summary>What each bonus changes.</summary>
    private static double Read(SkillArena arena, Stat stat)
    {
        // Bonuses that protect the hero are read from a blow of the foe against him, and those
        // without a case of their own from a blow of the hero.
        var (hero, foe, calc) = (arena.Hero, arena.Enemy, arena.Battle._battleCalcData);
        // The arena sets both bounds of the damage to 1, so a bonus of 0.1 on one of them lifts
        // the average only to 1.05; 2 * 1.05 - 1 turns that into 1.1, the bound itself. The
        // critical percentages are divided by 100 to match the scale of the bonus values, and the
        // skill stats start from a base of 20.
        return stat switch
        {
            Stat.damage_down or Stat.critical_defence or Stat.hp_percent_damage_down or Stat.emergency_damage_down
                or Stat.around_damage_down_more => arena.Cast(foe, hero, Kind.Attack),
            Stat.moving_defence or Stat.hp_under_defence => hero.GetDefence(foe),
            Stat.character_moveSpeed => hero.GetMoveSpeed(),
            Stat.character_attackDistance => hero.GetAttackDistance(),
            Stat.minDamage or Stat.maxDamage => (2 * calc.GetRandomDamageAvg(null, hero, foe)) - 1,
            Stat.critical2_percentage => calc.GetCritical2Percentage(null, hero, foe) / 100,
            Stat.critical3_percentage => calc.GetCritical3Percentage(null, hero, foe) / 100,
            Stat.attack_hp_percentage => Gain(() => arena.Cast(hero, foe, Kind.Attack)).Health,
            Stat.attack_mp_percentage => Gain(() => arena.Cast(hero, foe, Kind.Attack)).Mana,
            Stat.killheal_mp_percentage => Gain(hero.KillHeal).Mana,
            Stat.Skill_Level or Stat.Skill_NeedMP or Stat.Skill_TargetCount or Stat.Skill_Distance =>
                hero.SkillStat(stat, 20, Call.Table<DesignSkill>().Require(LanternSlash)),
            _ => arena.Cast(hero, foe, Kind.Attack),
        };

        (double Health, double Mana) Gain(Action act)
        {
            (hero._hp, hero._mp) = (0.5 * hero._hpMax, 0.5 * hero._mpMax);
            // The hero starts at half health and half mana, so there is room for a gain. It is
            // returned as a share of the maximum: ending at 0.52 gives 0.02.
            act();
            return ((hero._hp / hero._hpMax) - 0.5, (hero._mp / hero._mpMax) - 0.5);
        }
    }

    /// <param name="times">How many times the bonus counts in that moment.</param>
    [Theory]
    [InlineData(Stat.hp_over_attack, "", 1)]
    [InlineData(Stat.hp_over_attack, "scratched", 0)]
    [InlineData(Stat.time_hit_attack, "hit 2.9 s ago", 0)]
    [InlineData(Stat.time_hit_attack, "hit 3 s ago", 1)]
    [InlineData(Stat.around_damage_up_under, "", 0)]
    [InlineData(Stat.around_damage_up_under, "two foes near", 1)]
    [InlineData(Stat.around_damage_up_more, "", 1)]
    [InlineData(Stat.around_damage_up_more, "two foes near", 0)]
    [InlineData(Stat.continual_hit, "9 hits", 0)]
    [InlineData(Stat.continual_hit, "25 hits", 2)]
    [InlineData(Stat.continual_hit, "99 hits", 5)]
    [InlineData(Stat.hp_percent_damage_up, "", 0)]
    [InlineData(Stat.hp_percent_damage_up, "heavy", 1)]
    [InlineData(Stat.normal_monster_damage_up, "", 1)]
    [InlineData(Stat.damage_down, "", 1)]
    [InlineData(Stat.critical_defence, "", 0)]
    [InlineData(Stat.critical_defence, "critical", -1)]
    [InlineData(Stat.hp_percent_damage_down, "", 0)]
    [InlineData(Stat.hp_percent_damage_down, "heavy", 1)]
    [InlineData(Stat.emergency_damage_down, "30% health", 0)]
    [InlineData(Stat.emergency_damage_down, "less than 30%", 1)]
    [InlineData(Stat.around_damage_down_more, "", 1)]
    [InlineData(Stat.around_damage_down_more, "two foes near", 0)]
    [InlineData(Stat.moving_defence, "", 0)]
    [InlineData(Stat.moving_defence, "moving", 1)]
    [InlineData(Stat.hp_under_defence, "half health", 0)]
    [InlineData(Stat.hp_under_defence, "less than half", 1)]
    [InlineData(Stat.character_moveSpeed, "", 1)]
    [InlineData(Stat.character_attackDistance, "", 1)]
    [InlineData(Stat.minDamage, "", 1)]
    [InlineData(Stat.maxDamage, "", 1)]
    [InlineData(Stat.critical2_percentage, "", 1)]
    [InlineData(Stat.critical3_percentage, "", 1)]
    [InlineData(Stat.attack_hp_percentage, "", 1)]
    [InlineData(Stat.attack_mp_percentage, "", 1)]
    [InlineData(Stat.killheal_mp_percentage, "", 1)]
    [InlineData(Stat.Skill_Level, "", 1)]
    [InlineData(Stat.Skill_NeedMP, "", 1)]
    [InlineData(Stat.Skill_TargetCount, "", 1)]
    [InlineData(Stat.Skill_Distance, "", 1)]
    public void A_small_bonus_gives_what_its_text_promises(Stat stat, string moment, int times)
    {
        // The second run differs from this one only in the granted bonus.
        var (without, _) = Measure(isGranted: false);
        var (with, bonus) = Measure(isGranted: true);

        // The format decides how the bonus counts. With a value of 0.05 that counts twice, a
        // reading of 20 becomes 20.1 if it is added and 22 if it is a factor. A times of 0 expects
        // no change, and -1 expects the value to be taken off. For continual hits the cases show
        // one count for each full ten, up to five: 25 hits give 2 and 99 give 5.
        var isAdded = bonus.GetDesign()!._formatType == DesignContentsFunction.Data.FormatType.Sum;
        Assert.Equal(isAdded ? without + (times * bonus._value) : without * (1 + (times * bonus._value)), with, precision: 4);

        (double Value, ContentsFunctionData Bonus) Measure(bool isGranted)
        {
            // Disposed on leaving Measure, after the value has been read.
            using var arena = new SkillArena();
            var granted = FindBonus(stat);
            if (isGranted)
            {
                // Whatever table the bonus comes from, it is granted through this one list, so the
                // test covers its effect and not the way its owner hands it out.
                ZodiacSignManager.Instance._contentsFunctionData.Add(granted);
                // Asks for the totals to be calculated again, now that the list has changed.
                Global.Instance._isCalcContentsFunction = true;
            }

            // A moment missing from the dictionary throws here, so a misspelt name cannot pass as
            // the plain moment.
            _moments[moment](arena);
            return (Read(arena, stat), granted);
        }
    }

    [Theory]
    [InlineData(BossStage, TuesdayOrb, RelicDust)]
    [InlineData(TowerStage, SockOrb, TraitPoints)]
    public void Orbs_raise_what_bosses_and_towers_pay(int stageId, int orb, int itemId)
    {
        // The cast cuts off the fraction as the payment does: 130 would become 136, not 136.5.
        Assert.Equal((long)(Pay() * 1.05), Pay(orb));

        // Claims the stage's reward once in a new account that owns the given orbs, and returns
        // the count of the one item in question.
        long Pay(params int[] orbs)
        {
            using var game = new HeadlessGame(SampleAccount.New, call =>
            {
                // The way to the stage and the orbs are prepared before the game runs, so the
                // claim already finds them.
                call.OpenWayTo(stageId);
                Array.ForEach(orbs, owned => call.Purse.Set(owned, 1));
            });
            return game.OnServer(call => Spoils.Claim(call, Call.Table<DesignStage>().Require(stageId), 1).Sure.Find(reward => reward._itemId == itemId)!._count);
        }
    }

    [Fact]
    public void A_quick_wit_gets_more_out_of_training()
    {
        var (without, _) = Health(level: 0);
        var (with, trained) = Health(level: 10);
        // Ten levels of the trait add 2 percent of what training gave, not of the hero's whole
        // health: 500 trained points would bring 10 more.
        Assert.Equal(0.02 * trained, with - without, precision: 4);

        static (double All, double Trained) Health(int level)
        {
            using var game = new HeadlessGame(SampleAccount.New, call =>
            {
                call.AddUpgrades((2, 20));
                // The trait is entered even at level 0, so the two accounts differ in nothing but
                // its level.
                call.Account.Get<GetCharacteristicAck>()._list.Add(new CharacteristicData { _designId = QuickWit, _level = level });
            });
            // Both values are read while this game is still alive. The 20 given to
            // GetFunctionValue must match the upgrade level set above.
            var hero = HeroBanner.GetHero();
            return (hero.GetHp(), UpgradeManager.Instance.GetUpgrade(2)!.GetDesignUpgrade()!.GetFunctionValue(20));
        }
    }

    /// <summary>
    /// Takes the first bonus of the wanted kind, searching orbs, traits, pets, legends and pet
    /// synergies in that order, so an earlier table wins if several have it. First throws when none
    /// does, which makes a stat without any source fail its test.
    /// </summary>
    private static ContentsFunctionData FindBonus(Stat stat) => new[]
    {
        Call.Table<DesignEquipment>().FindSlotList(DesignEquipment.Data.Slot.Artifact)!.ConvertAll(orb => orb.GetContentsFunction(1)),
        Call.Table<DesignCharacteristicLevel>()._data.ConvertAll(trait => trait._contentsFunctionData),
        Call.Table<DesignPet>()._data.ConvertAll(pet => pet.GetEquipContentsFunction(1)),
        Call.Table<DesignLegend>()._data.ConvertAll(legend => legend.GetContentsFunction(1)),
        Call.Table<DesignPetSynergy>()._data.ConvertAll(synergy => synergy._contentsFunctionData),
    }.SelectMany(lists => lists).SelectMany(list => list).First(bonus => bonus.GetDesign()!._functionType == stat);
}
