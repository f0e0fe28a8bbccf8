/*
 * Tests the services around the game by giving it recording ones and comparing what they received.
 * A Device collects the notices, a Recorder the analytics events, and Community and FailingView
 * let a test decide when a page opens or fails. The services in GameStart.Options are shared
 * state: a test replaces them before the manager concerned is used. For analytics the order
 * matters as well, as events logged before Initialize are lost; Count does this setup and returns
 * the list that later events go into.
 */
using System.Text.RegularExpressions;

namespace Brimoth.Game.Tests;

/// <summary>Notices, reports and pages: what comes out of them, and that nothing leaves the machine.</summary>
public sealed class ServiceTests : IDisposable
{
    private readonly Device _device = new();
    private readonly TestGame _game;

    public ServiceTests()
    {
        _game = new TestGame(device: _device);
        _game.Enter<OpenScene>();
        Option.SetLanguage(SupportLanguage.Language.English);
        Global.Instance.Init();
        // An ordinary player, as events of other accounts are partly left out, which one of the
        // tests below checks.
        WebConnector.Instance._accountPermission = accountPermission.eType.ACCOUNT_USER;
    }

    private static DeviceServices Services => GameStart.Options.Services;

    public void Dispose() => _game.Dispose();

    // ---- Notifications

    [Fact]
    public void Notices_come_only_while_the_player_is_away()
    {
        var push = PushHandler.Instance;
        push.Initialize();
        push.AddLocalPush(1, "Missed", "", 10);
        push.AddLocalPush(2, "Cancelled", "", 60);
        push.AddLocalPush(3, "Hello", "Your heroes miss you", 60);
        push.AddLocalPush(4, "Much later", "", 6000);
        push.CancelLocalPush(2);

        // The first notice falls due after 10 seconds, while the game is still being played, and
        // is dropped for good.
        _game.Wait(20);
        _game.App.Pause();
        _game.App.StepMinimized();
        // Some 20 seconds have passed, so the notices due after 60 seconds are not yet shown.
        Assert.Empty(_device.Notices);

        _game.Now = _game.Now.AddMinutes(2);
        _game.App.StepMinimized();
        // The second step shows that a notice is not repeated. Of the four, one was missed, one
        // cancelled, and one is due only after 6000 seconds.
        _game.App.StepMinimized();
        Assert.Equal(["Hello: Your heroes miss you"], _device.Notices);
    }

    [Fact]
    public void Who_switched_notices_off_gets_none()
    {
        PushHandler.Instance.Initialize();
        Option.SetOption(Option.OptionType.EnablePush, 0);
        // With no delay it would be due at once, so the switched-off option alone keeps it back.
        PushHandler.Instance.AddLocalPush(1, "Hello", "", 0);
        _game.App.Pause();
        _game.Now = _game.Now.AddMinutes(2);
        _game.App.StepMinimized();
        Assert.Empty(_device.Notices);
    }

    // ---- Analytics

    [Fact]
    public void Events_have_their_names_and_fields_in_order()
    {
        const string CommonFields =
            "Count=1 EventTime=2024-03-05 Language=English Store=aos UDID UserId=0 CreateTime=1970-01-01 00:00:00 level=0";
        var counted = Count();
        var analytics = AnalyticsIntegration.Instance;
        (Global.Instance._systemLocaleLanguage, Global.Instance._systemLocaleCountry) = ("ko", "KR");
        analytics.MissionReward(12);
        // The tab arrives as the letter t and the backslash disappears, giving "atbc".
        analytics.NetworkTiming("a\tb\\c", 5, "timeout");
        analytics.LogComplete("policy");
        // The category is the place without its number: "shop12" gives option1=shop, and the full
        // text follows in option3.
        analytics.LogAdsRewardShow("shop12", "Start");
        analytics.LogAdsInterstitialShow("MainScene", "Skip");
        // Leaves no line: seven calls are made and six lines are expected.
        analytics.LogScreen(SceneNames.Loading);
        analytics.LogTiming("ContentError", 1, "BuyItem", "STATE_ERROR");

        Assert.Equal(
            [
                $"missionReward {CommonFields} Val1=12 Val2=0 Val3=0 Val4=0 Val5=0",
                $"networkTiming {CommonFields} Val1=atbc Val2=5 Val3=timeout Val4=ko Val5=KR",
                "i_policy_complete install_date=2024-03-05 log_date=2024-03-05",
                "c_ad_reward install_date=2024-03-05 log_date=2024-03-05 option1=shop option2=Start option3=shop12",
                "c_ad_interstitial install_date=2024-03-05 log_date=2024-03-05 option1=MainScene option2=Skip option3=",
                "ContentError interval=1 name=BuyItem label=STATE_ERROR",
            ],
            counted.Select(line => Regex.Replace(line, "UDID=[^ ]+", "UDID")));
    }

