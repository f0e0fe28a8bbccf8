/*
 * Lists samples of the town popup, its facility cards and the popups behind them. In sets the
 * town's state in Prepare, presses the town button and follows the given path, where Card builds
 * the path of a facility's button. Samples differ mainly in the state they prepare: a town level,
 * the minutes since it was set, or the goods in the purse.
 */
namespace Brimoth.Harness;

public sealed class TownSamples : IScreenSamples
{
    private const int LastLevel = 5;
    private const int LastProfitLevel = 10;
    private const int LastBonusLevel = 20;
    private const int FindersLantern = 243;

    public IEnumerable<Sample> All =>
    [
        In<PopupTown>("First", call => call.SetTown(1, minutesAgo: 150)),
        In<PopupTown>("Third", call => call.SetTown(3, 2, minutesAgo: 300)) with { Then = CollectAtBridge },
        In<PopupTown>("Last", Finish),
        In<PopupTown>("LastSouth", Finish) with { Then = game => game.Drag("ScrollView/Square", new(0, 600)) },
        In<PopupGuide>("Town", call => call.SetTown(1), "Help"),
        In<PopupTown_Facility_Profit>("Growing", call => call.SetTown(1, 3), Card(SampleTown.Bakery)),
        In<PopupTown_Facility_Profit>("Closed", call => call.SetTown(1), Card(SampleTown.TollBridge, "Off")),
        In<PopupTown_Facility_Function>("Growing", call => call.SetTown(4, 4), Card(SampleTown.BathHouse)),
        In<PopupTown_Facility_Function>("Max", Finish, Card(SampleTown.Smithy)),
        In<PopupTown_Facility_Production>("Open", Crafted(0), Card(SampleTown.LanternMaker)),
        In<PopupTown_Facility_Production>("Closed", StartWithoutGoods, Card(SampleTown.Workshop, "Off")),
        In<PopupTown_Facility_ProductionDetail>("Growing", Crafted(3), Card(SampleTown.LanternMaker), "CraftBtn/On"),
        In<PopupTown_Facility_ProductionDetail>("Max", Crafted(10), Card(SampleTown.LanternMaker), "CraftBtn/On"),
        In<PopupTown_Facility_ProductionDetail>("Barred", Crafted(0), Card(SampleTown.LanternMaker), "ItemCardPosition/5", "CraftBtn/Off"),
        In<PopupTown_LvUp>("Next", call => call.SetTown(1), "TownLvUp"),
        In<PopupTown_LvUp>("Max", Finish, "ScrollView/Square"),
        In<PopupTown_ProfitInfo>("", call => call.SetTown(3, 4), "ProfitInfo"),
        In<PopupTown_ProfitBuyConfirm>("", call => call.SetTown(3, 4), "ProfitInfo", "BuyBtn", "CountRight"),
    ];

    /// <summary>The button of a facility's card on the map.</summary>
    public static string Card(int facilityId, string button = "On") => $"Facilities/{facilityId}/Prefab_TownFacility/{button}";

    /// <summary>
    /// Unlike a default, prepare is required here, so every sample built this way states which town
    /// it needs.
    /// </summary>
    private static Sample In<T>(string state, Action<Call> prepare, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game => game.Press(["TownBtn/TownBtn", .. presses])) with { Prepare = prepare };

    /// <summary>
    /// SetTown comes first, because the facilities it leaves in the account are then changed in
    /// place. Those of type Function are raised from the profit level to their own last level, 20
    /// in place of 10; the others keep what SetTown gave them.
    /// </summary>
    private static void Finish(Call call)
    {
        call.SetTown(LastLevel, LastProfitLevel, minutesAgo: 600);
        call.Account.Get<GetTownFacilityAck>()._facilitys!.FindAll(facility => facility._type == (int)DesignFacility.Data.Type.Function)
            .ForEach(facility => facility._level = LastBonusLevel);
    }

    /// <summary>
    /// Empties the purse of whatever the workshop's recipes produce, read from the design table, so
    /// the sample follows the recipes if they change. Require and GetProduction must both find the
    /// workshop.
    /// </summary>
    private static void StartWithoutGoods(Call call)
    {
        call.SetTown(1);
        Call.Table<DesignFacility>().Require(SampleTown.Workshop).GetProduction()!.ForEach(recipe => call.Purse.Set(recipe.productItem, 0));
    }

    /// <summary>
    /// Returns the preparation instead of running it, so the number can be chosen in the sample
    /// list: Crafted(3) yields an action that leaves three night lights. The other two lamps are
    /// set to zero, so that nothing the account already holds can change the outcome.
    /// </summary>
    private static Action<Call> Crafted(int nightLights) => call =>
    {
        call.SetTown(LastLevel);
        call.Purse.Set(NightLight, nightLights);
        call.Purse.Set(MisersLamp, 0);
        call.Purse.Set(FindersLantern, 0);
    };

    /// <summary>
    /// Needs profit waiting at the bridge, which the 300 minutes in its sample provide. It stops
    /// after 0.7 seconds, while the collecting can still be seen.
    /// </summary>
    private static void CollectAtBridge(HeadlessGame game)
    {
        game.Tap(Card(SampleTown.TollBridge, "On/Profit"));
        game.Wait(0.7f);
    }
}
