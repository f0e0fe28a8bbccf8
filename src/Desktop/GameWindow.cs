using System.Diagnostics;
using System.Numerics;
using Brimoth.Engine;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Brimoth.Desktop;

/// <summary>
/// The game's window. The frame of 720 × 1280 keeps its shape in a window of any size; the rest is filled.
/// </summary>
internal sealed class GameWindow : Xna.Game
{
    /// <summary>A longer frame is played in several steps: one would carry units through walls, and a held button repeats once a step.</summary>
    private const double MaxStepSeconds = 0.034;

    /// <summary>What a frame takes beyond that is lost.</summary>
    private const double MaxFrameSeconds = 0.5;

    private const int MinWidth = 270;
    private const int MinHeight = 480;

    private static readonly TimeSpan MinimizedStep = TimeSpan.FromSeconds(0.1);
    private static readonly TimeSpan ResizeSettleTime = TimeSpan.FromSeconds(0.2);
    private static readonly TimeSpan MaxIncompleteTime = TimeSpan.FromSeconds(1);

    private readonly App _app;
    private readonly DesktopDevice _device;
    private readonly Xna.GraphicsDeviceManager _graphics;
    private readonly WindowSize _size;
    private readonly SoundCard _sounds;
    private readonly Action _begin;
    private readonly WindowInput _input;
    private readonly FramePacer _pacer;
    private Renderer? _renderer;
    private Xna.Rectangle _area;
    private bool _isPaused;
    private bool _isCovered;

    /// <summary>Only the first frame gives the window its size, so it stays black.</summary>
    private bool _hasSize;

    /// <summary>The frame that was drawn is not to be seen.</summary>
    private bool _isHeldBack;

    private long _frames;
    private double _seconds;
    private int _shownVersion = -1;

    /// <summary>When a picture was first missing; 0 while the game's frame is whole.</summary>
    private long _incompleteSince;

    /// <summary>When the frame got its present size; 0 once that has settled.</summary>
    private long _resizedAt;

