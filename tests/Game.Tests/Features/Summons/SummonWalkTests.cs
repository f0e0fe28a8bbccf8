/*
 * Plays weapon, hero, pet and soul stone summons in a headless game and checks payment, prizes,
 * offer levels and the state of the buttons. Shop tests start in InShop, which fills the purse
 * before it opens the shop, and mostly go on through Summon, which presses a buy button, waits for
 * Close and returns the prizes on the cards. Other tests send a request directly or open a result
 * popup with prepared prizes, which leaves the shop out of the case. A second login rebuilds the
 * view from the account, so several tests repeat their checks after it to tell saved state from
 * what was only on screen. The managers are reached through static instances, so a game has to
 * exist before a test reads them.
 */
namespace Brimoth.Game.Tests;

public sealed class SummonWalkTests
{
    /// <summary>
    /// Weapon offers replace one another as the summon level rises: 101 gives way to 102 and 102 to
    /// 103. Starting on this one keeps a level-up from interrupting a long run.
    /// </summary>
    private const int LastStep = 103;
    private const int HeroOffer = 901;
    /// <summary>
    /// Both paths lead into the weapon card: the first button draws once, the second draws ten
    /// times. Tests for other offers have to build their own path.
    /// </summary>
    private const string One = "weapon/ButtonGrid/Buy1Button";
    private const string Ten = "weapon/ButtonGrid/Buy2Button";
    private const string Close = "Controls/ButtonGrid/Close";

    /// <summary>
    /// Draws add up as 1 free + 10 for tickets + 10 + 10 for gems = 31. The two gem batches cost
    /// 300 each and so use up exactly 600. The first level needs 30 draws, so the popup must stay
    /// away at 21 and appear at 31.
    /// </summary>
    [Fact]
    public void Tickets_and_gems_bring_thirty_one_weapons_a_level_and_its_reward()
    {
        using var game = InShop(tickets: 10, gems: 600);
        var weapons = CountWeapons(game);
        // The free draw has to be taken first: the price label changes from "Free" to "1" only
        // once it is used, and the ten tickets must still be whole for the batch.
        Assert.Equal("Free", game.Text($"{One}/Price"));

        Assert.Single(Summon(game, One));
        game.Press(Close);
        Assert.Equal("1", game.Text($"{One}/Price"));

        Assert.Equal(10, Summon(game, Ten).Count);
        Assert.Equal(0, game.Count(WeaponTicket));
        Summon(game, "Onemore");
        Assert.False(game.IsOpen<PopupShopGatchaLevelUp>());
        Summon(game, "Onemore");
        Assert.Equal((0, "Summon level 2"), (game.Count(Gems), game.Text("ShopGatchaLevelUp/AniRoot/Detail")));
        // Reaching a new level takes away the repeat button, so the results can only be closed
        // here.
        Assert.False(game.Shows("Onemore"));

        game.Press(Close);
        Assert.Equal(("Weapon summon Lv.2", weapons + 31), (game.Text("weapon/LV/Lv"), CountWeapons(game)));
        game.Press("weapon/LvUpRewardButton/On");
        // The tickets were at 0 before the press, so these 5 are the level reward alone. The login
        // below shows that it is kept and cannot be taken twice.
        Assert.Equal(5, game.Count(WeaponTicket));

        game.LogInAgain();
        game.Press("Menu/Shop");
        Assert.Equal(("Weapon summon Lv.2", weapons + 31, 5), (game.Text("weapon/LV/Lv"), CountWeapons(game), game.Count(WeaponTicket)));
        Assert.True(game.Shows("weapon/LvUpRewardButton/Off"));

        game.Press("weapon/ButtonImg");
        // The listed percentages are rounded, so their sum may fall a little short of 100 but must
        // not exceed it.
        Assert.InRange(RateTable.Read(game).Sum(row => row.Percent), 99.999, 100);
    }

