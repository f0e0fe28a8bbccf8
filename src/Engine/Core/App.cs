using System.Collections.Concurrent;

namespace Brimoth.Engine;

/// <summary>
/// One running game. It takes a time step and input events and gives a draw list and sound orders; it knows no
/// window, no sound card and no clock.
/// </summary>
public sealed class App : IDisposable
{
    /// <summary>A failure counts as repeated after a gap of so many frames: a sleeping game draws only every third.</summary>
    private const int FailureMemoryFrames = 3;

    private static App? _current;
    private readonly ConcurrentQueue<Action> _posted = new();

    // Only classes that override a hook are in its list, in creation order.
    private readonly List<Component> _updating = [];
    private readonly List<Component> _lateUpdating = [];
    private readonly List<Component> _drawingGui = [];
    private readonly List<Component> _pauseListeners = [];
    private readonly List<(Component Component, bool WasRunning)> _destroyed = [];
    private readonly Dictionary<Component, (string Failure, long Frame)> _failing = [];
    private readonly SynchronizationContext? _outerContext = SynchronizationContext.Current;
    private readonly FrameContext _context;
    private readonly Task<Preferences> _preferences;
    private readonly Action _paint;
    private readonly Action _dispatch;
    private bool _hasDestroyedInLists;
    private int _uiLayer = Layers.UI;

    public App(AppOptions options)
    {
        _current = this;
        Options = options;
        Calls = new DelayedCalls(this);
        RoutineRunner = new RoutineRunner(this);
        Random = new Random(options.Seed);
        Directory.CreateDirectory(options.DataFolder);
        _preferences = Task.Run(() => new Preferences(Path.Combine(options.DataFolder, "preferences.json"), Log));
        Input = new Input(this);
        _dispatch = Input.Dispatch;
        Audio = new Audio(this);
        Scenes = new Scenes(this);
        Motion = new MotionRunner(this);
        Painter = new Painter(this);
        _paint = Painter.Paint;
        Glyphs = new GlyphPages(this);
        Cameras = new Cameras(this);
        _context = new FrameContext(this);
        SynchronizationContext.SetSynchronizationContext(_context);
        Root = new Node("");
        Root.Enter(this);
        Kept = Root.AddChild("Kept");
    }

    /// <summary>The game that runs in this process; the engine's static members use it.</summary>
    public static App Current => _current ?? throw new InvalidOperationException("No game is running.");

    public static bool IsRunning => _current is not null;

    public AppOptions Options { get; }

    public ILog Log => Options.Log;

    public IDevice Device => Options.Device;

    /// <summary>Everything else reads <see cref="Engine.Time"/>.</summary>
    internal Clock Time { get; } = new();

    public Random Random { get; }

    /// <summary>For motion that is only seen, so that drawing never changes a result.</summary>
    public Random VisualRandom { get; } = new(1);

    public long Frame { get; private set; }

    public Node Root { get; }

    /// <summary>Parent of the nodes that outlive a scene.</summary>
    public Node Kept { get; }

    public Scenes Scenes { get; }

    public Input Input { get; }

    public Audio Audio { get; }

    public Preferences Preferences => _preferences.GetAwaiter().GetResult();

    /// <summary>Where templates find atlases, sounds, clips and rigs. Set by the game at start.</summary>
    public IResources? Resources { get; set; }

    /// <summary>Game texts by number, for the labels of templates.</summary>
    public Func<int, string>? Texts { get; set; }

    /// <summary>For labels that name no font.</summary>
    public Font? DefaultFont { get; set; }

    public Cameras Cameras { get; }

    public DrawList DrawList { get; } = new();

    /// <summary>False skips the draw list: headless runs, and two of three frames of a sleeping game.</summary>
    public bool Draws { get; set; }

    /// <summary>1 draws every frame, 3 every third one: what a paused or sleeping game asks of the window.</summary>
    public int DrawInterval { get; set; } = 1;

    /// <summary>Pixels of the window for one frame unit; texts are rasterised for it.</summary>
    public float PixelScale { get; set; } = 1;

    /// <summary>The layer that is drawn and takes presses: the sleep cover has one of its own, and then nothing else is there.</summary>
    public int UILayer
    {
        get => _uiLayer;
        set
        {
            if (_uiLayer != value)
            {
                _uiLayer = value;
                Painter.StructureChanged();
            }
        }
    }

    /// <summary>Set once the game asked to end; the desktop then closes the window.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>Builds the draw list.</summary>
    internal Painter Painter { get; }

    internal GlyphPages Glyphs { get; }

    /// <summary>Rises when texts may have got another size without a change of their own: a font has more letters now.</summary>
    public int TextGeneration => Glyphs.Generation;

    internal DelayedCalls Calls { get; }

    internal RoutineRunner RoutineRunner { get; }

    internal MotionRunner Motion { get; }

    internal List<Wall> Walls { get; } = [];

    /// <summary>Runs the work at the start of the next frame; callable from any thread.</summary>
    public void Post(Action work) => _posted.Enqueue(work);

    /// <summary>One frame. <paramref name="realSeconds"/> is the unclamped step where the window stalled.</summary>
    public void Step(float seconds, float? realSeconds = null)
    {
        // Test runners put a context of their own around this one, and would wait for frames that never come.
        SynchronizationContext.SetSynchronizationContext(_context);
        Frame++;
        Time.Advance(seconds, realSeconds ?? seconds);

        for (var count = _posted.Count; count > 0 && _posted.TryDequeue(out var work); count--)
        {
            Guard(work);
        }

        Scenes.Advance();
        Guard(_dispatch);
        Calls.RunDue();
        Update();
        RoutineRunner.Run(endOfFrame: false);
        Motion.Run();
        LateUpdate();
        if (Draws)
        {
            Guard(_paint);
        }

        RoutineRunner.Run(endOfFrame: true);
        FlushDestroyed();
        ForgetOldFailures();
        Preferences.SaveInBackground();
    }

