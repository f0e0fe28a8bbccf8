/*
 * Answers what a piece can become from the owner's records and the design tables, and keeps no
 * state of its own. The methods extend IEquipmentRecords, so each holder of such records gets the
 * same answers. A missing table or row leads to a plain value such as 0, null or false. Level
 * limits and prices both depend on the expansion that Expansion finds, and an ego opens through
 * the altar's level and the points of its slot.
 */
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth;

/// <summary>What a piece of equipment can become, and for how much. Shared by game and server.</summary>
public static class EquipmentRules
{
    /// <summary>0 as long as the altar is closed.</summary>
    public static int GetAltarLevel(this IEquipmentRecords owner) =>
        owner.Stages.IsOpenAltar() ? TableManager.Get<DesignAltar>()?.GetLevel(owner.AltarExp)?.level ?? 0 : 0;

    // ---- Levels

    public static int GetEquipmentLevel(this IEquipmentRecords owner, int itemId) => owner.GetEquipment(itemId)?._level ?? 1;

    /// <summary>A charm's level is its enchant level.</summary>
    public static int GetEquipmentEnchant(this IEquipmentRecords owner, int itemId) => owner.GetEquipment(itemId)?._level ?? 0;

    /// <summary>The level whose bonuses count.</summary>
    public static int BonusLevel(this DesignEquipment.Data row, Equipment? record) => record?._level ?? (row.IsCharm() ? 0 : 1);

    /// <summary>
    /// The expansion in the record replaces the limit of the piece: with _maxLevel 100 and an
    /// expansion row that says 140, the result is 140, not 240. Charms, pieces without a record and
    /// those without an expansion row keep _maxLevel.
    /// </summary>
    public static int GetMaxLevel(this IEquipmentRecords owner, int itemId)
    {
        if (Row(itemId) is not { } row)
        {
            return 0;
        }

        return row.IsCharm() || owner.GetEquipment(itemId) is not { } record
            ? row._maxLevel
            : Expansion(row, record._levelExtend)?._maxLevel ?? row._maxLevel;
    }

    /// <summary>
    /// Needs a record, so a piece without one is not at its maximum, whatever its limit.
    /// </summary>
    public static bool IsMaxLevel(this IEquipmentRecords owner, int itemId) =>
        owner.GetEquipment(itemId) is { } record && record._level >= owner.GetMaxLevel(itemId);

    /// <summary>
    /// Without a record the count starts from 0, so the row of level 1 is looked up. Null means
    /// that no further expansion follows.
    /// </summary>
    public static DesignEquipmentExpandLevel.Data? GetNextExpandLevel(this IEquipmentRecords owner, int itemId) =>
        Row(itemId) is { } row ? Expansion(row, (owner.GetEquipment(itemId)?._levelExtend ?? 0) + 1) : null;

    private static DesignEquipmentExpandLevel.Data? Expansion(DesignEquipment.Data row, int level) =>
        TableManager.Get<DesignEquipmentExpandLevel>()?.GetData(row._expandLevelType, level);

    public static bool IsExpandLevel(this IEquipmentRecords owner, int itemId) => owner.GetNextExpandLevel(itemId) is not null;

    /// <summary>
    /// A charm at enchant level 0 finds the row of level 1; after the last row the result is null.
    /// </summary>
    public static DesignEquipmentEnchant.Data? GetNextDesignEnchant(this IEquipmentRecords owner, int itemId) =>
        Row(itemId) is { } row
        ? TableManager.Get<DesignEquipmentEnchant>()?.GetDataByEnchantType(row._enchantType, owner.GetEquipmentEnchant(itemId) + 1)
        : null;

    /// <summary>The price of the level after this one, in single precision.</summary>
    public static long GetLevelUpCost(this DesignEquipment.Data row, Equipment? record, int level)
    {
        var factor = record is null
            ? 1
            : Expansion(row, record._levelExtend)?._levelUpPriceMultiplyValue ?? 1;
        // Level 1 costs the base value alone. With base 100, 10 more per level and factor 2, level
        // 4 costs 2 * (100 + 10 * 3) = 260. The increase is made whole before the factor applies,
        // so moving the conversion can change prices.
        return Num.ToLong(factor * (row._needItemValue + Num.ToLong(row._needItemPlusValue * (level - 1))));
    }

    // ---- Grades

    /// <summary>The altar may still keep the next grade closed.</summary>
    public static bool IsGradeUp(this IEquipmentRecords owner, DesignEquipment.Data? row) =>
        row?.GetNext(1) is { } next && (next._openAltarLevel < 1 || owner.GetAltarLevel() >= next._openAltarLevel);

    /// <summary>All that must hold before copies of the piece can make one of the next grade.</summary>
    public static bool CanUpgrade(this IEquipmentRecords owner, DesignEquipment.Data row) =>
        row._needUpgradeCount > 0 && owner.IsGradeUp(row) && row.GetNext(1) is { } next
            && (!next._isEgoGrade || owner.IsOpenEgo(next._slot));

    /// <summary>The fee for splitting so many copies.</summary>
    public static Dictionary<int, long> GetDivideCost(long copies) => TableManager.Get<DesignGameConfig>()?._equipmentDivideCost is { } fee
        ? new() { [fee._itemId] = Num.Multiply(fee._count, copies) }
        : [];

    /// <summary>The points that all held pieces of a slot gather.</summary>
    public static int GetEquipmentBonusPoint(this IEquipmentRecords owner, Slot slot)
    {
        if (TableManager.Get<DesignEquipmentBonusLevel>() is not { } levels
            || TableManager.Get<DesignEquipment>()?.FindSlotList(slot) is not { } rows)
        {
            return 0;
        }

        var points = new SlotPoints();
        foreach (var row in rows)
        {
            // Only held pieces count, even if a record exists for others.
            if (owner.IsHeld(row._itemId))
            {
                // A held piece without a record is handed over too, as null.
                points.Add(owner.GetEquipment(row._itemId));
            }
        }

        // The slot's check type chooses which count of the gathered points is returned.
        return points.Count(levels.GetBonusCheckType(slot));
    }

    // ---- Ego

    public static bool IsShowEgo(this IEquipmentRecords owner, Slot slot) =>
        owner.Stages.IsOpenAltar()
        && TableManager.Get<DesignEquipment>()?.GetEgoShowData(slot) is { } shown
        && owner.GetAltarLevel() >= shown._openAltarLevel;

    /// <summary>
    /// Each condition must hold, and the points are gathered only after the earlier ones do. With
    /// _openBonusLevel 5, points that reach bonus level 4 keep the ego closed, and those that reach
    /// 5 open it.
    /// </summary>
    public static bool IsOpenEgo(this IEquipmentRecords owner, Slot slot) =>
        owner.IsShowEgo(slot)
        && (slot != Slot.Accessory || owner.Stages.IsOpenAccessory())
        && TableManager.Get<DesignEquipment>()?.GetEgo(slot) is { } ego
        && TableManager.Get<DesignEquipmentBonusLevel>()?.GetLevel(slot, owner.GetEquipmentBonusPoint(slot)) is { } bonus
        && bonus.level >= ego._openBonusLevel;

    private static DesignEquipment.Data? Row(int itemId) => TableManager.Get<DesignEquipment>()?.FindDataFromItemId(itemId);
}
