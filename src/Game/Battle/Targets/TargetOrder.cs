/*
 * Reorders a candidate list in place so that the units to choose first stand at its front.
 * PrioritySort gives each unit a Rank and sorts the ranks with the units alongside. Shields and
 * buffs go first to units that lack them, in random order; other functions go by the priority key.
 * Equal keys fall back on target order, creation number and place in the list.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;
using Priority = Brimoth.DesignSkillFunction.Data.TargetPriorityType;

namespace Brimoth;

/// <summary>Puts the candidates of a skill function in the order in which they are chosen.</summary>
internal sealed class TargetOrder
{
    private readonly List<Rank> _ranks = [];

    public void PrioritySort(List<BattleObjectBase> units, BattleObjectBase caster, DesignSkillFunction.Data function)
    {
        if (units.Count < 2)
        {
            return;
        }

        var givesProtection = function._functionType is Kind.Shield_HP or Kind.Shield_Count or Kind.Shield_Percent;
        var prefersLacking = givesProtection || function._buffSkillId >= 1;
        if (prefersLacking || function._targetPriorityType == Priority.Random)
        {
            // Done before the ranks are made, because Index records the shuffled place and thereby
            // decides among equals.
            ShuffleData.Shuffle(units);
        }

        _ranks.Clear();
        foreach (var unit in units)
        {
            var index = _ranks.Count;
            if (prefersLacking)
            {
                _ranks.Add(new(index, Key: HasAlready(unit, function) ? 1 : 0));
            }
            else
            {
                // Without a key the ranks differ only in Index, so the list keeps its present
                // order, which for Random is the shuffled one.
                _ranks.Add(Key(unit, caster, function) is { } key ? new(index, key, unit.GetTargetOrder(), unit._createNum) : new(index));
            }
        }

        // The ranks are the keys and the units the items, so rank i must belong to unit i when the
        // sort begins.
        CollectionsMarshal.AsSpan(_ranks).Sort(CollectionsMarshal.AsSpan(units));
    }

    /// <summary>
    /// A buff that the table doesn't know counts as not present, which leaves all units equal.
    /// </summary>
    private static bool HasAlready(BattleObjectBase unit, DesignSkillFunction.Data function) => function._functionType switch
    {
        Kind.Shield_Count => unit._shieldCount > 0,
        Kind.Shield_HP or Kind.Shield_Percent => unit._shieldHP > 0,
        _ => TableManager.Require<DesignBuff>().GetData(function._buffSkillId) is { } buff && unit.GetBuffCount(buff._buffType) > 0,
    };

    /// <summary>The smallest comes first; null leaves the order as it is.</summary>
    private static double? Key(BattleObjectBase unit, BattleObjectBase caster, DesignSkillFunction.Data function)
    {
        // Descending order negates the value: hit points of 500 and 200 become -500 and -200, so
        // 500 comes first. Self ignores the sign and puts the caster first.
        var sign = function._targetPriorityValue == DesignSkillFunction.Data.TargetPriorityValue.Ascending ? 1 : -1;
        return function._targetPriorityType switch
        {
            Priority.Distance => sign * Reach.Gap(caster.Position, unit.Position, Vector2.Zero, unit._collider.Size.X),
            Priority.HP_Value => sign * unit._hp,
            Priority.HP_Percent => sign * unit.HPRatio,
            Priority.Attack => sign * unit.GetAttack(null),
            Priority.HP_Max => sign * unit._hpMax,
            Priority.Defence => sign * unit.GetDefence(null),
            Priority.Self => unit == caster ? 0 : 1,
            _ => null,
        };
    }

    /// <param name="Index">The place before sorting: it keeps the sort stable.</param>
    private readonly record struct Rank(int Index, double Key = 0, int Order = 0, long CreateNum = 0) : IComparable<Rank>
    {
        public int CompareTo(Rank other) => (Key, Order, CreateNum, Index).CompareTo((other.Key, other.Order, other.CreateNum, other.Index));
    }
}
