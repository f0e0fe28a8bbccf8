/*
 * Holds the counters of a battle and turns base values into the numbers a hit is worked out with.
 * Init must read the settings first; the getters for criticals and spread then pass a base value
 * through Evaluate, which lets ContentsFunction apply the bonuses for the stage, attacker and
 * target. The modifiers further down take a running damage instead of a base value and return the
 * changed one, so their callers chain them and decide the order. Apart from the counters, the only
 * state that changes during play is the random generator.
 */
namespace Brimoth;

/// <summary>The counters of a battle, and its base values. Applies the player's bonuses to criticals, spread and damage.</summary>
public sealed class BattleCalcData : Component
{
    /// <summary>
    /// Keyed by type and key together, so equal keys of two types are counted apart.
    /// </summary>
    private readonly Dictionary<(Type Type, int Key), int> _data = [];
    /// <summary>
    /// Created by the first GetRandomDamage and then kept, so later draws continue one sequence.
    /// </summary>
    private Random? _rand;

    public readonly float _petPositionDistance = 100;

    /// <summary>How the names of lasting effects begin that several sources may hold at once.</summary>
    public readonly List<string> _buffEffectOverlapData = [ReflectBuffData.EffectName];

    public enum Type
    {
        TowerSkillCount = 0,
        KillCount = 1,
    }

    /// <summary>
    /// Until Init has run, these are the defaults of BattleSettings and not the configured values.
    /// </summary>
    public BattleSettings Settings { get; private set; } = new();

    public void Init() => Settings = BattleSettings.Read(TableManager.Require<DesignGameConfig>());

    /// <summary>
    /// Compares beginnings because the names carry an id: "ReflectBuff12" matches the entry
    /// "ReflectBuff". The comparison is ordinal, so case counts.
    /// </summary>
    public bool MayOverlap(string effectName) =>
        _buffEffectOverlapData.Exists(prefix => effectName.StartsWith(prefix, StringComparison.Ordinal));

    // ---- Counters

    public void AddValue(Type type, int key) => _data[(type, key)] = GetValue(type, key) + 1;

    /// <summary>
    /// A pair that was never counted gives 0, which AddValue relies on for its first count.
    /// </summary>
    public int GetValue(Type type, int key) => _data.GetValueOrDefault((type, key));

    /// <summary>The sum of the counts of all keys from <paramref name="compare"/> on.</summary>
    public int GetValueCompare(Type type, int compare) =>
        _data.Where(count => count.Key.Type == type && count.Key.Key >= compare).Sum(count => count.Value);

    // ---- Criticals and spread

    public CriticalTiers GetCriticalTiers(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) => new(
        new(GetCriticalPercentage(stage, attacker, target), GetCriticalDamage(stage, attacker, target)),
        new(GetCritical2Percentage(stage, attacker, target), GetCritical2Damage(stage, attacker, target)),
        new(GetCritical3Percentage(stage, attacker, target), GetCritical3Damage(stage, attacker, target)));

    /// <summary>
    /// The base value is a share, the result a percentage from which CriticalTiers draws: 0.25
    /// becomes 25, and draws of 1 to 2500 out of 10000 succeed.
    /// </summary>
    public float GetCriticalPercentage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        Percentage(Evaluate(FunctionType.critical_percentage, Settings._criticalPercentage, stage, attacker, target));

    /// <summary>
    /// A factor on the damage, not a percentage, so it is neither scaled by 100 nor capped.
    /// </summary>
    public double GetCriticalDamage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        Evaluate(FunctionType.critical_damage, Settings._criticalDamage, stage, attacker, target);

    /// <summary>
    /// The chance of the second tier once the first has succeeded, not its chance among all hits.
    /// </summary>
    public float GetCritical2Percentage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        Percentage(Evaluate(FunctionType.critical2_percentage, Settings._critical2Percentage, stage, attacker, target));

    public double GetCritical2Damage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        Evaluate(FunctionType.critical2_damage, Settings._critical2Damage, stage, attacker, target);

    /// <summary>
    /// Counts only after both earlier tiers: chances of 50, 20 and 10 percent make this tier 1
    /// percent of all hits.
    /// </summary>
    public float GetCritical3Percentage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        Percentage(Evaluate(FunctionType.critical3_percentage, Settings._critical3Percentage, stage, attacker, target));

    public double GetCritical3Damage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        Evaluate(FunctionType.critical3_damage, Settings._critical3Damage, stage, attacker, target);

