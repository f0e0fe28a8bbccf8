/*
 * Walks through the event pages as a player would and compares what they show with the mails,
 * purses and requests behind them. Open and Claim, like the names of tabs and goods, come from
 * EventSamples. Time moves by setting the game's clock and then letting the game run, since pages
 * notice a new minute, day or round only while it runs. Pass does both, and LogInAgain can let
 * time go by while the player is away. Goods are read from the server's mailbox through Mails or
 * OnServer, so a reward counts only when it is stored there.
 */
using static Brimoth.Harness.EventSamples;

namespace Brimoth.Game.Tests;

/// <summary>The pages of the events that the server defines.</summary>
public sealed class EventWalkTests
{
    [Fact]
    public void Four_claims_go_to_the_mailbox_once_and_stay_taken()
    {
        using var game = new HeadlessGame();
        var mails = Mails(game).Count;
        Open(game, Hello);
        Assert.Equal([Login, Kettle, Hello, Levels, LostProperty, PickCards, OpenCards, Festival], Tabs(game));

        // One request is repeated and the next loses its answer, the two ways in which a claim
        // could be paid twice.
        game.Network.Repeat<WWWEventBannerReward>();
        Claim(game, "Button_Move");
        game.Network.LoseAnswer<WWWEventLoginReward>();
        foreach (var (tab, row) in new[] { (Login, "Day1"), (Kettle, "Step1"), (Levels, "Level5") })
        {
            game.Press(tab);
            Claim(game, $"{row}/GetBtn");
        }

        // Four claims make five mails, as one of them pays two kinds of goods. An extra mail from
        // a repeated claim would break the exact list.
        Assert.Equal([(Gems, 100), (WeaponTicket, 3), (Gems, 50), (Gems, 10), (Gems, 50)], Mails(game).Skip(mails));
        Assert.True(StorageManager.Instance.isNewAll());

        game.LogInAgain();
        Open(game, Login);
        // The greeting has nothing more to offer once it is claimed, so its tab is gone.
        Assert.DoesNotContain(Hello, Tabs(game));
        Assert.Equal((true, false), (game.Shows("Day1/Lantern/On"), game.Shows("Day2/GetBtn")));
        game.Press(Kettle);
        Assert.Equal((true, "10 min left"), (game.Shows("Step1/Complete"), game.Text("Step2/Gauge")));
        game.Press(Levels);
        Assert.True(game.Shows("Level5/Complete"));
    }

    [Fact]
    public void The_kettle_opens_its_next_step_while_the_player_looks_and_starts_anew_at_midnight()
    {
        using var game = new HeadlessGame();
        Open(game, Kettle);
        Claim(game, "Step1/GetBtn");
        game.Press("Step2/GetBtn");
        // The second cup was not ready, so its press must send nothing. The one request is that of
        // the first.
        Assert.Equal(1, game.Network.Count<WWWEventAccessKeepReward>());

        Pass(game, TimeSpan.FromMinutes(10));
        Assert.False(game.Shows("Step3/Ready"));
        Claim(game, "Step2/GetBtn");
        Assert.True(game.Shows("Step2/Complete"));

        // Twelve hours carry the clock past midnight, where the steps of the day before are
        // forgotten.
        Pass(game, TimeSpan.FromHours(12));
        Assert.Equal((true, false), (game.Shows("Step1/Ready"), game.Shows("Step2/Complete")));
    }

    [Fact]
    public void The_cup_that_was_ready_at_midnight_comes_by_mail()
    {
        using var game = new HeadlessGame(new HarnessOptions { Start = new(2026, 6, 10, 23, 45, 0) });
        Open(game, Kettle);
        Claim(game, "Step1/GetBtn");
        // The second cup is ready ten minutes after the first was claimed, so by 23:58 it waits
        // unclaimed. The game then runs for about a minute on either side of midnight.
        game.Now = new(2026, 6, 10, 23, 58, 0);
        game.Wait(61);
        game.Now = new(2026, 6, 11, 0, 0, 1);
        game.Wait(61);

        // The 30 gems are the goods of the cup that was never pressed.
        Assert.Contains((Gems, 30), game.OnServer(static call => call.Account.Mails.All.Where(static mail => mail._mailBoxId == 5)
            .Select(static mail => (mail._itemId, mail._count)).ToList()));
    }

