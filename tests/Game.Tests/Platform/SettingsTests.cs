/*
 * Plays the settings of a headless game by pressing nodes named by path, then compares what the
 * screen shows with the static state behind it, such as Option, SoundManager or ChatManager. Each
 * test owns its game through a using declaration and starts from a new one. Answers of the server
 * are arranged on game.Network before the press that sends the request. The last tests need no
 * screen and ask NameRules and ChatRules directly about Korean and English words.
 */
using static Brimoth.Harness.SettingsSamples;
using Language = Brimoth.SupportLanguage.Language;
using OptionType = Brimoth.Option.OptionType;

namespace Brimoth.Game.Tests;

public sealed class SettingsTests
{
    /// <summary>
    /// These ids go through Texts.Get or Texts.Format, so toasts are compared with the game's own
    /// texts and not with copied wording.
    /// </summary>
    private const int TooYoungText = 46007;
    private const int CouponAcceptedText = 46137;
    private const int CouponUsedText = 46138;
    private const int CouponEmptyText = 830302;
    /// <summary>
    /// Pressed first wherever a test needs the language, coupon, support, delete or exit buttons,
    /// which are reached through this tab.
    /// </summary>
    private const string AccountTab = "Filter/Account/Button";
    private const string Yes = "Msg_MsgBox_Two/Yes";

    [Fact]
    public void A_refused_name_change_gives_the_close_button_back()
    {
        using var game = new HeadlessGame();
        // The refusal has to be in place before OK sends the request.
        game.Network.Refuse<WWWChangeName>();
        game.Open<PopupNameInput>(popup => popup.InitPopup(isClose: true));

        game.Type("NameInput/Input", "Odo");
        game.Press("NameInput/OK");

        // The count of 1 proves that the name was sent; without it the test would also pass if OK
        // did nothing and the close button had stayed all along.
        Assert.Equal((1, true), (game.Network.Count<WWWChangeName>(), game.Shows("NameInput/Prefab_PopupBgRoot/Close")));
    }

    [Fact]
    public void Silence_and_the_language_outlast_a_new_login()
    {
        using var game = new HeadlessGame(new HarnessOptions { MachineFonts = true });
        // Stops the test here, with a clear cause, on a machine whose fonts do not lead to Korean
        // being offered.
        Assert.Contains(Language.Korean, SupportLanguageList.GetOffered());

        // Mutes the music first, then changes the language, so both settings have to live through
        // the reload and the login below.
        Open(game, "Music/Button", AccountTab, "LanguageSelect/Button", "Korean/Off", "Ok");
        game.WaitForMain();
        Assert.Equal("마을", game.Text("TownBtn/TownBtn"));
        game.Until(() => game.Shows("NoticeMsg"), "the announcements come again", seconds: 10);
        // One character beyond '가', the first Hangul syllable in Unicode, is enough to show that
        // the announcement came in Korean.
        Assert.Contains(game.Text("NoticeMsg"), static letter => letter > '가');
        Assert.DoesNotContain("Earlier messages", game.Text("Chatting/Chatting_Text"), StringComparison.Ordinal);
        // Loading is started by hand only to read its text, and has to end before the next login.
        Loading.Instance!.StartLoading();
        Assert.DoesNotContain("Lighting", game.Text("LoadingRoot/Text"), StringComparison.Ordinal);
        Loading.Instance.EndLoading();

        game.LogInAgain(isKilled: true);
        Open(game);
        // Checks the volume and the Off picture together, since the sound could be silent while
        // the switch shows the opposite.
        Assert.Equal((Language.Korean, 0, true), (Option.GetLanguage(), SoundManager.Instance.GetBGMVolume(), game.Shows("Music/Button/Off")));
    }