    /// <summary>
    /// Gives a factor for the damage, drawn evenly between the two limits: with 0.9 and 1.1, a draw
    /// of 0.25 gives 0.9 + 0.2 * 0.25 = 0.95.
    /// </summary>
    public double GetRandomDamage(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target)
    {
        // Seeded from the shared generator, so that one seed repeats a whole fight.
        _rand ??= new Random(Util.Next());
        var (min, max) = Spread(stage, attacker, target);
        return min + ((max - min) * _rand.NextDouble());
    }

    /// <summary>
    /// The middle of the same limits, 1.0 for 0.9 and 1.1. It draws nothing, so calling it does not
    /// shift the random sequence of a fight.
    /// </summary>
    public double GetRandomDamageAvg(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target)
    {
        var (min, max) = Spread(stage, attacker, target);
        return (min + max) * 0.5;
    }

    // ---- Modifiers of a running damage

    public double GetContinualHitValue(double damage, int continualHitCount) =>
        continualHitCount < 1 ? damage : ContentsFunction.GetContinualHitValue(damage, continualHitCount);

    /// <summary>
    /// The function type picks the bonus, so one method serves both the raise on enemies and the
    /// cut on the user's side.
    /// </summary>
    public double GetHPPercentDamageValue(FunctionType functionType, double damage, double maxHP) =>
        ContentsFunction.GetHPPercentDamageValue((int)functionType, damage, maxHP);

    public double GetEmergencyDamageValue(double damage, double hp, double maxHP) =>
        ContentsFunction.GetEmergencyDamageValue(damage, hp, maxHP);

    public double GetMaximumDamage(double damage, double maxHP) => ContentsFunction.GetMaximumDamageValue(damage, maxHP);

    /// <summary>
    /// The running damage takes the place of the base value, and no attacker is handed over. The
    /// target is passed on, and the method itself does not check what kind of monster it is.
    /// </summary>
    public double GetNormalMonsterDamageUp(double damage, DesignStage.Data? stage, BattleObjectBase? target) =>
        Evaluate(FunctionType.normal_monster_damage_up, damage, stage, null, target);

    public double GetBossMonsterDamageUp(double damage, DesignStage.Data? stage, BattleObjectBase? target) =>
        Evaluate(FunctionType.boss_monster_damage_up, damage, stage, null, target);

    /// <summary>
    /// Only answers whether the hit is blocked. The caller lowers the damage.
    /// </summary>
    public bool IsBlock(double damage, double maxHP) => ContentsFunction.IsBlock(damage, maxHP);

    public bool IsAvoid(double damage, double maxHP) => ContentsFunction.IsAvoid(damage, maxHP);

    /// <summary>
    /// The caller counts the near enemies, so that one count can serve several bonuses in a row.
    /// </summary>
    public double GetAroundDamageValue(FunctionType functionType, double damage, int nearEnemy) =>
        ContentsFunction.GetNearDamageValue((int)functionType, damage, nearEnemy);

    public double GetHPOverAttack(double damage, float hpPercent) => ContentsFunction.GetHPOverAttack(damage, hpPercent);

    public double GetHPUnderDefence(double defence, float hpPercent) => ContentsFunction.GetHPUnderDefence(defence, hpPercent);

    public double GetTimeHitAttack(double damage, float hitTime) => ContentsFunction.GetTimeHitAttack(damage, hitTime);

    /// <summary>
    /// Evaluates both limits anew at each call, so a changed bonus counts from the next hit on.
    /// </summary>
    private (double Min, double Max) Spread(DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        (Evaluate(FunctionType.minDamage, Settings._minDamage, stage, attacker, target),
            Evaluate(FunctionType.maxDamage, Settings._maxDamage, stage, attacker, target));

    /// <summary>
    /// Capped at 100, with which every draw succeeds: 1.5 gives 100 and not 150. There is no lower
    /// cap, but at 0 or below no draw succeeds, since the smallest is 0.01.
    /// </summary>
    private static float Percentage(double chance) => MathF.Min((float)chance * 100, 100);

    /// <summary>
    /// A null attacker or target is passed on as a null character. The attacker comes before the
    /// stage and the target after it, an order to keep when editing the call.
    /// </summary>
    private static double Evaluate(
        FunctionType type, double baseValue, DesignStage.Data? stage, BattleObjectBase? attacker, BattleObjectBase? target) =>
        ContentsFunction.GetValue((int)type, baseValue, attacker?.Character, 0, stage, target?.Character);
}
