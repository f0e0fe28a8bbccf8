namespace Brimoth;

/// <summary>The configured base values of a battle. Applies the player's bonuses to criticals, spread and damage.</summary>
public sealed class BattleCalcData : Component
{
    private readonly Dictionary<(Type Type, int Key), int> _data = [];
    private Random? _rand;

    public double _criticalPercentage = 1;
    public double _criticalDamage = 1;
    public double _critical2Percentage = 1;
    public double _critical2Damage = 1;
    public double _critical3Percentage = 1;
    public double _critical3Damage = 1;
    public double _minDamage = 1;
    public double _maxDamage = 1;

    public double _hpRegain = 1;
    public double _hpRegainMaxPercentage = 1;
    public double _hpMonsterKillRegain = 1;
    public double _hpMonsterKillRegainMaxPercentage = 1;
    public double _mpRegain = 1;
    public double _mpRegainMaxPercentage = 1;
    public double _mpMonsterKillRegain = 1;
    public double _mpMonsterKillRegainMaxPercentage = 1;
    public double _hpRecoverPerHit = 1;
    public double _hpRecoverPerHitMaxPercentage = 1;
    public double _mpRecoverPerHit = 1;
    public double _mpRecoverPerHitMaxPercentage = 1;

    /// <summary>Enemies within this distance of the hero count as near.</summary>
    public float _nearCheckRangeCF = 1;

    /// <summary>Seconds that must pass between two skills whose cool time is skipped.</summary>
    public float _flashingCoolDown = 10;

    public readonly float _petPositionDistance = 100;

    /// <summary>Lasting effects that several sources may hold at once.</summary>
    public readonly List<string> _buffEffectOverlapData = [ReflectBuffData.EffectName];

    public enum Type
    {
        TowerSkillCount = 0,
        KillCount = 1,
    }

    public void Init()
    {
        var config = TableManager.Require<DesignGameConfig>();
        _criticalPercentage = config.GetGameConfigDouble("criticalPercentage");
        _criticalDamage = config.GetGameConfigDouble("criticalDamage");
        _critical2Percentage = config.GetGameConfigDouble("critical2Percentage");
        _critical2Damage = config.GetGameConfigDouble("critical2Damage");
        _critical3Percentage = config.GetGameConfigDouble("critical3Percentage");
        _critical3Damage = config.GetGameConfigDouble("critical3Damage");
        _minDamage = config.GetGameConfigDouble("minDamage");
        _maxDamage = config.GetGameConfigDouble("maxDamage");
        _hpRegain = config.GetGameConfigDouble("hpRegain");
        _hpRegainMaxPercentage = config.GetGameConfigDouble("hpRegainMaxPercentage");
        _hpMonsterKillRegain = config.GetGameConfigDouble("hpMonsterKillRegain");
        _hpMonsterKillRegainMaxPercentage = config.GetGameConfigDouble("hpMonsterKillRegainMaxPercentage");
        _mpRegain = config.GetGameConfigDouble("mpRegain");
        _mpRegainMaxPercentage = config.GetGameConfigDouble("mpRegainMaxPercentage");
        _mpMonsterKillRegain = config.GetGameConfigDouble("mpMonsterKillRegain");
        _mpMonsterKillRegainMaxPercentage = config.GetGameConfigDouble("mpMonsterKillRegainMaxPercentage");
        _hpRecoverPerHit = config.GetGameConfigDouble("hpRecoverPerHit");
        _hpRecoverPerHitMaxPercentage = config.GetGameConfigDouble("hpRecoverPerHitMaxPercentage");
        _mpRecoverPerHit = config.GetGameConfigDouble("mpRecoverPerHit");
        _mpRecoverPerHitMaxPercentage = config.GetGameConfigDouble("mpRecoverPerHitMaxPercentage");
        _nearCheckRangeCF = config.GetGameConfigFloat("nearCheckRangeCF");
        _flashingCoolDown = config.GetGameConfigFloat("flashingCoolDown");
    }

    // ---- Counters

    public void AddValue(Type type, int key) => _data[(type, key)] = GetValue(type, key) + 1;

    public int GetValue(Type type, int key) => _data.GetValueOrDefault((type, key));