    /// <summary>
    /// With an empty choice the test presses channel 1, where the chat already is, and the change
    /// to Korean moves the chat to 3. With 2 pressed the chat stays in 2.
    /// </summary>
    [Theory]
    [InlineData("", "3")]
    [InlineData("2", "2")]
    public void After_a_change_of_language_the_chat_is_in_its_channel_unless_the_player_chose_one(string chosen, string channel)
    {
        using var game = new HeadlessGame(new HarnessOptions { MachineFonts = true });
        // The empty row relies on channel 1 being the one at the start, because pressing it must
        // not count as a choice.
        game.Until(static () => ChatManager.Instance._chatChannel == "1", "the chat is there");
        game.Press("Chatting/TransparencyButton", "Chatting/Channel", $"Grid/{(chosen.Length > 0 ? chosen : "1")}");
        game.CloseAll();

        game.Open<PopupOptionLanguageSelect>(static popup => popup.InitPopup());
        game.Press("Korean/Off", "Ok");
        game.WaitForMain();

        Assert.Equal(channel, ChatManager.Instance._chatChannel);
    }

    /// <summary>
    /// Without machine fonts, ko-KR and ja-JP fall back to English, while ms-MY keeps its own
    /// language. The list offers only the English row in the three cases, and 1500 is written 1.5K.
    /// </summary>
    [Theory]
    [InlineData("ko-KR", Language.English)]
    [InlineData("ja-JP", Language.English)]
    [InlineData("ms-MY", Language.Malaysia)]
    public void A_system_whose_letters_the_fonts_lack_gets_English(string locale, Language language)
    {
        using var game = new HeadlessGame(new HarnessOptions { Locale = locale, MachineFonts = false });
        Open(game, AccountTab, "LanguageSelect/Button");
        Assert.Equal((language, "1.5K"), (Option.GetLanguage(), UnitNumberLabel.ConvertUnitText(1500)));
        Assert.Equal(["English"], game.Find("OptionLanguageSelect/Grid").Children.Select(row => row.Name));
    }

    [Fact]
    public void Every_switch_and_the_slider_act_at_once()
    {
        using var game = new HeadlessGame();
        (string Row, Func<bool> IsOn)[] switches =
        [
            ("Music", () => SoundManager.Instance.GetBGMVolume() > 0),
            ("SFX", () => SoundManager.Instance.GetSEVolume() > 0),
            ("ScreenShaking", () => Option.GetOption(OptionType.EnableScreenShaking, true)),
            ("Effect", () => Option.GetOption(OptionType.EnableEffect, true)),
            ("DamageFont", () => BattleObjectBase.ShowsLabels),
            ("Push", () => Option.GetOption(OptionType.EnablePush, true)),
            ("SystemSleep", () => game.Device.MayScreenSleep),
        ];
        Open(game);
        // Each switch is read in two places, the setting or system it acts on and the On picture
        // of its button, before and after one press.
        foreach (var (row, isOn) in switches)
        {
            // SystemSleep is the one switch that starts off, so its press must turn it on while
            // the others go off.
            var before = row != "SystemSleep";
            // The row's name is part of the compared tuple so that a failure tells which switch it
            // was.
            Assert.Equal((row, before, before), (row, isOn(), game.Shows($"{row}/Button/On")));
            game.Press($"GameRoot/{row}/Button");
            Assert.Equal((row, !before, !before), (row, isOn(), game.Shows($"{row}/Button/On")));
        }

        Assert.Equal("5 min", game.Text("Slider/CountLabel"));
        // From 5 minutes, a pull of 600 to the right ends at 30 and one of 600 to the left at 0,
        // the two ends of the slider.
        foreach (var (pull, minutes) in new[] { (600, 30), (-600, 0) })
        {
            game.Drag("Slider/Slider/Thumb", new(pull, 0));
            // The fallback of -1 matches neither end, so an option that was never stored fails
            // here.
            Assert.Equal(($"{minutes} min", minutes), (game.Text("Slider/CountLabel"), Option.GetOption(OptionType.SleepModeTime, -1)));
        }
    }

