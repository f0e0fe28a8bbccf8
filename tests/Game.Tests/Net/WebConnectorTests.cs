/*
 * Drives WebConnector over real loopback sockets and checks its queue, its retries, its handling
 * of result codes and the login. A test sets what the server answers or how it fails, adds a call,
 * sends it with Req and steps the game until the queue is clear or a box opens. Then it compares
 * the calls and pings that the server recorded with the state of the game. Connector, tables and
 * clock are static, so each test runs in an OnlineGame of its own, which Dispose takes down.
 */
using STATE = Brimoth.WWWData.STATE;

namespace Brimoth.Game.Tests;

public sealed class WebConnectorTests : IDisposable
{
    /// <summary>
    /// Set while the server keeps silent, so that a try runs out quickly. The long limit goes back
    /// in before an answer is expected, or a slow machine could cut a good try short.
    /// </summary>
    private static readonly TimeSpan _short = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan _long = TimeSpan.FromSeconds(30);
    private readonly OnlineGame _game = new();

    private LoopbackServer Server => _game.Server;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Calls_leave_one_by_one_in_order_each_after_a_ping()
    {
        var answered = new List<string>();
        Send<WWWGetNotice>(answered);
        Send<WWWGetWorldRanking>(answered);
        Send<WWWClientSave>(answered);
        // Req puts a call into the queue and returns; the state is clear again when the last of
        // the three has been answered.
        Assert.False(WebConnector.GetClearState());
        _game.Until(WebConnector.GetClearState);

        Assert.Equal(["api/GetNotice/", "api/GetWorldRanking/", "api/ClientSave/"], Server.Calls.Select(c => c.Path));
        Assert.Equal(["WWWGetNotice", "WWWGetWorldRanking", "WWWClientSave"], answered);
        Assert.False(Server.Overlapped);
        Assert.Equal(3, Server.Pings);
        // Three distinct numbers: a number belongs to one call and is not used for the next.
        Assert.Equal(3, Server.Calls.Select(c => c.No).Distinct().Count());

        // Nor does the server know them from an earlier start of the game.
        Assert.All(Server.Calls, c => Assert.True(c.No > new DateTime(2020, 1, 1).Ticks));
        // An answered call is taken off the connector, so a lookup by class finds nothing.
        Assert.Null(WebConnector.Get<WWWGetNotice>());
    }

    [Fact]
    public void A_second_call_of_a_class_within_400_ms_is_dropped()
    {
        // The clock is frozen and moved by hand, so the interval is exactly 399 or 400 ms whatever
        // the machine does.
        var now = DateTime.UtcNow;
        Util.UtcNow = () => now;
        var button = _game.App.Root.AddChild("Button").Add<UIButton>();
        Assert.True(WebConnector.Add<WWWSetParty>().Req(button));
        // The button that sent the call is disabled until the answer, which keeps a second tap
        // from sending again.
        Assert.False(button.IsEnabled);
        _game.Until(WebConnector.GetClearState);
        Assert.True(button.IsEnabled);

        now = now.AddMilliseconds(399);
        // At 399 ms Req returns false, leaves the button enabled and queues nothing.
        Assert.False(WebConnector.Add<WWWSetParty>().Req(button));
        Assert.True(button.IsEnabled);
        Assert.False(WebConnector.IsReq<WWWSetParty>());
        Assert.True(WebConnector.Add<WWWLearnSkill>().Req());
        // The interval is kept per class, so another class passes, and WWWGetNotice is not held to
        // it at all: two in a row are accepted.
        Assert.True(WebConnector.Add<WWWGetNotice>().Req() && WebConnector.Add<WWWGetNotice>().Req());

        // The refused one does not count.
        now = now.AddMilliseconds(1);
        // This is 400 ms after the accepted call but 1 ms after the refused one. If the refused
        // one restarted the interval, this would be dropped.
        Assert.True(WebConnector.Add<WWWSetParty>().Req());
        _game.Until(WebConnector.GetClearState);
        // Two WWWSetParty, one WWWLearnSkill and two WWWGetNotice; the refused call never reached
        // the server.
        Assert.Equal(5, Server.Calls.Count);
    }

