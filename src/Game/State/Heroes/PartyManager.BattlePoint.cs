/*
 * Computes combat power as attack points plus defence points, times a factor for skills and
 * legends, with the fraction cut off. Init loads the weights from the game config and has to run
 * before the first calculation. The methods without a parameter take the battle hero of the party
 * in use and give 0 when there is none, while those with a hero work on the one passed in. Attack
 * is one chain of factors applied to two attack values; defence sums health, mana and defence
 * points and then scales them by the defensive bonuses. Hero bonuses are read through
 * ContentsFunction, with a base value chosen to fit each formula.
 */
namespace Brimoth;

/// <summary>Combat power: the one number for the player's strength.</summary>
public sealed partial class PartyManager
{
    /// <summary>So many points of skills and legends double the combat power.</summary>
    private const double MagicPointsToDouble = 5000;

    /// <summary>The attack distance and the move speed that neither raise nor lower the combat power.</summary>
    private const double NeutralDistance = 200;
    private const float NeutralMoveSpeed = 200;

    /// <summary>The weight of a bonus that applies only now and then.</summary>
    private const double ConditionalWeight = 0.25;

    /// <summary>How many regenerations count towards health and mana.</summary>
    private const int RegainWeight = 20;

    /// <summary>
    /// Base values for the stats below, such as critical chance and regeneration; the defaults
    /// stand until Init reads the table.
    /// </summary>
    private BattleSettings _settings = new();
    /// <summary>
    /// The weights stay 0 until Init finds the table. Nothing throws then: a power with exponent 0
    /// is 1, so attack, health, mana and defence stop making a difference to the result.
    /// </summary>
    private double _attackValue;
    private double _attackValue2;
    private double _defenceValue;
    private double _defenceValue2;
    private double _defenceGrowValue;
    private double _defenceGrowValue2;
    private double _battlepoint_HpValue;
    private double _battlepoint_MpValue1;
    private double _battlepoint_MpValue2;

    /// <summary>Reads the weights, once the tables are there.</summary>
    public void Init()
    {
        if (TableManager.Get<DesignGameConfig>() is not { } config)
        {
            return;
        }

        _settings = BattleSettings.Read(config);
        _attackValue = config.GetGameConfigDouble("battlepoint_AttackValue");
        _attackValue2 = config.GetGameConfigDouble("battlepoint_AttackValue2");
        _defenceValue = config.GetGameConfigDouble("battlepoint_DefenceValue");
        _defenceValue2 = config.GetGameConfigDouble("battlepoint_DefenceValue2");
        _defenceGrowValue = config.GetGameConfigDouble("battlepoint_DefenceGrowValue");
        _defenceGrowValue2 = config.GetGameConfigDouble("battlepoint_DefenceGrowValue2");
        _battlepoint_HpValue = config.GetGameConfigDouble("battlepoint_HpValue");
        _battlepoint_MpValue1 = config.GetGameConfigDouble("battlepoint_MpValue1");
        _battlepoint_MpValue2 = config.GetGameConfigDouble("battlepoint_MpValue2");
    }

    /// <summary>A whole number, beyond all integer types in late play.</summary>
    public double GetCurrentPartyBattleStat() => GetCurrentPartyBattleCharacter() is { } hero ? GetBattleStat(hero) : 0;

    /// <summary>The combat power that the player would have with this hero of his, or with a copy that has grown further.</summary>
    public double GetBattleStat(Character hero) =>
        Math.Truncate((GetBattlePointAttack(hero) + GetBattlePointDefence(hero)) * GetBattlePointMagic());

    /// <summary>The factor for skills and legends.</summary>
    public static double GetBattlePointMagic() =>
        ((SkillManager.Instance.GetBattlePoint() + LegendManager.Instance.GetBattlePoint()) / MagicPointsToDouble) + 1;

    public double GetBattlePointAttack() => GetCurrentPartyBattleCharacter() is { } hero ? GetBattlePointAttack(hero) : 0;

