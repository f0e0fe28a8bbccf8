/*
 * Starts the whole game in a test and drives it frame by frame. The constructor builds the App and
 * its Driver, begins the game and then replaces clock, seed and options. A test enters a scene,
 * acts through Player and moves time on with Step, Wait or Until. Clock and settings are static,
 * so games must not run side by side, and Dispose puts the shared clock back.
 */
using System.Text;
using Brimoth.Engine;

namespace Brimoth.Game.Tests;

/// <summary>The game without a window, on the built content, with a clock and random numbers that the test owns.</summary>
public sealed class TestGame : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-test").FullName;

    public TestGame(string? content = null, string server = "http://127.0.0.1:9/", IDevice? device = null)
    {
        App = new App(new AppOptions { DataFolder = _folder, Seed = 1, Log = Log, Device = device ?? new HeadlessDevice() });
        Player = new Driver(App);
        GameStart.Begin(App, new GameOptions
        {
            ContentFolder = content ?? Content,
            ServerAddress = server,
        });
        // Just the built content has a patch folder to open; a test with its own content goes
        // without.
        if (content is null)
        {
            DataContainer.Instance.OpenFolder(Path.Combine(GameStart.Options.ContentFolder, "patch"));
        }

        Config.InitEnvironmentConfig("<Root/>");
        // Reads Now at each call, so a test can shift the clock while the game runs, and stepping
        // adds to it.
        Util.UtcNow = () => Now.AddSeconds(App.Time.RealNow);
        Util.SetServerTime(default);
        Util.SetSeed(1);
        Option.InitOptionKey();
    }

    /// <summary>What the content builder wrote.</summary>
    public static string Content { get; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../content"));

    public App App { get; }

    public TestLog Log { get; } = new();

    /// <summary>UTC when the game began.</summary>
    public DateTime Now { get; set; } = new(2024, 3, 5, 3, 0, 0);

    /// <summary>Enters a scene of that class at once.</summary>
    public T Enter<T>(string name = "Main") where T : SceneBase, new()
    {
        App.Scenes.Register(name, SceneBase.Build<T>);
        App.Scenes.Load(name);
        Step();
        return (T)SceneDirector.GetCurScene()!;
    }

    /// <summary>A template that the content doesn't have.</summary>
    public void AddTemplate(string folder, string name, string xml) => DataContainer.Instance.AddData(
        folder, name, typeof(Node), Template.Parse($"{name}.node", Encoding.UTF8.GetBytes(xml)).Build());

    /// <summary>Presses, drags and types.</summary>
    public Driver Player { get; }

    public void Step(int frames = 1) => Player.Step(frames);

    /// <summary>
    /// At 60 frames a second, rounded up: 0.51 seconds makes 31 frames.
    /// </summary>
    public void Wait(float seconds) => Player.Step((int)MathF.Ceiling(seconds * 60));

    public void Until(Func<bool> condition) => Player.StepUntil(condition, "what the test waits for", 10);

    public void Dispose()
    {
        // Closed first, since it uses the folder and the clock reads its time.
        App.Dispose();
        Config.InitEnvironmentConfig("<Root/>");
        Util.UtcNow = () => DateTime.UtcNow;
        Directory.Delete(_folder, recursive: true);
    }
}

public sealed class TestLog : ILog
{
    public List<string> Errors { get; } = [];

    public List<string> Infos { get; } = [];

    public void Info(string message) => Infos.Add(message);

    /// <summary>
    /// Warnings go to Infos, so a test that wants Errors empty still passes with them.
    /// </summary>
    public void Warn(string message) => Infos.Add(message);

    public void Error(string message, Exception? exception = null) => Errors.Add(exception is null ? message : $"{message}\n{exception}");
}