    [Theory]
    [InlineData(Fate.Silence)]
    [InlineData(Fate.CutAtOnce)]
    [InlineData(Fate.CutInHead)]
    [InlineData(Fate.CutInBody)]
    [InlineData(Fate.Refused)]
    public void A_try_without_an_answer_is_sent_again_under_the_same_number(Fate fate)
    {
        // Tries 0 and 1 meet the fate under test and try 2 is answered, which makes three arrivals
        // in all.
        Server.CallFate = number => number < 2 ? fate : Fate.Answered;
        var answered = new List<string>();
        // The other fates end a try by themselves; silence ends with the time limit, so it needs a
        // short one.
        if (fate == Fate.Silence)
        {
            OnlineGame.Timeout = _short;
        }

        Send<WWWBuyTreasure>(answered);
        _game.Until(() => Server.Calls.Count == 2, "the second try");
        // In place before the third try leaves, since that one is answered and must not run out.
        OnlineGame.Timeout = _long;
        _game.Until(() => answered.Count > 0, "the third try");

        Assert.Equal(3, Server.Calls.Count);
        // All three tries carry one number, so a repeated try can be told from a new call.
        Assert.Single(Server.Calls.Select(c => c.No).Distinct());
        Assert.Equal(0, WebConnector._isRetry);
        Assert.Null(_game.Box);
    }

    [Fact]
    public void After_the_last_try_the_player_reads_why_and_returns_to_the_title()
    {
        Server.CallFate = static _ => Fate.CutAtOnce;
        WebConnector.Add<WWWBuyTreasure>().Req();
        WebConnector.Add<WWWGetNotice>().Req();
        _game.Until(() => _game.Box is not null, "the box");

        Assert.Contains("ErrorCode : N", _game.Box);
        // All three are tries of the first call. The second was still queued and is dropped with
        // it, which is why the state below is clear.
        Assert.Equal(3, Server.Calls.Count);
        Assert.NotEqual(0, WebConnector._isRetry);
        Assert.True(WebConnector.GetClearState());

        // Nothing leaves while the box is open, and the way out works.
        WebConnector.Add<WWWGetNotice>().Req();
        _game.Wait(1);
        Assert.Equal(3, Server.Calls.Count);
        _game.PressBox();
        Assert.Equal(SceneNames.Title, SceneDirector.GetLastScene());
        Assert.Null(_game.Box);
    }

    /// <summary>
    /// A null box means that none opens, while an empty text means a box without words.
    /// STATE_CHANGE_SCENE goes to the scene named in the value, or to the title when the value is
    /// empty. A language id that is not a number opens no box.
    /// </summary>
    [Theory]
    [InlineData(STATE.STATE_SUCCESS, "", true, null, "")]
    [InlineData(STATE.STATE_CHANGE_SCENE, "", false, null, SceneNames.Title)]
    [InlineData(STATE.STATE_CHANGE_SCENE, SceneNames.Login, false, null, SceneNames.Login)]
    [InlineData(STATE.STATE_IGNORE_ACK, "", false, null, "")]
    [InlineData(STATE.STATE_IGNORE_ACK_MSG_BOX, "Full", false, "Full", "")]
    [InlineData(STATE.STATE_IGNORE_ACK_MSG_BOX_LANGID, "no number", false, null, "")]
    [InlineData(STATE.STATE_NOT_SYNC, "", false, "\n ErrorCode : C", "")]
    [InlineData(STATE.STATE_ERROR, "", false, "\n ErrorCode : C", "")]
    [InlineData(STATE.STATE_ERROR, "no number", false, "\n ErrorCode : C", "")]
    [InlineData(STATE.STATE_CHECK_BLOCK, "", false, "", "")]
    [InlineData(STATE.STATE_REQUIRED_TIME_SYNC, "", false, "", "")]
    public void A_result_code_is_handled_alike_for_every_call(STATE code, string value, bool isApplied, string? box, string scene)
    {
        Server.Answer = _ => new GetRandomSeedAck
        {
            _result = code,
            _resultValue = value,
            _randomSeed = 77,
            _blockInfo = new BlockInfo { _type = BlockInfo.eType.USER_KICK },
        };
        var codes = new List<STATE>();
        var www = WebConnector.Add<WWWGetRandomSeed>();
        // The callback must run once for each code, refusals included, since callers wait for it.
        www._callBack = _ => codes.Add(www.GetAck()._result);
        www.Req();
        _game.Until(() => codes.Count > 0, "the answer");

        Assert.Equal([code], codes);
        // 77 is the seed in the answer and 1 the seed from before; a refused answer must leave the
        // old one in place even though it carries data.
        Assert.Equal(isApplied ? 77 : 1, Global.Instance._randomSeed);
        Assert.Equal(box, _game.Box);
        Assert.Equal(scene, SceneDirector.GetLastScene());
        // These four codes end the connection. After the others the player can go on, and in both
        // cases the queue is empty.
        var stops = code is STATE.STATE_NOT_SYNC or STATE.STATE_ERROR
            or STATE.STATE_CHECK_BLOCK or STATE.STATE_REQUIRED_TIME_SYNC;
        Assert.Equal(!stops, WebConnector.IsActive());
        Assert.True(WebConnector.GetClearState());
    }

