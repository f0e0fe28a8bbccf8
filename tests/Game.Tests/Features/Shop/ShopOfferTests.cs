/*
 * Tests the offers that depend on time or progress: the wonders with their daily rewards, the
 * pedlar's steps and clearance, the offer after a first clear, and the popup that comes daily or
 * after a goal of the guide. Most tests build a HeadlessGame, press nodes by path and move time by
 * Now, which leaves the session open, or by LogInAgain, which starts a new one. AtLevel and
 * WithShortOffer prepare accounts for the popup and the first-clear offer; two tests read the
 * design tables alone.
 */
using static Brimoth.Game.Tests.ShopDriver;

namespace Brimoth.Game.Tests;

public sealed class ShopOfferTests
{
    /// <summary>
    /// WinOffer wins this stage of world 1, whose first clear brings FirstClearOffer. WonderMail is
    /// the mail template that the wonders' rewards arrive under.
    /// </summary>
    private const int StageWithOffer = 4, WonderMail = 13;
    private const int OutdatedText = 46073;
    private const int EventOverText = 55768;
    private const string Wonders = "ShopBtn/Grid/0", Pedlar = "ShopBtn/Grid/1";

    [Fact]
    public void Each_day_with_a_wonder_earns_one_reward_and_a_press_takes_all_that_are_due()
    {
        using var game = new HeadlessGame();
        game.Press(Wonders);
        BuyWonder(game, FirstWonder);
        // A second wonder on the same day must not bring the second reward forward, so the button
        // of day 2 stays hidden.
        BuyWonder(game, SecondWonder);
        Assert.False(game.Shows("Grid/2/GetBtn"));
        game.Press("Grid/1/GetBtn");
        game.Popup<PopupShop7dRewardGet>();
        Assert.Equal([100], Mails(game, WonderMail));

        // Neither day's reward is claimed here, so that two are due at the end.
        for (var day = 2; day <= 3; day++)
        {
            game.LogInAgain(away: TimeSpan.FromDays(1));
            // On day 2 nothing is owed at login, as the first reward was taken. On day 3 the
            // unclaimed reward of day 2 lights the red dot.
            Assert.Equal(day == 3, game.Shows($"{Wonders}/New"));
            game.Press(Wonders);
            BuyWonder(game, FirstWonder);
        }

        // One press sends both open days. The mails then hold 100 from the first day, followed by
        // 200 and 5.
        game.Press("Grid/3/GetBtn");
        Assert.Equal([2, 3], game.Network.Sent<EventRewardShopDailyReq>()[^1]._days);
        Assert.Equal([100, 200, 5], Mails(game, WonderMail));
    }