    /// <param name="begin">Starts the game in the app, once there is a window.</param>
    public GameWindow(App app, DesktopDevice device, Action begin)
    {
        _app = app;
        _device = device;
        _begin = begin;
        _graphics = new Xna.GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredDepthStencilFormat = DepthFormat.None,
            HardwareModeSwitch = false,
        };
        _size = new WindowSize(new SystemWindow(_graphics, this), app.Preferences);
        _size.Restore();
        IsFixedTimeStep = false;
        IsMouseVisible = true;
        InactiveSleepTime = TimeSpan.Zero;
        Window.Title = "Brimoth";
        Window.AllowUserResizing = true;
        _sounds = new SoundCard(app);
        _input = new WindowInput(this);
        _pacer = new FramePacer();
    }

    /// <summary>Called after each frame that was drawn.</summary>
    public Action<GameWindow>? Drawn { get; set; }

    /// <summary>
    /// True while the player waits for work that goes on from frame to frame: then no frame waits for the screen, and
    /// drawing takes a ninth of the time at most.
    /// </summary>
    public Func<bool> IsHurried { get; init; } = static () => false;

    public Surroundings Surroundings { get; init; } = new(null);

    /// <summary>What the window shows until the game has a frame that is worth a look.</summary>
    public Cover? Cover { get; init; }

    /// <summary>The game goes back to its title: the cover returns.</summary>
    public Func<bool> IsTitleDue { get; init; } = static () => false;

    /// <summary>The cover must stay.</summary>
    public Func<bool> IsCovered { get; init; } = static () => false;

    /// <summary>The player sees the last frame, with all its pictures.</summary>
    public bool IsSeen => IsComplete && Cover is not { IsGone: false };

    private bool IsComplete => _renderer?.IsComplete == true;

    /// <summary>The window shows this frame already: nothing moved, and the system didn't ask for it again.</summary>
    private bool IsShown => _shownVersion == _app.DrawList.Version && _renderer!.IsComplete && !_input.IsExposed && Drawn is null
        && Cover is not { IsGone: false };

    private bool NeedsDraw => !_isPaused && (_isCovered ? _input.IsExposed : _app.Draws && !IsShown);

    public Vector2 PointerInFrame => ToFrame(Xna.Input.Mouse.GetState().X, Xna.Input.Mouse.GetState().Y);

    /// <summary>From the window's pixels to the frame's units.</summary>
    public Vector2 ToFrame(int x, int y) => _area.Width == 0
        ? default
        : new Vector2(x - _area.X, y - _area.Y) * (Projection.Width / _area.Width);

    /// <summary>The part of the window in which this area is seen.</summary>
    public Xna.Rectangle ToWindow(Collider area)
    {
        var (bounds, camera) = (area.WorldBounds(), _app.Cameras.For(area.Node.Layer));
        var (lowerLeft, upperRight, scale) = (camera.ToFrame(bounds.Min), camera.ToFrame(bounds.Max), _area.Width / Projection.Width);
        var size = new Vector2(upperRight.X - lowerLeft.X, lowerLeft.Y - upperRight.Y) * scale;
        return new(_area.X + (int)(lowerLeft.X * scale), _area.Y + (int)(upperRight.Y * scale), (int)size.X, (int)size.Y);
    }

    public void ToggleFullScreen() => _app.Post(_size.ToggleFullScreen);

    /// <summary>What the window shows: rows from the top, four bytes a pixel.</summary>
    public (byte[] Pixels, int Width, int Height) ReadPixels()
    {
        var (width, height) = GraphicsDevice.PresentationParameters.Bounds.Size;
        var pixels = new byte[width * height * 4];
        GraphicsDevice.GetBackBufferData(pixels);
        return (pixels, width, height);
    }

    protected override void LoadContent()
    {
        _renderer = new Renderer(GraphicsDevice);
        Engine.Texture.Preloader = _renderer.Preload;
        _device.Window = Window.Handle;
        _device.SetTextInput(false);
        Sdl.SetWindowMinimumSize(Window.Handle, MinWidth, MinHeight);
        Sdl.DisableScreenSaver();
        _size.RestoreMaximized();
        _app.Audio.Output = _sounds;
        Fit();
        _begin();
        if (_app.Resources?.Find<Engine.Texture>("Common/", "AppIcon") is { } icon)
        {
            Sdl.SetIcon(Window.Handle, icon.ReadPixels(), icon.Width, icon.Height);
        }

        _pacer.Restart();
    }

    protected override void Update(Xna.GameTime time)
    {
        if (_isPaused != _input.IsMinimized)
        {
            _isPaused = _input.IsMinimized;
            PauseOrResume();
        }

        if (_isPaused)
        {
            WaitMinimized();
        }
        else
        {
            StepGame();
        }

        if (_app.IsQuitting)
        {
            Exit();
        }

        if (!NeedsDraw)
        {
            SuppressDraw();
        }
    }

    protected override void Draw(Xna.GameTime time)
    {
        _pacer.BeginDraw();
        _shownVersion = _app.DrawList.Version;
        _input.IsExposed = !_hasSize;
        if (!_hasSize)
        {
            _hasSize = true;
            GraphicsDevice.Clear(Xna.Color.Black);
            return;
        }

        Surroundings.Draw(GraphicsDevice, _area);
        _isHeldBack = !_isCovered && !TryDrawGame();
        if (_isHeldBack)
        {
            return;
        }

        Cover?.Draw(GraphicsDevice, _area);
        if (!_isCovered)
        {
            // A start that fails has nothing to show before its message.
            if (_app.DrawList.QuadCount > 0)
            {
                Cover?.Fade(_seconds);
            }

            Drawn?.Invoke(this);
        }
    }

    protected override void EndDraw()
    {
        if (!_isHeldBack)
        {
            base.EndDraw();
        }

        (_app.Input.IsBehind, _app.Input.IsCovered) = (_isHeldBack, Cover is { IsGone: false });
    }

    protected override void OnExiting(object sender, Xna.ExitingEventArgs args)
    {
        _size.Keep();
        GameStart.End(_app);
        _sounds.Dispose();
        Surroundings.Dispose();
        _renderer?.Dispose();
        Cover?.Dispose();
        base.OnExiting(sender, args);
    }

    /// <summary>Nothing moves while nobody sees it; the system's own events still come in.</summary>
    private void WaitMinimized()
    {
        Thread.Sleep(MinimizedStep);
        _app.StepMinimized();
        _sounds.Update();
        _pacer.Restart();
    }

    private void StepGame()
    {
        var isSparing = !_input.IsFocused || (IsShown && _app.DrawInterval > 1);
        var seconds = _pacer.Wait(IsHurried(), isIdle: IsShown, isSparing);
        if (_pacer.WasSuspended)
        {
            _app.Pause();
            _app.Resume();
        }

        Fit();
        _input.SendTo(_app);
        if (Cover is { IsGone: true } && IsTitleDue())
        {
            Cover.Return();
            _renderer!.Clear();
            _input.IsExposed = true;
        }

        _isCovered = Cover is { IsGone: false } && IsCovered();
        var draws = !_isCovered && _frames++ % _app.DrawInterval == 0 && _pacer.IsDrawDue;
        Play(seconds, draws);
        _sounds.Update();
        _renderer!.Prepare();
    }

    /// <summary>Plays the time since the last frame as a fast machine would have, and draws only the end.</summary>
    private void Play(double seconds, bool draws)
    {
        _seconds = Math.Min(seconds, MaxFrameSeconds);
        var steps = Math.Max(1, (int)Math.Ceiling(_seconds / MaxStepSeconds));
        var (step, began) = (_seconds / steps, Stopwatch.GetTimestamp());
        for (var played = 0; played < steps; played++)
        {
            // Where a step takes longer than it lasts, catching up would only make the next frame longer.
            var isLast = played == steps - 1 || (played > 0 && Stopwatch.GetElapsedTime(began).TotalSeconds > played * step);
            _app.Draws = draws && isLast;
            _app.Step((float)step, (float)(isLast ? seconds - (played * step) : step));
            if (isLast)
            {
                break;
            }
        }
    }

    /// <summary>
    /// False while pictures are missing: then the last whole frame stays for a moment, or the cover for as long as it takes. Nothing
    /// is drawn meanwhile, which leaves the processor to the decoding.
    /// </summary>
    private bool TryDrawGame()
    {
        var isWaitOver = Cover is not { IsGone: false } && _incompleteSince != 0
            && Stopwatch.GetElapsedTime(_incompleteSince) > MaxIncompleteTime;
        _renderer!.Draw(_app.DrawList, _area, isWaitOver);
        _renderer.CollectGarbage(IsSeen);
        _incompleteSince = IsComplete ? 0 : _incompleteSince == 0 ? Stopwatch.GetTimestamp() : _incompleteSince;
        return IsComplete || isWaitOver;
    }

    private void PauseOrResume()
    {
        if (_isPaused)
        {
            _app.Pause();
        }
        else
        {
            _app.Resume();
        }
    }

    /// <summary>The largest area of the frame's shape, in the middle of the window.</summary>
    private void Fit()
    {
        var (width, height) = GraphicsDevice.PresentationParameters.Bounds.Size;
        var scale = Math.Min(width / Projection.Width, height / Projection.Height);
        var (w, h) = ((int)MathF.Round(Projection.Width * scale), (int)MathF.Round(Projection.Height * scale));
        var area = new Xna.Rectangle((width - w) / 2, (height - h) / 2, w, h);
        if (_area != area)
        {
            // While the player pulls at the window's edge the letters are only scaled: new ones cost too much for each frame.
            _resizedAt = _area.IsEmpty ? 0 : Stopwatch.GetTimestamp();
            _area = area;
        }

        if (_resizedAt != 0 && Stopwatch.GetElapsedTime(_resizedAt) > ResizeSettleTime)
        {
            _resizedAt = 0;
            _size.Keep();
        }

        if (_resizedAt == 0)
        {
            _app.PixelScale = w / Projection.Width;
        }
    }
}
