/*
 * Does nothing until the town is open and its screen can be reached. Then the order sets the
 * priorities: profit is collected before anything is spent, the town levels before its facilities,
 * and crafting comes last. Each loop picks its next target from TownManager's current state and
 * ends when there is none or a press fails.
 */
namespace Brimoth.Harness;

/// <summary>Collects the profit, builds up the town before its houses, and crafts with what is left.</summary>
internal sealed class TownVisit(Hands hands) : Errand(hands)
{
    /// <summary>A craft may take one part in so many of what is owned.</summary>
    private const int CraftParts = 2;

    private const int MostCrafts = 3;

    private static TownManager Town => TownManager.Instance;

    public override void Run()
    {
        if (!Stages.IsOpenTown() || !Hands.Open("TownBtn/TownBtn"))
        {
            return;
        }

        Hands.Use("ProfitGetAll");
        Hands.Repeat(() => Town.IsTownLevelUp() && Hands.Use("BottomMenu/TownLvUp", "LvUpRoot/LvUpBtn"));
        Hands.Repeat(() => NextFacility() is { } row && Hands.Use(Card(row), "Buttons/LvUpBtn"));
        foreach (var facility in TableManager.Require<DesignFacility>()._data.Where(row => Town.GetFacility(row.id) is not null))
        {
            // Looks for the recipe again before each craft, since the last one may have used up
            // the goods or filled the stock.
            Hands.Repeat(() => facility.GetProduction()?.Find(CanCraft) is { } recipe && Craft(facility, recipe), MostCrafts);
        }
    }

    /// <summary>
    /// Stops at maxCount of the product, however plentiful the ingredients are.
    /// </summary>
    private static bool CanCraft(DesignFacilityProduction.Data recipe) => Town.PossibleFacilityProduction(recipe.id)
        && Count(recipe.productItem) < recipe.maxCount && IsWithinShare(recipe._needItem, CraftParts);

    private static string Card(DesignFacility.Data facility) => $"Facilities/{facility.id}/Prefab_TownFacility/On";

    private bool Craft(DesignFacility.Data facility, DesignFacilityProduction.Data recipe) =>
        Hands.Use(Card(facility), $"ItemCardPosition/{recipe.id}", "CraftBtn/On", "ProductionDetail/CraftBtn");

    /// <summary>
    /// Lowest level first, which keeps the facilities even. The record is taken for granted for
    /// each facility that IsFacilityLevelUp accepts.
    /// </summary>
    private static DesignFacility.Data? NextFacility() =>
        TableManager.Require<DesignFacility>()._data.Where(row => Town.IsFacilityLevelUp(row.id))
            .MinBy(row => Town.GetFacility(row.id)!._level);
}