    /// <summary>
    /// The batch of ten is bought while the single draw is still free, which shows that the two are
    /// tracked apart. Only the free draw itself starts the wait, and 25 hours away is enough to
    /// pass a full day.
    /// </summary>
    [Fact]
    public void A_paid_summon_leaves_the_free_one_and_a_free_one_takes_a_day()
    {
        using var game = InShop(tickets: 10, gems: 0);
        Summon(game, Ten);
        game.Press(Close);
        Assert.Equal("Free", game.Text($"{One}/Price"));

        Summon(game, One);
        game.Press(Close);
        Assert.NotEqual("Free", game.Text($"{One}/Price"));
        game.LogInAgain(away: TimeSpan.FromHours(25));
        game.Press("Menu/Shop");
        Assert.Equal("Free", game.Text($"{One}/Price"));
    }

    /// <summary>
    /// Compares the cards with the heroes that really joined. Ids are sorted on both sides because
    /// the order of the draws is random, while the position of heroes before other prizes is
    /// checked separately by TakeWhile.
    /// </summary>
    [Fact]
    public void A_hero_summon_reveals_one_card_a_draw_with_the_new_heroes_first_and_costs_no_gems()
    {
        using var game = InShop(tickets: 0, gems: 0, call =>
        {
            call.ClearStages(1);
            call.ClearStages(2);
            call.Purse.Set(HeroTicket, 10);
        });
        // Has to be read before the summon, since the new heroes are found as the difference
        // between the two lists.
        var before = OwnedHeroes();

        var prizes = Summon(game, $"{GachaManager.Instance.GetGachaGroup(HeroOffer)!._name[0]}/ButtonGrid/Buy2Button");

        var joined = OwnedHeroes().Except(before).Order().ToList();
        Assert.NotEmpty(joined);
        Assert.Equal(10, prizes.Count);
        // TakeWhile stops at the first card that is not a hero. A new hero further back, or one
        // shown twice, would make the lists differ.
        Assert.Equal(joined, prizes.TakeWhile(prize => prize.IsHero).Select(prize => prize.Id).Order());
        // Cards that are not heroes are grouped by item id, and each group must be as large as the
        // amount now owned. Three cards of one item, for example, require a count of 3.
        Assert.All(prizes.Where(prize => !prize.IsHero).CountBy(prize => prize.Id),
            piece => Assert.Equal(piece.Value, game.Count(piece.Key)));
        // The gems started at 0, so the 200 are a gain that came with the ten draws and not a
        // remainder.
        Assert.Equal((0, 200), (game.Count(HeroTicket), game.Count(Gems)));
        Assert.True(game.Shows("Bonus"));

        game.Press(Close);
        Assert.Contains(game.Text("Heroes/Title"), joined.Select(hero => GachaPrize.OfHero(hero).Name));

        game.LogInAgain();
        Assert.Equal(joined, OwnedHeroes().Except(before).Order());

        static List<int> OwnedHeroes() => [.. Global.Instance._inventory._char._list.Values.Select(hero => hero._designId)];
    }

    /// <summary>
    /// With each pet at level 15 and its items at 0, a further copy has nothing left to raise. Ten
    /// draws at 4 stones each must add 40 stones, and no pet item may remain beside them.
    /// </summary>
    [Fact]
    public void Further_copies_of_full_grown_pets_leave_red_stones()
    {
        const int PetOffer = 801, StonesForEach = 4;
        using var game = new HeadlessGame(prepare: call =>
        {
            call.Account.Get<GetPetAck>()._datas = [.. Call.Table<DesignPet>()._data.Select(row => new Pet { _designId = row.id, _level = 15 })];
            // Items already held would hide a copy that was wrongly paid out as an item, so the
            // counts start at zero.
            Call.Table<DesignPet>()._data.ForEach(row => call.Purse.Set(row.itemId, 0));
        });
        var stones = game.Count(RedStone);

        // Count index 1 stands for the batch of ten, the same index that the ten-draw button sends
        // for weapons.
        game.Succeed(WebConnector.Add<WWWGachaCharacter>(), req => (req._gachaIdx, req.gachaCountListIndex) = (PetOffer, 1));

        Assert.Equal(stones + (10 * StonesForEach), game.Count(RedStone));
        Assert.All(TableManager.Require<DesignPet>()._data, row => Assert.Equal(0, game.Count(row.itemId)));
        game.Until(() => game.Shows("Bonus"), "the gift is shown");
        game.LogInAgain();
        Assert.Equal(stones + (10 * StonesForEach), game.Count(RedStone));
    }

