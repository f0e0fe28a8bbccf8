namespace Brimoth;

/// <summary>One function of a skill at the levels at which it is used: the skill's own, and that after bonuses.</summary>
public readonly record struct SkillStep(DesignSkillFunction.Data Function, int BaseLevel, int Level)
{
    /// <summary>The reach, without the unit's own.</summary>
    public float AttackDistance => Function._attackDistance + (Function._plusAttackDistance * (Level - 1));

    /// <summary>The area around a target.</summary>
    public float Range => Function._range + (Function._plusRange * (Level - 1));

    /// <summary>One of the function's numbers, counted from 0.</summary>
    public float Value(int index) => Function._value[index]
        + (Function._plusValue[index] * (BaseLevel - 1))
        + (Function._contentsFunctionPlusValue[index] * (Level - BaseLevel));
}