    [Fact]
    public void A_notice_of_the_server_is_shown_for_a_moment()
    {
        Server.Answer = static _ => new AckParam { _result = STATE.STATE_IGNORE_ACK_INSTANCE_MSG, _resultValue = "Too late" };
        WebConnector.Add<WWWGetNotice>().Req();
        _game.Until(WebConnector.GetClearState);
        var notices = _game.App.Find(nameof(InstanceMsg))!;
        Assert.Equal("Too late", notices.GetBelow<UILabel>()!.Text);
        // The notice is still there after 0.9 seconds and must be gone at 1.9.
        _game.Wait(0.9f);
        Assert.Equal(1, notices.ChildCount);
        _game.Wait(1);
        Assert.Equal(0, notices.ChildCount);
    }

    /// <summary>What the server refuses in the ordinary course of play must never throw the player out.</summary>
    [Theory]
    [InlineData(typeof(WWWClientSave), STATE.STATE_SKILLPRESETNAME_PROHIBITION, true, "")]
    [InlineData(typeof(WWWChangeName), STATE.STATE_USERNAME_PROHIBITION, false, "")]
    [InlineData(typeof(WWWUseCoupon), STATE.STATE_COUPON_ALREADY_USED, false, "")]
    [InlineData(typeof(WWWIntegration), STATE.STATE_ALREADY_PLATFORM_INTEGRATION, false, "")]
    [InlineData(typeof(WWWBuyItem), STATE.STATE_TIME_INTERVAL_ABNORMAL, true, "")]
    [InlineData(typeof(WWWMissionReward), STATE.STATE_NOT_SYNC, true, "api/GetMission/")]
    [InlineData(typeof(WWWEventOpenRandomCard), STATE.STATE_NOT_SYNC, true, "")]
    [InlineData(typeof(WWWGetMyGuildName), STATE.STATE_GUILD_NOT_MEMBER, false, "api/GetLastStorage/")]
    [InlineData(typeof(WWWJoinGuild), STATE.STATE_GUILD_JOINING_TIME_LIMIT_REMAINED, true, "")]
    [InlineData(typeof(WWWCreateGuild), STATE.STATE_GUILD_ALREADY_JOINED, false, "api/GetMyGuildInfo/")]
    [InlineData(typeof(WWWReceiveGuildBossDailyReward), STATE.STATE_GUILD_NO_BOSS_BATTLE_RECORD, false, "api/GetMyGuildBossRanking/")]
    [InlineData(typeof(WWWGetGuildLeague), STATE.STATE_GUILD_LEAGUE_CALC, false, "")]
    [InlineData(typeof(WWWFinishBattle), STATE.STATE_GUILD_NOT_MEMBER, false, "api/GetLastStorage/")]
    public void A_call_deals_with_its_own_codes(Type call, STATE code, bool hasBox, string next)
    {
        // Set beforehand, so that the last check can see whether a code takes the membership away.
        Global.Instance._isJoinedGuild = true;
        // The first call gets the code under test and what follows succeeds; otherwise a follow-up
        // call would be refused with the same code.
        Server.Answer = arrival => new AckParam
        {
            _result = Server.Calls.Count == 1 ? code : STATE.STATE_SUCCESS,
        };
        ((WWWData)WebConnector.Instance.Node.Add(call)).Req();
        _game.Until(WebConnector.GetClearState);

        Assert.True(WebConnector.IsActive());
        Assert.Equal(hasBox, _game.Box is not null);
        // Some codes make the client fetch fresh data. The second path shows which call it sends,
        // and an empty text stands for none.
        Assert.Equal(next, Server.Calls.Count > 1 ? Server.Calls[1].Path : "");
        // STATE_GUILD_NOT_MEMBER is the one code here that clears the membership.
        Assert.Equal(code != STATE.STATE_GUILD_NOT_MEMBER, Global.Instance._isJoinedGuild);
    }

