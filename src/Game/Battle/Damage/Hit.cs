namespace Brimoth;

/// <summary>What a unit is hit with.</summary>
/// <param name="Attacker">Null for reflections and damage over time, which get none of the attacker's bonuses.</param>
/// <param name="IsFromShadow">Dealt by another player's copy: shown, but without damage.</param>
/// <param name="IsLeft">The side on which the effect and the labels appear.</param>
/// <param name="IsAngleEffect">The effect is turned towards the attacker.</param>
internal readonly record struct Hit(
    int SkillId, DesignSkillFunction.Data? Function, BattleObjectBase? Attacker, bool HasSpread, bool IsFromShadow, double Attack,
    int Effect, bool IsLeft, BattleObjectBase.CriticalType Critical, bool IsAngleEffect);