    /// <summary>Of any account's hero, not only the player's.</summary>
    public double GetBattlePointAttack(Character hero)
    {
        // The list is multiplied in this order, so moving an entry can change the rounding.
        // _attackValue comes last as a plain scale.
        ReadOnlySpan<double> factors =
            [hero.GetAttackSpeed(), .. GetCriticalFactors(hero), .. GetDamageFactors(hero), .. GetConditionalFactors(hero), _attackValue];
        // Each attack value is raised on its own and only then added. With an exponent of 2,
        // products of 3 and 4 give 9 + 16 = 25, not 49.
        return Math.Pow(Product(hero.GetAttack(), factors), _attackValue2)
            + Math.Pow(Product(hero.GetAttackDefenceIgnore(), factors), _attackValue2);
    }

    private double[] GetCriticalFactors(Character hero)
    {
        // Each tier builds on the one before, so a higher critical counts only as often as the
        // lower one happens. A chance of 0.5 and a second stat of 0.4 give chance2 = 0.2, hence
        // the factors 1.5 and 1.2.
        var chance = Stat(hero, FunctionType.critical_percentage, _settings._criticalPercentage);
        var chance2 = chance * Stat(hero, FunctionType.critical2_percentage, _settings._critical2Percentage);
        var chance3 = chance2 * Stat(hero, FunctionType.critical3_percentage, _settings._critical3Percentage);
        return
        [
            chance + 1, Stat(hero, FunctionType.critical_damage, _settings._criticalDamage),
            chance2 + 1, Stat(hero, FunctionType.critical2_damage, _settings._critical2Damage),
            chance3 + 1, Stat(hero, FunctionType.critical3_damage, _settings._critical3Damage),
        ];
    }

    /// <summary>
    /// Minimum and maximum damage count as their average. Distance works in full and speed by half:
    /// a distance of 300 gives 1.5, a move speed of 300 only 1.25.
    /// </summary>
    private double[] GetDamageFactors(Character hero) =>
    [
        (Stat(hero, FunctionType.minDamage, _settings._minDamage) + Stat(hero, FunctionType.maxDamage, _settings._maxDamage)) / 2,
        Stat(hero, FunctionType.damage_up, 1),
        Stat(hero, FunctionType.skill_damage, 0) + 1 + (GetAttributeDamage(hero) * ConditionalWeight),
        ((hero.GetAttackDistance() - NeutralDistance) / NeutralDistance) + 1,
        ((hero.GetMoveSpeed() - NeutralMoveSpeed) / (2.0 * NeutralMoveSpeed)) + 1,
    ];

    private static double GetAttributeDamage(Character hero)
    {
        const int byAttribute = (int)DesignContentsFunction.Data.FunctionTargetType.Skill_Attribute;
        var sum = 0.0;
        // Adds up the bonuses from Fire up to, but not including, Max. The base is 0, so an
        // attribute without a bonus adds nothing.
        for (var attribute = DesignSkill.Data.Attribute.Fire; attribute < DesignSkill.Data.Attribute.Max; attribute++)
        {
            sum += ContentsFunction.GetValue(hero, (int)FunctionType.skill_attribute_damage, 0, byAttribute, (int)attribute);
        }

        return sum;
    }

    /// <summary>
    /// The base is 1 here, so a missing bonus leaves the product alone; a value of 1.4 counts as
    /// 1.1 after weighting.
    /// </summary>
    private static double[] GetConditionalFactors(Character hero)
    {
        const int normalMonsters = 1, bosses = 2;
        return
        [
            Weighted(ContentsFunction.GetValueCustomCondition((int)FunctionType.normal_monster_damage_up, 1, hero, normalMonsters)),
            Weighted(ContentsFunction.GetValueCustomCondition((int)FunctionType.boss_monster_damage_up, 1, hero, bosses)),
            Weighted(Stat(hero, FunctionType.continual_hit, 1)),
            Weighted(Stat(hero, FunctionType.hp_percent_damage_up, 1)),
        ];
    }

    public double GetBattlePointDefence() => GetCurrentPartyBattleCharacter() is { } hero ? GetBattlePointDefence(hero) : 0;

