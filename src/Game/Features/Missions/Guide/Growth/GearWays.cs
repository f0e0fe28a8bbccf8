using static Brimoth.GuidePath;
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth;

/// <summary>Weapons, armour, belts, rings and patterns. The levels of gear cost gold, and stand in <see cref="LevelWays"/>.</summary>
internal static class GearWays
{
    private const string Shelf = "EquipmentRoot/Shelf";
    private const string PieceButtons = $"{Shelf}/EquipmentDetailInfo/Detail/Buttons";
    private const string PatternTab = "Filter/Pattern";

    public static GrowthWay[] All { get; } =
    [
        // Four pieces become one of the next grade, and the best is worn.
        new(GrowthTurn.Use, static () =>
            from slot in (Slot[])[Slot.Weapon, Slot.Armor, Slot.Accessory, Slot.Charm]
            where IsOpen(slot) && (Gear.HasBetter(slot) || GetRows(slot).Exists(Gear.IsReadyToUpgrade))
            select Through("Equipment", TabOf(slot), $"{Shelf}/UpgradeAll?")
                .Then("EquipmentUpgradeAll", "Close")
                .Then("Equipment", $"{Shelf}/{ListRow("[New]")}?", $"{PieceButtons}/EquipBtn+?")
                .Then("Equipment_EgoDetailInfo", "EgoDetailInfo/Buttons/EquipBtn+?")),

        // While a place is marked, the list shows only what fits there.
        new(GrowthTurn.Use, static () => StageManager.Instance.IsOpenPattern() && PatternManager.Instance.FindPlaceToFill() is > 0 and var place
            ? Through("Equipment", PatternTab, $"PartternRoot/PatternEquipt/PatternCardPosition/{place}",
                $"PartternRoot/Patterns/{ListRow(1)}")
            : null),

        // Spare patterns raise the grade of a worn one.
        new(GrowthTurn.Use, static () => StageManager.Instance.IsOpenPattern() && PatternManager.Instance.FindWornToMerge() is { } worn
            ? Through("Equipment", PatternTab, "PartternRoot/Merge")
                .Then("Equipment_PatternMerge", "Auto[!On]?", $"Patterns/{ListRow($"[{worn._idx}]")}", "MergeBtn?")
            : null),

        // Enchantments of the worn ring. It makes each blow harder, though the combat power doesn't count that.
        new(GrowthTurn.Goods, static () =>
            from row in GetRows(Slot.Charm)
            where Gear.IsEquip(row._itemId) && CanEnchant(row)
            select OpenPiece(row, "Enchant").Then("EquipmentEnchant_Charm", "Normal/Upgrade+")),
    ];

    private static EquipmentManager Gear => EquipmentManager.Instance;

    public static List<DesignEquipment.Data> GetRows(Slot slot) => TableManager.Require<DesignEquipment>().FindSlotList(slot) ?? [];

    public static List<string> OpenPiece(DesignEquipment.Data row, string button) =>
        Through("Equipment", TabOf(row._slot), $"{Shelf}/{ListRow($"[{row._id}]")}", $"{PieceButtons}/{button}");

    public static List<string> OpenPattern(long idx, string button) =>
        Through("Equipment", PatternTab, $"PartternRoot/Patterns/{ListRow($"[{idx}]")}").Then("Equipment_PatternDetailInfo", button);

    public static IEnumerable<List<string>> ToPatternLevels() =>
        from pattern in PatternManager.Instance.GetList().Values
        where PatternRules.GetLevelUpPrice(pattern) is { } price && CheckConsume.CheckConsumeResult(price)
        select OpenPattern(pattern._idx, "LvUpBtn+");

    /// <summary>
    /// For a goal that any piece of its grade reaches: the best one, which the guide puts on, if its levels can be paid. It may be a lucky one, with
    /// levels that cost more than an hour earns, or of a lower grade. Then the cheapest will do.
    /// </summary>
    public static DesignEquipment.Data FindPieceToRaise(Slot slot, CriteriaData goal)
    {
        var (grade, level) = (goal._conditionList[0], (int)goal._value);
        var rows = GetRows(slot).FindAll(row => TableManager.Require<DesignItem>().Require(row._itemId)._grade >= grade);
        var pieces = rows.FindAll(row => Gear.GetPriceUpTo(row, level) is not null);
        return pieces.FindLast(row => (Gear.IsEquip(row._itemId) || Gear.IsBetterThanWorn(row))
                && CheckConsume.CheckConsumeResult(row._needItemType, Gear.GetPriceUpTo(row, level)!.Value))
            ?? pieces.MinBy(row => Gear.GetPriceUpTo(row, level)) ?? rows[0];
    }

    /// <summary>The table's way leads to the first piece of the grade.</summary>
    public static List<string> ToPieceToRaise(List<string> steps, Slot slot, CriteriaData goal)
    {
        var first = GetRows(slot).FindIndex(row => TableManager.Require<DesignItem>().Require(row._itemId)._grade == goal._conditionList[0]);
        var piece = ListRow($"[{FindPieceToRaise(slot, goal)._id}]");
        return steps.ConvertAll(step => step.Replace($"{ListRow(1 + first)}/", $"{piece}/", StringComparison.Ordinal));
    }

    private static bool CanEnchant(DesignEquipment.Data row) =>
        Gear.GetNextDesignEnchant(row._itemId) is { } next && CheckConsume.CheckConsumeResult(next._needItem);

    /// <summary>The screen opens on the weapons.</summary>
    private static string? TabOf(Slot slot) => slot == Slot.Weapon ? null : $"Filter/{slot}";

    private static bool IsOpen(Slot slot) => slot switch
    {
        Slot.Accessory => StageManager.Instance.IsOpenAccessory(),
        Slot.Charm => StageManager.Instance.IsOpenCharm(),
        _ => true,
    };
}