    /// <summary>
    /// Three tickets cover three of the ten draws and the other seven cost 30 gems each, so 900 -
    /// 210 = 690 must remain after any fault. With three lost answers the player sees a message
    /// instead of the results, yet the account still holds the payment and the ten weapons.
    /// </summary>
    [Theory]
    [InlineData(NetworkFault.Delay, 1, true)]
    [InlineData(NetworkFault.LoseRequest, 1, true)]
    [InlineData(NetworkFault.LoseAnswer, 1, true)]
    [InlineData(NetworkFault.LoseAnswer, 3, false)]
    public void A_summon_is_paid_once_and_received_once(NetworkFault fault, int tries, bool isAnswered)
    {
        using var game = InShop(tickets: 3, gems: 900);
        var weapons = CountWeapons(game);
        game.Network.Cause<WWWGachaCharacter>(fault, tries, seconds: 0.5f);

        game.Tap(Ten);
        // Both buy buttons are tried again while the first request is under way. If either one
        // still accepted a press, a second payment would show up in the final counts.
        foreach (var button in (string[])[Ten, One])
        {
            if (game.Driver.CanPress(game.Find(button)))
            {
                game.Driver.Press(game.Find(button));
            }
        }

        game.Settle();
        Assert.True(isAnswered ? game.IsOpen<PopupCharacter10GatchaResult>() : game.Box is not null);

        // The counts are taken after a fresh login because in the unanswered case the running game
        // never learned of its prizes.
        game.LogInAgain();
        Assert.Equal((0, 690, weapons + 10), (game.Count(WeaponTicket), game.Count(Gems), CountWeapons(game)));
    }

    /// <summary>
    /// Three tickets leave seven draws at 30 gems, which makes 210, and the purse holds one gem
    /// less. The game has to notice this itself: the count of sent requests stays 0 and the three
    /// tickets are not spent on a part of the batch.
    /// </summary>
    [Fact]
    public void Too_little_for_the_whole_batch_asks_for_the_shop_and_sends_nothing()
    {
        using var game = InShop(tickets: 3, gems: 209);
        Assert.Equal(("3", "210"), (game.Text($"{Ten}/Price/First"), game.Text($"{Ten}/Price/Second")));

        game.Press(Ten);

        Assert.Contains(Texts.ItemName(Gems), game.Box);
        Assert.Equal(0, game.Network.Count<WWWGachaCharacter>());
    }

    /// <summary>
    /// Tickets go from 30 to 20 with the first batch, stay there through the refusal and reach 10
    /// with the repeat. The final count therefore shows both that the refusal cost nothing and that
    /// the button works again.
    /// </summary>
    [Fact]
    public void A_refusal_ends_the_automatic_mode_and_leaves_the_buttons_working()
    {
        using var game = InShop(tickets: 30, gems: 0);
        Summon(game, Ten);
        game.Network.Refuse<WWWGachaCharacter>();
        game.Press("Switches/Auto", "Onemore");
        Assert.NotNull(game.Box);
        Assert.False(game.Shows("Auto/On"));

        game.Back();
        Summon(game, "Onemore");
        Assert.Equal(10, game.Count(WeaponTicket));
    }

    /// <summary>
    /// A refusal with STATE_NOT_SYNC differs from a plain one: the results close and the offer list
    /// is fetched once more. The 20 tickets left after the first batch must stay untouched.
    /// </summary>
    [Fact]
    public void An_offer_that_has_moved_on_closes_the_results_and_renews_the_cards()
    {
        using var game = InShop(tickets: 30, gems: 0);
        Summon(game, Ten);
        // The card is remembered before the refusal, so that the identity check below can tell a
        // rebuilt card from one that was merely updated.
        var (lists, card) = (game.Network.Count<WWWGetGachaList>(), game.Find("weapon"));
        game.Network.Refuse<WWWGachaCharacter>(WWWData.STATE.STATE_NOT_SYNC);
        game.Press("Onemore");
        game.Back();

        Assert.False(game.IsOpen<PopupCharacter10GatchaResult>());
        Assert.Equal((lists + 1, 20), (game.Network.Count<WWWGetGachaList>(), game.Count(WeaponTicket)));
        Assert.NotSame(card, game.Find("weapon"));
        Assert.False(QuickNotice.Instance!._isLock);
    }

