/*
 * Changes HP, MP and shields on the target of a cast. Attack and HealHP return the damage that
 * SkillAction.Apply passes on, while HealMP and Shield return nothing. Attacks, and drains on
 * another unit, also go through CountAttack to feed the actor's skill triggers.
 */
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Skill functions that change hit points, mana and shields at once.</summary>
internal static class VitalSkills
{
    public static double Attack(in SkillCast cast)
    {
        var actor = cast.Actor;
        // Rolled once, so the damage sent to the target and the number returned agree.
        var strike = Strike.Roll(actor, cast.Target, cast.Skill, cast.Value(0));
        cast.Target.Damage(new()
        {
            SkillId = cast.Skill._id,
            Function = cast.Function,
            Attacker = actor,
            HasSpread = true,
            IsFromShadow = actor._isShadowUser,
            Attack = strike.Damage,
            Critical = strike.Critical,
            Effect = cast.DamageEffect,
            IsLeft = cast.IsActorLeft,
            IsAngleEffect = true,
        });
        actor.AttackHeal();
        CountAttack(cast);
        return strike.Damage;
    }

    /// <summary>A negative heal drains, and gives its amount as the damage dealt.</summary>
    public static double HealHP(in SkillCast cast)
    {
        // The value is a fraction of maximum HP: with 1000 HP, -0.1 gives -100 and returns 100,
        // while 0.2 heals 200 and returns 0.
        var amount = cast.Target._hpMax * cast.Value(0);
        cast.Target.HPHeal(amount, cast.Function);
        cast.ShowHit(cast.Target);
        if (amount < 0 && cast.Actor != cast.Target)
        {
            CountAttack(cast);
        }

        return Math.Max(-amount, 0);
    }

    public static void HealMP(in SkillCast cast)
    {
        cast.Target.MPHeal(cast.Target._mpMax * cast.Value(0), cast.Function);
        cast.ShowHit(cast.Target);
    }

    public static void Shield(in SkillCast cast)
    {
        if (cast.Kind == Kind.Shield_Count)
        {
            cast.Target.ShieldCount(Num.ToInt(cast.Value(0)));
        }
        else
        {
            // Shield_Percent scales with the target's maximum HP; Shield_HP takes the value as a
            // flat amount.
            cast.Target.ShieldHP(cast.Kind == Kind.Shield_Percent ? cast.Target._hpMax * cast.Value(0) : cast.Value(0));
        }
    }

    private static void CountAttack(in SkillCast cast)
    {
        cast.Actor.AddSkillConditionValue(DesignSkill.Data.Condition.Attack, 1);
        // Needs the target as well, since a One_Target streak restarts at 1 when it changes.
        cast.Actor.CheckSkillConditionOneTargetAttack(cast.Target);
    }
}
