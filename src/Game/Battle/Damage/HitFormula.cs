namespace Brimoth;

/// <summary>An attacker's stats against one target. Turns a skill's multiplier into damage.</summary>
/// <param name="Attack">The attack without the factors of gear, patterns and pets.</param>
/// <param name="BoostedAttack">The attack with them.</param>
/// <param name="CriticalDefence">The share that the target takes off a critical hit.</param>
/// <param name="SkillFactor">1 plus the bonuses for the skill and its attribute.</param>
public readonly record struct HitFormula(
    double Attack, double BoostedAttack, double Defence, double DefenceIgnore, float CriticalDefence, double SkillFactor)
{
    /// <summary>No defence brings a hit below this share of the plain attack.</summary>
    private const double FloorShare = 0.1;

    private const double FrozenShare = 0.5;

    public static HitFormula Of(BattleObjectBase attacker, BattleObjectBase target, int skillId)
    {
        var attack = attacker.GetAttack(target);
        var boosted = attack * attacker.GetBeltAttack(target) * attacker.GetRingAttack(target) * attacker.GetSoulStoneAttack(target)
            * attacker.GetPatternAttack1(target) * attacker.GetPatternAttack2(target) * attacker.GetPatternAttack3(target)
            * attacker.GetPetAttack(target);
        return new(
            attack, boosted, target.GetDefence(attacker), attacker.GetAttackDefenceIgnore(target),
            MathF.Abs(target.GetCriticalDefence(attacker)),
            1 + attacker.GetSkillDamage(skillId, target) + attacker.GetSkillAttributeDamage(skillId, target));
    }

    /// <param name="multiplier">With the factors of the critical tiers reached.</param>
    public double Hit(double multiplier, bool isCritical, bool isFrozen) => Math.Max(
        Raw(multiplier, isCritical) * SkillFactor * (isFrozen ? FrozenShare : 1),
        Attack * (multiplier * SkillFactor) * FloorShare);

    /// <summary>A tick of damage over time: the target's resistance counts, a freeze does not.</summary>
    public double Tick(double multiplier, bool isCritical, double resist) => Math.Max(
        Raw(multiplier, isCritical) * (1 + resist) * SkillFactor,
        multiplier * Attack * SkillFactor * FloorShare);

    private double Raw(double multiplier, bool isCritical)
    {
        var raw = (multiplier * BoostedAttack) - Defence + (multiplier * DefenceIgnore);
        return isCritical ? raw - (raw * CriticalDefence) : raw;
    }
}