    public void Pause() => NotifyPauseListeners(static c => c.OnPause());

    public void Resume() => NotifyPauseListeners(static c => c.OnResume());

    /// <summary>Raised some times a second while the window is minimised: no frame runs then, but a notice may be due.</summary>
    public event Action? Minimized;

    /// <summary>What the window calls in place of <see cref="Step"/> while nobody sees it.</summary>
    public void StepMinimized() => Guard(Minimized);

    public void Quit()
    {
        if (!IsQuitting)
        {
            IsQuitting = true;
            NotifyPauseListeners(static c => c.OnQuit());
            Preferences.SaveIfChanged();
        }
    }

    /// <summary>The first node of that name in the running scene and among the kept ones.</summary>
    public Node? Find(string name) => Root.Below(name);

    public void Dispose()
    {
        Root.Destroy();
        FlushDestroyed();
        Preferences.Dispose();
        SynchronizationContext.SetSynchronizationContext(_outerContext);
        if (_current == this)
        {
            _current = null;
        }
    }

    internal void Register(Component component)
    {
        var kind = component.Class;
        if (!kind.HasFrameHooks)
        {
            return;
        }

        if (kind.Updates || kind.Starts)
        {
            _updating.Add(component);
        }

        if (kind.LateUpdates)
        {
            _lateUpdating.Add(component);
        }

        if (kind.DrawsGui)
        {
            _drawingGui.Add(component);
        }

        if (kind.HasPauseHooks)
        {
            _pauseListeners.Add(component);
        }
    }

    internal void Unregister(Component component, bool wasRunning)
    {
        _hasDestroyedInLists |= component.Class.HasFrameHooks;
        if (component.Class.HasDestroyHooks)
        {
            _destroyed.Add((component, wasRunning));
        }
    }

    internal void Guard(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception e)
        {
            Report(component, e);
        }
    }

    /// <summary>An exception that repeats every frame is logged once.</summary>
    internal void Report(Component component, Exception e)
    {
        var failure = e.ToString();
        var isKnown = _failing.TryGetValue(component, out var last) && last.Failure == failure;
        _failing[component] = (failure, Frame);
        if (!isKnown)
        {
            Log.Error($"{component.Node}: {component.GetType().Name} failed.", e);
        }
    }

    private void ForgetOldFailures()
    {
        foreach (var (component, (_, frame)) in _failing)
        {
            if (frame < Frame - FailureMemoryFrames)
            {
                _failing.Remove(component);
            }
        }
    }

    private void Guard(Action? work)
    {
        try
        {
            work?.Invoke();
        }
        catch (Exception e)
        {
            Log.Error("Work of a frame failed.", e);
        }
    }

    private void Update()
    {
        // What is added in this step updates in the next frame.
        var count = _updating.Count;
        for (var i = 0; i < count; i++)
        {
            var component = _updating[i];
            if (!component.IsRunning)
            {
                continue;
            }

            if (!component.Started)
            {
                component.Started = true;
                Guard(component, static c => c.OnStart());
            }

            if (component.IsRunning)
            {
                Guard(component, static c => c.OnUpdate());
            }
        }
    }

    private void LateUpdate()
    {
        for (var i = 0; i < _lateUpdating.Count; i++)
        {
            if (_lateUpdating[i].IsRunning)
            {
                Guard(_lateUpdating[i], static c => c.OnLateUpdate());
            }
        }
    }

    /// <summary>Calls <see cref="Component.OnGui"/>, in creation order.</summary>
    internal void DrawGui(Gui gui)
    {
        for (var i = 0; i < _drawingGui.Count; i++)
        {
            if (_drawingGui[i] is { IsRunning: true } component)
            {
                try
                {
                    component.OnGui(gui);
                }
                catch (Exception e)
                {
                    Report(component, e);
                }
            }
        }
    }

    private void NotifyPauseListeners(Action<Component> hook)
    {
        var count = _pauseListeners.Count;
        for (var i = 0; i < count; i++)
        {
            if (!_pauseListeners[i].IsDestroyed)
            {
                Guard(_pauseListeners[i], hook);
            }
        }
    }

    private void FlushDestroyed()
    {
        for (var i = 0; i < _destroyed.Count; i++)
        {
            var (component, wasRunning) = _destroyed[i];
            if (wasRunning)
            {
                Guard(component, static c => c.OnDisable());
            }

            Guard(component, static c => c.OnDestroy());
        }

        _destroyed.Clear();
        if (_hasDestroyedInLists)
        {
            _hasDestroyedInLists = false;
            _updating.RemoveAll(static c => c.IsDestroyed);
            _lateUpdating.RemoveAll(static c => c.IsDestroyed);
            _drawingGui.RemoveAll(static c => c.IsDestroyed);
            _pauseListeners.RemoveAll(static c => c.IsDestroyed);
        }
    }

    /// <summary>Continuations of an await run at the start of a frame.</summary>
    private sealed class FrameContext(App app) : SynchronizationContext
    {
        public override void Post(SendOrPostCallback callback, object? state) => app.Post(() => callback(state));

        public override void Send(SendOrPostCallback callback, object? state) => callback(state);

        public override SynchronizationContext CreateCopy() => this;
    }
}