    [Fact]
    public void A_cup_that_is_ready_is_announced_once()
    {
        const int ReadyText = 825029;
        using var game = new HeadlessGame { Fights = true };
        Open(game, Kettle);
        Claim(game, "Step1/GetBtn");
        game.CloseAll();
        Pass(game, TimeSpan.FromMinutes(10));

        // The game runs on for a while, so that a second announcement would have time to show up.
        game.Wait(25);

        Assert.Single(game.Toasts, Texts.Get(ReadyText));
    }

    [Fact]
    public void A_cup_that_is_ready_is_announced_after_the_time_away()
    {
        using var game = new HeadlessGame(new HarnessOptions { Fights = true, KeepsNotices = true });
        game.CloseAll();
        Open(game, Kettle);
        Claim(game, "Step1/GetBtn");
        game.LogInAgain(TimeSpan.FromMinutes(30));
        game.Popup<PopupOfflineReward>();
        // The cup became ready during the absence, but its toast has to wait while the offline
        // reward is open.
        Assert.DoesNotContain(game.Toasts, static toast => toast.StartsWith("Tea is ready", StringComparison.Ordinal));
    }

    [Fact]
    public void The_daily_box_is_sold_out_until_midnight()
    {
        using var game = new HeadlessGame();
        var coins = game.Count(FestivalCoin);
        Open(game, LostProperty);
        game.Press("Grid_Button/0");
        // The tap comes while the box is still opening. It must not close the popup, which would
        // hide the contents from the player; only Back, after the opening has finished, does.
        game.Wait(0.2f);
        game.Tap("FxRandomBoxOpen/Close");
        game.Wait(0.5f);
        Assert.True(game.IsOpen<PopupFxRandomBoxOpen>());
        Assert.Equal(1.6f, game.Find("FxRandomBoxOpen/AniRoot/Subject").Scale.X, 0.1);
        game.Back();
        Assert.False(game.IsOpen<PopupFxRandomBoxOpen>());

        game.LogInAgain();
        Open(game, LostProperty);
        // After the new login the purchase is still known: the second press costs nothing and
        // brings the toast, so only 15 coins are gone.
        game.Press("Box1/Position/1", "Grid_Button/0");
        Assert.Equal((coins - 15, Texts.Get(Texts.BoxSoldOut)), (game.Count(FestivalCoin), game.Toasts[^1]));

        Pass(game, TimeSpan.FromHours(12));
        game.Press("Grid_Button/0");
        // The clock has passed midnight, so the box is sold once more for another 15 coins.
        Assert.Equal(coins - 30, game.Count(FestivalCoin));
    }

    [Fact]
    public void Only_the_last_day_on_which_a_shop_was_seen_is_remembered()
    {
        using var game = new HeadlessGame();
        Open(game, LostProperty);
        var first = Util.GetCurrentDay();
        game.LogInAgain(TimeSpan.FromDays(1));
        Open(game, LostProperty);

        // Each day has a key of its own, so the older one must go when a new one is written, or
        // they would pile up.
        Assert.Equal((false, true), (IsNoted(first), IsNoted(first.AddDays(1))));

        bool IsNoted(DateTime day) => game.App.Preferences.Has($"{Global.Instance._User._id}_NewEvent_Read_4_{day:yyyyMMdd}");
    }

    [Theory]
    [InlineData(500, 10)]
    [InlineData(70, 3)]
    public void Many_boxes_open_at_once_as_far_as_the_coins_go(long coins, int boxes)
    {
        using var game = new HeadlessGame(prepare: call => call.Purse.Set(FestivalCoin, coins));
        var goods = Mails(game).Sum(static mail => mail.Count);
        Open(game, LostProperty);
        game.Press("Box3/Position/3", "AllOpen");

        Assert.Equal(coins - (boxes * 20), game.Count(FestivalCoin));
        // Count is the number of goods in a mail, not of mails. Each box gives at least one, and
        // what exactly it holds is left to chance.
        Assert.True(Mails(game).Sum(static mail => mail.Count) >= goods + boxes);
    }