    [Fact]
    public void A_coupon_pays_by_mail_once()
    {
        using var game = new HeadlessGame();
        var gems = game.Count(Gems);
        var mails = Mails();
        Open(game, AccountTab);
        // Nothing is typed yet, which brings the first of the three expected toasts.
        game.Press("Coupon/Redeem");
        for (var i = 0; i < 2; i++)
        {
            game.Type("InputArea", "HELLO");
            // The answer is held back for a second so that it arrives after CloseAll has shut the
            // window; the wait of two seconds outlasts it. The toast must come all the same.
            game.Network.Delay<WWWUseCoupon>(seconds: 1);
            game.Tap("Coupon/Redeem");
            game.CloseAll();
            game.Wait(2);
            Open(game, AccountTab);
        }

        Assert.Equal([Texts.Get(CouponEmptyText), Texts.Get(CouponAcceptedText), Texts.Get(CouponUsedText)], game.Toasts);
        // The gems themselves stay as they were, since the coupon pays into the mail, and the
        // second use of the same code adds no second mail.
        Assert.Equal((gems, mails + 1), (game.Count(Gems), Mails()));

        // Asks the server for the stored mail and counts only those with 300 gems, so other mail
        // does not disturb the comparison.
        int Mails() => game.Succeed(WebConnector.Add<WWWGetStorage>(), req => req._type = Storage.eType.NormalStorage)
            ._listData.Count(mail => mail._itemId == Gems && mail._count == 300);
    }

    [Fact]
    public void The_code_is_copied_and_the_links_lead_outside()
    {
        using var game = new HeadlessGame();
        Open(game, AccountTab, "Copy", "Support", "FanCommunity", "OpenButton");
        Assert.Equal(Global.Instance._User.GetUserCode(), game.Device.Clipboard);
        // Opened keeps the order of the presses: the mail program for Support comes first, the
        // notice page second.
        Assert.StartsWith("mailto:", game.Device.Opened[0]);
        Assert.Equal($"{InProcessServer.Address}pages/notice-board.html", game.Device.Opened[1]);
    }

    [Fact]
    public void Without_a_browser_and_a_mail_program_the_player_reads_the_address()
    {
        using var game = new HeadlessGame();
        // Addresses are still recorded in Opened when no program takes them, which lets the second
        // toast be compared with the address that was tried.
        game.Device.HasPrograms = false;
        Open(game, AccountTab, "Support", "FanCommunity", "OpenButton");

        Assert.Equal(
            [$"No program here can open this: {TableManager.GameConfig("HELP_URL")}", $"No program here can open this: {game.Device.Opened[1]}"], game.Toasts);
    }

    [Fact]
    public void Deleting_waits_a_day_and_takes_three_times_yes()
    {
        using var game = new HeadlessGame(SampleAccount.New) { Fights = true };
        var created = Global.Instance._User._createTime;
        // The account is 23 hours, 29 minutes and 30 seconds old, so 30 and a half minutes are
        // missing; the toast names 0 hours and 30 minutes, with the seconds dropped.
        game.Now = created.AddHours(23.5).AddSeconds(-30);
        Open(game, AccountTab, "Delete");
        Assert.Contains(Texts.Format(TooYoungText, 0, 30), game.Toasts);

        // Exactly 24 hours are enough.
        game.Now = created.AddHours(24);
        // Two of the three confirmations. The question holds the battle, and the back key must let
        // it go on without a reset having been sent.
        game.Press("Delete", Yes, Yes);
        Assert.False(game.Battle!.IsPlaying);
        game.Back();
        Assert.True(game.Battle.IsPlaying);
        Assert.Equal(0, game.Network.Count<WWWResetAccount>());

        game.Press("Delete", Yes, Yes);
        game.Tap(Yes);
        // A later creation time is the sign that the old account is gone and another has logged
        // in.
        game.Until(() => Global.Instance._User._createTime > created, "a new account has logged in", seconds: 30);
    }

    [Fact]
    public void Leaving_for_the_title_takes_the_last_kills_and_goals_along()
    {
        using var game = SampleBattle.Start(1);
        game.Battle!.GetEnemyList()[0].Kill();
        // No further kill may happen, since the check below expects exactly one in everything that
        // was sent.
        game.Fights = false;
        var reports = game.Network.Count<WWWAchievementProgress>();
        Open(game, AccountTab, "Exit");
        game.WaitForMain();
        // Flattens the batches, so the kill may travel in whichever batch but must neither be lost
        // nor sent twice.
        Assert.Single(game.Network.Sent<BattleRewardReq>().SelectMany(batch => batch._reqDataList));
        Assert.True(game.Network.Count<WWWAchievementProgress>() > reports);
    }