    [Theory]
    [InlineData("", 0, 3)]
    [InlineData("8", 0, 2)]
    [InlineData(",9,, 8", 0, 3)]
    [InlineData("", 1, 1)]
    public void Staff_and_skipped_categories_are_not_counted(string skipped, int permission, int expected)
    {
        var counted = Count();
        Config.InitEnvironmentConfig($"<Root><Item Environment='ANALYTICS_SKIP_LIST' Value='{skipped}'/></Root>");
        // Makes sure that the list has arrived in the configuration; otherwise the rows that skip
        // nothing would pass without testing anything.
        Assert.Equal(skipped, Config.GetEnvironmentConfig("ANALYTICS_SKIP_LIST"));
        WebConnector.Instance._accountPermission = (accountPermission.eType)permission;
        AnalyticsIntegration.Instance.AchievementReward(1);
        AnalyticsIntegration.Instance.LogComplete("patch");
        AnalyticsIntegration.Instance.LogRetention("ads_view_admob");
        // Three events are logged. "8" removes one of them, but in ",9,, 8" the number has a space
        // before it and removes none. With permission 1 a single event gets through.
        Assert.Equal(expected, counted.Count);
    }

    [Fact]
    public void Attribution_needs_a_session_and_app_events_get_only_completed_steps()
    {
        var (adjust, facebook) = (new Recorder(), new Recorder());
        (Services.Adjust, Services.Facebook) = (adjust, facebook);
        var analytics = AnalyticsIntegration.Instance;
        // Comes before the session begins in Count and must be lost.
        analytics.LogTutorial(1);
        Count();

        analytics.LogTutorial(2);
        // From here on the attribution service gets nothing more, so of the three tutorial steps
        // only the second is in its list. The other service still receives the completed patch,
        // but neither tutorial steps nor ads.
        analytics.StopSession();
        analytics.LogTutorial(3);
        analytics.LogComplete("patch");
        analytics.LogAdsRewardShow("shop12", "Start");

        Assert.Equal(["tutorial user_id=0 tutorial_id=2"], adjust.Lines);
        Assert.StartsWith("i_patch_complete ", Assert.Single(facebook.Lines));
    }

    private List<string> Count()
    {
        var recorder = new Recorder();
        Services.Firebase = recorder;
        // Logged before Initialize, so it must not turn up later; the empty list at the end
        // confirms that.
        AnalyticsIntegration.Instance.LogRetention("too early");
        AnalyticsIntegration.Instance.Initialize();
        FirebaseManager.Instance.Init();
        _game.Until(() => FirebaseManager.Instance.isInit);
        Assert.Empty(recorder.Lines);
        // This is the recorder's own list and not a copy, so a test can call Count first and see
        // its later events in it.
        return recorder.Lines;
    }

    // ---- Crash reports

    [Fact]
    public void A_crash_leaves_a_file_with_the_stack_and_the_player()
    {
        CrashReportIntegration.Instance.LogUserId("47");
        var file = CrashReportIntegration.Write(_game.App.Options.DataFolder, new InvalidOperationException("the lantern fell"));
        var text = File.ReadAllText(file!);
        Assert.Contains("user_id: 47", text);
        Assert.Contains("the lantern fell", text);
        // A file is given where a folder is expected. The report cannot be written, and the result
        // is null instead of a second exception.
        Assert.Null(CrashReportIntegration.Write(file!, new InvalidOperationException()));
        Assert.Contains("settings.json", CrashReportIntegration.Describe(file!, new UnauthorizedAccessException("settings.json is closed")));
    }

    // ---- Web pages