    /// <summary>
    /// The surplus carries over. From 21 draws, ten more make 31, and after the goal of 30 one
    /// counts for offer 102, shown as 1/135. From 130 they make 140, which leaves 5 for offer 103.
    /// </summary>
    [Theory]
    [InlineData(101, 21, 102, "1/135")]
    [InlineData(102, 130, 103, "5/100")]
    public void What_goes_beyond_the_goal_of_a_level_counts_for_the_next(int offer, int before, int next, string shown)
    {
        using var game = InShop(tickets: 10, gems: 0, call =>
        {
            // The account must stand on the offer before draws are counted for it, so this comes
            // before the book is filled.
            call.ReachSummonStep(offer);
            var book = new SummonBook(call);
            book.Count(book.Find(offer)!, before);
        });
        Summon(game, Ten);
        game.Press(Close);
        Assert.Equal((next, shown), (GachaManager.Instance.GetOfferOnSale(offer)!._idx, game.Text("weapon/LV/Graph")));
        game.LogInAgain();
        game.Press("Menu/Shop");
        Assert.Equal(shown, game.Text("weapon/LV/Graph"));
    }

    /// <summary>
    /// The first batch leaves 105 tickets. Three batches of 30 then bring them to 15, which cannot
    /// pay for another 30, and the mode ends. Ten draws can still be paid, so the smaller button
    /// remains and the larger one disappears.
    /// </summary>
    [Fact]
    public void The_automatic_mode_waits_for_a_press_and_repeats_the_bulk_until_it_cannot_pay()
    {
        using var game = InShop(tickets: 115, gems: 0, call => call.ReachSummonStep(LastStep));
        Summon(game, Ten);
        game.Press("Switches/FxSkip", "Switches/Auto");
        // Switching the mode on must not spend anything by itself, so two seconds pass and the
        // count has to stay at 105.
        game.Wait(2);
        Assert.Equal(105, game.Count(WeaponTicket));

        game.Press("Onemore10");
        game.Until(() => !game.Shows("Auto/On"), "the automatic mode has ended");

        // The leading 1 is the batch bought by hand. The three 2s are the repeats of 30, which
        // shows that the mode keeps the size of the button that started it.
        Assert.Equal([1, 2, 2, 2], game.Network.Sent<GachaCharacterReq>().Select(req => req.gachaCountListIndex));
        Assert.Equal((15, "Summon x10", false), (game.Count(WeaponTicket), game.Text("Onemore"), game.Shows("Onemore10")));
        Assert.Equal("Summon reward ready!", game.Text("ShopGatchaLevelUp/AniRoot/Caption"));

        // Two levels and a hundred summons on the last.
        game.Press(Close, "weapon/LvUpRewardButton/On");
        Assert.Equal(15 + 5 + 10 + 10, game.Count(WeaponTicket));
        Assert.True(game.Shows("weapon/LvUpRewardButton/Off"));
    }

    /// <summary>
    /// Twenty tickets pay for the batch by hand and for one automatic batch. The next would cost
    /// 300 gems, so the mode stops to ask with all 900 still there. Closing the box keeps them,
    /// while Yes lets it run three more batches down to 0.
    /// </summary>
    [Theory]
    [InlineData("Msg_MsgBox_Two/Close", 900)]
    [InlineData("Yes", 0)]
    public void The_automatic_mode_asks_before_its_first_gem(string answer, int gemsLeft)
    {
        using var game = InShop(tickets: 20, gems: 900);
        Summon(game, Ten);
        game.Press("Switches/FxSkip", "Switches/Auto");
        game.Press("Onemore");
        game.Until(() => game.Box is not null, "it asks");
        Assert.Equal((0, 900), (game.Count(WeaponTicket), game.Count(Gems)));

        game.Press(answer);
        game.Until(() => !game.Shows("Auto/On"), "the automatic mode has ended");
        Assert.Equal(gemsLeft, game.Count(Gems));
        Assert.True(game.Find(Close).ActiveInHierarchy);
    }