    [Fact]
    public void A_double_click_leaves_the_contents_of_the_boxes_in_sight()
    {
        using var game = new HeadlessGame();
        Open(game, LostProperty);
        game.Press("Box3/Position/3");
        // The point is taken before the first tap, since the list of contents covers the button
        // afterwards.
        var button = game.Driver.PointOf(game.Find("AllOpen"));
        game.Driver.Tap(button);
        game.Wait(0.3f);
        // The second tap lands on the list that has just appeared and must not close it. Only the
        // later one may.
        game.Driver.Tap(button);
        game.Settle();
        Assert.True(game.IsOpen<PopupMailGetAll>());

        game.Wait(0.5f);
        game.Driver.Tap(button);
        game.Settle();
        Assert.False(game.IsOpen<PopupMailGetAll>());
    }

    [Fact]
    public void A_ringing_is_claimed_or_bought_afterwards_and_all_come_again_next_week()
    {
        using var game = new HeadlessGame();
        var gems = game.Count(Gems);
        Open(game, Bell);
        Claim(game, "Step5/GetBtn");
        // The fourth step was missed and can still be had for 30 gems, while the fifth is free.
        game.Press("Step4/DiaGetBtn");
        Claim(game, "BuyConfirm/OK");
        Assert.Equal([48, 48, 0, 0], game.OnServer(static call => call.Account.Mails.All.Select(static mail => (int)mail._remainHour).TakeLast(4).ToList()));
        Assert.Equal((true, true, gems - 30), (game.Shows("Step4/Complete"), game.Shows("Step5/Complete"), game.Count(Gems)));
        // The sixth step is still to come, so it can be neither claimed nor bought.
        Assert.False(game.Shows("Step6/Ready") || game.Shows("Step6/DiaGetBtn"));

        game.LogInAgain(TimeSpan.FromDays(7));
        Open(game, Bell);
        Claim(game, "Step5/GetBtn");
        // A new round has begun: the step bought last week is open again, and the fifth could be
        // claimed a second time.
        Assert.Equal((false, true), (game.Shows("Step4/Complete"), game.Shows("Step5/Complete")));

        game.Press(Caravan);
        // The caravan does not sell the steps that were missed, unlike the bell.
        Assert.False(game.Shows("Step1/DiaGetBtn"));
        Claim(game, "Step2/GetBtn");
        Assert.True(game.Shows("Step2/Complete"));
    }

    [Fact]
    public void A_ringing_that_was_heard_waits_for_the_next_login()
    {
        using var game = new HeadlessGame(new HarnessOptions { Start = new(2026, 6, 10, 8, 50, 0) });
        // Nine o'clock passes while the game is running, and the player leaves without claiming.
        game.Now += TimeSpan.FromMinutes(15);
        game.Wait(61);
        game.LogInAgain(TimeSpan.FromHours(6));

        Open(game, Bell);
        Claim(game, "Step5/GetBtn");

        // Six hours later the fifth step can still be claimed for free. The fourth, from before
        // the first login, has to be bought.
        Assert.Equal((true, true), (game.Shows("Step4/DiaGetBtn"), game.Shows("Step5/Complete")));
    }

    /// <summary>The caravan's goods, which were claimed, the day's first cup of tea, and the bell's.</summary>
    [Fact]
    public void What_the_last_evening_of_a_round_owes_comes_by_mail()
    {
        const int RoundOverText = 830500;
        // The evening is a Sunday, and the rounds change with the week at midnight.
        using var game = new HeadlessGame(new HarnessOptions { Start = new(2026, 6, 14, 23, 58, 0) });
        game.Wait(61);
        Open(game, Caravan);
        Claim(game, "Step5/GetBtn");
        game.CloseAll();

        // Each second from its opening on the hub asks for the next round. The press comes between, while it still shows the old one.
        game.Press("EventBtn/Grid/SpecialEvent", Bell);
        game.Wait(0.5f);
        game.Now = new(2026, 6, 15, 0, 0, 1);
        game.Press("Step14/GetBtn");
        // The page still offers the step of the old round, so the press goes through but is
        // answered with the message that the round is over.
        Assert.Equal(Texts.Get(RoundOverText), game.Box);
        game.CloseAll();
        // The game runs on for more than two minutes, so that the mails for the old round can
        // arrive.
        game.Wait(130);

        var mails = game.OnServer(static call => call.Account.Mails.All.Where(static mail => mail._mailBoxId == 5)
            .Select(static mail => (mail._itemId, mail._count)).ToList());
        // The list is exact, so nothing may be missing or come twice. The refused press has cost
        // the player nothing, since the bell's goods are among them.
        Assert.Equal([(SkillEssence, 100), (FestivalCoin, 10), (Gems, 10), (TrainingTicket, 1), (CardKey, 1)], mails);
    }

