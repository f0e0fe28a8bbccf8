using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Skill functions that start a reflection, an aura, a counter or a dash on the target.</summary>
internal static class RecordSkills
{
    /// <summary>Values: share, seconds, reach. A weaker one than the running is ignored.</summary>
    public static void Reflect(in SkillCast cast)
    {
        var target = cast.Target;
        var (record, effectName) = cast.Kind == Kind.Reflect
            ? (target._reflectData, TimedRecords.ReflectEffect)
            : (target._reflectRateData, TimedRecords.ReflectRateEffect);
        if (cast.Value(0) >= record._value)
        {
            record.Start(cast.Skill, time: cast.Value(1), distance: cast.Value(2));
            record._value = cast.Value(0);
            target.AddBuffEffect(BattleObjectBase._reflectEffectId, effectName);
        }
    }

    /// <summary>Values: factor, seconds, reach, the skill that gives the multiplier. A weaker one than the running is ignored.</summary>
    public static void Counter(in SkillCast cast)
    {
        var target = cast.Target;
        var (record, effect, effectName) = cast.Kind == Kind.CounterAttack
            ? (target._counterAttackData, BattleObjectBase._countAttackEffectId, TimedRecords.CounterEffect)
            : (target._counterAttack2Data, BattleObjectBase._countAttack2EffectId, TimedRecords.Counter2Effect);
        if (cast.Value(0) >= record._value)
        {
            record.Start(cast.Skill, time: cast.Value(1), distance: cast.Value(2));
            record._value = cast.Value(0);
            record._designSkillFunction = cast.Function;
            record._damageEffect = cast.DamageEffect;
            record._damageCastingTimeAttackEffect = cast.CastEffect;
            record._targetSkill = cast.SkillAt(3);
            target.AddBuffEffect(effect, effectName);
        }
    }

    /// <summary>Values: multiplier, interval, seconds, and maybe: effect, 1 to strike each unit once, most targets.</summary>
    public static void Aura(in SkillCast cast)
    {
        var target = cast.Target;
        var effect = cast.Setting(3, absent: 0);
        if (effect > 0)
        {
            target.AddBuffEffect(effect, ReflectBuffData.EffectNameOf(cast.Function._id));
        }

        if (cast.Kind == Kind.Reflect_Buff)
        {
            TimedRecords.RemoveAuras(target, cast.Function);
        }

        target._reflectBuffList.Add(new()
        {
            _designSkill = cast.Skill,
            _designSkillFunction = cast.Function,
            _value = cast.Value(0),
            _tick = cast.Value(1),
            _time = cast.Value(2),
            _distance = (float)target.SkillStat(FunctionType.Skill_Range, cast.Step.Range, cast.Skill),
            _isBuffEffect = effect > 0,
            _damageEffect = cast.Function._damageEffect,
            _isOverlap = cast.Setting(4, absent: 0) != 1,
            _targetCount = cast.Setting(5, absent: 0),
        });
    }

    /// <summary>Values: multiplier, seconds a leap, number of leaps or height of the jump, the skill that finds the target.</summary>
    public static void Dash(in SkillCast cast)
    {
        var dash = cast.Target._dashData;
        if (dash.IsActive())
        {
            return;
        }

        dash._designSkill = cast.Skill;
        (dash._designSkillFunction, dash._baseSkillLevel, dash._contentsSkillLevel) = cast.Step;
        dash._value = cast.Value(0);
        dash._moveSpeed = cast.Value(1);
        dash._optionValue = cast.Kind == Kind.JumpDash ? cast.Value(2) : Num.ToInt(cast.Value(2));
        dash._targetSkill = cast.SkillAt(3);
        dash._damageEffect = cast.DamageEffect;
        dash._damageCastingTimeAttackEffect = cast.CastEffect;
        cast.Target.Dash();
    }
}
