/*
 * Computes the stats and damage terms of a hero or monster on demand. A base value comes from the
 * design row plus growth by level and grade; Evaluate then passes it to ContentsFunction together
 * with the stat's type, the stage and a target. The getters ending in Base stop before the
 * bonuses. GetDamageCalc joins this unit's damage_up terms with the enemy's damage_down terms into
 * one formula. Base values are 0 when the hero has no row.
 */
namespace Brimoth;

/// <summary>The stats of a hero or monster: row, growth, and all bonuses.</summary>
public sealed partial class Character : IStatOwner
{
    /// <summary>
    /// Upper limit of what GetCriticalDefence returns, however many bonuses there are.
    /// </summary>
    private const double MaxCriticalDefence = 0.7;

    /// <summary>
    /// The unit itself goes in as the target here, where attack and defence pass the enemy.
    /// </summary>
    public double GetHp(DesignStage.Data? stage = null) => Evaluate(FunctionType.character_hp, GetHpBase(), stage, this);

    /// <summary>
    /// Growth comes on top of the row's value: 100 hp with a growth of 10 and 6 steps in total
    /// gives 160.
    /// </summary>
    public double GetHpBase() => GetDesignCharacter() is { } row ? row._hp + GetGrowStat(row._growHp) : 0;

    public double GetMp(DesignStage.Data? stage = null) => Evaluate(FunctionType.character_mp, GetMpBase(), stage, this);

    public double GetMpBase() => GetDesignCharacter() is { } row ? row._mp + GetGrowStat(row._growMp) : 0;

    /// <summary>Attack reductions apply after all other bonuses.</summary>
    public double GetAttack(DesignStage.Data? stage = null, Character? enemy = null) => Evaluate(
        FunctionType.character_attack_down, Evaluate(FunctionType.character_attack, GetAttackBase(), stage, enemy), stage, enemy);

    public double GetAttackBase() => GetDesignCharacter() is { } row ? row._attack + GetGrowStat(row._growAttack) : 0;

    public double GetDefence(DesignStage.Data? stage = null, Character? enemy = null) =>
        Evaluate(FunctionType.character_defence, GetDefenceBase(), stage, enemy);

    public double GetDefenceBase() => GetDesignCharacter() is { } row ? row._defence + GetGrowStat(row._growDefence) : 0;

    /// <summary>
    /// Works on a defence that the caller has already determined, not on this unit's base, and
    /// without a target.
    /// </summary>
    public double GetMovingDefence(double defence, DesignStage.Data? stage) =>
        Evaluate(FunctionType.moving_defence, defence, stage, null);

    public float GetAttackSpeed(DesignStage.Data? stage = null) =>
        (float)Evaluate(FunctionType.character_attackSpeed, AttackSpeed(), stage, this);

    public float GetAttackSpeedBase() => (float)AttackSpeed();

    /// <summary>
    /// The bonuses may give a fraction, which is turned into a whole distance at the end, after
    /// they are applied.
    /// </summary>
    public int GetAttackDistance(DesignStage.Data? stage = null) =>
        Num.ToInt(Evaluate(FunctionType.character_attackDistance, GetDesignCharacter()?._attackDistance ?? 0, stage, this));

    public float GetMoveSpeed(DesignStage.Data? stage = null) =>
        (float)Evaluate(FunctionType.character_moveSpeed, GetMoveSpeedBase(), stage, this);

    /// <summary>
    /// The base is 0, so the result consists of bonuses alone.
    /// </summary>
    public double GetAttackDefenceIgnore(DesignStage.Data? stage = null, Character? enemy = null) =>
        Evaluate(FunctionType.defence_ignore, 0, stage, enemy);

    /// <summary>
    /// Evaluated from 1 and reduced by 1 again, which leaves the bonus part: 1.25 gives 0.25, and
    /// 1.9 gives 0.9, cut to 0.7. There is no lower limit.
    /// </summary>
    public float GetCriticalDefence(DesignStage.Data? stage = null, Character? enemy = null) =>
        (float)Math.Min(Evaluate(FunctionType.critical_defence, 1, stage, enemy) - 1, MaxCriticalDefence);

    /// <summary>0 for a skill that players can't own.</summary>
    public double GetSkillDamage(int skillId, DesignStage.Data? stage = null, Character? enemy = null) =>
        TableManager.Get<DesignCharacterSkill>()?.IsCharacterSkill(skillId) == true
            ? ContentsFunction.GetValue((int)FunctionType.skill_damage, 0, this, skillId, stage, enemy)
            : 0;

    /// <summary>
    /// The skill id is the value the bonuses are compared with. Unlike GetSkillDamage, this doesn't
    /// check whether players can own the skill.
    /// </summary>
    public double GetSkillAttributeDamage(int skillId, DesignStage.Data? stage = null, Character? enemy = null) =>
        ContentsFunction.GetValue((int)FunctionType.skill_attribute_damage, 0, this, skillId, stage, enemy);

