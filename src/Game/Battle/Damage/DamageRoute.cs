using DamageRule = Brimoth.WorldRules.DamageRule;

namespace Brimoth;

/// <summary>Where the damage to a unit goes, by the kind of world.</summary>
/// <param name="Scores">It counts for the boss score.</param>
/// <param name="PassesThrough">Shields and hit points are left alone.</param>
/// <param name="IsRestored">The unit is back at full hit points after the hit.</param>
public readonly record struct DamageRoute(bool Scores = false, bool PassesThrough = false, bool IsRestored = false)
{
    /// <summary>The statistics take the whole hit, as no hit points are lost to it.</summary>
    public bool CountsWholeHit => PassesThrough || IsRestored;

    public static DamageRoute Of(BattleObjectBase unit) => unit._isUser ? default : OfEnemy(unit._battleData.Rules.Damage, unit._isBoss, unit.IsStageGoal);

    /// <param name="isGoal">The enemy is the one that the stage names, or the stage names none.</param>
    public static DamageRoute OfEnemy(DamageRule rule, bool isBoss, bool isGoal) => rule switch
    {
        DamageRule.OnlyScores => new(Scores: true, PassesThrough: true),
        DamageRule.GoalScores => new(Scores: isGoal),
        DamageRule.GoalScoresBossHeals => new(Scores: isGoal, IsRestored: isBoss),
        DamageRule.BossScoresAndHeals => new(Scores: isBoss, IsRestored: isBoss),
        _ => default,
    };
}
