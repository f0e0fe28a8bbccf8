/*
 * Lists the states of the hero screens: the character tabs, altar, traits, hero choice, enchanting
 * and potentials. Small builders such as Tab, Trait and Heroes fix the route to a popup, and the
 * list varies the account through Prepare and the last actions through Then. The Prepare helpers
 * write straight into the account's stored answers, while the helpers that take a HeadlessGame
 * press and wait. A "with" on a builder's result replaces its default Prepare or Then, so the
 * default no longer runs.
 */
namespace Brimoth.Harness;

public sealed class HeroSamples : IScreenSamples
{
    private const string Menu = "Menu/Character";
    private const string TraitTab = "Filter/Characteristic/Button";
    /// <summary>
    /// Filling sets the stock of this item to zero before it fills two other slots.
    /// </summary>
    private const int ThirdEnchantItem = 213;
    private const long MaxAltarExp = 300_000;
    private const int LastStat = 63;

    public IEnumerable<Sample> All =>
    [
        Tab("Stat", "Stat") with { Prepare = Grow, Then = game => game.Press("Upgrade/10") },
        Tab("StatNew", "Stat") with { Account = SampleAccount.New },
        Tab("Upgrade", "Upgrade") with { Prepare = Grow },
        Tab("Characteristic", "Characteristic") with { Prepare = Grow },
        Tab("Promotion", "Promotion") with { Prepare = Grow },
        Tab("PromotionEarned", "Promotion") with { Prepare = Grow, Then = game => game.Press("StageSelect/Left") },
        Tab("PromotionLocked", "Promotion") with { Account = SampleAccount.New },
        Tab("Altar", "Altar") with { Prepare = Grow },
        Tab("AltarMax", "Altar") with { Prepare = FillAltar },
        Trait("Grown", 2),
        Trait("Max", 1),
        Trait("Locked", 10),
        Offering("Empty"),
        Offering("Chosen") with { Prepare = Grow, Then = ChooseMaterials },
        Sample.Open<PopupCharacter_AltarLvUp>("Max", static popup => popup.InitPopup()) with { Prepare = FillAltar },
        Sample.Open<PopupCharacter_AltarLvUp_LvUpEffect>("", popup => popup.InitPopup(5, 7)) with { Then = game => game.Wait(1) },
        Sample.Reach<PopupCharacterInfo>("", game => game.Press(Menu, "Info")) with { Prepare = Grow },
        Sample.Reach<PopupCharacterInfo>("End", game => game.Press(Menu, "Info")) with
        {
            Prepare = Grow,
            Then = static game => game.Find("Detail").Require<RowList>().Focus(LastStat),
        },
        Sample.Reach<PopupHeroes>("Fighting", game => game.Press(Menu, "Banner/Heroes")) with { Prepare = Grow },
        Heroes("Choice", 2),
        Heroes("Chosen", 2) with { Then = static game => game.Press("Choice/Fight") },
        Sample.Reach<PopupHeroes>("Waiting", ChooseInTower),
        Heroes("Mage", 3),
        Heroes("Healer", 4),
        Heroes("Rogue", 5),
        Heroes("Knight", 6),
        Heroes("Missing", 5) with { Prepare = KeepFirstHeroes },
        Heroes("Callable", 3) with { Prepare = KeepFirstHeroes },
        Heroes("GradeReady", 2) with { Prepare = call => Raise(call, level: 20, grade: 1) },
        Heroes("Max", 2) with { Prepare = call => Raise(call, level: 100, grade: 5) },
        Enchant("Filling") with { Prepare = call => call.Purse.Set(ThirdEnchantItem, 0), Then = FillTwoSlots },
        Enchant("Ahead") with { Then = game => game.Press("RightButton") },
        Enchant("Last") with { Prepare = static call => call.EnchantFully() },
        Potentials("Empty"),
        Potentials("Rolled") with { Then = RollAndLock },
    ];

    /// <summary>
    /// The tab name is put into the button path, so "Altar" presses Filter/Altar/Button. It must
    /// match the node's name, not a label.
    /// </summary>
    private static Sample Tab(string state, string tab) =>
        Sample.Reach<PopupCharacter>(state, game => game.Press(Menu, $"Filter/{tab}/Button"));

    /// <summary>
    /// The id appears twice in the path: trait 2 is pressed at "2/2". Grow gives levels to traits 1
    /// to 4 alone, which is why trait 10 serves as the locked one.
    /// </summary>
    private static Sample Trait(string state, int id) =>
        Sample.Reach<PopupCharacter_CharacteristicDetailInfo>(state, game => game.Press(Menu, TraitTab, $"{id}/{id}")) with { Prepare = Grow };