    // Factors of damage, each 1 without bonuses
    public double GetBeltAttack(DesignStage.Data? stage, Character? enemy) => Evaluate(FunctionType.Belt_Damage, 1, stage, enemy);

    public double GetRingAttack(DesignStage.Data? stage, Character? enemy) => Evaluate(FunctionType.Ring_Damage, 1, stage, enemy);

    public double GetSoulStoneAttack(DesignStage.Data? stage, Character? enemy) =>
        Evaluate(FunctionType.SoulStone_Damage, 1, stage, enemy);

    public double GetPatternAttack1(DesignStage.Data? stage, Character? enemy) =>
        Evaluate(FunctionType.Pattern_Damage_1, 1, stage, enemy);

    public double GetPatternAttack2(DesignStage.Data? stage, Character? enemy) =>
        Evaluate(FunctionType.Pattern_Damage_2, 1, stage, enemy);

    public double GetPatternAttack3(DesignStage.Data? stage, Character? enemy) =>
        Evaluate(FunctionType.Pattern_Damage_3, 1, stage, enemy);

    public double GetPetAttack(DesignStage.Data? stage, Character? enemy) => Evaluate(FunctionType.Pet_Damage, 1, stage, enemy);

    // ---- Damage

    /// <summary>What this unit's bonuses add to its damage, and what the enemy's take from it.</summary>
    public void GetDamageCalcValue(
        DesignStage.Data? stage, Character? enemy,
        out double sumDamageUp, out double multiplyDamageUp, out double multiplyMultiplyDamageUp,
        out double sumDamageDown, out double multiplyDamageDown, out double multiplyMultiplyDamageDown)
    {
        (sumDamageUp, multiplyDamageUp, multiplyMultiplyDamageUp) =
            Damage(FunctionType.damage_up, FactorCache.DamageUp, new(0, this, stage, enemy));
        (sumDamageDown, multiplyDamageDown, multiplyMultiplyDamageDown) = enemy is null
            ? (0, 0, 1)
            : Damage(FunctionType.damage_down, FactorCache.DamageDown, new(0, enemy, stage, this));
    }

    /// <summary>
    /// Flat terms are added first, then shares are summed, then products multiplied. Reductions are
    /// added too, so they have to arrive as negative sums and shares. With damage 100, sums 20 and
    /// -10, shares 0.5 and -0.2, and products 1.1 and 0.9, the result is 110 * 1.3 * 0.99 = 141.57.
    /// Without an enemy the down terms are 0, 0 and 1 and change nothing.
    /// </summary>
    public double GetDamageCalc(double damage, DesignStage.Data? stage, Character? enemy)
    {
        GetDamageCalcValue(stage, enemy, out var sumUp, out var shareUp, out var productUp, out var sumDown, out var shareDown,
            out var productDown);
        return (sumUp + damage + sumDown) * (shareUp + 1 + shareDown) * (productUp * productDown);
    }

    /// <summary>
    /// The slot is the type's place in the factor cache, so the two have to belong together, as
    /// damage_up and DamageUp do.
    /// </summary>
    private static (double Sum, double Share, double Product) Damage(FunctionType type, int slot, in Situation situation)
    {
        ref readonly var factors = ref ContentsFunction.GetFactors(slot, (int)type, countsZero: true, situation);
        return (factors.Sum, factors.Share, factors.Product);
    }

    // ---- For rules of tables

    double IStatOwner.GetStat(int functionType, double baseValue, int compareValue, DesignStage.Data? stage) =>
        ContentsFunction.GetValue(functionType, baseValue, this, compareValue, stage);

    /// <summary>
    /// Needs its own member: the public method has an optional parameter and returns int, so it
    /// can't implement the interface.
    /// </summary>
    float IStatOwner.GetAttackDistance() => GetAttackDistance();

    // ---- Growth

    /// <summary>Monsters grow with each level above the first, players' heroes by the row of their level; all by their grade.</summary>
    public double GetGrowStat(double growValue)
    {
        // A monster of level 5 has 4 steps; with a grade bonus of 2 and a growth value of 10 that
        // makes 40 + 20 = 60. A missing level or grade row adds nothing.
        var steps = _isUser ? GetDesignCharacterLevel()?._plusStat ?? 0 : _level - 1;
        return (steps * growValue) + ((GetDesignCharacterUpgrade()?._plusStat ?? 0) * growValue);
    }

    /// <summary>
    /// Kept in double so that the bonuses apply to the unrounded value; the public getters narrow
    /// it to float.
    /// </summary>
    private double AttackSpeed() => GetDesignCharacter() is { } row ? row._attackSpeed + GetGrowStat(row._growAttackSpeed) : 0;

    /// <summary>
    /// Passes 0 where the skill getters pass a skill id, as these stats have nothing to compare
    /// with.
    /// </summary>
    private double Evaluate(FunctionType type, double baseValue, DesignStage.Data? stage, Character? target) =>
        ContentsFunction.GetValue((int)type, baseValue, this, 0, stage, target);
}
