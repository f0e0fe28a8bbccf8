namespace Brimoth;

/// <summary>Reflections and counter-attacks. They trigger no further reaction, so two units never strike back and forth.</summary>
internal static class Reactions
{
    public static void Reflect(BattleObjectBase unit, ReflectData record, BattleObjectBase attacker, double damage)
    {
        if (Answers(unit, record, attacker))
        {
            attacker.Damage(
                record._designSkill!._id, designSkillFunction: null, attacker: null, calcRandomDamage: false, unit._isShadowUser,
                record.GetDamage(damage, unit._hpMax), BattleObjectBase._reflectDamageEffectId, isLeft: attacker._isUser,
                BattleObjectBase.CriticalType.None, isAngleEffect: false);
        }
    }

    /// <summary>A deadly hit is still reflected, but the dead strike no blow.</summary>
    public static void Counter(BattleObjectBase unit, CounterAttackData record, BattleObjectBase attacker)
    {
        if (unit._isDeath || !Answers(unit, record, attacker))
        {
            return;
        }

        List<SkillStep> steps = [];
        record._targetSkill?.GetSkillFunction(unit.Character, SkillCondition.RowLevel, SkillCondition.RowLevel, steps);
        if (steps is [var first, ..])
        {
            unit.ManualAttack(
                attacker, first.Value(0), record._value, record._damageEffect, record._damageCastingTimeAttackEffect,
                record._designSkill!, record._designSkillFunction);
        }
    }

    /// <summary>The blow of a counter or a dash: it heals nobody, triggers no skill and alerts no enemy.</summary>
    /// <param name="optionOffset">A factor on the final damage; 0 for none.</param>
    public static void ManualAttack(
        BattleObjectBase unit, BattleObjectBase target, double skillOffset, float optionOffset, int damageEffect, int castEffect,
        DesignSkill.Data skill, DesignSkillFunction.Data? function)
    {
        var isLeft = unit.IsLeftOf(target);
        if (Immunity.Check(target, skill, isLeft))
        {
            return;
        }

        var strike = Strike.Roll(unit, target, skill, skillOffset);
        target.Damage(
            skill._id, function, unit, calcRandomDamage: true, unit._isShadowUser,
            optionOffset > 0 ? strike.Damage * optionOffset : strike.Damage, damageEffect, isLeft, strike.Critical, isAngleEffect: true);
        unit.AddEffect(castEffect, unit.GetHitOffset(!isLeft));
    }

    private static bool Answers(BattleObjectBase unit, TimedRecord record, BattleObjectBase attacker) =>
        record.IsActive() && !attacker._isDeath && unit.CheckDistance(attacker, record._distance);
}
