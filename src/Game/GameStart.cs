namespace Brimoth;

/// <summary>What the program, a test or a tool decides before the game begins.</summary>
public sealed record GameOptions
{
    /// <summary>Holds builtin.zip, the pack that the title scene needs before any download.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The game server's address with the last slash; its environment file is asked there first.</summary>
    public required string ServerAddress { get; init; }

    /// <summary>
    /// Asked at each start of the title scene where the server is, for a server that this program has to start itself, and
    /// again after it died. Null when <see cref="ServerAddress"/> holds for good.
    /// </summary>
    public Func<Task<string>>? FindServer { get; init; }

    /// <summary>Bundles that came with the program: those that the server offers too need no download.</summary>
    public string? BundleFolder { get; init; }

    /// <summary>How bodies to and from the server are read; null for what this program's own server uses.</summary>
    public CodecSettings? Codec { get; init; }

    /// <summary>Takes all requests in place of the network, on the thread that asks: for a server in this very process.</summary>
    public HttpClient? Http { get; init; }

    /// <summary>Stand-ins unless a test hands in others.</summary>
    public DeviceServices Services { get; init; } = new();

    /// <summary>Opens the developer tools.</summary>
    public bool IsDev { get; init; }

    /// <summary>The first scene; another one only with <see cref="IsDev"/>.</summary>
    public string FirstScene { get; init; } = "Title";
}

/// <summary>Makes a running <see cref="App"/> the game: resources, scenes, and the first of them.</summary>
public static class GameStart
{
    private static readonly TimeSpan _quitTimeout = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan _quitStep = TimeSpan.FromMilliseconds(5);

    public static GameOptions Options { get; private set; } = null!;

    /// <summary>Null while no game runs, or one that uses the network.</summary>
    internal static HttpClient? Http { get; private set; }

    /// <summary>All but the first scene: for tests and tools that show a part of the game.</summary>
    public static void Begin(App app, GameOptions options)
    {
        (Options, Http) = (options, options.Http);
        Log.Output = app.Log;
        app.Resources = new GameResources();
        app.DefaultFont = app.Resources.Find<Font>("Font/", "Default_Dynamic");
        app.Texts = static id => TableManager.String(id) is { Length: > 0 } text ? text : TableManager.CommonString(id);
    }

    /// <summary>The whole game, from its first scene on.</summary>
    public static void Play(App app, GameOptions options)
    {
        Begin(app, options);
        app.Scenes.Register("Title", SceneBase.Build<TitleScene>);
        app.Scenes.Register("Login", SceneBase.Build<LoginScene>);
        app.Scenes.Register("Loading", SceneBase.Build<LoadingScene>);
        app.Scenes.Register("Intro", SceneBase.Build<IntroScene>);
        app.Scenes.Register("Main", SceneBase.Build<MainScene>);
        app.Scenes.Register("World", SceneBase.Build<WorldScene>);
        if (options.IsDev)
        {
            app.Scenes.Register(TestScene.SceneName, SceneBase.Build<TestScene>);
        }

        app.Scenes.Load(options.FirstScene);
    }

    /// <summary>For the developer's scenes: the bundles as they were built, and their tables.</summary>
    public static void LoadContentWithoutServer()
    {
        DataContainer.Instance.OpenFolder(Path.Combine(Options.ContentFolder, "patch"));
        SupportLanguageList.InitLanguageOption();
        TableManager.Instance.LoadCommonData();
        TableManager.Instance.LoadData();
    }

    /// <summary>Quits, and lets the calls that are still due reach the server: the last kills are among them.</summary>
    public static void End(App app)
    {
        app.Quit();
        app.Draws = false;
        for (var waited = TimeSpan.Zero; !WebConnector.GetClearState() && waited < _quitTimeout; waited += _quitStep)
        {
            Thread.Sleep(_quitStep);
            app.Step(0, (float)_quitStep.TotalSeconds);
        }
    }

    /// <summary>Where the server listens now.</summary>
    internal static void SetServer(string address) => Options = Options with { ServerAddress = address };
}