    [Fact]
    public void Changing_the_server_keeps_the_guests_login()
    {
        using var game = new HeadlessGame();
        var loginId = Global.LoginID;
        Config.InitConnectConfig("""<Root><Row Name="IS_ADD_GAME_SERVER_URL" Value="1"/></Root>""");
        // Effect is switched off first. Reading true at the end then shows that the options were
        // reset, while the login id outlived the same change.
        Open(game, "Effect/Button", "ChangeSever");
        game.Tap(Yes);
        game.Step();
        Assert.Equal((loginId, true), (Global.LoginID, Option.GetOption(OptionType.EnableEffect, true)));
    }

    [Fact]
    public void A_sign_in_links_the_account_where_there_is_a_service()
    {
        using var game = new HeadlessGame(new HarnessOptions { Services = new() { SignIn = new FakeSignIn() } });
        FirebaseManager.Instance.Init();
        // The answer carries the current user, so the link changes the sign-in and not the
        // account.
        game.Network.Reply<WWWIntegration>(new IntegrationAck { _result = WWWData.STATE.STATE_SUCCESS, _User = Global.Instance._User });
        Open(game, AccountTab, "Google/Off");
        game.Until(() => game.Shows("Google/On"), "the account is linked");
        Assert.Equal("google id", Global.GoogleID);
    }

    [Fact]
    public void Names_may_be_Hangul()
    {
        using var game = new HeadlessGame();
        Assert.Equal(WWWData.STATE.STATE_SUCCESS, NameRules.CheckUserName("등불지기7"));
        Assert.True(NameRules.IsPresetName("보스용"));
    }

    /// <summary>
    /// Pairs show where the line runs: Observer contains "server" and Badminton "admin", yet both
    /// pass, while Server1 and Admins are refused. A digit within the word or a doubled letter does
    /// not hide it.
    /// </summary>
    [Theory]
    [InlineData("Observer", true)]
    [InlineData("Badminton", true)]
    [InlineData("Kinoshita", true)]
    [InlineData("Nazir", true)]
    [InlineData("GMaria", true)]
    [InlineData("Server1", false)]
    [InlineData("Admins", false)]
    [InlineData("GM", false)]
    [InlineData("BigShit7", false)]
    [InlineData("7fuuck", false)]
    [InlineData("nazis", false)]
    [InlineData("날씨발표", true)]
    [InlineData("시발역", true)]
    [InlineData("질병신고", true)]
    [InlineData("씨1발", false)]
    [InlineData("개새끼", false)]
    public void A_name_is_refused_for_a_title_or_a_word_and_not_for_letters_inside_one(string name, bool isAllowed)
    {
        using var game = new HeadlessGame();
        Assert.Equal(isAllowed ? WWWData.STATE.STATE_SUCCESS : WWWData.STATE.STATE_USERNAME_PROHIBITION, NameRules.CheckUserName(name));
    }

    /// <summary>
    /// A masked word becomes three stars whatever its length, and a Korean ending attached to it
    /// stays, as in "***야". Harmless words that begin with the same syllables are left whole.
    /// </summary>
    [Theory]
    [InlineData("오늘 날씨 발표 봤어?", "오늘 날씨 발표 봤어?")]
    [InlineData("시발점은 여기예요", "시발점은 여기예요")]
    [InlineData("고양이랄까 강아지랄까", "고양이랄까 강아지랄까")]
    [InlineData("시발 졌다", "*** 졌다")]
    [InlineData("이 개새끼야", "이 ***야")]
    [InlineData("ㅅㅂ what the fuck", "*** what the ***")]
    public void The_chat_masks_profanity_in_both_languages(string line, string shown)
    {
        using var game = new HeadlessGame();
        Assert.Equal(shown, ChatRules.MaskProhibitedWords(line));
    }
}