    private static Sample Offering(string state) =>
        Sample.Reach<PopupCharacter_AltarLvUp>(state, game => game.Press(Menu, "Filter/Altar/Button", "AltarBtn"));

    /// <summary>
    /// Opens the popup directly on one hero and watches for four seconds. Chosen supplies its own
    /// Then, so it presses the fight button without that watching.
    /// </summary>
    private static Sample Heroes(string state, int heroId) => Sample.Open<PopupHeroes>(state, popup => popup.InitPopup(heroId)) with
    {
        Then = static game => game.Watch(4),
    };

    /// <summary>
    /// The hero is asked for inside the lambda, when the popup opens, and not while the list of
    /// samples is being built.
    /// </summary>
    private static Sample Enchant(string state) =>
        Sample.Open<PopupCharacterEnchant>(state, popup => popup.InitPopup(HeroBanner.GetHero()));

    private static Sample Potentials(string state) => Sample.Open<PopupPotential>(state, popup => popup.InitPopup(HeroBanner.GetHero()));

    /// <summary>
    /// The common grown account: upgrades, four traits, a partly filled altar and cleared promotion
    /// stages. The first number of each upgrade pair is its id.
    /// </summary>
    private static void Grow(Call call)
    {
        call.AddUpgrades((1, 187), (2, 15), (3, 300), (4, 120), (5, 300), (11, 24), (13, 60));

        // A level's place in the array gives the trait id: index 0 becomes trait 1 at level 15,
        // index 3 becomes trait 4 at level 2. The entries are appended, so the list is not cleared
        // first.
        int[] traitLevels = [15, 6, 3, 2];
        call.Account.Get<GetCharacteristicAck>()._list.AddRange(
            traitLevels.Select((level, index) => new CharacteristicData { _designId = index + 1, _level = level }));

        call.Account.Get<GetAltarAck>()._data._exp = 6000;
        call.ClearStages(PromotionWorld, upTo: 3);
    }

    /// <summary>
    /// Sets only the altar's experience. Samples using it do not get the upgrades, traits or stages
    /// that Grow adds.
    /// </summary>
    private static void FillAltar(Call call) => call.Account.Get<GetAltarAck>()._data._exp = MaxAltarExp;

    /// <summary>
    /// The tower stage has to be entered before the popup opens, so that the choice is made while a
    /// tower battle is the current one.
    /// </summary>
    private static void ChooseInTower(HeadlessGame game)
    {
        game.EnterStage(TowerStage);
        game.Open<PopupHeroes>(popup => popup.InitPopup(2));
        game.Press("Choice/Fight");
    }

    /// <summary>
    /// Leaves heroes 1 and 2 and sets the keepsakes of hero 5 to four. Missing shows hero 5 with
    /// that count; Callable shows hero 3, whose keepsakes are not touched here.
    /// </summary>
    private static void KeepFirstHeroes(Call call)
    {
        call.Account.Get<GetCharactersAck>()._chars.RemoveAll(static hero => hero._designId > 2);
        call.Purse.Set(HeroRules.KeepsakeOf(5), 4);
    }

    /// <summary>
    /// Gives the same level and grade to all the account's heroes, not just to the one the popup
    /// shows.
    /// </summary>
    private static void Raise(Call call, int level, int grade) =>
        call.Account.Get<GetCharactersAck>()._chars.ForEach(hero => (hero._level, hero._grade) = (level, grade));

    /// <summary>
    /// Presses each of the first seven materials twice. With fewer than seven in the list, Take
    /// simply stops early.
    /// </summary>
    private static void ChooseMaterials(HeadlessGame game)
    {
        foreach (var material in AltarOffering.ListMaterials().Take(7))
        {
            game.Press($"ItemList/ScrollView/Grid/{material._itemId}", $"ItemList/ScrollView/Grid/{material._itemId}");
        }
    }

    /// <summary>
    /// Each slot takes two presses, its card and then Select, so the order of the four paths
    /// matters.
    /// </summary>
    private static void FillTwoSlots(HeadlessGame game)
    {
        game.Press("Grid/1/ItemPotion/Prefab_ItemCard", "Select", "Grid/2/ItemPotion/Prefab_ItemCard", "Select");
        game.Wait(2);
    }

    /// <summary>
    /// The three seconds let the roll finish before the switch in the second row is pressed.
    /// </summary>
    private static void RollAndLock(HeadlessGame game)
    {
        game.Press("OK");
        game.Wait(3);
        game.Press("Location/2/IconItem/On");
    }
}
