/*
 * Shows the equipment popup with its filters, details and states, and the popups that open from
 * it. Reach presses the equipment menu and then the buttons given, on an account that HalfWay has
 * set up. Samples about the altar or the ego weapon bring a Prepare of their own, which takes
 * HalfWay's place entirely. Two popups are opened by direct calls instead of through the menu.
 */
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth.Harness;

public sealed class EquipmentSamples : IScreenSamples
{
    private const string Rings = "Filter/Charm/Button";

    public IEnumerable<Sample> All =>
    [
        Reach<PopupEquipment>("NewPlayer") with { Account = SampleAccount.New, Prepare = null },
        Reach<PopupEquipment>("Weapons"),
        Reach<PopupEquipment>("Armour", "Filter/Armor/Button"),
        Reach<PopupEquipment>("Belts", "Filter/Accessory/Button", "302"),
        Reach<PopupEquipment>("Rings", Rings),
        Reach<PopupEquipment>("Detail", "107"),
        Reach<PopupEquipment>("NotOwned", "111"),
        Reach<PopupEquipment>("AboveAltar", "114") with { Prepare = AheadOfAltar },
        Reach<PopupEquipment>("AboveAltarList") with { Prepare = AheadOfAltar, Then = ScrollToEnd },
        Reach<PopupEquipment>("AtCap", "101", "GradeLockBtn"),
        Reach<PopupEquipment>("Ring", Rings, "402"),
        Reach<PopupEquipment>("EgoAsleep") with { Prepare = call => call.ReachEgoWeapon(isOpen: false), Then = ScrollToEnd },
        Sample.Reach<PopupEquipment>("EgoWakes", WatchReveal) with
        {
            Prepare = static call =>
            {
                // The removal comes last, so the account ends without the weapon, whatever the
                // call before it has handed out.
                call.ReachEgoWeapon(isOpen: true);
                call.RemoveGear(EgoWeapon);
            },
            Unchecked = ["OpenEffect"],
        },
        Reach<PopupEquipment_EgoDetailInfo>("", "117") with { Prepare = WithEgo },
        Reach<PopupEquipmentUpgrade>("", "102", "GradeUpBtn"),
        Reach<PopupEquipmentExpandLevel>("", "101", "ExpandBtn"),
        Reach<PopupEquipmentDivide>("", "105", "DivideBtn"),
        Reach<PopupEquipmentEnchant_Charm>("", Rings, "402", "Buttons/Enchant"),
        Reach<PopupEquipmentEnchant_Charm>("Last", Rings, "401", "Buttons/Enchant"),
        Reach<PopupEquipmentUpgradeAll>("", "UpgradeAll"),
        Sample.Open<PopupEquipmentUpgradeAll>("Many", popup => popup.InitPopup([.. Enumerable.Range(FirstWeapon + 1, 15)])),
        Sample.Reach<PopupEquipmentTranscendenceOpen>("", Announce),
    ];

    private static Sample Reach<T>(string state, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game => game.Press(["Menu/Equipment", .. presses])) with
        {
            Prepare = HalfWay,

            // The detail panel lies over the list.
            Unchecked = ["Prefab_Cell"],
        };

    private static void HalfWay(Call call)
    {
        // Nine weapons in a row get a count and a falling level: the first has 2 pieces at level
        // 20, the ninth 1 piece at level 4. The sixth has count 0 and still gets level 10.
        foreach (var (index, count) in ((long[])[2, 7, 1, 4, 3, 0, 1, 5, 1]).Index())
        {
            call.Purse.Set(FirstWeapon + index, count);
            call.SetGearLevel(FirstWeapon + index, 20 - (2 * index));
        }

        // Takes away the eight weapons that follow those nine, so the list shows owned and missing
        // ones.
        call.RemoveGear(Enumerable.Range(FirstWeapon + 9, 8));
        call.Purse.Set(Gold, 84_200);
        call.WearGear(Slot.Weapon, FirstWeapon + 7);
        call.SetGearLevel(FirstRing, 20);
        call.SetGearLevel(FirstRing + 1, 7);
    }

    /// <summary>
    /// The worn weapon sits between missing ones: those just before and after it are removed.
    /// </summary>
    private static void AheadOfAltar(Call call)
    {
        call.RemoveGear(FirstWeapon + 12, FirstWeapon + 14, FirstWeapon + 15);
        call.Purse.Set(FirstWeapon + 13, 2);
        call.WearGear(Slot.Weapon, FirstWeapon + 13);
    }

    private static void WithEgo(Call call)
    {
        call.ReachEgoWeapon(isOpen: true);
        // The level is set after the weapon has been reached, so it is the last word on it.
        call.SetGearLevel(EgoWeapon, 24, expansions: 1);
    }

    private static void ScrollToEnd(HeadlessGame game) => game.Drag("109", new(0, 300));

    private static void WatchReveal(HeadlessGame game)
    {
        // The reveal plays as the popup opens, so this taps and watches for one second.
        game.Tap("Menu/Equipment");
        game.Watch(1);
    }

    private static void Announce(HeadlessGame game)
    {
        PopupManager.Open<PopupEquipmentTranscendenceOpen>().InitPopup();
        game.Watch(1.2f);
    }
}
