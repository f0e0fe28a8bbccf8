namespace Brimoth.Harness;

/// <summary>Collects the profit, and builds up the town before its houses.</summary>
internal sealed class TownVisit(Hands hands) : Errand(hands)
{
    private static TownManager Town => TownManager.Instance;

    public override void Run()
    {
        if (!Stages.IsOpenTown() || !Hands.Open("TownBtn/TownBtn"))
        {
            return;
        }

        Hands.Use("ProfitGetAll");
        Hands.Repeat(() => Town.IsTownLevelUp() && Hands.Use("BottomMenu/TownLvUp", "LvUpRoot/LvUpBtn"));
        Hands.Repeat(() => NextFacility() is { } row && Hands.Use($"Facilities/{row.id}/Prefab_TownFacility/On", "Buttons/LvUpBtn"));
    }

    private static DesignFacility.Data? NextFacility() =>
        TableManager.Require<DesignFacility>()._data.Where(row => Town.IsFacilityLevelUp(row.id))
            .MinBy(row => Town.GetFacility(row.id)!._level);
}
