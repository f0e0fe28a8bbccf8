/*
 * Routes one skill function from actor to target by its kind. Apply first turns away casts that an
 * immunity or the helper rule blocks, then sends attacks and HP heals to VitalSkills, whose result
 * becomes the damage. The other kinds go through ApplyWithoutDamage, which picks one handler and
 * leaves the damage at 0. Last, a user's cast on an enemy rouses the group at the target's respawn
 * point.
 */
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Applies a skill function to a target, by its family.</summary>
internal static class SkillAction
{
    /// <summary>Gives the damage dealt, before the target's modifiers and shields; 0 for a function that deals none.</summary>
    public static double Apply(in SkillCast cast)
    {
        var (actor, target) = (cast.Actor, cast.Target);
        // Leaving here also skips the counterattack below, so a cast stopped by immunity rouses
        // nobody.
        if (Immunity.Check(target, cast.Skill, cast.IsActorLeft))
        {
            return 0;
        }

        // A helper at the world boss only repeats his own run. He must neither push the boss away nor take the place of the player's poison.
        if (actor._isShadowUser && !target._isUser && cast.Kind is not (Kind.Attack or Kind.Multiple_Attack))
        {
            return 0;
        }

        var damage = 0.0;
        switch (cast.Kind)
        {
            case Kind.Attack or Kind.Multiple_Attack:
                damage = VitalSkills.Attack(cast);
                break;
            case Kind.HP_Heal:
                damage = VitalSkills.HealHP(cast);
                break;
            default:
                ApplyWithoutDamage(cast);
                break;
        }

        // Runs for functions without damage too: a stun alone turns the idle living monsters of
        // that respawn point on the actor.
        if (actor._isUser && !target._isUser)
        {
            actor._battleData.EnemyCounterattack(actor, target._respawnIndex);
        }

        return damage;
    }

    private static void ApplyWithoutDamage(in SkillCast cast)
    {
        // The remover arm is a range over the enum's numeric order, so a kind placed between its
        // ends lands in Remove. A kind with no arm falls through to Stat without an error.
        Work work = cast.Kind switch
        {
            Kind.MP_Heal => VitalSkills.HealMP,
            Kind.Shield_HP or Kind.Shield_Count or Kind.Shield_Percent => VitalSkills.Shield,
            Kind.KnockBack => ControlSkills.KnockBack,
            Kind.KnockBack_Axis => ControlSkills.KnockBackAxis,
            Kind.Gather => ControlSkills.Gather,
            Kind.Stun => ControlSkills.Stun,
            Kind.Freeze => ControlSkills.Freeze,
            Kind.Reflect or Kind.Reflect_Rate => RecordSkills.Reflect,
            Kind.Reflect_Buff or Kind.Reflect_Buff_Overlap => RecordSkills.Aura,
            Kind.CounterAttack or Kind.CounterAttack2 => RecordSkills.Counter,
            Kind.Dash or Kind.JumpDash => RecordSkills.Dash,
            Kind.Summon_Reflect_Buff or Kind.Summon_Dash or Kind.Summon_Reflect_Buff_NotMove => SummonSkills.Summon,
            Kind.Burn or Kind.Poison => BuffSkills.DamageOverTime,
            Kind.HP_Dot_Heal or Kind.MP_Dot_Heal => BuffSkills.HealOverTime,
            Kind.Attribute_Immune => BuffSkills.AttributeImmunity,
            Kind.KnockBack_Resist or Kind.Gather_Resist => BuffSkills.KnockBackResistance,
            Kind.KnockBack_Immune => BuffSkills.KnockBackImmunity,
            >= Kind.Buff_Remover and <= Kind.Shield_Count_Remover => BuffSkills.Remove,
            _ => BuffSkills.Stat,
        };
        work(cast);
    }

    /// <summary>
    /// Needed because Action cannot bind to a method with an in parameter.
    /// </summary>
    private delegate void Work(in SkillCast cast);
}
