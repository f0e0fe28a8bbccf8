/*
 * Offers two samples of the artifact tab, the plain shelf and the shelf after a press on "1102".
 * OwnSome prepares the account for both, and OpenTab builds a page to hold the tab and drives the
 * view through its opening calls.
 */
namespace Brimoth.Harness;

public sealed class ArtifactSamples : IScreenSamples
{
    public IEnumerable<Sample> All =>
    [
        new("Shelf", game => OpenTab(game)) { Prepare = OwnSome, Unchecked = ["Globalmenu"] },
        new("Detail", game => OpenTab(game))
        {
            Prepare = OwnSome,
            Then = game => game.Press("1102"),
            Unchecked = ["Globalmenu", "Prefab_Cell", "UpgradeAll"],
        },
    ];

    // TODO(PopupCollection): game.Press("Menu/Collection", "Filter/Artifact/Button") in place of this page, here and in ArtifactTests
    public static CollectionViewArtifact OpenTab(HeadlessGame game)
    {
        var page = CardListSamples.AddPage();
        page.AddTemplate("Common/", "Currencies").Name = "MoneyPosition";
        page.Require("MoneyPosition").Position = new(0, 508, 0);
        var root = page.AddTemplate("Equipment/", "ArtifactRoot");
        var depth = page.Require<UIPanel>().Depth;
        // Adding the page's depth to each panel keeps their order among themselves.
        root.AllBelow<UIPanel>().ForEach(panel => panel.Depth += depth);

        var view = root.Add<CollectionViewArtifact>();
        // Init must come first, since it finds the shelf that UpdateView fills.
        view.Init();
        view.EnterView();
        view.UpdateView();
        game.Settle();
        return view;
    }

    private static void OwnSome(Call call)
    {
        call.RemoveGear(2108, 2109, 2110, 2111, 2112);
        // The first step gives 2101 nine copies and level 9, the last gives 2107 one copy and
        // level 3.
        foreach (var (index, count) in ((long[])[9, 3, 4, 2, 1, 5, 1]).Index())
        {
            call.Purse.Set(2101 + index, count);
            call.SetGearLevel(2101 + index, 9 - index);
        }
    }
}
