using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Brimoth.Harness;

/// <summary>
/// The game without a window, on the built content, with a clock and random numbers that the test owns. By itself it has no scene,
/// table or server: for tests of single widgets and services. <see cref="HeadlessGame"/> adds all the rest.
/// </summary>
public class TestGame : IDisposable
{
    public const int UsualFramesPerSecond = 60;

    private const int GameClockOffsetHours = 9;

    private readonly AppOptions _appOptions;

    /// <summary>The game clock at the running app's first frame.</summary>
    private DateTime _clockAtStart = new(2024, 3, 5, 12, 0, 0);

    /// <param name="content">Another folder than the built content; no bundle is open then.</param>
    public TestGame(string? content = null, string server = InProcessServer.Address, IDevice? device = null)
        : this(device ?? new HeadlessDevice(), seed: 1, machineFonts: false)
    {
        GameStart.Begin(App, new GameOptions { ContentFolder = content ?? BuiltContent.Folder, ServerAddress = server });
        if (content is null)
        {
            BuiltContent.LendBundles();
        }
    }

    /// <summary>A bare app, without the game's services.</summary>
    protected TestGame(IDevice device, int seed, bool machineFonts, int framesPerSecond = UsualFramesPerSecond, bool waitsForFonts = true)
    {
        FramesPerSecond = framesPerSecond;
        _appOptions = new AppOptions
        {
            DataFolder = Directory.CreateTempSubdirectory("brimoth-test").FullName,
            Seed = seed,
            Log = Log,
            Device = device,
            MachineFonts = machineFonts,
            WaitsForFonts = waitsForFonts,
        };
        Util.SetSeed(seed);
        StartApp();
    }

    /// <summary>Another one after each restart.</summary>
    public App App { get; private set; }

    /// <summary>The low-level driver, whose actions don't wait.</summary>
    public Driver Driver { get; private set; }

    public GameLog Log { get; } = new();

    /// <summary>The game clock. Setting it is a jump in which no frame runs.</summary>
    public DateTime Now
    {
        get => _clockAtStart + Elapsed;
        set => _clockAtStart = value - Elapsed;
    }

    /// <summary>Where the device's files lie.</summary>
    public string DataFolder => _appOptions.DataFolder;

    protected int FramesPerSecond { get; }

    private TimeSpan Elapsed => TimeSpan.FromMilliseconds((long)(Time.RealNow * 1000));

    public void Step(int frames = 1) => Driver.Step(frames);

    public void Wait(float seconds) => Step((int)MathF.Ceiling(seconds * FramesPerSecond));

    /// <summary>Steps until the condition holds; fails after so many seconds of the game, telling what is on the screen.</summary>
    public virtual void Until(Func<bool> condition, string what = "what the test waits for", float seconds = 30) =>
        Driver.StepUntil(condition, what, seconds);

    /// <summary>The same while a server or a download works by the wall clock.</summary>
    public void UntilInRealTime(Func<bool> condition) =>
        RealTime.Until(condition, () => Step(), () => string.Join('\n', Log.Infos.TakeLast(5)));

    /// <summary>Enters a scene of that class at once.</summary>
    public T Enter<T>(string name = SceneNames.Main) where T : SceneBase, new()
    {
        App.Scenes.Register(name, SceneBase.Build<T>);
        App.Scenes.Load(name);
        Step();
        return (T)SceneDirector.GetCurScene()!;
    }

    /// <summary>A template that the content doesn't have.</summary>
    public void AddTemplate(string folder, string name, string xml) => DataContainer.Instance.AddData(
        folder, name, typeof(Node), Template.Parse($"{name}.node", Encoding.UTF8.GetBytes(xml)).Build());

    /// <summary>Builds a template that the test has written, in the running scene.</summary>
    public Node Show(string xml)
    {
        AddTemplate("Popup/", "Sample", xml);
        return SceneDirector.GetRoot().AddTemplate("Popup/", "Sample");
    }

    public virtual void Dispose()
    {
        App.Dispose();
        Statics.Restore();
        Directory.Delete(DataFolder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends the app, and begins a new one with nothing but its files.</summary>
    protected void Restart(TimeSpan away)
    {
        _clockAtStart = Now + away;
        App.Dispose();
        StartApp();
    }

    protected virtual void AfterFrame()
    {
    }

    [MemberNotNull(nameof(App), nameof(Driver))]
    private void StartApp()
    {
        Statics.Restore();
        App = new App(_appOptions);
        Driver = new Driver(App) { Stepped = AfterFrame, FrameSeconds = 1f / FramesPerSecond };
        Util.UtcNow = () => Now.AddHours(-GameClockOffsetHours);
        Util.TickCount = () => (int)Elapsed.TotalMilliseconds;
        Util.SetServerTime(default);
    }
}
