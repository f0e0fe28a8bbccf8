namespace Brimoth;

/// <summary>Immunity to the skills of one attribute, or to all skills, those of the unit's own side included.</summary>
internal static class Immunity
{
    /// <summary>Whether the unit is immune to the skill. Shows the immunity label when it is.</summary>
    public static bool Check(BattleObjectBase unit, DesignSkill.Data skill, bool isAttackerLeft)
    {
        var immunity = unit._buffCondition.UseImmunity(skill._attribute);
        if (immunity is { _isEffect: true } && BattleObjectBase.ShowsLabels)
        {
            unit.AddImmuneLabel(skill._attribute, unit.GetHitOffset(isAttackerLeft));
        }

        return immunity is not null;
    }
}
