using static Brimoth.GuidePath;
using LegendCategory = Brimoth.DesignLegend.Data.Category;

namespace Brimoth;

/// <summary>Pets, legends, treasures, stars, marks and relics.</summary>
internal static class CollectionWays
{
    /// <summary>The ids of the relics tell their shelf and their place on it.</summary>
    private const int RelicsPerShelf = 10;

    public static GrowthWay[] All { get; } =
    [
        // A free place in the team is for another pet.
        new(GrowthTurn.Use, static () => StageManager.Instance.IsOpenPet() && PetManager.Instance.FindPlaceToFill() is (var place, var pet)
            ? Open("Pet", $"PetEquipt/PetPosition/{place}", ListRow($"[{pet}]"))
            : null),

        // The first weapon core. Which one to wear later is the player's choice.
        new(GrowthTurn.Use, static () =>
            from row in LegendRows
            where row._category == LegendCategory.WeaponCore && Legends.GetLegendEquip(row._category) == 0
                && (Legends.GetLegend(row._id) is not null || Legends.IsGet(row._id))
            select OpenLegend(row).Then("Collection_WeaponCoreDetailInfo", "NeedItemRoot/GetBtn?", "HaveRoot/Buttons/EquipBtn")),

        // Food for pets, all with one press
        new(GrowthTurn.Goods, static () => StageManager.Instance.IsOpenPet() && PetManager.Instance.GetAllLevelUpList().Count > 0
            ? Open("Pet", "LevelUpAll")
            : null),

        // Marks, all with one press
        new(GrowthTurn.Goods, static () => KeepMarkManager.Instance.IsNew() ? Open("KeepMark", "LevelUpAll") : null),

        // A new legend
        new(GrowthTurn.Goods, static () =>
            from row in LegendsThatGrow
            where Legends.IsGet(row._id)
            select OpenLegend(row).Then("Collection_LegendDetailInfo", "NeedItemRoot/GetBtn")),

        // The level of whom is least grown. Fame takes the same cloth, and is the player's choice.
        new(GrowthTurn.Goods, static () =>
            from row in LegendsThatGrow
            let level = Legends.GetLegendLevel(row._id)
            where Legends.GetLegend(row._id) is not null && CheckConsume.CheckConsumeResult(row.GetLevelUpNeedItem(level + 1))
            orderby level
            select OpenLegend(row).Then("Collection_LegendDetailInfo", "HaveRoot/Buttons/LvUpBtn+")),

        // Levels of treasures. New ones cost gold.
        new(GrowthTurn.Goods, static () =>
            from entry in TreasureManager.Instance.GetList().Index()
            where TreasureManager.Instance.IsLevelUp(entry.Item._treasureId)
            orderby entry.Item._level
            select Open("Treasure", "TreasureDetailInfo/Shut?", $"{ListRow(1 + entry.Index)}/State/Filled/Card", "TreasureDetailInfo/LvUp/LvUpBtn+")),

        // Power stones. Each slot raises the next one.
        new(GrowthTurn.Goods, static () =>
            from slot in TableManager.Require<DesignPowerStoneMaterial>()._levelData.Keys
            where StageManager.Instance.IsOpenPowerStone() && Stones.IsMaterial(slot) && !Stones.CheckPowerStoneAllMax()
            select Open("Stone", $"Material/Grid/{slot}+")),

        // The stars of the guild's sky, which take relic dust, each after those that it needs
        new(GrowthTurn.Goods, static () =>
            from row in TableManager.Require<DesignZodiacSign>()._data
            where Global.Instance._isJoinedGuild && ZodiacSignManager.Instance.FindAllList(row.id).Count == 1
                && CheckConsume.CheckConsumeResult(row._needItems)
            select From("TopUI/TopMenu/Menu", "TopUI/MenuList/Grid/Guild").Then("Guild", "LeftInfo/Doors/ZodiacBtn")
                .Then("GuildZodiac", $"TopUI/ScrollView/Grid/[{row.category}]", $"ZodiacField/ScrollView/Root/[{row.id}]/{row.id}/Root",
                    "ZodiacDetailInfo/Buttons/GetBtn")),

        // Relics. From a shelf that is open the way to another leads over all of them.
        new(GrowthTurn.SmallSteps, static () =>
            from shelf in TableManager.Require<DesignRelicGroup>()._data
            where RelicManager.Instance.IsGroupNew(shelf._id)
            from relic in TableManager.Require<DesignRelic>().FindGroup(shelf._id)!
            where RelicManager.Instance.IsGet(relic._id) || RelicManager.Instance.IsLevelUp(relic._id)
            select Open("Relic", "RelicDetailInfo/Shut?", $"Shelves/{ListRow(relic._id / RelicsPerShelf)}/ViewBtn",
                $"RelicDetailInfo/{ListRow(relic._id % RelicsPerShelf)}/Buttons+")),
    ];

    private static LegendManager Legends => LegendManager.Instance;

    private static PowerStoneManager Stones => PowerStoneManager.Instance;

    private static IEnumerable<DesignLegend.Data> LegendRows => Legends.IsOpen() ? TableManager.Require<DesignLegend>()._data : [];

    /// <summary>Without the cores, of which only the worn one counts.</summary>
    private static IEnumerable<DesignLegend.Data> LegendsThatGrow => LegendRows.Where(static row => row._category < LegendCategory.WeaponCore);

    public static List<string> Open(string tab, params IEnumerable<string> buttons) =>
        Through("Collection", [$"Filter/{tab}", .. buttons.Select(button => $"{tab}Root/{button}")]);

    /// <summary>The screen opens on the outfits.</summary>
    private static List<string> OpenLegend(DesignLegend.Data row) => Through("Collection",
        row._category == LegendCategory.Normal ? null : $"LegendRoot/Filter/{row._category}",
        $"LegendRoot/{ListRow($"[{row._id}]")}/Plaque");
}