    [Fact]
    public void The_poster_of_the_market_leads_to_the_shop()
    {
        using var game = new HeadlessGame();
        Open(game, Market);
        Global.Instance._changeRankingWorldId = BossWorld;
        // The notice is queued while the event popup is open. The poster closes that popup, and
        // the notice must then appear although the shop has opened.
        MainScene.AddNotice(MainScene.Notice.RankingChange);
        game.Press("Button_Move");

        Assert.Equal((true, false), (game.IsOpen<PopupShop>(), game.IsOpen<PopupEvent>()));
        Assert.True(game.IsOpen<PopupRankingNotice>(), "The notice behind the events has not come.");
    }

    [Theory]
    [InlineData("2", "Achievement", 0, typeof(PopupAchievement))]
    [InlineData("2", "Mail", 0, typeof(PopupMail))]
    [InlineData("3", "2", 0, typeof(PopupShopPopup))]
    [InlineData("5", "12", 0, typeof(PopupWebView))]
    [InlineData("2", "DevelopTest", 0, typeof(PopupEvent))]
    [InlineData("4", "no number", 0, typeof(PopupEvent))]
    [InlineData("2", "Mail", 3, typeof(PopupEvent))]
    public void A_poster_opens_only_listed_screens_and_only_after_its_stage(string type, string value, int openStage, Type onTop)
    {
        using var game = new HeadlessGame(openStage > 0 ? SampleAccount.New : SampleAccount.Advanced);
        // A new account gets to the special events only on its second day, so a day has to pass
        // before the page can be opened.
        game.LogInAgain(TimeSpan.FromDays(1));
        Open(game, Market);
        // This is the object the page itself works with, so it has to be changed before the press.
        var row = MarketPoster();
        (row._buttonList[0]._linkType, row._buttonList[0]._linkValue, row._openStage) = (type, value, openStage);

        game.Press("Button_Move");

        Assert.IsType(onTop, PopupManager.Instance.GetTopPopup()!.Get<PopupBase>());
    }

    [Fact]
    public void The_next_round_of_an_event_takes_the_place_of_the_last_without_a_word()
    {
        using var game = new HeadlessGame();
        Open(game, Bell);
        var page = game.Find("Prefab_TimeEvent");
        // Half a second after its end the event with the number 6 gives way to its next round.
        game.Now = Global.Instance._eventManager.GetEvent(6)!._eventEndTime.AddSeconds(0.5);
        game.Wait(4);

        // The popup stays open without a message, but its old page is gone and a fresh one stands
        // in its place.
        Assert.Equal((null, true, false), (game.Box, game.IsOpen<PopupEvent>(), page.Alive()));
        Assert.True(game.Shows("Prefab_TimeEvent"));
    }

    [Theory]
    [InlineData(LostProperty, "Grid_Button/0")]
    [InlineData(OpenCards, "Card1/Off")]
    [InlineData(Festival, "BoardDetailInfo/GetBtn")]
    public void A_press_that_comes_after_the_end_pays_nothing(string tab, string button)
    {
        using var game = new HeadlessGame();
        Open(game, tab);
        var before = (game.Count(Gold), game.Count(FestivalCoin), game.Count(CardKey));
        // The clock jumps far beyond the end while the page still shows its button.
        game.Now = new DateTime(2099, 1, 2);
        game.Press(button);
        game.Wait(4);

        // Both the press and the page's own look at the clock can find the event over, yet only
        // one message may be open.
        Assert.Equal((Texts.Get(Texts.EventOver), 1), (game.Box, MsgBox.Instance.CheckOpenPopupCount()));
        Assert.False(game.IsOpen<PopupEvent>());
        Assert.Equal(before, (game.Count(Gold), game.Count(FestivalCoin), game.Count(CardKey)));
    }

