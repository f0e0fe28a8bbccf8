using System.Text;

namespace Brimoth.Harness;

/// <summary>
/// The real game without a window, signed in at the real server rules and standing in its main scene. Time passes only when the test
/// steps it. An error in the log ends the test at once. This file has the life cycle; the others have the actions and queries.
/// </summary>
public sealed partial class HeadlessGame : TestGame
{
    private const string FirstLoginId = "sample";

    /// <summary>The reward for the time away is asked for a second after the arrival.</summary>
    private const float NoticeSeconds = 1.2f;

    private readonly HarnessOptions _options;
    private BattleData? _heldBattle;
    private InProcessChat? _chat;

    /// <param name="prepare">Changes the account on the server before the first login.</param>
    public HeadlessGame(SampleAccount account = SampleAccount.Advanced, Action<Call>? prepare = null)
        : this(new HarnessOptions { Account = account, Prepare = prepare })
    {
    }

    public HeadlessGame(HarnessOptions options)
        : base(new HeadlessDevice { Locale = options.Locale }, options.Seed, options.MachineFonts, options.FramesPerSecond,
            waitsForFonts: !options.FontsComeLate)
    {
        (_options, Now, Fights) = (options, options.Start, options.Fights);
        Server = new InProcessServer(Path.Combine(DataFolder, "server"), options.IsDev);
        Network = new FakeNetwork(Server);
        options.Services.Chat = chat => _chat = new InProcessChat(chat, Server, Network);
        ServerLog.Output = line => (line.Contains(" failed: ", StringComparison.Ordinal) ? Log.Errors : Log.Infos).Add(line);
        try
        {
            StartGame();
            Global.LoginID = FirstLoginId;
            Change(call => SampleAccounts.Fill(call, options.Account));
            Change(call => options.Prepare?.Invoke(call));
            Arrive();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public HeadlessDevice Device => (HeadlessDevice)App.Device;

    public InProcessServer Server { get; }

    public FakeNetwork Network { get; }

    /// <summary>For tests that provoke errors and read them in <see cref="Log"/>.</summary>
    public bool AllowsErrors { get; set; }

    /// <summary>While false the battle stands still, so that nothing is earned and no result opens in the middle of a test.</summary>
    public bool Fights { get; set; }

    /// <summary>Runs after each frame.</summary>
    public Action? Stepped { get; set; }

    /// <summary>Null outside the main scene.</summary>
    public BattleData? Battle => MainScene.CurrentBattle;

    /// <summary>Changes the player's account on the server. The game learns of it with the next login or answer.</summary>
    public void Change(Action<Call> change) => Server.Change(Global.LoginID, change);

    /// <summary>Reads the player's account as the server has it.</summary>
    public T OnServer<T>(Func<Call, T> read)
    {
        T value = default!;
        Change(call => value = read(call));
        return value;
    }

    /// <summary>Closes the window and starts the program again: only the server's accounts and the device's files are left.</summary>
    /// <param name="away">How long it stays closed.</param>
    /// <param name="loginId">Somebody else signs in.</param>
    /// <param name="isKilled">The game gets no notice of its end.</param>
    public void LogInAgain(TimeSpan away = default, string? loginId = null, bool isKilled = false)
    {
        if (!isKilled)
        {
            GameStart.End(App);
        }

        Restart(away);
        Network.DropDelayed();
        StartGame();
        Global.LoginID = loginId ?? Global.LoginID;
        Arrive();
    }

    /// <summary>Waits until the main scene runs: after a change of stage, or on the way back from the title scene.</summary>
    public void WaitForMain()
    {
        Until(() => App.Scenes.Current == SceneNames.Main && !SceneDirector.Instance.IsChangeScene(), "the main scene runs");
        Settle();
    }

    public override void Dispose()
    {
        base.Dispose();
        Network.Dispose();
        Server.Dispose();
    }

    private void StartGame()
    {
        BuiltContent.RegisterTables();
        var files = new ConfigFiles(InProcessServer.Address, BuiltContent.Bundles);
        Config.InitEnvironmentConfig(Encoding.UTF8.GetString(files.Environment));
        Config.InitParticialConnectConfig(Encoding.UTF8.GetString(files.PartialConnection));
        Config.InitConnectConfig(Encoding.UTF8.GetString(files.Connection));
        GameStart.Play(App, new GameOptions
        {
            ContentFolder = BuiltContent.Folder,
            ServerAddress = InProcessServer.Address,
            Http = new HttpClient(Network, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan },
            Services = _options.Services,
            IsDev = _options.IsDev,
        });
        BuiltContent.LendBundles(_options.KeepsTemplates);
        App.Scenes.Register(SceneNames.Title, SceneBase.Build<QuickTitleScene>);
        App.Scenes.Register(SceneNames.Login, SceneBase.Build<QuickLoginScene>);
        App.Scenes.Load(SceneNames.Title);
    }

    private void Arrive()
    {
        WaitForMain();
        Wait(NoticeSeconds);
        if (!_options.KeepsNotices)
        {
            CloseAll();
        }
    }

    private void HoldOrReleaseBattle()
    {
        if (Battle is not { } battle)
        {
            return;
        }

        if (!Fights && battle.IsPlaying)
        {
            (_heldBattle = battle).GamePause(true);
        }
        else if (Fights && _heldBattle == battle)
        {
            _heldBattle = null;
            battle.GamePause(false);
        }
    }

    protected override void AfterFrame()
    {
        // A picture comes in the next frame, as an answer does. On a busy machine the game would else play on for seconds.
        Task.WaitAny(DownLoadTexture.Running);
        Network.ReleaseDue();
        _chat?.Update();
        NoteToasts();
        HoldOrReleaseBattle();
        Stepped?.Invoke();
        if (Log.Errors.Count > 0 && !AllowsErrors)
        {
            throw new DriverException($"An error was logged: {string.Join('\n', Log.Errors.Distinct())}", App);
        }
    }
}
