using System.Numerics;
using CriticalType = Brimoth.BattleObjectBase.CriticalType;

namespace Brimoth;

/// <summary>The labels and the effect of a hit.</summary>
internal static class HitDisplay
{
    private const string Folder = "Battle/Prefab/";

    private static bool ShowsLabels => Option.GetOption(Option.OptionType.EnableDamageFont, true);

    public static void Show(BattleObjectBase unit, in Hit hit, DamageModifiers.Result modified, ShieldResult taken)
    {
        var offset = unit.GetHitOffset(hit.IsLeft);
        if (!unit._isShadowUser && ShowsLabels)
        {
            ShowDefences(unit, modified, taken, offset);
            if (taken.Damage > 0 && hit.Function?._hideDamageFont != true && DamageTemplate(hit.Critical, unit._isUser) is { } template)
            {
                AddLabel(unit, template, UnitNumberLabel.ConvertUnitText(taken.Damage), offset);
            }
        }

        var effect = unit.AddEffect(hit.Effect, offset);
        if (effect is not null && hit is { IsAngleEffect: true, Attacker: { } attacker })
        {
            TURN(effect, hit.Effect, unit, attacker);
        }
    }

    public static void ShowImmune(BattleObjectBase unit, int attribute, Vector3 offset)
    {
        if (ShowsLabels)
        {
            AddLabel(unit, $"Prefab_ImmuneLabel{attribute}", "", offset);
        }
    }

    private static void ShowDefences(BattleObjectBase unit, DamageModifiers.Result modified, ShieldResult taken, Vector3 offset)
    {
        if (taken.UsedCount)
        {
            AddLabel(unit, "Prefab_DamageLabel_CountBarrier", "-" + UnitNumberLabel.ConvertUnitText(1L), offset);
        }

        if (taken.Absorbed > 0)
        {
            AddLabel(unit, "Prefab_DamageLabel_HpBarrier", "-" + UnitNumberLabel.ConvertUnitText(taken.Absorbed), offset);
        }

        if (modified.IsAvoided)
        {
            unit.AddAvoidLabel(offset);
        }

        if (modified.IsBlocked)
        {
            unit.AddBlockLabel(offset);
        }
    }

    private static void AddLabel(BattleObjectBase unit, string template, string text, Vector3 offset) =>
        unit.AddDamageLabel(text, ResManager.GetObject(Folder, template), offset);

    private static string? DamageTemplate(CriticalType critical, bool onUser) => critical switch
    {
        CriticalType.None => onUser ? "Prefab_DamageLabel_Character" : "Prefab_DamageLabel",
        CriticalType.Critical => onUser ? "Prefab_CriticalDamageLabel_Character" : "Prefab_CriticalDamageLabel",
        CriticalType.Critical2 => onUser ? "Prefab_Critical2DamageLabel_Character" : "Prefab_Critical2DamageLabel",
        CriticalType.Critical3 => onUser ? "Prefab_Critical3DamageLabel_Character" : "Prefab_Critical3DamageLabel",
        _ => null,
    };
}