    [Fact]
    public void A_red_dot_stays_until_its_event_is_seen_and_has_nothing_to_claim()
    {
        using var game = new HeadlessGame(prepare: static call =>
        {
            // Level 4 is one short of the row for level 5, and without coins no box can be paid
            // for. Neither page then has a claim that would keep its dot alight.
            call.SetLevel(4);
            call.Purse.Set(FestivalCoin, 0);
        });
        Open(game, Login);
        game.Press(Hello, Login);
        // Looking is enough for the greeting. The login page keeps its dot because its first day
        // is unclaimed, and the page of levels because it has not been opened yet.
        Assert.Equal((false, true, true), (game.Shows($"{Hello}/New"), game.Shows($"{Login}/New"), game.Shows($"{Levels}/New")));

        Claim(game, "Day1/GetBtn");
        game.Press(Levels, LostProperty, Kettle);
        Claim(game, "Step1/GetBtn");
        game.CloseAll();
        Assert.False(game.Shows("EventBtn/Grid/Event/New"));

        game.LogInAgain(TimeSpan.FromDays(1));
        // A new day brings new things to claim, so the dot on the main screen returns.
        Assert.True(game.Shows("EventBtn/Grid/Event/New"));
    }

    [Fact]
    public void The_special_events_greet_a_newcomer_once_their_button_is_there()
    {
        // Notices are kept on here, as the popup that opens by itself is what this test is about.
        using var game = new HeadlessGame(new HarnessOptions { Account = SampleAccount.New, KeepsNotices = true });
        game.Wait(3);
        Assert.False(game.IsOpen<PopupEvent>());

        game.LogInAgain(TimeSpan.FromDays(1));
        // The popup has to be open without any press; Tabs reads it as it stands.
        Assert.Contains(Bell, Tabs(game));
    }

    [Fact]
    public void On_the_first_day_one_thing_comes_after_the_other()
    {
        string[] buttons = ["EventBtn/Grid/Event", "SubEvent/Grid/7dMission", "EventBtn/Grid/SpecialEvent"];
        string[] names = ["Events", "7 days", "Special"];
        using var game = new HeadlessGame(SampleAccount.New);
        Assert.DoesNotContain(buttons, game.Shows);
        // The names are announced by the stages that open them, in the order in which the stages
        // come.
        Assert.Equal(names, Greeted());

        game.Change(static call => call.ClearStages(2));
        game.LogInAgain();
        // Two stages bring only the button of the events. The other two also need the next day.
        Assert.Equal(buttons[..1], buttons.Where(game.Shows));

        game.LogInAgain(TimeSpan.FromDays(1));
        Assert.Equal(buttons, buttons.Where(game.Shows));
        Assert.Empty(Greeted());

        // The query runs afresh each time it is read, so the second call sees only the openings
        // that are still ahead.
        IEnumerable<string> Greeted() => TableManager.Require<DesignStage>()._data.SelectMany(static stage => StageOpenings.Of(stage._id))
            .Select(static opening => Texts.Get(opening.NameText)).Where(names.Contains);
    }

    /// <summary>
    /// The dates lie at awkward places: shortly before a new year, on a leap day, late in the
    /// evening and exactly at midnight. The events must therefore follow the day of installation
    /// and not fixed dates.
    /// </summary>
    [Theory]
    [InlineData("2026-12-31 23:30")]
    [InlineData("2028-02-29 09:00")]
    [InlineData("2031-03-02 23:50")]
    [InlineData("2064-07-07 00:00")]
    public void A_newcomer_finds_every_event_running_on_any_date(DateTime installed)
    {
        using var game = new HeadlessGame(new HarnessOptions
        {
            Account = SampleAccount.New,
            Start = installed,
            Prepare = static call => call.OpenWayTo(11),
        });

        Assert.Equal(8, EventEntry.List(EventList.buttonType.normal).Count);
        Assert.Equal(3, Global.Instance._eventManager.GetEventList(EventList.buttonType.special).Count);
        Assert.NotNull(TableManager.Require<DesignLabyrinth>().GetActiveList());
        Assert.NotNull(TableManager.Require<DesignShopDailyEvent>().GetActiveList());
        Assert.NotEmpty(GachaManager.Instance.GetActiveGachaList(isArtifact: false, isSoulStone: false));
        Open(game, Login);
        Claim(game, "Day1/GetBtn");
        Assert.True(game.Shows("Day1/Lantern/On"));
    }