    [Fact]
    public void The_notice_board_opens_in_its_frame_and_closes()
    {
        var ends = 0;
        var page = PopupManager.Instance.Show<PopupWebView>(PopupManager.PopupAnimation.None)!;
        page.InitPopup("pages/news", () => ends++);
        // The indicator shows while the page loads and is gone a few steps later.
        Assert.NotNull(_game.Driver.Find("Indicator"));
        _game.Step(3);
        Assert.Null(_game.Driver.Find("Indicator"));

        var root = SceneDirector.GetRoot();
        var board = _game.Driver.WaitFor("Welcome").Bounds(root);
        var white = page.Node.Path("BG/White")!.Bounds(root);
        // The page must lie within the white area at the left, at the right and at the bottom,
        // with some space left; the top is not checked.
        Assert.True(white.X < board.X && board.Right < white.Right && board.Bottom < white.Bottom, $"{board} in {white}");

        _game.Driver.Press("WebView/Close");
        Assert.Null(_game.Driver.Find("Welcome"));
        // The callback runs once, on closing.
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_page_that_fails_closes_with_a_message()
    {
        FailingView view = null!;
        // Catches the view that the popup creates, so that the test can report failures in its
        // name. It stays null until BRNotice.Show has run.
        Services.WebView = node => view = node.Add<FailingView>();
        BRNotice.Show("12");
        Assert.EndsWith("a/?ppk=&l=en&gid=12", view.Url);

        // This message does not count as a failure, so the popup stays open; the next one closes
        // it and appears in the box.
        view.Failed!("NSURLErrorDomain -999");
        _game.Wait(0.5f);
        Assert.True(PopupManager.IsOpen<PopupWebView>());
        view.Failed("no such page");
        _game.Wait(0.5f);
        Assert.False(PopupManager.IsOpen<PopupWebView>());
        Assert.Contains("no such page", _game.Driver.WaitFor("Msg_MsgBox_One/Msg").Get<UILabel>()!.Text);
    }

    [Fact]
    public void A_frame_is_measured_on_the_real_screen()
    {
        Option.SetOption(Option.OptionType.Original_Screen_Width, 1080);
        Option.SetOption(Option.OptionType.Original_Screen_Height, 1920);
        // The scale is 1.5, so 600 by 900 becomes 900 by 1350. Centred on 1080 by 1920 that starts
        // at 90 and 285, and the offset of -100 moves it 150 down, to 435.
        Assert.Equal((90, 435, 900, 1350), PopupWebView.GetFrame(0, -100, 600, 900));
    }

    [Fact]
    public void The_community_opens_once_and_can_be_asked_again_when_it_stays_shut()
    {
        var community = new Community();
        Services.Community = community;
        var naver = NaverGameManager.Instance;
        naver.GoBoard(7);
        // Ignored, as the board is already on its way. That one is shown between 0.2 and 0.4
        // seconds after the request.
        naver.GoHome();
        _game.Wait(0.2f);
        Assert.Empty(community.Shown);
        _game.Wait(0.2f);
        Assert.Equal(["Board 7"], community.Shown);

        _game.Wait(5);
        // Nobody has called Opened, so the request is given up after a while and the next one is
        // accepted.
        Assert.Equal(NaverGameManager.State.closed, naver.currentState);
        naver.GoHome();
        _game.Step(2);
        community.Opened!();
        // The community is open now, so this request is ignored, and the state stays opened beyond
        // the time after which the first request was given up.
        naver.GoFeed(3);
        _game.Wait(6);
        Assert.Equal(["Board 7", "Home 0"], community.Shown);
        // The service was started once, although it was asked to show something twice.
        Assert.Equal((1, NaverGameManager.State.opened), (community.Starts, naver.currentState));
    }

    [Fact]
    public void A_page_that_went_with_its_scene_opens_in_the_next_one()
    {
        NaverGameManager.Instance.GoHome();
        _game.Driver.WaitFor("Welcome");
        _game.Step(2);
        // The page goes with its scene and is not closed by a press. The manager must notice this,
        // or it would take the page for open and ignore the second request.
        _game.Enter<OpenScene>();
        NaverGameManager.Instance.GoHome();
        _game.Driver.WaitFor("Welcome");
    }

    private sealed class Device : HeadlessDevice
    {
        public List<string> Notices { get; } = [];

        public override void Notify(string title, string text) => Notices.Add($"{title}: {text}");
    }

    private sealed class Recorder : IAnalyticsService
    {
        public List<string> Lines { get; } = [];

        /// <summary>
        /// Writes an event as one line, with the fields in the order given, so that a test can
        /// compare plain texts. The span is copied to an array because LINQ does not work on spans.
        /// </summary>
        public void LogEvent(string name, params ReadOnlySpan<(string Name, object Value)> fields) =>
            Lines.Add($"{name} {string.Join(' ', fields.ToArray().Select(field => $"{field.Name}={field.Value}"))}");

        public void SetUserId(string userId) => Lines.Add(userId);

        public void SetProperty(string name, string value) => Lines.Add($"{name}={value}");

        public void LogRevenue(string source, double revenue, string currency) => Lines.Add($"{source}={revenue}{currency}");
    }

    /// <summary>
    /// Loads nothing and keeps the address; the test itself raises the failure through the
    /// inherited Failed.
    /// </summary>
    private sealed class FailingView : WebView
    {
        public string Url { get; private set; } = "";

        public override void Load(string url) => Url = url;

        public override void Place(System.Numerics.Vector2 position, System.Numerics.Vector2 size) { }
    }

    /// <summary>
    /// Does not report by itself that it has opened: it keeps the callback, and the test calls it
    /// or leaves the request unanswered.
    /// </summary>
    private sealed class Community : ICommunityService
    {
        public int Starts { get; private set; }

        public List<string> Shown { get; } = [];

        public Action? Opened { get; private set; }

        public void Start(string loungeId, Action opened, Action closed)
        {
            Starts++;
            Opened = opened;
        }

        public void Show(NaverGameManager.OpenType type, int id) => Shown.Add($"{type} {id}");

        public void End() { }
    }
}
