/*
 * Opens the popups of the account one at a time, presses and types through the game's driver, and
 * checks what follows. The constructor loads the tables, enters a scene that merely counts the
 * login steps, and points WebConnector at a loopback server. A test sets _server.Answer to choose
 * the replies and reads _server.Calls to see what was sent. Effects are then read from the
 * options, from Global, from the popup itself or from the counters of the Login scene.
 */
namespace Brimoth.Game.Tests;

/// <summary>The screens of the account, pressed as a player presses them.</summary>
public sealed class AccountScreenTests : IDisposable
{
    /// <summary>
    /// The text expected in the box when the server answers STATE_USERNAME_EXIST.
    /// </summary>
    private const int NameTakenText = 45518;

    private readonly TestGame _game = new();
    private readonly LoopbackServer _server;
    private readonly Login _login;

    public AccountScreenTests()
    {
        TableManager.Instance.LoadCommonData();
        TableManager.Instance.LoadData();
        _login = _game.Enter<Login>(SceneNames.Login);
        // The server takes its codec settings from the game's own data folder, so both sides work
        // with the same ones.
        _server = new LoopbackServer(CodecSettings.Of(Path.Combine(_game.App.Options.DataFolder, "server")));
        WebConnector.setConnectInfo(false, "127.0.0.1:{0}/", _server.Port);
        WebConnector.setConnectPingInfo("http://127.0.0.1:{0}/ping", _server.Port);
        WebConnector.Start();
        // Tells the driver that something outside is still due for as long as the connector is not
        // clear.
        _game.Driver.WaitsForOutside = () => !WebConnector.GetClearState();
    }

    /// <summary>
    /// Null while no such box is open, so it answers both whether there is a box and what it says.
    /// </summary>
    private string? Box => _game.Driver.Find("Msg_MsgBox_One/Msg")?.Get<UILabel>()!.Text;