    [Fact]
    public void The_player_record_of_an_answer_replaces_the_old_one_unless_it_is_empty()
    {
        Global.Instance._User = new CUser { _id = 5, _name = "Rowan", _level = 3 };
        WebConnector.Add<WWWGetNotice>().Req();
        _game.Until(WebConnector.GetClearState);
        // This answer carried no player record, so the old one has to survive.
        Assert.Equal("Rowan", Global.Instance._User._name);

        var www = WebConnector.Add<WWWGetNotice>();
        // A new request is filled with the present player record as soon as it is added.
        Assert.Equal("Rowan", www.GetReq()._User._name);
        Server.Answer = static _ => new GetNoticeAck
        {
            _result = STATE.STATE_SUCCESS,
            _User = new CUser { _id = 5, _level = 4 },
            _blockChatInfo = new BlockInfo(),
        };
        www.Req();
        _game.Until(WebConnector.GetClearState);
        // The record is replaced as a whole, not merged: the answer gave no name, so the name is
        // empty now instead of Rowan.
        Assert.Equal(("", 4), (Global.Instance._User._name, Global.Instance._User._level));
        Assert.NotNull(Global.Instance._blockChatInfo);
    }

    /// <summary>
    /// The limit counts as reached when the gold equals it: 99 of 100 is not full, 100 is.
    /// </summary>
    [Theory]
    [InlineData(99, false)]
    [InlineData(100, true)]
    public void A_request_says_whether_the_gold_limit_is_reached(long gold, bool isFull)
    {
        TestTables.Add<DesignGameConfig>("""<R configName="goldLimit" configValue="100"/>""");
        Global.Instance._inventory._itemMoney.Add(1, new ItemMoney { _designId = 1, _count = gold });
        WebConnector.Add<WWWGetNotice>().Req();
        _game.Until(WebConnector.GetClearState);
        Assert.Contains($"\"_isGoldLimit\":{(isFull ? "true" : "false")}", Server.Calls[0].Text);
    }

    [Fact]
    public void The_maintenance_page_outlasts_the_back_key_and_a_change_of_scene()
    {
        TestTables.Add<DesignGameConfig>("""<R configName="networkerror_autoClickTime" configValue="1"/>""");
        // The popup is loaded by its prefab name, so a bare page with the label it needs is stored
        // under that name first.
        var page = new Node("Prefab_Popup_Maintenance");
        page.AddChild("Msg").Add<UILabel>();
        DataContainer.Instance.AddData("Popup/", page.Name, typeof(Node), page);
        Server.Answer = static _ => new AckParam
        {
            _result = STATE.STATE_CHECK_BLOCK,
            _blockInfo = new BlockInfo { _type = BlockInfo.eType.SERVER_MAINTERNANCE },
        };
        WebConnector.Add<WWWGetNotice>().Req();
        _game.Until(() => !WebConnector.IsActive(), "the page");
        Assert.Null(_game.Box);
        // False says that nothing was closed: the back key has no hold on this page.
        Assert.False(PopupManager.Instance.CloseTopPopup());

        EnterScene(SceneNames.Login);
        SceneDirector.ChangeScene(SceneNames.Main, SceneDirector.LoadingType.None);
        _game.Until(() => !SceneDirector.Instance.IsChangeScene(), "the scene");
        Assert.True(PopupManager.IsOpen<PopupMaintenance>());
        // The configured value counts minutes, so with 1 the page returns to the title after 60
        // seconds; 62 leaves some room.
        _game.Wait(62);
        Assert.Equal(SceneNames.Title, _game.App.Scenes.Current);
    }

