namespace Brimoth;

/// <summary>A skill function reaches its target, by hand or by arrow.</summary>
internal static class SkillHit
{
    /// <summary>Applies it to the target and the splash as far as they live; each that takes damage may answer.</summary>
    public static void Land(
        BattleObjectBase actor, BattleObjectBase target, List<BattleObjectBase> rangeList, DesignSkill.Data skill, SkillStep step)
    {
        Land(actor, target, skill, step);
        foreach (var unit in rangeList)
        {
            Land(actor, unit, skill, step);
        }
    }

    private static void Land(BattleObjectBase actor, BattleObjectBase target, DesignSkill.Data skill, SkillStep step)
    {
        if (!target._isDeath && actor.ActionSkill(target, skill, step.Function, step.BaseLevel, step.Level) is > 0 and var damage)
        {
            target.Reflect(actor, damage);
            target.ReflectRate(actor, damage);
            target.CountAttack(actor);
            target.CountAttack2(actor);
        }
    }
}
