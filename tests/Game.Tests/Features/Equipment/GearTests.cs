/*
 * Plays the equipment screen: wearing, levelling, expanding, grading up, splitting and enchanting
 * gear, and the limits set by the altar and by closed tabs. The Open helpers build a game, prepare
 * the account if asked, open the menu and press the given paths, so a test starts at the card or
 * popup it is about. Checks compare the screen, the purse, EquipmentManager and the requests sent,
 * often after a new login. Levelling by hold gathers its steps into one request, while enchanting
 * sends a request per try, which is why the two are counted differently.
 */
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth.Game.Tests;

public sealed class GearTests
{
    private const int Dagger = FirstWeapon;
    /// <summary>
    /// Item ids and card names are not interchangeable: items 1102, 1109 and 1116 are cards 102,
    /// 109 and 116.
    /// </summary>
    private const int PlainDagger = 1102;
    private const int Axe = 1109;
    private const int BestStaff = 1116;
    private const int OpensAtAltarText = 20613;
    private const int NoGradeUpText = 20703;
    private const int NothingToUpgradeText = 46107;
    private const int NotOwnedToEquipText = 46114;
    private const int TooFewCopiesText = 46115;
    private const int GradeLockedText = 46177;

    // A card is named after its equipment row.
    private const string DaggerCard = "101";
    private const string PlainDaggerCard = "102";
    private const string AxeCard = "109";
    private const string BestAxeCard = "112";
    private const string BestStaffCard = "116";
    private const string EgoCard = "117";
    private const string RingCard = "401";

    private static EquipmentManager Gear => EquipmentManager.Instance;

    [Fact]
    public void A_new_ring_is_better_than_the_one_before_with_all_its_enchants()
    {
        var rings = Enumerable.Range(FirstRing, 8).ToList();
        using var game = new HeadlessGame();
        // Eight rings give seven pairs of neighbours. The older ring is worn at 20 and the newer
        // one is at 0, the hardest case for the newer.
        Assert.All(rings.Zip(rings.Skip(1)), pair =>
        {
            // One game serves all pairs, so both levels are set anew: the second ring of a pair is
            // the worn one of the next and rises from 0 to 20.
            game.Change(call =>
            {
                call.WearGear(Slot.Charm, pair.First);
                call.SetGearLevel(pair.First, 20);
                call.SetGearLevel(pair.Second, 0);
            });
            game.LogInAgain();
            Assert.True(Gear.IsBetterThanWorn(TableManager.Require<DesignEquipment>().FindDataFromItemId(pair.Second)!));
        });
    }

    [Fact]
    public void Equipping_moves_the_mark_and_lasts()
    {
        using var game = Open(PlainDaggerCard);
        Assert.True(game.Shows($"{DaggerCard}/On/Equip"));

        // The second press finds the piece already worn and must give a toast instead of another
        // request.
        game.Press("EquipBtn", "EquipBtn");

        Assert.Equal((false, true), (game.Shows($"{DaggerCard}/On/Equip"), game.Shows($"{PlainDaggerCard}/On/Equip")));
        Assert.Equal([Texts.Get(Texts.AlreadyInUse)], game.Toasts);
        Assert.Equal(1, game.Network.Count<WWWEquipment>());
        game.LogInAgain();
        Assert.True(Gear.IsEquip(PlainDagger));
    }

    [Theory]
    [InlineData(Dagger, "New")]
    [InlineData(BestStaff, "Bargain")]
    public void A_tab_has_the_mark_that_leads_on_to_a_card(int worn, string mark)
    {
        using var game = Open(call => call.WearGear(Slot.Weapon, worn));
        // The tab's mark is looked up under New in both rows, so only its picture tells which card
        // mark it repeats.
        Assert.Equal(Picture($"{PlainDaggerCard}/On/{mark}"), Picture("Weapon/On/New"));

        string Picture(string path) => game.Find(path).Require<UISprite>().Image;
    }

    [Theory]
    [InlineData("Header/Right")]
    [InlineData("103")]
    [InlineData("Equipment/Close")]
    [InlineData("Filter/Armor/Button")]
    [InlineData("Menu/Equipment")]
    public void A_hold_that_is_interrupted_sends_one_request_for_the_piece_that_was_held(string interruption)
    {
        using var game = Open(DaggerCard);
        var gold = game.Count(Gold);

        // The click lands during the hold, on a button that turns to another piece, closes the
        // screen or changes the tab.
        game.Hold("LvUpBtn", 0.6f, () => game.Find(interruption).Require<UIButton>().ClickFirst());

        var sent = Assert.Single(game.Network.Sent<LevelUpEquipmentReq>())._equipment;
        Assert.Equal(Dagger, sent._itemId);
        // The cap is 20, so a level from 3 to 19 shows that the hold made several steps and was
        // cut short.
        Assert.InRange(sent._level, 3, 19);
        // The one request must be paid for all the steps it carries.
        Assert.Equal(gold - CostUpTo(Dagger, sent._level), game.Count(Gold));
        game.LogInAgain();
        Assert.Equal((sent._level, 1), (Gear.GetEquipmentLevel(Dagger), Gear.GetEquipmentLevel(PlainDagger)));
    }