    [Fact]
    public void Whoever_begins_in_the_last_days_reads_which_gift_he_can_still_reach()
    {
        using var game = new HeadlessGame();
        // Leaves two and a half days of the running event. The later login leaves half a day: with
        // one day bought and one still to come, the hint falls from day 3 to day 2.
        game.LogInAgain(away: ShopDailyReward.ActiveEvent!._endDate - Util.GetCurrentTime() - TimeSpan.FromDays(2.5));
        game.Press(Wonders);
        BuyWonder(game, FirstWonder);
        Assert.EndsWith("day 3.", game.Text("7dEvent/Hint"), StringComparison.Ordinal);

        game.LogInAgain(away: TimeSpan.FromDays(2));
        game.Press(Wonders);
        Assert.EndsWith("day 2.", game.Text("7dEvent/Hint"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_an_ended_event_still_owes_is_paid_when_the_next_one_is_opened(bool logsInAgain)
    {
        using var game = new HeadlessGame();
        game.Press(Wonders);
        BuyWonder(game, FirstWonder);
        game.CloseAll();

        // Long enough for the first event to end and another to be open.
        game.Now += TimeSpan.FromDays(14);
        // The debt must be settled for a player who logs in afresh as well as for one whose
        // session simply went on.
        if (logsInAgain)
        {
            game.LogInAgain();
        }

        // Opening the screen pays without a press on a reward's button. The new event starts
        // empty, so its first day has nothing to claim.
        game.Press(Wonders);
        game.Popup<PopupShop7dRewardGet>();
        Assert.Contains(Texts.Get(EventOverText), game.Toasts);
        Assert.Equal([100], Mails(game, WonderMail));
        Assert.False(game.Shows("Grid/1/GetBtn"));
    }

    [Fact]
    public void A_wonder_bought_on_a_screen_that_has_outlasted_its_event_earns_its_reward()
    {
        using var game = new HeadlessGame();
        game.Press(Wonders);
        var hint = game.Text("7dEvent/Hint");
        game.Now += TimeSpan.FromDays(14);
        // The purchase is made on the screen of the ended event. The unchanged hint shows that the
        // screen has not switched to the next event.
        BuyWonder(game, FirstWonder);
        Assert.Equal(hint, game.Text("7dEvent/Hint"));
        game.CloseAll();

        // The reward is claimed by its button here, not paid on opening as an old debt would be:
        // the purchase counts as day 1 of the event that the reopened screen shows.
        game.Press(Wonders, "Grid/1/GetBtn");
        game.Popup<PopupShop7dRewardGet>();
        Assert.Equal([100], Mails(game, WonderMail));
    }

    [Fact]
    public void The_pedlar_shows_all_steps_and_sells_them_in_order()
    {
        using var game = new HeadlessGame();
        game.Press(Pedlar);
        // The pedlar has nothing but his steps here, so no tabs are shown; a clearance adds them.
        Assert.False(game.Shows("CategoryTab"));
        Assert.Equal("Step 2", game.Text($"{SecondMile}/Stepup"));
        Assert.True(IsGrey(SecondMile));

        game.Press($"{FirstMile}/Bg_Button");
        Buy(game, "BuyInfo/Buy");
        // Buying the first step frees the second alone: its label goes and its button loses the
        // grey, while the last step keeps both.
        Assert.Equal((false, true), (game.Shows($"{SecondMile}/Stepup"), game.Shows($"{LastMile}/Stepup")));
        Assert.Equal((false, true), (IsGrey(SecondMile), IsGrey(LastMile)));

        bool IsGrey(int card) => game.Find($"{card}/BuyBtn/BtnBg").Require<UISprite>().Image == NodeSetters.GreyButton;
    }

    [Fact]
    public void The_pedlars_clearance_is_a_second_tab_with_a_red_dot_each_month_and_is_not_sold_after_its_end()
    {
        const int june = 1006, july = 1007;
        // Noon on the last day of June, so that one day more ends June's clearance while its tab
        // is still open.
        using var game = new HeadlessGame(new HarnessOptions { Start = new(2026, 6, 30, 12, 0, 0) });
        var owned = game.Count(SkillEssence);
        Assert.True(game.Shows($"{Pedlar}/New"));
        game.Press(Pedlar);
        // The pedlar opens on his steps, and the red dot points to the clearance tab beside them.
        Assert.Equal((true, true, false), (game.Shows($"{FirstMile}"), game.Shows($"Filter/{june}/Off/New"), game.Shows("Once")));

        game.Press($"Filter/{june}/Button", $"{ClearanceEssence}/Bg_Button");
        Buy(game, "BuyInfo/Buy");
        Assert.Equal(owned + 500, game.Count(SkillEssence));
        Assert.Equal(june, game.Network.Sent<BuyItemReq>()[^1]._categoryGroup);
        Assert.Equal((false, false), (game.Shows($"{FirstMile}"), game.Shows($"{Pedlar}/New")));

        // The tab still shows June's goods on the first of July. The purchase must be refused and
        // the essence stay at the 500 already bought.
        game.Now += TimeSpan.FromDays(1);
        game.Press($"{ClearanceEssence}/Bg_Button", "BuyInfo/Buy");
        Assert.Equal(Texts.Get(OutdatedText), game.Box);
        Assert.Equal(owned + 500, game.Count(SkillEssence));

        // Now it is 22 July. The clearance has a tab of its own for the month, and the piece
        // bought in June does not count towards the limit of two.
        game.LogInAgain(away: TimeSpan.FromDays(21));
        Assert.True(game.Shows($"{Pedlar}/New"));
        game.Press(Pedlar, $"Filter/{july}/Button");
        Assert.Equal("This month 0 / 2", game.Text($"{ClearanceEssence}/BuyBtn/LimitGrid"));
    }

    /// <summary>Offers open from a level on, and the guide asks for that level.</summary>
    [Fact]
    public void Whoever_reaches_a_goal_with_an_offer_has_the_level_for_offers()
    {
        BuiltContent.RegisterTables();
        var goals = TableManager.Require<DesignGuideMission>()._data;
        var needed = TableManager.GameConfig("shopProductPopupLevel", 0);
        // Finds the first goal of the guide that demands at least the level from which offers
        // open.
        var levelGoal = goals.FindIndex(goal =>
            goal._criteriaData._type == (int)DesignCriteria.Data.TYPE.Lv && goal._criteriaData._value >= needed);
        var offers = TableManager.Require<DesignShopProductPopup>()._data
            .Where(row => row.openType == DesignShopProductPopup.Data.OpenType.GuideMission).ToList();
        // Assert.All passes on an empty list, so the table must be shown to hold such offers at
        // all.
        Assert.NotEmpty(offers);
        // Goals are compared by their place in the list. An offer whose goal is missing gets -1,
        // which can't exceed levelGoal, and so fails as well.
        Assert.All(offers, offer => Assert.True(goals.FindIndex(goal => goal._id == offer.openCondition) > levelGoal, $"{offer.id}"));
    }

    [Fact]
    public void The_offer_for_a_goal_of_the_guide_waits_until_no_screen_is_open()
    {
        // Without gems the daily offer stays away, since it asks for 250. A popup that appears
        // later must therefore come from the guide.
        using var game = AtLevel(50, gems: 0);
        game.CloseAll();
        var offer = TableManager.Require<DesignShopProductPopup>()._data.Find(static row => row.openType == DesignShopProductPopup.Data.OpenType.GuideMission)!;
        GuideRewards.Instance.Receive([new(Gold, 1)], offer.openType, offer.openCondition, hasOpened: false);
        game.Until(game.IsOpen<PopupGuideReward>, "the guide pays");
        // With a screen open the offer has to hold back, even after three seconds.
        game.Press("Menu/Character");
        game.Wait(3);
        Assert.False(game.IsOpen<PopupShopProductPopup>());

        game.CloseAll();
        game.Until(game.IsOpen<PopupShopProductPopup>, "the offer comes");
    }

    [Fact]
    public void A_first_clear_presents_its_offer_which_the_button_then_sells()
    {
        using var game = WithShortOffer();
        game.Popup<PopupFxShopNowOnly>();
        // The presentation displays the card but does not sell it: a press opens no detail screen.
        // The sale goes through the button in the submenu.
        game.Press($"{FirstClearOffer}/Bg_Button");
        Assert.False(game.IsOpen<PopupShopDetail_Package>());
        game.Back();
        Assert.Null(game.Box);
        game.Until(() => !game.IsOpen<PopupFxShopNowOnly>());
        // Checked as soon as the presentation has gone, to show that the battle did not start
        // behind it.
        Assert.False(game.Battle!.HasBegun);

        var tickets = game.Count(WeaponTicket);
        game.Press("SubMenu/ShopNowOnly", $"{FirstClearOffer}/Bg_Button");
        Buy(game, "BuyInfo/Buy");
        Assert.Equal(tickets + 10, game.Count(WeaponTicket));
        // The request must be marked as instant. After the sale both the button and the client's
        // list of such offers are empty.
        Assert.True(game.Network.Sent<BuyItemReq>()[^1]._IsInstant);
        Assert.False(game.Shows("SubMenu/ShopNowOnly"));
        Assert.Empty(Global.Instance._shopNowOnlyList);
    }

    [Fact]
    public void What_the_player_has_already_bought_is_not_presented_at_the_next_stage()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.OpenWayTo(StageWithOffer));
        WinOffer(game);
        game.Until(() => game.Shows("SubMenu/ShopNowOnly"), "the button comes without a change of scene");
        game.Press("SubMenu/ShopNowOnly", $"{FirstClearOffer}/Bg_Button");
        Buy(game, "BuyInfo/Buy");

        game.EnterStage(StageWithOffer + 1);
        // Waits for either outcome, so that a presentation shown by mistake ends the wait too and
        // the next line fails at once.
        game.Until(() => game.Battle!.HasBegun || game.IsOpen<PopupFxShopNowOnly>());
        Assert.True(game.Battle!.HasBegun);
    }

    [Fact]
    public void An_offer_that_has_run_out_is_not_sold()
    {
        using var game = WithShortOffer();
        // The presentation is left to pass by itself; the battle's start shows that it is over.
        game.Until(() => game.Battle!.HasBegun, "the offer was presented");
        game.Press("SubMenu/ShopNowOnly");
        // Time runs out while the list is open with the card still on it. The press must bring a
        // toast and close the list.
        game.Now += TimeSpan.FromHours(2);
        game.Press($"{FirstClearOffer}/Bg_Button");

        Assert.Contains(Texts.Get(Texts.OutOfDate), game.Toasts);
        Assert.False(game.IsOpen<PopupShopNowOnly>());
    }

    /// <summary>
    /// The rows stand on both sides of each limit: level 49 fails whatever the gems, 249 gems fail
    /// at level 50, and 250 are enough.
    /// </summary>
    [Theory]
    [InlineData(49, 5000, false)]
    [InlineData(50, 249, false)]
    [InlineData(50, 250, true)]
    public void The_daily_offer_comes_once_a_day_to_those_who_have_the_level_and_the_gems(int level, long gems, bool comes)
    {
        using var game = AtLevel(level, gems);
        Assert.Equal(comes, game.IsOpen<PopupShopProductPopup>());
        // The same day brings no second offer.
        game.LogInAgain();
        Assert.False(game.IsOpen<PopupShopProductPopup>());
        // After a day away the offline reward comes first, so the offer must be absent until that
        // popup has been closed.
        game.LogInAgain(away: TimeSpan.FromDays(1));
        Assert.False(game.IsOpen<PopupShopProductPopup>());
        game.Press("OfflineReward/Close");
        game.Settle();
        Assert.Equal(comes, game.IsOpen<PopupShopProductPopup>());
    }

    /// <summary>Nobody has asked for them, so none may cover another.</summary>
    [Fact]
    public void After_a_login_the_question_for_a_name_the_time_away_and_the_offer_come_one_after_another()
    {
        using var game = AtLevel(NameRules.RequiredFromLevel);
        game.LogInAgain(away: TimeSpan.FromDays(1));

        // One greeting at a time: the name, then the time away, then the offer. Each tuple would
        // show two popups lying over each other.
        Assert.Equal((true, false, false), Greetings());
        game.Press("NameInput/OK");
        Assert.Equal((false, true, false), Greetings());
        game.Press("OfflineReward/Close");
        Assert.Equal((false, false, true), Greetings());
        game.Back();
        Assert.Equal((false, false, false), Greetings());

        (bool Name, bool TimeAway, bool Offer) Greetings()
        {
            // Gives the next popup time to come, and one that should wait the time to come too
            // early.
            game.Wait(3);
            return (game.IsOpen<PopupNameInput>(), game.IsOpen<PopupOfflineReward>(), game.IsOpen<PopupShopProductPopup>());
        }
    }

    [Fact]
    public void Whoever_claims_in_haste_what_he_earned_while_away_buys_no_offer()
    {
        using var game = AtLevel(50);
        game.LogInAgain(away: TimeSpan.FromDays(1));
        var gems = game.Count(Gems);

        // The lower right of "Claim", where a price comes up.
        game.Hammer("OfflineReward/Close", new(120, 30));

        // The offer has to be open, or unchanged gems would prove nothing: the presses must have
        // reached the moment when its price lies under the finger.
        Assert.Equal((true, gems), (game.IsOpen<PopupShopProductPopup>(), game.Count(Gems)));
    }

    [Fact]
    public void The_offers_of_the_guide_hang_on_stages_without_a_boss_who_would_forbid_them()
    {
        BuiltContent.RegisterTables();
        // For these goals the first condition is a stage id, which the assertion below looks up; a
        // boss id below 1 means that the stage has no boss.
        var goals = TableManager.Require<DesignShopProductPopup>()._data.FindAll(offer => offer.openType == DesignShopProductPopup.Data.OpenType.GuideMission)
            .ConvertAll(offer => TableManager.Require<DesignGuideMission>().Require(offer.openCondition)._criteriaData._conditionList[0]);
        Assert.NotEmpty(goals);
        Assert.All(goals, stage => Assert.True(TableManager.Require<DesignStage>().Require(stage)._bossCharacterId < 1));
    }

    [Fact]
    public void The_offer_popup_closes_with_its_last_product_and_stays_away()
    {
        using var game = AtLevel(50);
        var gems = game.Count(Gems);
        Buy(game, "BuyBtn/BtnBg");
        // The popup holds two products, for 250 and 800 gems. It stays for the second and closes
        // after it, leaving 3950 of the 5000 gems.
        Assert.True(game.IsOpen<PopupShopProductPopup>());
        Buy(game, "BuyBtn/BtnBg");
        Assert.False(game.IsOpen<PopupShopProductPopup>());
        Assert.Equal(gems - 250 - 800, game.Count(Gems));

        game.LogInAgain(away: TimeSpan.FromDays(1));
        Assert.False(game.IsOpen<PopupShopProductPopup>());
    }

    [Fact]
    public void Lacking_gems_for_an_offer_the_player_can_reach_the_gems_that_the_prompt_opens()
    {
        using var game = AtLevel(50, gems: 0);
        // Opened by hand, because without gems the popup does not come by itself.
        game.Open<PopupShopProductPopup>(popup => popup.InitPopup(DesignShopProductPopup.Data.OpenType.Day, 0));
        game.Press("BuyBtn/BtnBg", "Yes", $"{FewGems}/Bg_Button");
        Buy(game, "BuyInfo/Buy");
        Assert.True(game.Count(Gems) > 0);
    }

    /// <summary>
    /// Needs the wonders' screen to be open, as the card is found by its path there.
    /// </summary>
    private static void BuyWonder(HeadlessGame game, int shopId)
    {
        game.Press($"{shopId}/Bg_Button");
        Buy(game, "BuyInfo/Buy");
    }

    /// <summary>
    /// A player at level 50 or above with 250 gems or more meets the daily offer right after the
    /// start. The default of 5000 also pays for both of its products. KeepsNotices matters because
    /// the tests look at the popups that follow a login.
    /// </summary>
    private static HeadlessGame AtLevel(int level, long gems = 5000) => new(new HarnessOptions
    {
        Account = SampleAccount.New,
        KeepsNotices = true,
        Prepare = call =>
        {
            call.SetLevel(level);
            call.SetGems(gems);
            call.Purse.Set(Lanterns, 100);
        },
    });

    /// <summary>The stage is won by its call alone; entering the next one shows the notices.</summary>
    private static HeadlessGame WithShortOffer()
    {
        // The way to the stage must be open before the win is sent. The caller owns the returned
        // game and disposes of it.
        var game = new HeadlessGame(SampleAccount.New, call => call.OpenWayTo(StageWithOffer));
        WinOffer(game);
        game.EnterStage(StageWithOffer + 1);
        return game;
    }

    /// <summary>
    /// Sends the result straight to the server and fights no battle, so the scene stays as it was.
    /// </summary>
    private static void WinOffer(HeadlessGame game) =>
        game.Succeed(WebConnector.Add<WWWBattleStage>(), req => (req._worldId, req._stage, req._isWin) = (1, StageWithOffer, true));
}
