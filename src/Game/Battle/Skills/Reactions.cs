/*
 * Answers a hit on a unit that has a reflection or counter running. Reflect and Counter both ask
 * Answers first; Reflect then deals damage worked out by the record, while Counter packs the
 * record into a Blow for the unit's ManualAttack. ManualAttack here turns a Blow into a rolled
 * hit, after checking immunity.
 */
namespace Brimoth;

/// <summary>Reflections and counter-attacks. They trigger no further reaction, so two units never strike back and forth.</summary>
internal static class Reactions
{
    public static void Reflect(BattleObjectBase unit, ReflectData record, BattleObjectBase attacker, double damage)
    {
        // Comes before _designSkill is used below, which is taken as set once the record runs.
        if (Answers(unit, record, attacker))
        {
            attacker.Damage(new()
            {
                SkillId = record._designSkill!._id,
                IsFromShadow = unit._isShadowUser,
                Attack = record.GetDamage(damage, unit._hpMax),
                Effect = BattleObjectBase._reflectDamageEffectId,
                IsLeft = attacker._isUser,
            });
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
        // Only the first step counts, and its first value is the multiplier of the roll. Without a
        // target skill, or when it yields no step, there is no blow.
        if (steps is [var first, ..])
        {
            unit.ManualAttack(attacker, new()
            {
                Skill = record._designSkill!,
                Function = record._designSkillFunction,
                SkillOffset = first.Value(0),
                Factor = record._value,
                Effect = record._damageEffect,
                CastEffect = record._damageCastingTimeAttackEffect,
            });
        }
    }

    /// <summary>The blow of a counter or a dash: it heals nobody, triggers no skill and alerts no enemy.</summary>
    public static void ManualAttack(BattleObjectBase unit, BattleObjectBase target, in Blow blow)
    {
        var isLeft = unit.IsLeftOf(target);
        // An immune target ends the blow before the roll, so the striker's own effect isn't shown
        // either.
        if (Immunity.Check(target, blow.Skill, isLeft))
        {
            return;
        }

        // The factor comes on top of the roll: a rolled 100 with factor 2 deals 200, and with
        // factor 0 stays 100.
        var strike = Strike.Roll(unit, target, blow.Skill, blow.SkillOffset);
        target.Damage(new()
        {
            SkillId = blow.Skill._id,
            Function = blow.Function,
            Attacker = unit,
            HasSpread = true,
            IsFromShadow = unit._isShadowUser,
            Attack = blow.Factor > 0 ? strike.Damage * blow.Factor : strike.Damage,
            Critical = strike.Critical,
            Effect = blow.Effect,
            IsLeft = isLeft,
            IsAngleEffect = true,
        });
        unit.AddEffect(blow.CastEffect, unit.GetHitOffset(!isLeft));
    }

    /// <summary>
    /// Reach is the record's own _distance, not that of the attack, so a hit from farther away gets
    /// no answer.
    /// </summary>
    private static bool Answers(BattleObjectBase unit, TimedRecord record, BattleObjectBase attacker) =>
        record.IsActive() && !attacker._isDeath && unit.CheckDistance(attacker, record._distance);
}
