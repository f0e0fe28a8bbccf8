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