    [Fact]
    public void An_answer_that_can_not_be_read_ends_the_connection_at_once()
    {
        // None of the three can be decoded. Unlike a lost answer, such a body is not asked for
        // again: each round adds a single call.
        byte[][] bodies = [[], [0, 1, 2], [.. new byte[49]]];
        foreach (var body in bodies)
        {
            // The round before has ended the connection, so it must be started anew before the
            // next call can leave.
            WebConnector.Start();
            Server.Body = _ => body;
            var calls = Server.Calls.Count;
            WebConnector.Add<WWWGetNotice>().Req();
            _game.Until(() => _game.Box is not null, "the box");
            Assert.DoesNotContain("ErrorCode", _game.Box);
            Assert.Equal(calls + 1, Server.Calls.Count);
            Assert.False(WebConnector.IsActive());
            _game.PressBox();
            _game.Wait(0.1f);
        }
    }

    [Fact]
    public void Requests_are_compressed_as_the_last_answer_was()
    {
        // The first call of a round may leave in the old form, and its answer sets the flag. The
        // second leaves in the new form, and the server has to read it.
        foreach (var compresses in (bool[])[true, false])
        {
            Server.Compresses = compresses;
            WebConnector.Add<WWWGetNotice>().Req();
            _game.Until(WebConnector.GetClearState);
            Assert.Equal(compresses, WebConnector.Instance._doCompress);
            WebConnector.Add<WWWGetNotice>().Req();
            _game.Until(WebConnector.GetClearState);
        }

        Assert.Equal(4, Server.Calls.Count);
    }

    [Fact]
    public void Without_a_server_nothing_waits_for_ever()
    {
        Server.PingFate = Fate.Silence;
        OnlineGame.Timeout = _short;
        WebConnector.Add<WWWGetNotice>().Req();
        _game.Until(() => Server.Pings == 2, "the second ping");
        OnlineGame.Timeout = _long;
        // A call leaves after its ping has been answered, so silent pings keep it in the queue.
        Assert.Empty(Server.Calls);
        Assert.NotEqual(0, WebConnector._isRetry);

        // Once pings are answered the waiting call goes out by itself, and the retry count returns
        // to zero.
        Server.PingFate = Fate.Answered;
        _game.Until(WebConnector.GetClearState);
        Assert.Single(Server.Calls);
        Assert.Equal(0, WebConnector._isRetry);

        // No address to ask at is no reason to wait.
        WebConnector.setConnectPingInfo("", "");
        WebConnector.Add<WWWGetNotice>().Req();
        _game.Until(WebConnector.GetClearState);
        Assert.Equal(2, Server.Calls.Count);
    }

    [Fact]
    public void At_the_login_the_player_decides_about_each_further_try()
    {
        EnterScene(SceneNames.Login);
        Server.PingFate = Fate.Refused;
        WebConnector.Add<WWWGetNotice>().Req();
        _game.Until(() => _game.Box is not null, "the box");
        // Ten seconds without a further ping show that no try is made behind the open box;
        // pressing it starts the next one.
        _game.Wait(10);
        Assert.Equal(1, Server.Pings);

        Server.PingFate = Fate.Answered;
        _game.PressBox();
        Assert.Null(_game.Box);
        _game.Until(WebConnector.GetClearState);
        Assert.Single(Server.Calls);
    }

    [Theory]
    [InlineData(SceneNames.Login)]
    [InlineData(SceneNames.Main)]
    public void A_box_that_nobody_answers_returns_to_the_title_by_itself(string scene)
    {
        TestTables.Add<DesignGameConfig>("""<R configName="networkerror_autoClickTime" configValue="2"/>""");
        EnterScene(scene);
        // At the login the refused ping opens the box. In the main scene pings are answered and
        // the calls refused, so the box comes after the last try.
        Server.PingFate = scene == SceneNames.Login ? Fate.Refused : Fate.Answered;
        Server.CallFate = static _ => Fate.Refused;
        WebConnector.Add<WWWGetNotice>().Req();
        _game.Until(() => _game.Box is not null, "the box");
        // A value of 2 means 120 seconds. The box must still stand at 118 and be gone at 122.
        _game.Wait(118);
        Assert.NotNull(_game.Box);
        _game.Wait(4);
        Assert.Equal(SceneNames.Title, _game.App.Scenes.Current);
        Assert.Null(_game.Box);
    }

