/*
 * Walks through the tabs of the collection hub and the popups behind them. Tab and Reach both go
 * through Open, which presses the menu, the tab's filter and then the buttons given. Unless a
 * sample says otherwise, CollectSome fills its account first, and the button paths count on the
 * ids that it hands out. Samples for an empty or a maxed state put their own Prepare in its place,
 * so nothing from CollectSome is left in them.
 */
using Filter = Brimoth.PopupCollection.Filter;

namespace Brimoth.Harness;

public sealed class CollectionSamples : IScreenSamples
{
    /// <summary>
    /// A sample with Prepare set to null shows the account as it comes. Pet's Empty calls SetPets
    /// without arguments instead, which leaves the account's pets to that call rather than to the
    /// default account.
    /// </summary>
    public IEnumerable<Sample> All =>
    [
        Tab(Filter.Legend, "Locked") with { Account = SampleAccount.New, Prepare = null, Unchecked = ["LegendRoot"] },
        Tab(Filter.Legend, "Outfits"),
        Tab(Filter.Legend, "Weapons", "Weapon/Button"),
        Tab(Filter.Legend, "Cores", "WeaponCore/Button"),
        Reach<PopupCollection_LegendDetailInfo>(Filter.Legend, "Owned", "1/Plaque"),
        Reach<PopupCollection_LegendDetailInfo>(Filter.Legend, "NotOwned", "3/Plaque"),
        Reach<PopupCollection_LegendDetailInfo>(Filter.Legend, "Famous", "Weapon/Button", "11/Plaque"),
        Reach<PopupLegendFameUp>(Filter.Legend, "", "1/Plaque", "FameUpBtn"),
        Reach<PopupCollection_WeaponCoreDetailInfo>(Filter.Legend, "Owned", "WeaponCore/Button", "21/Plaque") with { Then = WatchAttack },
        Reach<PopupCollection_WeaponCoreDetailInfo>(Filter.Legend, "NotOwned", "WeaponCore/Button", "22/Plaque"),

        Tab(Filter.Relic, "Shelves"),
        Tab(Filter.Relic, "Detail", "2/ViewBtn"),
        Tab(Filter.Relic, "Complete", "1/ViewBtn"),
        Tab(Filter.Relic, "Closed", "6/ViewBtn") with { Account = SampleAccount.New, Prepare = null },
        Tab(Filter.KeepMark, "Empty") with { Account = SampleAccount.New, Prepare = null },
        Tab(Filter.KeepMark, "Rows"),
        Tab(Filter.KeepMark, "Maxed") with { Prepare = FinishKeepMarks },
        Reach<PopupCollection_KeepMarkUpgradeAll>(Filter.KeepMark, "", "LevelUpAll") with { Then = game => game.Wait(1) },

        Tab(Filter.Treasure, "Empty") with { Prepare = null },
        Tab(Filter.Treasure, "Room"),
        Tab(Filter.Treasure, "Full") with { Prepare = FillTreasureRoom, Then = game => game.Drag("Card/5", new(0, 300)) },
        Tab(Filter.Treasure, "Detail", "Card/1") with { Unchecked = ["List"] },
        Tab(Filter.Treasure, "Maxed", "Card/2") with { Unchecked = ["List"] },
        Reach<PopupCollection_TreasureDestroyConfirm>(Filter.Treasure, "", "Card/1", "Destroy"),
        Reach<PopupCollection_TreasureInfo>(Filter.Treasure, "", "TreasureRoot/Info"),

        Tab(Filter.SoulStone, "Empty") with { Prepare = null, Then = SummonSamples.WaitForBanners },
        Tab(Filter.SoulStone, "Board") with { Then = SummonSamples.WaitForBanners },
        Reach<PopupCollection_SoulStoneInfo>(Filter.SoulStone, "", "StatInfoBtn", "Grid/3005"),
        Reach<PopupCollection_SoulStone_DeleteConfirm>(Filter.SoulStone, "") with
        {
            Then = game => game.DragOnto(game.Find("Stones/9002"), game.Find("Area/Delete")),
        },
        Sample.Reach<PopupCollection_SoulStone_CountUpNotice>("", ShowMoreRoom),

        Tab(Filter.Pet, "Empty") with { Prepare = call => call.SetPets() },
        Tab(Filter.Pet, "Team"),
        Tab(Filter.Pet, "Maxed") with { Prepare = static call => call.SetPets(15, 15, 15) },
        Tab(Filter.Pet, "Filling", "PetPosition/4"),
        Reach<PopupCollection_PetDetailInfo>(Filter.Pet, "Owned", "Grid/4/Card/Prefab_PetCard"),
        Reach<PopupCollection_PetDetailInfo>(Filter.Pet, "NotOwned", "Grid/6/Card/Prefab_PetCard"),
        Reach<PopupCollection_PetEquipt>(Filter.Pet, "", "Grid/3/Card/Prefab_PetCard", "EquipBtn"),
        Reach<PopupCollection_PetLvUp>(Filter.Pet, "", "Grid/1/Card/Prefab_PetCard", "LvUpBtn"),
        Reach<PopupCollection_PetLvUp>(Filter.Pet, "Maxed", "Grid/1/Card/Prefab_PetCard", "LvUpBtn", "Collection_PetLvUp/Right"),
        Reach<PopupCollection_PetLvUpAll>(Filter.Pet, "", "LevelUpAll"),
        Reach<PopupCollection_PetSynergeInfo>(Filter.Pet, "", "InfoBtn"),

        Tab(Filter.Stone, "", "Material/Grid/1") with { Then = game => game.Wait(2) },
        Tab(Filter.Stone, "Maxed") with { Prepare = FinishPowerStones },
    ];

