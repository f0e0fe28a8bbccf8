using static Brimoth.GuidePath;
using LegendCategory = Brimoth.DesignLegend.Data.Category;

namespace Brimoth;

/// <summary>Pets, legends, marks and relics.</summary>
internal static class CollectionWays
{
    /// <summary>The ids of the relics tell their shelf and their place on it.</summary>
    private const int RelicsPerShelf = 10;

    public static GrowthWay[] All { get; } =
    [
        // A free place in the team is for another pet.
        new(GrowthTurn.Use, static () => [StageManager.Instance.IsOpenPet() && PetManager.Instance.FindPlaceToFill() is var (place, pet)
            ? Open("Pet", $"PetEquipt/PetPosition/{place}", ListRow($"[{pet}]"))
            : null]),

        // Food for pets
        new(GrowthTurn.Goods, static () => [StageManager.Instance.IsOpenPet() && PetManager.Instance.GetAllLevelUpList().Count > 0
            ? Open("Pet", "LevelUpAll")
            : null]),

        // A new legend
        new(GrowthTurn.Goods, static () =>
            from row in LegendsThatGrow
            where Legends.IsGet(row._id)
            select OpenLegend(row).Then("Collection_LegendDetailInfo", "NeedItemRoot/GetBtn")),

        // The level of whom is least grown
        new(GrowthTurn.Goods, static () =>
            from row in LegendsThatGrow
            let level = Legends.GetLegendLevel(row._id)
            where Legends.GetLegend(row._id) is not null && CheckConsume.CheckConsumeResult(row.GetLevelUpNeedItem(level + 1))
            orderby level
            select OpenLegend(row).Then("Collection_LegendDetailInfo", "HaveRoot/Buttons/LvUpBtn+")),

        // Enchantments of marks
        new(GrowthTurn.SmallSteps, static () => [KeepMarkManager.Instance.IsNew() ? Open("KeepMark", "LevelUpAll") : null]),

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

    /// <summary>The cores are left to the player, since only the worn one counts.</summary>
    private static IEnumerable<DesignLegend.Data> LegendsThatGrow => Legends.IsOpen()
        ? TableManager.Require<DesignLegend>()._data.Where(static row => row._category < LegendCategory.WeaponCore)
        : [];

    private static List<string> Open(string tab, params IEnumerable<string> buttons) =>
        Through("Collection", [$"Filter/{tab}", .. buttons.Select(button => $"{tab}Root/{button}")]);

    /// <summary>The screen opens on the outfits.</summary>
    private static List<string> OpenLegend(DesignLegend.Data row) => Through("Collection",
        row._category == LegendCategory.Normal ? null : $"LegendRoot/Filter/{row._category}",
        $"LegendRoot/{ListRow($"[{row._id}]")}/Plaque");
}
