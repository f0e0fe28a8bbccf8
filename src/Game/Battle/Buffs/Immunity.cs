namespace Brimoth;

/// <summary>Immunity to the skills of one attribute, or to all skills, those of the unit's own side included.</summary>
internal static class Immunity
{
    private const int AllAttributes = 0;

    /// <summary>Whether the unit is immune to the skill. Shows the immunity label when it is.</summary>
    public static bool Check(BattleObjectBase unit, DesignSkill.Data skill, bool isAttackerLeft)
    {
        foreach (var buff in unit.GetBuffData(DesignSkillFunction.Data.FunctionType.Attribute_Immune))
        {
            var attribute = Num.ToInt(buff._value);
            if (attribute != skill._attribute && attribute != AllAttributes)
            {
                continue;
            }

            if (buff._isEffect && BattleObjectBase.ShowsLabels)
            {
                unit.AddImmuneLabel(skill._attribute, unit.GetHitOffset(isAttackerLeft));
            }

            return true;
        }

        return false;
    }
}