    public void Dispose()
    {
        // The game goes first, so that it no longer runs when its server is closed.
        _game.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void The_login_goes_on_when_every_rule_is_agreed_to()
    {
        // The 3 given here is what the option must hold, as "3", once the rules are agreed to.
        Open<PopupPolicy>().InitPopup(3);
        _game.Driver.Press("PolicyBtn1/Agree");
        // A second press on the same rule must neither count for the other rule nor take the
        // agreement back: one press on the second rule completes it below. Escape must not get
        // round the rules either.
        _game.Driver.Press("PolicyBtn1/Agree");
        _game.Driver.Press(Key.Escape);
        _game.Wait(1);
        Assert.Equal(("", 0), (Option.GetOption(Option.OptionType.ServicesPolicy, ""), _login.Starts));

        _game.Driver.Press("PolicyBtn2/Agree");
        _game.Wait(1);
        Assert.Equal(("3", 1), (Option.GetOption(Option.OptionType.ServicesPolicy, ""), _login.Starts));
        Assert.False(PopupManager.IsOpen<PopupPolicy>());
    }

    [Theory]
    [InlineData("A", Texts.BadNameLength)]
    [InlineData("A B", Texts.LettersOnly)]
    [InlineData("Zoë", Texts.LettersOnly)]
    public void A_name_that_breaks_the_rules_is_not_sent(string name, int text)
    {
        Open<PopupNameInput>().InitPopup(isClose: true);
        Enter(name);
        // The box is there without waiting for an answer, and no call has gone out: the rules are
        // checked before sending. "A" is too short, "A B" fails for its space and "Zoë" for its ë.
        Assert.Equal(Texts.Get(text), Box);
        Assert.Empty(_server.Calls);
    }

    [Fact]
    public void Who_must_choose_a_name_may_keep_the_one_shown()
    {
        Global.Instance._User._name = "MerryLynx";
        Open<PopupNameInput>().InitPopup(isClose: false);
        // Nothing is typed, so the name that reaches the server must be the one taken from Global.
        Enter("");
        _game.Driver.StepUntil(() => _server.Calls.Any(), "the name is sent");
        Assert.Contains("MerryLynx", Assert.Single(_server.Calls).Text);
    }

    [Fact]
    public void A_taken_name_can_be_tried_again_and_a_free_one_closes_the_screen()
    {
        // Refuses the name Maribel, accepts any other, and gives the remaining calls the answer to
        // a client save, which follows a successful change.
        _server.Answer = call => call.Path.Contains("ChangeName") && call.Text.Contains("Maribel")
            ? new ChangeNameAck { _result = WWWData.STATE.STATE_USERNAME_EXIST }
            : call.Path.Contains("ChangeName")
                ? new ChangeNameAck { _result = WWWData.STATE.STATE_SUCCESS }
                : new ClientSaveAck { _result = WWWData.STATE.STATE_SUCCESS };
        Open<PopupNameInput>().InitPopup(isClose: true);
        Enter("Maribel");
        // The way out is gone while the answer is pending and comes back once the refusal has been
        // closed.
        Assert.Null(_game.Driver.Find("NameInput/Prefab_PopupBgRoot/Close"));
        _game.Driver.StepUntil(() => Box is not null, "the box is there");
        Assert.Equal(Texts.Get(NameTakenText), Box);
        _game.Driver.Press("Msg_MsgBox_One/Close");
        Assert.NotNull(_game.Driver.Find("NameInput/Prefab_PopupBgRoot/Close"));

        // The same call again within a moment would be refused.
        CheckRequestSpanTime.CheckDicClear();
        _game.Driver.Step(30);
        // Selects the whole field, so that typing replaces its content; otherwise "Odo" could end
        // up behind the refused name.
        _game.Driver.Press(Key.A, held: Key.Control);
        _game.Driver.Type("Odo");
        Assert.Equal("Odo", _game.Driver.WaitFor("NameInput/Input").Get<UIInput>()!.Value);
        _game.Driver.Press(Key.Enter);
        // The closed popup alone is not enough: the connector must be clear too, so that the calls
        // following the change are finished before the mark is read.
        _game.Driver.StepUntil(() => !PopupManager.IsOpen<PopupNameInput>() && WebConnector.GetClearState(), "all is done");
        Assert.True(Global.Instance._gameData.IsClientSave(ClientSave.eType.ChangeName));
    }

    /// <summary>A guest who signs in with an account that another game has must be asked first.</summary>
    [Theory]
    [InlineData("Yes", "other")]
    [InlineData("Close", "guest")]
    public void An_account_is_switched_only_when_the_player_says_so(string answer, string loginId)
    {
        Global.LoginID = "guest";
        GameStart.Options.Services.SignIn = new FakeSignIn();
        _server.Answer = call => call.Path.Contains("Integration")
            ? new IntegrationAck { _result = WWWData.STATE.STATE_ALREADY_PLATFORM_INTEGRATION, _baseKey = "other" }
            : new AckParam { _result = WWWData.STATE.STATE_IGNORE_ACK };
        FirebaseManager.Instance.Init();
        Open<PopupPlatformLogin>().InitPopup();
        _game.Driver.Press("Google/Button");
        _game.Driver.WaitFor("Msg_MsgBox_Two");
        // The token has gone to the server, but the account stays "guest" until the box is
        // answered.
        Assert.Contains("secret token", Assert.Single(_server.Calls).Text);
        Assert.Equal("guest", Global.LoginID);

        _game.Driver.Press($"Msg_MsgBox_Two/{answer}");
        // "Yes" takes over the _baseKey of the answer as login id and stores the Google id.
        // "Close" leaves the guest as he was.
        Assert.Equal((loginId, loginId == "other" ? "google id" : ""), (Global.LoginID, Global.GoogleID));
        // Neither the token nor the Google id may turn up in the log, whichever way the player
        // answers.
        Assert.DoesNotContain(
            _game.Log.Infos.Concat(_game.Log.Errors), line => line.Contains("secret token") || line.Contains("google id"));
    }

    [Fact]
    public void The_second_server_is_kept_and_used()
    {
        Open<PopupServerSelect>().InitPopup();
        _game.Driver.Press("Server2/Button");
        _game.Driver.Press("Ok");
        // The default of -1 cannot be mistaken for the chosen server 2. The second number shows
        // that the connection was set up again exactly once.
        Assert.Equal((2, 1), (Option.GetOption(Option.OptionType.SelectedGameServer, -1), _login.Connects));
    }

    [Fact]
    public void Maintenance_shows_the_notices_or_ends_the_game()
    {
        Open<PopupMaintenance>().InitPopup("Back at noon", "");
        Assert.Equal("Back at noon", _game.Driver.Find("Maintenance/Msg")!.Get<UILabel>()!.Text);
        _game.Driver.Press("Yes");
        // The notices open above the maintenance popup, which is still there after they are
        // closed. Closing the popup then ends the game.
        _game.Driver.WaitFor("Welcome", 1);
        _game.Driver.Press("WebView/Close");
        _game.Driver.Press("Maintenance/Close");
        Assert.True(_game.App.IsQuitting);
    }

    [Theory]
    [InlineData(WWWData.STATE.STATE_SUCCESS, "")]
    [InlineData(WWWData.STATE.STATE_COUPON_INVALID_CODE, "LANTERN")]
    public void A_coupon_stays_until_it_is_accepted(WWWData.STATE result, string left)
    {
        _server.Answer = call => call.Path.Contains("UseCoupon")
            ? new UseCouponAck { _result = result }
            : new GetLastStorageAck { _result = WWWData.STATE.STATE_SUCCESS };
        _game.AddTemplate("Popup/", "Coupons", """
            <Node>
              <Node name="Input"><Input name="InputArea" hit="400 60" at="0 100"><Label name="Label" size="400 40"/></Input></Node>
              <Node name="Coupon"><Button name="Use" hit="200 60"/></Node>
            </Node>
            """);
        SceneDirector.GetRoot().AddChild(ResManager.GetObject("Popup/", "Coupons")!).Add<CompCoupon>();
        _game.Step();
        // Pressed with an empty field, this must send nothing: the first recorded call has to
        // contain the code typed afterwards.
        _game.Driver.Press("Coupon/Use");
        _game.Driver.Press("InputArea");
        _game.Driver.Type("LANTERN");
        _game.Driver.Press("Coupon/Use");
        _game.Driver.StepUntil(() => _server.Calls.Count > 0 && WebConnector.GetClearState(), "the answer is there");
        Assert.Contains("LANTERN", _server.Calls[0].Text);
        // An accepted code is cleared from the field, while a refused one stays there to be
        // corrected.
        Assert.Equal(left, _game.Driver.Find("InputArea")!.Get<UIInput>()!.Value);
    }

    private T Open<T>() where T : PopupBase
    {
        var popup = PopupManager.Instance.Show<T>(PopupManager.PopupAnimation.Open)!;
        // Lets the opening animation pass before the test presses anything.
        _game.Wait(0.6f);
        return popup;
    }

    private void Enter(string name)
    {
        _game.Driver.Step(3);
        _game.Driver.Type(name);
        _game.Driver.Press("NameInput/OK");
    }

    /// <summary>
    /// Counts the steps that the popups ask for, in place of a real login. None of these tests
    /// should reach CheckPolicyAgree, so it throws.
    /// </summary>
    private sealed class Login : SceneBase, ILoginSteps
    {
        public int Starts { get; private set; }

        public int Connects { get; private set; }

        public override bool AndroidBackButton() => false;

        public void CheckPolicyAgree() => throw new InvalidOperationException();

        public void StartLogin() => Starts++;

        public void SetConnectInfo() => Connects++;
    }
}
