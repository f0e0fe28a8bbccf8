namespace Brimoth;

/// <summary>Makes a running <see cref="App"/> the game: resources, scenes, and the first of them.</summary>
public static class GameStart
{
    private static readonly TimeSpan _quitTimeout = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan _quitStep = TimeSpan.FromMilliseconds(5);

    public static GameOptions Options { get; private set; } = null!;

    /// <summary>Null while no game runs, or one that uses the network.</summary>
    internal static HttpClient? Http { get; private set; }

    /// <summary>During the game the server died, and can't start again. The title tells why: the next start may not meet it again.</summary>
    internal static Task<string>? FailedSearch { get; set; }

    /// <summary>All but the first scene: for tests and tools that show a part of the game.</summary>
    public static void Begin(App app, GameOptions options)
    {
        (Options, Http) = (options, options.Http);
        Log.Output = app.Log;
        app.Resources = new GameResources();
        app.DefaultFont = app.Resources.Find<Font>("Font/", "Default_Dynamic");
        app.Texts = Texts.Get;
    }

    /// <summary>The whole game, from its first scene on.</summary>
    public static void Play(App app, GameOptions options)
    {
        Begin(app, options);
        app.Scenes.Register(SceneNames.Title, SceneBase.Build<TitleScene>);
        app.Scenes.Register(SceneNames.Login, SceneBase.Build<LoginScene>);
        app.Scenes.Register(SceneNames.Loading, SceneBase.Build<LoadingScene>);
        app.Scenes.Register(SceneNames.Intro, SceneBase.Build<IntroScene>);
        app.Scenes.Register(SceneNames.Main, SceneBase.Build<MainScene>);
        app.Scenes.Register(SceneNames.World, SceneBase.Build<WorldScene>);
        if (options.IsDev)
        {
            app.Scenes.Register(SceneNames.Test, SceneBase.Build<TestScene>);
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