    private double GetBattlePointDefence(Character hero)
    {
        // Health and mana points arrive already raised to their own exponents; the sum is then
        // scaled and raised once more. _defenceValue and _defenceValue2 are divisors and must not
        // be 0 in the config.
        var points = GetHpPoints(hero) + GetMpPoints(hero) + Math.Pow(hero.GetDefence() / _defenceValue, _defenceGrowValue);
        return ApplyDefensiveBonuses(hero, Math.Pow(points / _defenceValue2, _defenceGrowValue2));
    }

    private double GetHpPoints(Character hero)
    {
        var hp = hero.GetHp();
        // The smaller of the flat amount and the share of health counts, so neither can inflate
        // the result alone. With 1000 health, a flat 50 and a share of 0.02, it is 20.
        var overTime = Math.Min(
            Stat(hero, FunctionType.heal_hp, _settings._hpRegain), hp * Stat(hero, FunctionType.heal_hp_percentage, _settings._hpRegainMaxPercentage));
        var perKill = Math.Min(
            Stat(hero, FunctionType.killheal_hp, _settings._hpMonsterKillRegain),
            hp * Stat(hero, FunctionType.killheal_hp_percentage, _settings._hpMonsterKillRegainMaxPercentage));
        return Math.Pow(hp + ((overTime + perKill) * RegainWeight), _battlepoint_HpValue);
    }

    private double GetMpPoints(Character hero)
    {
        var mp = hero.GetMp();
        var overTime = Math.Min(
            Stat(hero, FunctionType.heal_mp, _settings._mpRegain), mp * Stat(hero, FunctionType.heal_mp_percentage, _settings._mpRegainMaxPercentage));
        var perKill = Math.Min(
            Stat(hero, FunctionType.killheal_mp, _settings._mpMonsterKillRegain),
            mp * Stat(hero, FunctionType.killheal_mp_percentage, _settings._mpMonsterKillRegainMaxPercentage));
        // Unlike health, mana is divided by a weight before it is raised.
        return Math.Pow((mp + ((overTime + perKill) * RegainWeight)) / _battlepoint_MpValue1, _battlepoint_MpValue2);
    }

    private static double ApplyDefensiveBonuses(Character hero, double points)
    {
        const double criticalDefenceDivisor = 20, damageCapDivisor = 10, noBlock = 100;
        // Only the distance from 1 matters: 0.8 and 1.2 both give a factor of about 1.01.
        points *= (MathF.Abs((float)Stat(hero, FunctionType.critical_defence, 1) - 1) / criticalDefenceDivisor) + 1;
        points /= Stat(hero, FunctionType.damage_down, 1) + 1;
        // Damage reductions are divisors: a value of 0.8 becomes 0.95 after weighting, and
        // dividing by it raises the points.
        points /= Weighted(Stat(hero, FunctionType.hp_percent_damage_down, 1));
        points /= Weighted(Stat(hero, FunctionType.emergency_damage_down, 1));
        // The base of 100 means no block, and results from there up change nothing. A block of 0.2
        // multiplies the points by 1.2.
        if (Stat(hero, FunctionType.block, noBlock) is < noBlock and var block)
        {
            points *= block + 1;
        }

        points *= Weighted(Stat(hero, FunctionType.avoid, 1));
        // A lower damage cap raises the points: 0.5 gives a divisor of 0.95.
        return points / (((Stat(hero, FunctionType.maximum_damage, 1) - 1) / damageCapDivisor) + 1);
    }

    /// <summary>
    /// Callers pass 0 where bonuses are summed, 1 where the result is a factor, and a setting where
    /// the hero starts from a configured value.
    /// </summary>
    private static double Stat(Character hero, FunctionType type, double baseValue) => ContentsFunction.GetValue((int)type, baseValue, hero);

    /// <summary>Multiplied left to right, so that every machine rounds alike.</summary>
    private static double Product(double value, ReadOnlySpan<double> factors)
    {
        foreach (var factor in factors)
        {
            value *= factor;
        }

        return value;
    }

    /// <summary>The factor of a conditional bonus.</summary>
    private static double Weighted(double factor) => ((factor - 1) * ConditionalWeight) + 1;
}
