namespace Brimoth;

/// <summary>Combat power: the one number for the player's strength.</summary>
public sealed partial class PartyManager
{
    private double _criticalPercentage;
    private double _criticalDamage;
    private double _critical2Percentage;
    private double _critical2Damage;
    private double _critical3Percentage;
    private double _critical3Damage;
    private double _minDamage;
    private double _maxDamage;
    private double _attackValue;
    private double _attackValue2;
    private double _defenceValue;
    private double _defenceValue2;
    private double _defenceGrowValue;
    private double _defenceGrowValue2;
    private long _hpRegain = 1;
    private double _hpRegainMaxPercentage = 1;
    private long _hpMonsterKillRegain = 1;
    private double _hpMonsterKillRegainMaxPercentage = 1;
    private long _mpRegain = 1;
    private double _mpRegainMaxPercentage = 1;
    private long _mpMonsterKillRegain = 1;
    private double _mpMonsterKillRegainMaxPercentage = 1;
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

        _criticalPercentage = config.GetGameConfigDouble("criticalPercentage");
        _criticalDamage = config.GetGameConfigDouble("criticalDamage");
        _critical2Percentage = config.GetGameConfigDouble("critical2Percentage");
        _critical2Damage = config.GetGameConfigDouble("critical2Damage");
        _critical3Percentage = config.GetGameConfigDouble("critical3Percentage");
        _critical3Damage = config.GetGameConfigDouble("critical3Damage");
        _minDamage = config.GetGameConfigDouble("minDamage");
        _maxDamage = config.GetGameConfigDouble("maxDamage");
        _attackValue = config.GetGameConfigDouble("battlepoint_AttackValue");
        _attackValue2 = config.GetGameConfigDouble("battlepoint_AttackValue2");
        _defenceValue = config.GetGameConfigDouble("battlepoint_DefenceValue");
        _defenceValue2 = config.GetGameConfigDouble("battlepoint_DefenceValue2");
        _defenceGrowValue = config.GetGameConfigDouble("battlepoint_DefenceGrowValue");
        _defenceGrowValue2 = config.GetGameConfigDouble("battlepoint_DefenceGrowValue2");
        _hpRegain = config.GetGameConfigLong("hpRegain");
        _hpRegainMaxPercentage = config.GetGameConfigDouble("hpRegainMaxPercentage");
        _hpMonsterKillRegain = config.GetGameConfigLong("hpMonsterKillRegain");
        _hpMonsterKillRegainMaxPercentage = config.GetGameConfigDouble("hpMonsterKillRegainMaxPercentage");
        _mpRegain = config.GetGameConfigLong("mpRegain");
        _mpRegainMaxPercentage = config.GetGameConfigDouble("mpRegainMaxPercentage");
        _mpMonsterKillRegain = config.GetGameConfigLong("mpMonsterKillRegain");
        _mpMonsterKillRegainMaxPercentage = config.GetGameConfigDouble("mpMonsterKillRegainMaxPercentage");
        _battlepoint_HpValue = config.GetGameConfigDouble("battlepoint_HpValue");
        _battlepoint_MpValue1 = config.GetGameConfigDouble("battlepoint_MpValue1");
        _battlepoint_MpValue2 = config.GetGameConfigDouble("battlepoint_MpValue2");
    }

    /// <summary>A whole number, beyond all integer types in late play.</summary>
    public double GetCurrentPartyBattleStat() =>
        Math.Truncate((GetBattlePointAttack() + GetBattlePointDefence()) * GetBattlePointMagic());

    /// <summary>The factor for skills and legends.</summary>
    public static double GetBattlePointMagic() =>
        ((SkillManager.Instance.GetBattlePoint() + LegendManager.Instance.GetBattlePoint()) / 5000.0) + 1;

    public double GetBattlePointAttack() => GetCurrentPartyBattleCharacter() is { } hero ? GetBattlePointAttack(hero) : 0;

    /// <summary>Of any account's hero, not only the player's.</summary>
    public double GetBattlePointAttack(Character hero)
    {
        var percentage = Value(FunctionType.critical_percentage, _criticalPercentage);
        var percentage2 = Value(FunctionType.critical2_percentage, _critical2Percentage);
        var percentage3 = Value(FunctionType.critical3_percentage, _critical3Percentage);
        var attributes = 0.0;
        for (var attribute = 1; attribute <= 4; attribute++)
        {
            attributes += ContentsFunction.GetValue(hero, (int)FunctionType.skill_attribute_damage, 0,
                (int)DesignContentsFunction.Data.FunctionTargetType.Skill_Attribute, attribute);
        }

        var normal = ContentsFunction.GetValueCustomCondition((int)FunctionType.normal_monster_damage_up, 1, hero, 1);
        var boss = ContentsFunction.GetValueCustomCondition((int)FunctionType.boss_monster_damage_up, 1, hero, 2);
        ReadOnlySpan<double> factors =
        [
            hero.GetAttackSpeed(),
            percentage + 1,
            Value(FunctionType.critical_damage, _criticalDamage),
            (percentage * percentage2) + 1,
            Value(FunctionType.critical2_damage, _critical2Damage),
            (percentage * percentage2 * percentage3) + 1,
            Value(FunctionType.critical3_damage, _critical3Damage),
            Value(FunctionType.minDamage, _minDamage) + Value(FunctionType.maxDamage, _maxDamage),
            0.5,
            Value(FunctionType.damage_up, 1),
            Value(FunctionType.skill_damage, 0) + 1 + (attributes * 0.25),
            ((hero.GetAttackDistance() - 200) / 200.0) + 1,
            ((hero.GetMoveSpeed() - 200) / 400.0) + 1,
            Quarter(normal),
            Quarter(boss),
            Quarter(Value(FunctionType.continual_hit, 1)),
            Quarter(Value(FunctionType.hp_percent_damage_up, 1)),
            _attackValue,
        ];
        return Math.Pow(Product(hero.GetAttack(), factors), _attackValue2)
            + Math.Pow(Product(hero.GetAttackDefenceIgnore(), factors), _attackValue2);

        double Value(FunctionType type, double baseValue) => ContentsFunction.GetValue((int)type, baseValue, hero);
    }

    public double GetBattlePointDefence()
    {
        if (GetCurrentPartyBattleCharacter() is not { } hero)
        {
            return 0;
        }

        var (hp, mp) = (hero.GetHp(), hero.GetMp());
        var hpRegain = Regain(hp, FunctionType.heal_hp, _hpRegain, FunctionType.heal_hp_percentage, _hpRegainMaxPercentage)
            + Regain(hp, FunctionType.killheal_hp, _hpMonsterKillRegain, FunctionType.killheal_hp_percentage,
                _hpMonsterKillRegainMaxPercentage);
        var mpRegain = Regain(mp, FunctionType.heal_mp, _mpRegain, FunctionType.heal_mp_percentage, _mpRegainMaxPercentage)
            + Regain(mp, FunctionType.killheal_mp, _mpMonsterKillRegain, FunctionType.killheal_mp_percentage,
                _mpMonsterKillRegainMaxPercentage);
        var points = Math.Pow(hp + (hpRegain * 20), _battlepoint_HpValue)
            + Math.Pow((mp + (mpRegain * 20)) / _battlepoint_MpValue1, _battlepoint_MpValue2)
            + Math.Pow(hero.GetDefence() / _defenceValue, _defenceGrowValue);
        points = Math.Pow(points / _defenceValue2, _defenceGrowValue2);
        points *= ((double)MathF.Abs((float)Value(FunctionType.critical_defence, 1) - 1) / 20) + 1;
        points = points * 1 / (Value(FunctionType.damage_down, 1) + 1);
        points = points * 1 / Quarter(Value(FunctionType.hp_percent_damage_down, 1));
        points = points * 1 / Quarter(Value(FunctionType.emergency_damage_down, 1));
        if (Value(FunctionType.block, 100) is < 100 and var block)
        {
            points = (block + 1) * points;
        }

        points *= Quarter(Value(FunctionType.avoid, 1));
        return points * 1 / (((Value(FunctionType.maximum_damage, 1) - 1) / 10) + 1);

        double Regain(double all, FunctionType amount, long baseAmount, FunctionType most, double baseMost) =>
            Math.Min(Value(amount, baseAmount), all * Value(most, baseMost));

        double Value(FunctionType type, double baseValue) => ContentsFunction.GetValue((int)type, baseValue, hero);
    }

    /// <summary>Multiplied left to right, so that every machine rounds alike.</summary>
    private static double Product(double value, ReadOnlySpan<double> factors)
    {
        foreach (var factor in factors)
        {
            value *= factor;
        }

        return value;
    }

    /// <summary>Conditional bonuses weigh a quarter.</summary>
    private static double Quarter(double value) => ((value - 1) * 0.25) + 1;
}