    /// <summary>The sum of the counts of all keys from <paramref name="compare"/> on.</summary>
    public int GetValueCompare(Type type, int compare) =>
        _data.Where(count => count.Key.Type == type && count.Key.Key >= compare).Sum(count => count.Value);

    // ---- Criticals and spread

    public CriticalTiers GetCriticalTiers(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) => new(
        new(GetCriticalPercentage(stage, attacker, target), GetCriticalDamage(stage, attacker, target)),
        new(GetCritical2Percentage(stage, attacker, target), GetCritical2Damage(stage, attacker, target)),
        new(GetCritical3Percentage(stage, attacker, target), GetCritical3Damage(stage, attacker, target)));

    public float GetCriticalPercentage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        Percentage(Evaluate(FunctionType.critical_percentage, _criticalPercentage, stage, attacker, target));

    public double GetCriticalDamage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        Evaluate(FunctionType.critical_damage, _criticalDamage, stage, attacker, target);

    public float GetCritical2Percentage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        Percentage(Evaluate(FunctionType.critical2_percentage, _critical2Percentage, stage, attacker, target));

    public double GetCritical2Damage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        Evaluate(FunctionType.critical2_damage, _critical2Damage, stage, attacker, target);

    public float GetCritical3Percentage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        Percentage(Evaluate(FunctionType.critical3_percentage, _critical3Percentage, stage, attacker, target));

    public double GetCritical3Damage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        Evaluate(FunctionType.critical3_damage, _critical3Damage, stage, attacker, target);

    public double GetRandomDamage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target)
    {
        // Seeded from the shared generator, so that one seed repeats a whole fight.
        _rand ??= new Random(Util.Next());
        var (min, max) = Spread(stage, attacker, target);
        return min + ((max - min) * _rand.NextDouble());
    }

    public double GetRandomDamageAvg(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target)
    {
        var (min, max) = Spread(stage, attacker, target);
        return (min + max) * 0.5;
    }

    // ---- Modifiers of a running damage

    public double GetContinualHitValue(double damage, int continualHitCount) =>
        continualHitCount < 1 ? damage : ContentsFunction.GetContinualHitValue(damage, continualHitCount);

    public double GetHPPercentDamageValue(FunctionType functionType, double damage, double maxHP) =>
        ContentsFunction.GetHPPercentDamageValue((int)functionType, damage, maxHP);

    public double GetEmergencyDamageValue(double damage, double hp, double maxHP) =>
        ContentsFunction.GetEmergencyDamageValue(damage, hp, maxHP);

    public double GetMaximumDamage(double damage, double maxHP) => ContentsFunction.GetMaximumDamageValue(damage, maxHP);

    public double GetNormalMonsterDamageUp(double damage, DesignStage.Data? stage, BattleObjectBase? target) =>
        Evaluate(FunctionType.normal_monster_damage_up, damage, stage, null, target);

    public double GetBossMonsterDamageUp(double damage, DesignStage.Data? stage, BattleObjectBase? target) =>
        Evaluate(FunctionType.boss_monster_damage_up, damage, stage, null, target);

    public bool IsBlock(double damage, double maxHP) => ContentsFunction.IsBlock(damage, maxHP);

    public bool IsAvoid(double damage, double maxHP) => ContentsFunction.IsAvoid(damage, maxHP);

    public double GetAroundDamageValue(FunctionType functionType, double damage, int nearEnemy) =>
        ContentsFunction.GetNearDamageValue((int)functionType, damage, nearEnemy);

    public double GetHPOverAttack(double damage, float hpPercent) => ContentsFunction.GetHPOverAttack(damage, hpPercent);

    public double GetHPUnderDefence(double defence, float hpPercent) => ContentsFunction.GetHPUnderDefence(defence, hpPercent);

    public double GetTimeHitAttack(double damage, float hitTime) => ContentsFunction.GetTimeHitAttack(damage, hitTime);

    private (double Min, double Max) Spread(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        (Evaluate(FunctionType.minDamage, _minDamage, stage, attacker, target),
            Evaluate(FunctionType.maxDamage, _maxDamage, stage, attacker, target));

    private static float Percentage(double chance) => MathF.Min((float)chance * 100, 100);

    private static double Evaluate(
        FunctionType type, double baseValue, DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        ContentsFunction.GetValue((int)type, baseValue, attacker?.Character, 0, stage, target?.Character);
}