    /// <summary>
    /// Tickets go 50, 40, 30. Three seconds after the key the count is still 30, so the reveal was
    /// finished but no further batch was bought.
    /// </summary>
    [Fact]
    public void The_back_key_during_a_reveal_ends_the_automatic_mode()
    {
        using var game = InShop(tickets: 50, gems: 0);
        Summon(game, Ten);
        game.Press("Switches/Auto", "Onemore");
        game.Until(() => game.Shows("InputTouch"), "the cards are dealt");

        game.Driver.Press(Engine.Key.Escape);
        game.Wait(3);

        Assert.Equal((30, true), (game.Count(WeaponTicket), game.Shows(Close)));
    }

    /// <summary>
    /// Toasts from the login have to run out first, or they would be counted as ones that broke
    /// into the reveal. Those caused by the summon are held back and appear only after Close.
    /// </summary>
    [Fact]
    public void Neither_a_toast_nor_the_offer_to_quit_disturbs_a_reveal()
    {
        using var game = InShop(tickets: 10, gems: 0, call => call.ReachSummonStep(LastStep));
        game.Until(() => Toasts() == 0, "the toasts of the login are gone");
        game.Driver.Press(game.Find(Ten));
        game.Until(() => game.Shows("AllOpen"), "the cards are dealt");
        Assert.Equal(0, Toasts());

        // Repeated presses cover the case where one key ends the dealing and the next would reach
        // the screen behind it and bring up the question about quitting.
        for (var i = 0; i < 3; i++)
        {
            game.Driver.Press(Engine.Key.Escape);
        }

        Assert.Null(game.Box);
        game.Until(() => game.Shows(Close), "the reveal has ended");
        game.Press(Close);
        Assert.NotEqual(0, Toasts());
    }

    /// <summary>
    /// Finds an offer that needs a cleared stage and keeps hold of its card. The same node has to
    /// change from locked to open, without the shop being closed and opened again.
    /// </summary>
    [Fact]
    public void An_offer_opens_while_the_shop_is_open()
    {
        using var game = InShop(tickets: 0, gems: 0);
        var (offer, stage) = GachaManager.Instance.GetActiveGachaList(isArtifact: false, isSoulStone: false)
            .Select(offer => (offer._idx, offer._openStage)).First(offer => offer._openStage > 0);
        var card = game.Popup<PopupShop>().Node.AllBelow<GachaCard>().Single(card => card._gachaIdx == offer).Node;
        Assert.True(card.Require("NotOpen").ActiveSelf);

        game.ClearUpTo(stage);

        Assert.Equal((false, true), (card.Require("NotOpen").ActiveSelf, card.Require("ButtonGrid").ActiveSelf));
    }

    /// <summary>
    /// Unlike a key press during the cards, this one falls between two batches, when the results
    /// are done but Close is still hidden. The count must stay at 30, and a later press by hand
    /// brings it to 20.
    /// </summary>
    [Fact]
    public void The_back_key_in_the_pause_of_the_automatic_mode_ends_it_and_leaves_the_buttons_working()
    {
        using var game = InShop(tickets: 50, gems: 0);
        Summon(game, Ten);
        game.Press("Switches/FxSkip", "Switches/Auto");
        game.Driver.Press(game.Find("Onemore"));
        game.Until(() => game.Count(WeaponTicket) == 30, "the summon is paid");
        // Waits into the gap after the reveal and before the next batch. The check on Close below
        // confirms that the moment was met.
        game.Wait(0.45f);
        Assert.False(game.Shows(Close));

        game.Driver.Press(Engine.Key.Escape);
        game.Wait(2);
        Assert.Equal((30, false), (game.Count(WeaponTicket), game.Shows("Auto/On")));

        game.Press("Onemore");
        game.Press(Close);
        Assert.Equal((20, false), (game.Count(WeaponTicket), game.IsOpen<PopupCharacter10GatchaResult>()));
    }