    [Fact]
    public void Good_background_pings_spare_a_call_its_own_and_set_the_clock()
    {
        Config.InitConnectConfig($"""
            <Root><Row Name="PING_CHECKER" Value="1,http://127.0.0.1:{Server.Port}/ping,60,60,1,2,1"/></Root>
            """);
        WebConnector.AttachPingChecker();
        var checker = WebConnector.Instance.Background!;
        // The checker starts out bad and turns good after two good pings, so until then a call
        // still needs a ping of its own.
        Assert.Equal(pingChecker.eLevel.bad, checker.GetLevel());
        _game.Until(() => checker.GetLevel() == pingChecker.eLevel.good, "two good pings");

        var pings = Server.Pings;
        WebConnector.Add<WWWGetNotice>().Req();
        _game.Until(WebConnector.GetClearState);
        // The ping count has not moved, so the call left on the strength of the background pings.
        Assert.Equal(pings, Server.Pings);
        Assert.Equal(LoopbackServer.Clock.Date, Util.GetServerTime().Date);
        // A single failure is enough to fall back to bad.
        checker.ResultPing(false);
        Assert.Equal(pingChecker.eLevel.bad, checker.GetLevel());
    }

    [Fact]
    public void The_log_never_shows_what_opens_an_account()
    {
        // Every secret in this test contains the same word, so one search of the log covers login,
        // old key, new key and user key.
        Global.LoginID = "secret-login";
        WebConnector.Instance._requestKey = "secret-key";
        Server.Answer = static _ =>
            new ConnectAck { _result = STATE.STATE_ERROR, _requestKey = "secret-new", _userKey = "secret-login" };
        // The refused first try brings the lines about a failure into the log as well, not just
        // those of a plain answer.
        Server.CallFate = number => number == 0 ? Fate.Refused : Fate.Answered;
        WebConnector.Connect();
        _game.Until(() => _game.Box is not null, "the box");
        // These two checks give the last one its meaning: the login really was sent, and the log
        // really does show inputs.
        Assert.Contains("secret-login", Server.Calls[0].Text);
        Assert.Contains(_game.Log.All, static line => line.Contains("Input:"));
        Assert.DoesNotContain(_game.Log.All, static line => line.Contains("secret"));
    }

    [Fact]
    public void The_login_ends_in_three_batches_one_after_the_other()
    {
        Global.LoginID = "guest";
        // Answers by path. The batches share one path, so the seeds go just to the batch whose
        // text asks for them.
        Server.Answer = static call => call.Path switch
        {
            "api/Connect/" => new ConnectAck
            {
                _result = STATE.STATE_SUCCESS,
                _requestKey = "k1",
                _userKey = "guest",
                _User = new CUser { _id = 9 },
            },
            "api/GetGameData/" => new GetGameDataAck
            {
                _result = STATE.STATE_SUCCESS,
                _GetRandomSeedAck = call.Text.Contains("GetRandomSeedReq")
                    ? new GetRandomSeedAck { _randomSeed = 5, _randomSeeds = [new RandomSeed { type = 1, _seed = 2 }] }
                    : null,
            },
            _ => new GetSesionParamAck { _result = STATE.STATE_SUCCESS },
        };
        Global.Instance.LoginToServer();
        _game.Until(() => SceneDirector.GetLastScene() == SceneNames.Main, "the login");
        Assert.Equal("guest", Global.LoginID);

        var loader = _game.App.Kept.AddChild("Loader");
        loader.Add<WWWGameDataLoader>().Init();
        _game.Until(() => loader.IsDestroyed, "the batches");
        Assert.Equal(
            ["getSession/get", "api/Connect/", "api/GetGameData/", "api/GetGameData/", "api/GetGameData/"], Server.Calls.Select(c => c.Path));
        // The session and connect calls go out without a key. Connect brings k1, and each batch
        // after it must carry that key.
        Assert.Equal(["", "", "k1", "k1", "k1"], Server.Calls.Select(c => c.Key));
        Assert.False(Server.Overlapped);
        // The list of seeds is keyed by type, so the entry of type 1 is found under KeepMark.
        Assert.Equal(2, Global.Instance._randomSeeds![RandomSeed.eType.KeepMark]._seed);
        Assert.Equal(5, Global.Instance._randomSeed);
    }