    /// <summary>Opens a tab of the hub, and goes on through these buttons.</summary>
    public static void Open(HeadlessGame game, Filter tab, params string[] presses) =>
        game.Press(["Menu/Collection", $"Collection/Filter/{tab}/Button", .. presses]);

    /// <summary>
    /// The tab's name goes before the state because states such as Empty and Maxed recur: the two
    /// Empty samples of Pet and Treasure become PetEmpty and TreasureEmpty, although both show
    /// PopupCollection.
    /// </summary>
    private static Sample Tab(Filter tab, string state, params string[] presses) => Reach<PopupCollection>(tab, $"{tab}{state}", presses);

    /// <summary>
    /// Prepare is set here, so a with at the place of use replaces it as a whole and does not add
    /// to it. The state goes on without the tab's name; two tabs that lead to the same popup type
    /// must therefore give different states.
    /// </summary>
    private static Sample Reach<T>(Filter tab, string state, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game => Open(game, tab, presses)) with { Prepare = CollectSome };

    /// <summary>
    /// Many button paths rest on these ids. Legends 1 and 21 are there for the Owned samples, while
    /// 3 and 22 must stay missing for the NotOwned ones. Change an id here together with the paths
    /// that press it.
    /// </summary>
    private static void CollectSome(Call call)
    {
        call.AddLegend(1, level: 12, fame: 2, isWorn: true);
        call.AddLegend(2);
        call.AddLegend(11, level: 30, fame: 5);
        call.AddLegend(21, isWorn: true);
        call.AddRelics(11, 10, 10, 10, 10, 10, 10);
        call.AddRelics(21, 10, 9, 2, 1);
        call.Purse.Set(RelicDust, 30);
        call.AddKeepMark(1, level: 20);
        call.AddKeepMark(2, level: 13, failures: 3);
        call.AddKeepMark(3, level: 2);
        call.Account.Get<GetStageAck>()._listReward.AddRange([new() { _stageId = 6 }, new() { _stageId = 12 }, new() { _stageId = 18 }]);
        call.SetTreasures(4, 15, 1, 2, 7);
        call.Purse.Set(Feathers, 6);
        call.SetSoulStones(1, 2, 1, 3, 4, 2, 1, 3, 1, 1, 2, 4);
        call.Purse.Set(Gold, 842_000);
        call.SetPets(4, 15, 7, 1);
        call.SetPetTeam(1, 2, 4);
    }

    /// <summary>
    /// The argument is worked out first, so the room is earned before the treasures are set.
    /// EarnTreasureRoom returns how many to put in, and each of them gets the value 3.
    /// </summary>
    private static void FillTreasureRoom(Call call) => call.SetTreasures([.. Enumerable.Repeat(3, call.EarnTreasureRoom())]);

    private static void FinishKeepMarks(Call call)
    {
        // One top level serves for all marks: the highest in the enchant table, not looked up mark
        // by mark.
        var top = Call.Table<DesignKeepMarkEnchant>()._data.Max(static row => row.level);
        Call.Table<DesignKeepMark>()._data.ForEach(mark => call.AddKeepMark(mark.id, top));
    }

    private static void FinishPowerStones(Call call)
    {
        var stones = call.Account.Get<GetPowerStoneAck>();
        // A stone's level is the number of level rows that the table counts for its id, so the
        // sample follows the table when rows are added. The materials below do the same with the
        // step count of their slot. Both lists are added to, not replaced.
        stones._powerStoneList.AddRange(Call.Table<DesignPowerStoneFunction>()._data.Select(
            static row => new PowerStone { _powerStoneId = row._id, _level = Call.Table<DesignPowerStoneFunctionLevel>().Count(row._id) }));
        stones._powerStoneMaterialList.AddRange(Call.Table<DesignPowerStoneMaterial>()._levelData.Keys.Select(
            static slot => new PowerStoneMaterial { _slot = slot, _step = Call.Table<DesignPowerStoneMaterial>().GetStepCount(slot) }));
    }

    private static void WatchAttack(HeadlessGame game)
    {
        // The effect starts at a time of its own, so this waits for its first child node and
        // measures the 0.35 seconds from there.
        game.Until(() => game.Find("EffectRoot").ChildCount > 0);
        game.Watch(0.35f);
    }

    private static void ShowMoreRoom(HeadlessGame game)
    {
        Open(game, Filter.SoulStone);
        // The notice is opened by a direct call, with the hub's soul stone tab already open
        // beneath it. This sample does not go through Reach above, so its account is not filled by
        // CollectSome.
        PopupCollection_SoulStone_CountUpNotice.OpenIfAny(3005);
        game.Wait(0.7f);
    }
}