    /// <summary>
    /// The three delays meet the reveal at different stages, so a skip cannot depend on one
    /// particular moment. The popup is opened with 30 equal items, which makes any card left empty,
    /// face down or on another prize stand out.
    /// </summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(1.6f)]
    [InlineData(2.6f)]
    public void A_skip_at_any_moment_leaves_every_card_on_its_prize(float seconds)
    {
        using var game = InShop(tickets: 0, gems: 0);
        var result = new GachaResult(
            GachaManager.Instance.GetGachaGroup(LastStep)!, [], [.. Enumerable.Repeat(new Item { _designId = 1114, _count = 1 }, 30)], [], 2);
        PopupManager.Open<PopupCharacter10GatchaResult>().InitPopup(result);
        game.Wait(seconds);

        game.Press("AllOpen");

        var shown = game.Find("Character10GatchaResult/Grid").AllBelow<ItemCard>(activeOnly: true);
        Assert.Equal(Enumerable.Repeat(1114, 30), shown.Select(card => card.GetDesignItem()!._id));
        Assert.Equal(("Plain staff", false), (game.Text("Card/Ribbon"), game.Shows("Prefab_GridItem/Back")));
        Assert.True(game.Shows(Close));
    }

    /// <summary>
    /// One batch takes the tickets from 50 to 40. The skip button is hit rapidly, and a press that
    /// landed on a repeat button once the cards were open would lower the count further.
    /// </summary>
    [Fact]
    public void Skipping_in_haste_summons_no_more()
    {
        using var game = InShop(tickets: 50, gems: 0, call => call.ReachSummonStep(LastStep));
        game.Press(Ten);

        game.Hammer("AllOpen");

        Assert.Equal(40, game.Count(WeaponTicket));
    }

    /// <summary>
    /// The repeat is pressed from within the search screen, which must go straight to the cards.
    /// The usual results popup stays closed throughout.
    /// </summary>
    [Fact]
    public void A_search_shows_its_map_only_the_first_time()
    {
        using var game = new HeadlessGame();
        game.Succeed(WebConnector.Add<WWWGachaCharacter>(), req => (req._gachaIdx, req._reqStep) = (601, 1));
        Assert.True(game.Shows("Intro/Map"));
        game.Until(() => game.Shows(Close), "the buttons are shown");

        game.Press("Onemore");

        Assert.Equal((false, true), (game.Shows("Intro/Map"), game.Shows("AllOpen")));
        Assert.False(game.IsOpen<PopupCharacter10GatchaResult>());
    }

    /// <summary>
    /// The two arrays are paired by index into positions (11, 21) and (12, 22). The stones are read
    /// from the end of the list, where the newly added ones stand.
    /// </summary>
    [Fact]
    public void Soul_stones_land_where_the_card_asks_and_open_no_screen_that_would_hold_the_toasts()
    {
        using var game = new HeadlessGame();
        var card = SceneDirector.GetRoot().AddTemplate("Summon/", "Prefab_GachaCard").Add<ManualGachaCard>();
        card.Init(701);
        card.SelectGachaCount(1);

        Assert.True(card.Buy([11, 12], [21, 22], isSoulStoneAuto: false));
        game.Settle();

        Assert.Equal([(11, 21), (12, 22)],
            SoulStoneManager.Instance.GetList().Values.TakeLast(2).Select(stone => (stone._posX, stone._posY)));
        Assert.Equal((false, false), (game.IsOpen<PopupCharacter10GatchaResult>(), QuickNotice.Instance!._isLock));
    }

    /// <summary>
    /// Three heroes are queued and the screen is closed while the second is shown. If the third
    /// stayed in the queue, closing hero 6 afterwards would bring it up instead of ending the
    /// popup.
    /// </summary>
    [Fact]
    public void Heroes_of_an_item_come_one_after_another_and_none_is_left_over_for_the_next_screen()
    {
        using var game = new HeadlessGame();
        game.Open<PopupCharacterGatchaResult>(popup =>
            popup.InitPopup(new() { _designId = 2 }, new() { _designId = 3 }, new() { _designId = 4 }));
        game.Press("Close1btn");
        game.Until(() => game.Shows("Close1btn"), "the second hero is shown");
        Assert.Equal("Mabel", game.Text("Card/Ribbon"));
        game.CloseAll();

        game.Open<PopupCharacterGatchaResult>(popup => popup.InitPopup(new Character { _designId = 6 }));
        game.Press("Close1btn");

        Assert.False(game.IsOpen<PopupCharacterGatchaResult>());
    }

