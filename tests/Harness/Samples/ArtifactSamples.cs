/*
 * Shows the artifact tab of the collection, as a list and with one artifact pressed. Both samples
 * share the account that OwnSome sets up and wait for the banners.
 */
namespace Brimoth.Harness;

public sealed class ArtifactSamples : IScreenSamples
{
    public IEnumerable<Sample> All =>
    [
        Sample.Reach<PopupCollection>("Shelf", OpenWithBanner) with { Prepare = OwnSome },
        Sample.Reach<PopupCollection>("Detail", OpenWithBanner) with
        {
            Prepare = OwnSome,
            Then = game => game.Press("1102"),
            Unchecked = ["Prefab_Cell", "UpgradeAll"],
        },
    ];

    public static void OpenTab(HeadlessGame game) => game.Press("Menu/Collection", "Filter/Artifact/Button");

    private static void OpenWithBanner(HeadlessGame game)
    {
        OpenTab(game);
        SummonSamples.WaitForBanners(game);
    }

    private static void OwnSome(Call call)
    {
        call.RemoveGear(2108, 2109, 2110, 2111, 2112);
        // The index gives both id and level: 2101 gets count 9 and level 9, 2107 gets count 1 and
        // level 3.
        foreach (var (index, count) in ((long[])[9, 3, 4, 2, 1, 5, 1]).Index())
        {
            call.Purse.Set(2101 + index, count);
            call.SetGearLevel(2101 + index, 9 - index);
        }
    }
}
