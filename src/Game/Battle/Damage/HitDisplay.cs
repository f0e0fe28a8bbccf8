/*
 * Draws a resolved hit on a unit and leaves its hit points alone. Show takes one offset for the
 * side of the hit and passes it on: first to the labels for shields, dodges and parries, then to
 * the number for the damage left, and last to the effect. Plain blows on a hero's side are handed
 * to the unit's HurtLabel, which merges those close in time, while critical ones and those on
 * enemies get a label each.
 */
using System.Numerics;
using CriticalType = Brimoth.BattleObjectBase.CriticalType;

namespace Brimoth;

/// <summary>The labels and the effect of a hit.</summary>
internal static class HitDisplay
{
    /// <summary>What a hero's shields take rises from below his feet, or it would cover his face.</summary>
    private const float BelowHero = 130;

    public static void Show(BattleObjectBase unit, in Hit hit, DamageModifiers.Result modified, ShieldResult taken)
    {
        var offset = unit.GetHitOffset(hit.IsLeft);
        if (!unit._isShadowUser && BattleObjectBase.ShowsLabels)
        {
            ShowDefences(unit, modified, taken, unit._isUser ? offset - new Vector3(0, BelowHero, 0) : offset);
            // A hit without a function still shows its number, as null is not true. A hit that the
            // shields took whole leaves 0 and shows none.
            if (taken.Damage > 0 && hit.Function?._hideDamageFont != true)
            {
                ShowDamage(unit, hit.Critical, taken.Damage, offset);
            }
        }

        // Stands outside the label check, so the effect also plays on shadow users and while
        // labels are switched off.
        unit.AddHitEffect(hit.Effect, offset, hit.IsAngleEffect ? hit.Attacker : null);
    }

    private static void ShowDamage(BattleObjectBase unit, CriticalType critical, double damage, Vector3 offset)
    {
        if (unit._isUser && critical == CriticalType.None)
        {
            unit.HurtLabel.Add(damage, offset);
        }
        else if (DamageTemplate(critical, unit._isUser) is { } template)
        {
            // A critical type without a template gives null above, and then no number appears.
            unit.AddDamageLabel(UnitNumberLabel.ConvertUnitText(damage), template, offset);
        }
    }

    private static void ShowDefences(BattleObjectBase unit, DamageModifiers.Result modified, ShieldResult taken, Vector3 offset)
    {
        // ShieldResult sets this only when the count shield took the whole hit. Damage and
        // Absorbed are then 0, so no other number joins the "-1".
        if (taken.UsedCount)
        {
            unit.AddDamageLabel("-" + UnitNumberLabel.ConvertUnitText(1L), "Prefab_DamageLabel_CountBarrier", offset);
        }

        // An HP shield of 30 against a hit of 100 gives 30 here and leaves 70 for ShowDamage.
        if (taken.Absorbed > 0)
        {
            unit.AddDamageLabel("-" + UnitNumberLabel.ConvertUnitText(taken.Absorbed), "Prefab_DamageLabel_HpBarrier", offset);
        }

        if (modified.IsAvoided)
        {
            unit.HurtLabel.AddAvoided(offset);
        }

        if (modified.IsBlocked)
        {
            unit.HurtLabel.AddBlocked(offset);
        }
    }

    private static string? DamageTemplate(CriticalType critical, bool onUser) => critical switch
    {
        CriticalType.None => "Prefab_DamageLabel",
        CriticalType.Critical => onUser ? "Prefab_CriticalDamageLabel_Character" : "Prefab_CriticalDamageLabel",
        CriticalType.Critical2 => onUser ? "Prefab_Critical2DamageLabel_Character" : "Prefab_Critical2DamageLabel",
        CriticalType.Critical3 => onUser ? "Prefab_Critical3DamageLabel_Character" : "Prefab_Critical3DamageLabel",
        _ => null,
    };
}
