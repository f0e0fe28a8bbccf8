namespace Brimoth;

/// <summary>Answers each hit with a blow of its own.</summary>
public sealed class CounterAttackData : TimedRecord
{
    public DesignSkillFunction.Data? _designSkillFunction;

    /// <summary>A factor on the counter's final damage; 0 leaves it as it is.</summary>
    public float _value;

    public int _damageEffect;
    public int _damageCastingTimeAttackEffect;

    /// <summary>The skill whose first value is the counter's multiplier.</summary>
    public DesignSkill.Data? _targetSkill;

    public override void Clear()
    {
        base.Clear();
        (_designSkillFunction, _targetSkill) = (null, null);
        (_value, _damageEffect, _damageCastingTimeAttackEffect) = (0, 0, 0);
    }
}