    [Fact]
    public void A_tap_that_waits_for_an_answer_levels_no_other_piece()
    {
        using var game = Open(DaggerCard);
        // The second tap and the turn to the next piece both happen before the answer comes. The
        // waiting tap must not be spent on the piece that is shown by then.
        game.Network.Delay<WWWLevelUpEquipment>(seconds: 0.5f);
        game.Tap("LvUpBtn");
        game.Tap("LvUpBtn");
        game.Tap("Header/Right");
        game.Wait(2);

        Assert.Equal(Dagger, Assert.Single(game.Network.Sent<LevelUpEquipmentReq>())._equipment._itemId);
    }

    [Fact]
    public void A_hold_ends_where_the_gold_does_and_a_repeated_request_is_paid_once()
    {
        // The gold pays exactly for the steps from 1 to 2 and from 2 to 3, so the hold must stop
        // at level 3 with nothing left.
        using var game = Open(call => call.Purse.Set(Gold, CostUpTo(Axe, level: 3)), AxeCard);

        // With the answer lost, the request has to go out again. Paying twice is impossible with
        // this purse, and a failure would show as a box.
        game.Network.LoseAnswer<WWWLevelUpEquipment>();
        game.Hold("LvUpBtn", 1);

        Assert.Equal((3, 0), (Gear.GetEquipmentLevel(Axe), game.Count(Gold)));
        Assert.Null(game.Box);
    }

    [Fact]
    public void A_hold_runs_to_the_cap_and_an_expansion_raises_it()
    {
        using var game = Open(DaggerCard);
        var cost = Gear.GetNextExpandLevel(Dagger)!._needItem.First();
        var before = game.Count(cost.Key);

        game.Hold("LvUpBtn", 1.5f);
        game.Press("ExpandBtn", "Expand", "LvUpBtn");

        Assert.Equal(before - cost.Value, game.Count(cost.Key));
        game.LogInAgain();
        // The hold stops at the old cap of 20, the expansion raises it to 30, and the last press
        // adds one level.
        Assert.Equal((21, 30), (Gear.GetEquipmentLevel(Dagger), Gear.GetMaxLevel(Dagger)));
    }

    [Theory]
    [InlineData("EquipBtn", NotOwnedToEquipText)]
    [InlineData("LvUpBtn", Texts.NotOwned)]
    public void A_piece_that_is_not_owned_can_only_be_looked_at(string button, int toast)
    {
        using var game = Open(call => call.RemoveGear(PlainDagger), PlainDaggerCard, button);

        // Joining the toasts makes a second, unexpected one fail the comparison too.
        Assert.Equal(Texts.Get(toast), string.Concat(game.Toasts));
        // Only the equipment popup may be open, so the button led nowhere.
        Assert.Equal(1, PopupManager.Instance.CheckOpenPopupCount());
        Assert.True(game.Shows("Source") && !game.Shows("GradeUpBtn") && !game.Shows("GradeLockBtn"));
    }

    [Fact]
    public void Seven_copies_make_two_of_the_next_grade_and_the_rest_is_too_few()
    {
        using var game = Open(call => call.Purse.Set(Dagger, 7), DaggerCard, "GradeUpBtn");
        var plain = game.Count(PlainDagger);
        // Three copies make one of the next grade: six of the seven are used, two are made and one
        // stays.
        Assert.Equal(("-6", "+2"), (game.Text("Before/Label"), game.Text("After/Label")));

        game.Press("Upgrade");
        game.Wait(0.5f);
        game.Press("Upgrade");

        Assert.Equal([Texts.Get(TooFewCopiesText)], game.Toasts);
        game.LogInAgain();
        Assert.Equal((1, plain + 2), (game.Count(Dagger), game.Count(PlainDagger)));
    }