    [Fact]
    public void A_popup_loader_sends_its_ordered_calls_and_then_the_others_past_the_locked_queue()
    {
        var loader = _game.App.Kept.AddChild("Loader").Add<WWWPopupLoader>();
        var ordered = WebConnector.Add<WWWGetNotice>();
        // Locks the queue as soon as the ordered call is answered. The second call can then arrive
        // only if the loader sends it past the queue.
        ordered._callBack = static _ => WebConnector.SetLock(true);
        loader.Init();
        loader.Add(ordered);
        loader.AddAsync(WebConnector.Add<WWWGetWorldRanking>());

        _game.Until(() => loader.IsDestroyed, "the loader");

        Assert.Equal(["api/GetNotice/", "api/GetWorldRanking/"], Server.Calls.Select(c => c.Path));
    }

    [Fact]
    public void A_locked_queue_waits_and_a_call_that_is_taken_back_never_leaves()
    {
        var button = _game.App.Root.AddChild("Button").Add<UIButton>();
        WebConnector.SetLock(true);
        WebConnector.Add<WWWGetNotice>().Req(button);
        WebConnector.Add<WWWGetWorldRanking>().Req();
        _game.Wait(1);
        // A locked queue does not even ping.
        Assert.Equal(0, Server.Pings);

        // Taking a call back must also free its button, since no answer will come to do it.
        Assert.True(WebConnector.RemoveQueue<WWWGetNotice>());
        Assert.True(button.IsEnabled);
        WebConnector.SetLock(false);
        _game.Until(WebConnector.GetClearState);

        Assert.Equal(["api/GetWorldRanking/"], Server.Calls.Select(c => c.Path));
    }

    [Fact]
    public void A_failed_batch_never_ends_the_loading()
    {
        Server.Answer = static _ => new GetGameDataAck { _result = STATE.STATE_ERROR };
        var loader = _game.App.Kept.AddChild("Loader");
        loader.Add<WWWGameDataLoader>().Init();
        _game.Until(() => _game.Box is not null, "the box");
        // Two more seconds give a wrong loader time to go on. It must stay, and no second batch
        // may follow the failed one.
        _game.Wait(2);
        Assert.False(loader.IsDestroyed);
        Assert.Single(Server.Calls);
    }

    [Fact]
    public void Periodic_calls_follow_their_schedule_and_rest_while_the_network_is_down()
    {
        _game.App.Scenes.Register(SceneNames.Main, SceneBase.Build<MainTestScene>);
        _game.App.Scenes.Load(SceneNames.Main);
        _game.Wait(0.1f);
        AutoRequest.Add<WWWGetNotice>(new AutoRequest.Config { _intervalSeconds = 3, _maxReqCount = 3 });
        // A second schedule for the same class must not bring extra calls; the totals below leave
        // no room for one.
        AutoRequest.Add<WWWGetNotice>(new AutoRequest.Config { _intervalSeconds = 1000 });
        // Bound to the world scene, so it stays silent in the main scene and does not disturb the
        // counts.
        AutoRequest.Add<WWWGetConnectReward>(new AutoRequest.Config { _activeSceneList = [SceneNames.World] });
        Answered(1);
        _game.Wait(4.5f);
        Assert.True(WebConnector.GetClearState());
        _game.Wait(1);
        Answered(2);

        // Marks the network as down. Twenty seconds hold several intervals of 3, yet no call may
        // leave until Succeeded is reported.
        WebConnector.Instance.Failed();
        _game.Wait(20);
        Assert.Equal(2, Server.Calls.Count);
        WebConnector.Instance.Succeeded();
        _game.Wait(5.1f);
        Answered(3);
        _game.Wait(20);
        // The limit of three calls has been reached, so the schedule is over although time goes
        // on.
        Assert.Equal(3, Server.Calls.Count);

        void Answered(int count)
        {
            // Waits for the clear state as well, because the server counts a call before the game
            // has dealt with its answer.
            _game.Until(() => Server.Calls.Count == count && WebConnector.GetClearState(), $"answer {count}");
        }
    }

    private void EnterScene(string name)
    {
        // The short wait lets the game step into the new scene before the test goes on.
        _game.App.Scenes.Load(name);
        _game.Wait(0.1f);
    }

    private static void Send<T>(List<string> answered) where T : WWWData, new()
    {
        var www = WebConnector.Add<T>();
        // Notes the class name when the answer is handled, so the list shows the order of the
        // answers, not that of the requests.
        www._callBack = www => answered.Add(www.GetType().Name);
        www.Req();
    }

    /// <summary>Periodic calls know a scene by the name of its class.</summary>
    private sealed class MainTestScene : SceneBase;
}
