/*
 * Carries out the steps of a skill that add buffs to cast.Target or take them away. The methods
 * read their numbers from the cast by position, so the order of the values in the design row
 * matters. Those that add go through NewBuff, which joins the cast's skill, function and levels
 * with the DesignBuff row, and hand the result to AddBuff. Damage over time also gets a record
 * from NewDot, worked out at the moment of the cast.
 */
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Skill functions that give buffs and debuffs, and those that take them away.</summary>
internal static class BuffSkills
{
    /// <summary>Values: value and seconds, with the attribute before them where the buff is for one element.</summary>
    public static void Stat(in SkillCast cast)
    {
        var function = cast.Function;
        if (function._buffSkillId < 1)
        {
            return;
        }

        // The shorter list decides which form is read: three values with only two plus values
        // count as value and seconds, without an attribute. Below two, nothing is added and a
        // warning is logged.
        switch (Math.Min(function._value.Count, function._plusValue.Count))
        {
            case >= 3:
                var buff = NewBuff(cast, cast.Value(1), cast.Value(2));
                buff._attribute = cast.Setting(0);
                cast.Target.AddBuff(buff);
                break;
            case 2:
                cast.Target.AddBuff(NewBuff(cast, cast.Value(0), cast.Value(1)));
                break;
            default:
                Log.Warning($"value and plusValue count error designSkillFunction id - {function._id}");
                break;
        }
    }

    /// <summary>Values: multiplier, ticks, interval.</summary>
    public static void DamageOverTime(in SkillCast cast)
    {
        // No resistance buff counts as 0. At -1 or lower the target is immune, and neither the
        // record nor its effects are made.
        var resist = cast.Target.UseBuff(cast.Kind == Kind.Burn ? Kind.Burn_Resist : Kind.Poison_Resist)?._value ?? 0;
        if (resist > -1)
        {
            var dot = NewDot(cast, resist);
            // The interval becomes the buff's time and the ticks its count: values 0.5, 5 and 1
            // give a time of 1 and a count of 5, while the 0.5 goes into _skillOffset of the
            // record.
            var buff = NewBuff(cast, dot._formula.Attack, cast.Value(2), Num.ToInt(cast.Value(1)));
            buff._buffDotData = dot;
            cast.Target.AddBuff(buff);
        }
    }

    /// <summary>Values: share of the maximum, ticks, interval.</summary>
    public static void HealOverTime(in SkillCast cast) => cast.Target.AddBuff(
        NewBuff(cast, cast.Value(0) * Strike.OffsetFactor(cast.Actor, cast.Skill), cast.Value(2), Num.ToInt(cast.Value(1))));

    /// <summary>Values: attribute (0 for all), seconds, and maybe 0 to hide the label.</summary>
    public static void AttributeImmunity(in SkillCast cast)
    {
        var buff = NewBuff(cast, cast.Value(0), cast.Value(1));
        // A missing third value counts as 1, so the label is hidden only by an explicit 0.
        buff._isEffect = cast.Setting(2, absent: 1) != 0;
        cast.Target.AddBuff(buff);
    }

    /// <summary>Values: change of the distance, change of the time, seconds; the last two count in whole numbers.</summary>
    public static void KnockBackResistance(in SkillCast cast) =>
        cast.Target.AddBuff(NewBuff(cast, cast.Value(0), Num.ToInt(cast.Value(2)), Num.ToInt(cast.Value(1))));

    /// <summary>
    /// The value is fixed at 1 because ControlSkills takes a target as immune from 1 upwards; the
    /// cast itself gives only the seconds.
    /// </summary>
    public static void KnockBackImmunity(in SkillCast cast) => cast.Target.AddBuff(NewBuff(cast, 1, cast.Value(0)));

    /// <summary>Values: the buffs that go, or the share of a stun, freeze or shield.</summary>
    public static void Remove(in SkillCast cast)
    {
        var target = cast.Target;
        // The share is taken of what the target has now: 4 seconds of stun and a value of 0.5 pass
        // 2 to StunRemove. The shield count is made whole only after the multiplication.
        switch (cast.Kind)
        {
            case Kind.Stun_Remover:
                target.StunRemove(target._stunTime * cast.Value(0));
                break;
            case Kind.Freeze_Remover:
                target.FreezeRemove(target._freezeTime * cast.Value(0));
                break;
            case Kind.Shield_HP_Remover:
                target.ShieldHPRemove(target._shieldHP * cast.Value(0));
                break;
            case Kind.Shield_Count_Remover:
                target.ShieldCountRemove(Num.ToInt(cast.Value(0) * target._shieldCount));
                break;
            // Leaves by return, so the effect below belongs to the four kinds above.
            default:
                target.RemoveBuff(cast.Function);
                return;
        }

        target.AddEffect(cast.Function._damageEffect, target.GetSelfHitOffset());
    }

    private static BuffCondition.BuffData NewBuff(in SkillCast cast, double value, float time, float count = 0) => new()
    {
        _designSkill = cast.Skill,
        _designSkillFunction = cast.Function,
        _designBuff = TableManager.Require<DesignBuff>().GetData(cast.Function._buffSkillId),
        _baseSkillLevel = cast.Step.BaseLevel,
        _contentsSkillLevel = cast.Step.Level,
        _value = value,
        _curTime = time,
        _maxTime = time,
        _count = count,
    };

    private static BuffCondition.BuffDotData NewDot(in SkillCast cast, double resist)
    {
        var (actor, target) = (cast.Actor, cast.Target);
        var (calc, stage) = (actor._battleData._battleCalcData, actor._battleData._designStage);
        Strike.PlayBuffEffects(actor, target);
        var dot = new BuffCondition.BuffDotData
        {
            _formula = HitFormula.Of(actor, target, cast.Skill._id),
            _criticalTiers = calc.GetCriticalTiers(stage, actor, target).WithBuff(Strike.CriticalFactor(actor, cast.Skill)),
            _skillOffset = cast.Value(0) * Strike.OffsetFactor(actor, cast.Skill),
            _resist = resist,
            _randomRange = calc.GetRandomDamageAvg(stage, actor, target),
            _isShadowUser = actor._isShadowUser,
        };
        // Writes straight into the record, so the record has to exist first and these members have
        // to stay fields: a property can't be an out argument.
        actor.GetDamageCalcValue(
            target, out dot._sumDamageUp, out dot._multiplyDamageUp, out _, out dot._sumDamageDown, out dot._multiplyDamageDown, out _);
        return dot;
    }
}