    [Fact]
    public void The_grade_lock_keeps_a_piece_out_of_all_grade_ups_unless_it_was_refused()
    {
        using var game = Open(call => call.Purse.Set(Dagger, 7), DaggerCard);
        // The refusal applies to the first press, after which the lock must show as off. The next
        // press locks the piece.
        game.Network.Refuse<WWWUpdateItemLock>();
        game.Press("GradeLockBtn");
        game.Back();
        Assert.True(game.Shows("GradeLockBtn/Off"));

        game.Press("GradeLockBtn", "GradeUpBtn");
        Assert.Equal(Texts.Get(GradeLockedText), game.Toasts[^1]);
        game.Press("Fold", "UpgradeAll");

        // All that was made on the way went into the highest grade that the altar allows.
        Assert.Contains(game.Popup<PopupEquipmentUpgradeAll>().Node.AllBelow<EquipmentCard>(), card => card.GetDesignItem()!._id == 1112);
        // The first run has used up what it could and the seven locked daggers do not count, so
        // the second run finds nothing.
        game.Press("EquipmentUpgradeAll/Close", "UpgradeAll");
        Assert.Equal(Texts.Get(NothingToUpgradeText), game.Toasts[^1]);
        game.LogInAgain();
        Assert.Equal((7, true), (game.Count(Dagger), Gear.IsGradeLocked(Dagger)));
    }

    [Fact]
    public void The_grade_lock_does_not_keep_a_piece_from_being_split()
    {
        using var game = Open(call => call.Purse.Set(PlainDagger, 2), PlainDaggerCard, "GradeLockBtn", "DivideBtn", "OK");

        // Both copies are gone and no box has opened, though the piece is locked.
        Assert.Equal((null, 0), (game.Box, game.Count(PlainDagger)));
    }

    [Fact]
    public void A_tab_opens_while_the_screen_is_open()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Press("Menu/Equipment");
        Assert.True(game.Shows("Filter/Accessory/NotOpen"));

        // The stages are cleared with the screen already open, so the tab has to follow without
        // being opened again.
        game.ClearUpTo(TableManager.GameConfig("openMenu_Accessory", 0));
        game.Press("Filter/Accessory/Button");