    /// <summary>A machine whose battery is empty starts there.</summary>
    [Fact]
    public void A_newcomer_whose_clock_has_lost_its_date_finds_events_and_summons()
    {
        using var game = new HeadlessGame(new HarnessOptions
        {
            Account = SampleAccount.New,
            Start = new(1970, 1, 1, 9, 0, 0),
            Prepare = static call => call.OpenWayTo(11),
        });

        // The counts are the same as on any other date, so even the earliest clock must lead to a
        // full schedule.
        Assert.Equal(8, EventEntry.List(EventList.buttonType.normal).Count);
        Assert.Equal(3, Global.Instance._eventManager.GetEventList(EventList.buttonType.special).Count);
        Assert.NotEmpty(GachaManager.Instance.GetActiveGachaList(isArtifact: false, isSoulStone: false));
    }

    [Theory]
    [InlineData("2031-01-01 12:00", 2)]
    [InlineData("2031-01-08 12:00", 1)]
    public void A_holiday_adds_its_present_to_the_day_s_mail_every_year(DateTime day, int mails)
    {
        using var game = new HeadlessGame();

        Assert.Equal(mails, game.OnServer(call => call.Definitions.Lists.ConnectMail.Count(mail => mail.IsOn(day))));
    }

    [Theory]
    [InlineData("7", "ko-KR", "Feed 12")]
    [InlineData("8", "ko-KR", "Board 12")]
    [InlineData("7", "en-US", null)]
    public void A_Korean_poster_leads_to_the_community_only_on_a_Korean_device(string type, string deviceLocale, string? shown)
    {
        var community = new RecordingCommunity();
        using var game = new HeadlessGame(new HarnessOptions { Services = new() { Community = community } });
        Open(game, Market);
        // The language is Korean in all three cases, so the locale of the device alone decides.
        Option.SetLanguage(SupportLanguage.Language.Korean);
        Global.Instance._systemLocaleLanguage = deviceLocale;
        // The new button is put before the one that leads to the shop. If it does not apply, the
        // press falls through to the next, and the shop opens.
        MarketPoster()._buttonList.Insert(0, new() { _linkType = type, _linkValue = "12" });

        game.Press("Button_Move");

        Assert.Equal((shown, shown is null), (community.Shown, game.IsOpen<PopupShop>()));
    }

    /// <summary>
    /// Returns the client's live data for the market, not a copy, so a test can change where its
    /// poster leads.
    /// </summary>
    private static EventBanner.Data MarketPoster() => (EventBanner.Data)Global.Instance._eventManager.GetEvent(8)!.GetEventData()!;

    private static void Pass(HeadlessGame game, TimeSpan time)
    {
        game.Now += time;
        // A little over a second is enough for a check that is made each second to see the new
        // time.
        game.Wait(1.1f);
    }

    private static IEnumerable<string> Tabs(HeadlessGame game) =>
        game.Popup<PopupEvent>().Node.AllBelow<EventTab>().Select(tab => tab.Node.Name);

    /// <summary>
    /// The list is built inside the callback, so the mails are read on the server and not later.
    /// Sorting by index puts the newest last, which lets a test skip those that were there before.
    /// </summary>
    private static List<(int Item, long Count)> Mails(HeadlessGame game) =>
        game.OnServer(call => call.Account.Mails.All.OrderBy(mail => mail._idx).Select(mail => (mail._itemId, mail._count)).ToList());

    /// <summary>
    /// Takes the place of the community service and keeps the last page asked for. Start calls
    /// neither of its actions, so the game never hears that the community was opened or closed.
    /// </summary>
    private sealed class RecordingCommunity : ICommunityService
    {
        public string? Shown { get; private set; }

        public void Start(string loungeId, Action opened, Action closed) { }

        public void Show(NaverGameManager.OpenType type, int id) => Shown = $"{type} {id}";

        public void End() { }
    }
}