    /// <summary>
    /// Both ways close the popup, but only the button goes on to the list of heroes.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_hero_is_met_by_his_button_and_not_by_the_back_key(bool isMet)
    {
        using var game = new HeadlessGame();
        game.Open<PopupCharacterGatchaResult>(popup => popup.InitPopup(Global.Instance._inventory.FindCharacter(1)!));
        game.Until(() => game.Shows("Close1btn"), "the hero is shown");
        if (isMet)
        {
            game.Press("Close1btn");
        }
        else
        {
            game.Back();
        }

        Assert.Equal((false, isMet), (game.IsOpen<PopupCharacterGatchaResult>(), game.IsOpen<PopupHeroes>()));
    }

    /// <summary>
    /// The first press on the repeat button opens the gifts and sends no request; only the next one
    /// summons. That one is refused here, and the button has to work once more for the final
    /// summon.
    /// </summary>
    [Fact]
    public void A_hero_of_an_offer_shows_his_gifts_first_and_then_summons_again_also_after_a_refusal()
    {
        using var game = new HeadlessGame();
        game.Open<PopupCharacterGatchaResult>(popup =>
            popup.InitPopup(HeroOffer, [new() { _designId = 2 }], [new(Gems, 20)], isStepLevelUp: false));
        game.Press("Onemore");
        Assert.Equal((true, 0), (game.IsOpen<PopupMailGetAll>(), game.Network.Count<WWWGachaCharacter>()));
        game.Back();
        Assert.Equal("30 to the next summon level", game.Text("StepUpLabel"));

        game.Network.Refuse<WWWGachaCharacter>();
        game.Press("Onemore");
        game.Back();

        Assert.Single(Summon(game, "Onemore"));
        Assert.False(game.IsOpen<PopupCharacterGatchaResult>());
    }

    /// <summary>
    /// With isStepLevelUp set there is no repeat button, so the back key has to be enough to leave.
    /// </summary>
    [Fact]
    public void A_hero_who_completed_a_step_can_only_be_closed()
    {
        using var game = new HeadlessGame();
        game.Open<PopupCharacterGatchaResult>(popup => popup.InitPopup(HeroOffer, [new() { _designId = 2 }], [], isStepLevelUp: true));
        game.Until(() => game.Shows("Close1btn"), "the hero is shown");
        Assert.False(game.Shows("Onemore"));

        game.Back();

        Assert.False(game.IsOpen<PopupCharacterGatchaResult>());
    }

    /// <summary>
    /// Starts from a new account and opens the shop. The extra preparation runs last, so it can add
    /// to or override the tickets and gems set here, and all of it is done before the shop reads
    /// the account. The caller owns the game and has to dispose it.
    /// </summary>
    private static HeadlessGame InShop(long tickets, long gems, Action<Call>? prepare = null)
    {
        var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.Purse.Set(WeaponTicket, tickets);
            call.SetGems(gems);
            prepare?.Invoke(call);
        });
        game.Press("Menu/Shop");
        return game;
    }

    /// <summary>Presses, and sits through the reveal.</summary>
    private static List<GachaPrize> Summon(HeadlessGame game, string button)
    {
        game.Press(button);
        game.Until(() => game.Shows(Close), "the reveal has ended");
        // Only active cards count, because inactive ones do not belong to the batch on show. The
        // order is that of the cards on screen, which the hero test relies on.
        return game.Popup<PopupCharacter10GatchaResult>().Node.AllBelow<GachaResultCard>(activeOnly: true).ConvertAll(card => card.Prize);
    }

    private static int Toasts() => QuickNotice.Instance!.Node.AllBelow<QuickNoticeInfo>().Count;

    /// <summary>
    /// Adds up the counts of the sixteen item ids from 1101 to 1116, so copies of one weapon count
    /// separately.
    /// </summary>
    private static long CountWeapons(HeadlessGame game) => Enumerable.Range(1101, 16).Sum(game.Count);
}
