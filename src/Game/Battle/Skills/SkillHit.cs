namespace Brimoth;

/// <summary>Lands a skill function on its targets, for direct hits and projectiles alike.</summary>
internal static class SkillHit
{
    /// <summary>Applies it to the living target and splash units. Each that takes damage may reflect or counter.</summary>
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
        if (!target._isDeath && actor.ActionSkill(target, skill, step) is > 0 and var damage)
        {
            target.Reflect(actor, damage);
            target.ReflectRate(actor, damage);
            target.CountAttack(actor);
            target.CountAttack2(actor);
        }
    }
}
