/*
 * Answers whether one unit suits one skill function, from the unit's present state and its design
 * row. SkillTarget asks IsTargetable for candidates and splash alike. For candidates, removers
 * then look for the state that they take away, while other functions test the row against their
 * filter list.
 */
using BuffType = Brimoth.DesignBuff.Data.BuffType;
using Filter = Brimoth.DesignSkillFunction.Data.TargetFilterType;
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Which units a skill function may be aimed at.</summary>
internal static class TargetFilter
{
    /// <summary>
    /// Dead units are out, a frozen one counts only for freeze actions, and
    /// _targetFilterCharacterSize waives the IsTargeting check.
    /// </summary>
    public static bool IsTargetable(BattleObjectBase unit, DesignSkillFunction.Data function) =>
        !unit._isDeath
        && (unit._freezeTime <= 0 || function.IsFreezeAction())
        && (function._targetFilterCharacterSize || unit.IsTargeting());

    /// <summary>The unit has what the remover takes away.</summary>
    public static bool RemoverTargetFilter(BattleObjectBase unit, DesignSkillFunction.Data remover) => remover._functionType switch
    {
        Kind.Stun_Remover => unit._stunTime > 0,
        Kind.Freeze_Remover => unit._freezeTime > 0,
        Kind.Shield_HP_Remover => unit._shieldHP > 0,
        Kind.Shield_Count_Remover => unit._shieldCount > 0,
        _ when remover._convertBuffValues.Count > 0 => unit.GetBuffCount(remover._convertBuffValues) > 0,
        Kind.Debuff_Remover => unit.GetBuffCount(BuffType.DeBuff) > 0,
        _ => unit.GetBuffCount(BuffType.Buff) > 0,
    };

    /// <summary>One matching entry of the function's filter is enough.</summary>
    public static bool Matches(DesignCharacter.Data? row, DesignSkillFunction.Data function)
    {
        // Types and values are parallel lists, so each type needs a value at the same index. With
        // Fame 3 and Nation 2, a row of fame 1 and nation 2 passes by the second entry.
        for (var i = 0; row is not null && i < function._targetFilterType.Count; i++)
        {
            if (Matches(row, (Filter)function._targetFilterType[i], function._targetFilterValue[i]))
            {
                return true;
            }
        }

        // Without entries every unit passes, even one with no row; with entries a unit with no row
        // fails.
        return function._targetFilterType.Count == 0;
    }

    private static bool Matches(DesignCharacter.Data row, Filter filter, int value) => filter switch
    {
        Filter.Fame => row._fame == value,
        Filter.Attribute => row._attribute == value,
        Filter.Type => row._type == value,
        Filter.Nation => row._nation == value,
        Filter.AttackGroundType => row._attackGroundType.Contains(value),
        Filter.GroundType => (int)row._groundType == value,
        _ => true,
    };
}