        Assert.True(game.Shows("Picture/Accessory"));
    }

    [Theory]
    [InlineData(12, 5)]
    [InlineData(3, 3)]
    public void A_split_takes_five_copies_at_most_and_a_fee_for_each(int owned, int split)
    {
        using var game = Open(call => call.Purse.Set(PlainDagger, owned), PlainDaggerCard, "DivideBtn");
        var (gold, daggers) = (game.Count(Gold), game.Count(Dagger));

        game.Press("OK");

        // A split copy returns two of the grade below, fewer than the three that a grade-up takes.
        // Five copies thus give ten daggers and cost 5000 gold.
        Assert.Equal((owned - split, daggers + (2 * split)), (game.Count(PlainDagger), game.Count(Dagger)));
        Assert.Equal(gold - (1000 * split), game.Count(Gold));
        Assert.False(game.IsOpen<PopupEquipmentDivide>());
    }

    [Fact]
    public void Holding_the_button_goes_on_enchanting()
    {
        using var game = Open(call => call.SetGearLevel(FirstRing, 1), "Filter/Charm/Button", RingCard, "Buttons/Enchant");

        game.Hold("Normal/Upgrade", seconds: 4);

        // The number of requests is what matters here, since a try may fail and leave the level
        // where it was.
        Assert.InRange(game.Network.Count<WWWEnchantEquipment>(), 4, 12);
    }

    [Fact]
    public void Every_enchant_is_paid_and_its_effect_tells_what_the_server_decided()
    {
        using var game = Open(call => call.SetGearLevel(FirstRing, 12), "Filter/Charm/Button", RingCard, "Buttons/Enchant");
        var outcomes = new HashSet<bool>();
        // The outcome is not known in advance, so tries go on until both a rise and a failure have
        // been seen. If 20 tries bring only one kind, the count of outcomes below fails.
        for (var tries = 0; outcomes.Count < 2 && tries < 20; tries++)
        {
            // Read before each try, because the price belongs to the next enchant and can change
            // after a rise.
            var (level, gold, price) = (Gear.GetEquipmentEnchant(FirstRing), game.Count(Gold), Gear.GetNextDesignEnchant(FirstRing)!._needItem[Gold]);
            game.Press("Upgrade");

            var hasRisen = Gear.GetEquipmentEnchant(FirstRing) > level;
            outcomes.Add(hasRisen);
            Assert.Equal((hasRisen, !hasRisen), (game.Shows("Prefab_CharmEnchant"), game.Shows("Prefab_CharmEnchant_Fail")));
            Assert.Equal(gold - price, game.Count(Gold));
            // The next try expects exactly one of the two effects, so the one from this try must
            // not linger on the screen.
            game.Wait(2);
        }

        var reached = Gear.GetEquipmentEnchant(FirstRing);
        Assert.Equal(2, outcomes.Count);
        game.LogInAgain();
        Assert.Equal(reached, Gear.GetEquipmentEnchant(FirstRing));
    }

    [Fact]
    public void A_new_player_is_told_when_a_tab_opens_and_sees_nothing_that_needs_the_altar()
    {
        using var game = new HeadlessGame(SampleAccount.New);

        game.Press("Menu/Equipment", "Filter/Charm/Button");

        Assert.Equal([Texts.OpensAfter(TableManager.GameConfig("openMenu_Charm", 0))], game.Toasts);
        // Card 112 is the highest that can be seen before the altar is needed, and 113 is the
        // first one hidden.
        Assert.Equal((true, false), (game.Shows(BestAxeCard), game.Shows("113")));
    }

    [Fact]
    public void Grades_above_the_altar_are_marked_and_cannot_be_made()
    {
        // Removes the four weapons above card 112, so the grades beyond the altar are not owned.
        using var game = Open(static call => call.RemoveGear(Enumerable.Range(FirstWeapon + 12, 4)), BestAxeCard, "GradeUpBtn");

        Assert.Equal(Texts.Format(OpensAtAltarText, 5), game.Text("Prefab_OpenAltar"));
        Assert.Equal([Texts.Get(NoGradeUpText)], game.Toasts);
        Assert.False(game.Shows("Header/Right"));
    }

    [Fact]
    public void A_piece_above_the_altar_stays_bright_for_its_owner_and_says_when_owning_it_pays()
    {
        // Only three are removed this time, so the best staff stays owned although it is above the
        // altar.
        using var game = Open(static call => call.RemoveGear(Enumerable.Range(FirstWeapon + 12, 3)), BestStaffCard);

        Assert.False(game.Shows("Prefab_OpenAltar"));
        // The altar mark hangs two nodes above the card, so the search starts from the cards and
        // climbs. The owned 116 must be missing from the result.
        Assert.Equal(["113", "114", "115"], game.Popup<PopupEquipment>().Node.AllBelow<EquipmentCard>()
            .Where(static card => card.Node.Parent!.Parent!.Child("Prefab_OpenAltarCard") is not null).Select(static card => card.Node.Name));
        Assert.Equal("From altar level 5", game.Text("HaveStat/Later"));

        game.Press(BestAxeCard);
        Assert.False(game.Shows("HaveStat/Later"));
    }

    [Fact]
    public void An_ego_wakes_once_and_can_then_be_made_worn_and_grown()
    {
        using var game = Open(call =>
        {
            call.ReachEgoWeapon(isOpen: true);
            // Two copies of the best staff are what the grade-up below turns into the ego weapon,
            // which is removed first so that it has to be made.
            call.Purse.Set(BestStaff, 2);
            call.RemoveGear(EgoWeapon);
        });
        game.Until(() => game.Shows("Prefab_EgoOpenEffect"));
        Assert.StartsWith("Upgrade ", game.Text("On/Story"));

        game.Press(BestStaffCard, "GradeUpBtn", "Upgrade", "EquipmentUpgrade/Close", "Fold", EgoCard, "EquipBtn");
        // The hold has to reach the cap, as the expansion comes right after it and must bring the
        // cap to 30.
        game.Hold("LvUpBtn", 1.5f);
        game.Press("ExpandBtn", "Expand");

        Assert.Equal(1, game.Popup<PopupEquipment_EgoDetailInfo>().Node.Require<RowList>("EquipGradeStat").Rows
            .Count(row => row.Require("On").ActiveSelf));
        game.LogInAgain();
        game.Press("Menu/Equipment");
        // Gives the effect time to appear, so that its absence after the second login means
        // something.
        game.Wait(0.5f);
        Assert.False(game.Shows("Prefab_EgoOpenEffect"));
        Assert.Equal((EgoWeapon, 30), (Gear.GetEquipmentEquipItemId(Slot.Weapon), Gear.GetMaxLevel(EgoWeapon)));
    }

    /// <summary>
    /// Adds the price of each step from level 1 up: level 3 costs the steps from 1 and from 2, and
    /// level 1 costs nothing. Below 1 the range would be negative and throw.
    /// </summary>
    private static long CostUpTo(int itemId, int level) =>
        Enumerable.Range(1, level - 1).Sum(from => Call.Table<DesignEquipment>().FindDataFromItemId(itemId)!.GetLevelUpCost(null, from));

    private static HeadlessGame Open(params string[] presses) => Open(prepare: null, presses);

    /// <summary>
    /// The menu is pressed first and the other paths follow in the same call, in the order given.
    /// The caller has to dispose of the game.
    /// </summary>
    private static HeadlessGame Open(Action<Call>? prepare, params string[] presses)
    {
        var game = new HeadlessGame(prepare: prepare);
        game.Press(["Menu/Equipment", .. presses]);
        return game;
    }
}
