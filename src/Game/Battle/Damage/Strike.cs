using CriticalType = Brimoth.BattleObjectBase.CriticalType;
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>One rolled blow of a skill, a counter, a dash or an aura, before the target's own modifiers and shields.</summary>
internal readonly record struct Strike(double Damage, CriticalType Critical)
{
    public static Strike Roll(BattleObjectBase attacker, BattleObjectBase target, DesignSkill.Data skill, double multiplier)
    {
        multiplier *= OffsetFactor(attacker, skill);
        var battle = attacker._battleData;
        var tiers = battle._battleCalcData.GetCriticalTiers(battle._designStage, attacker, target);
        var critical = tiers.Roll(Util.RandomSeed);
        var isCritical = critical != CriticalType.None;
        if (isCritical)
        {
            multiplier = tiers.WithBuff(CriticalFactor(attacker, skill)).Apply(multiplier, critical);
        }

        PlayBuffEffects(attacker, target);
        var damage = HitFormula.Of(attacker, target, skill._id).Hit(multiplier, isCritical, isFrozen: target._freezeTime > 0);
        return new(attacker.GetDamageCalc(damage, target), critical);
    }

    /// <summary>Those of the buffs that <see cref="HitFormula"/> counts.</summary>
    public static void PlayBuffEffects(BattleObjectBase attacker, BattleObjectBase target)
    {
        attacker.UseBuff(Kind.Attack_Buff);
        attacker.UseBuff(Kind.Attack_Debuff);
        target.UseBuff(Kind.Defence_Buff);
        target.UseBuff(Kind.Defence_Debuff);
    }

    /// <summary>The buff that strengthens the skills which players can own.</summary>
    public static double OffsetFactor(BattleObjectBase attacker, DesignSkill.Data skill) =>
        TableManager.Require<DesignCharacterSkill>().IsCharacterSkill(skill._id)
            ? attacker.UseBuff(Kind.Skill_OffsetValue_Buff, skill._attribute).Factor
            : 1;

    public static double CriticalFactor(BattleObjectBase attacker, DesignSkill.Data skill) =>
        attacker.UseBuff(Kind.Critical_Damage_Buff, skill._attribute).Factor;
}
