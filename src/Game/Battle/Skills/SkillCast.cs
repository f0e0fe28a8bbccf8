using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>One function of a skill, applied by one unit to one target.</summary>
internal readonly record struct SkillCast(BattleObjectBase Actor, BattleObjectBase Target, DesignSkill.Data Skill, SkillStep Step)
{
    /// <summary>Taken before the function moves anybody.</summary>
    public bool IsActorLeft { get; } = Actor.IsLeftOf(Target);

    public DesignSkillFunction.Data Function => Step.Function;

    public Kind Kind => Function._functionType;

    /// <summary>The function's hit effect, else the actor's own.</summary>
    public int DamageEffect => Function._damageEffect > 0 ? Function._damageEffect : Actor.Actor?._damageEffect ?? 0;

    public int CastEffect => Actor.GetDamageCastingTimeAttackEffect(Skill);

    /// <summary>One of the function's numbers at the skill's level.</summary>
    public float Value(int index) => Step.Value(index);

    /// <summary>A number that is an id or a switch, and so doesn't grow.</summary>
    public int Setting(int index) => Num.ToInt(Function._value[index]);

    /// <inheritdoc cref="Setting(int)"/>
    public int Setting(int index, int absent) => index < Function._value.Count ? Setting(index) : absent;

    public DesignSkill.Data? SkillAt(int index) => TableManager.Require<DesignSkill>().GetData(Setting(index));

    public void ShowHit(BattleObjectBase unit) => unit.AddEffect(DamageEffect, unit.GetHitOffset(IsActorLeft));
}
