using System.Diagnostics;

namespace Brimoth.Desktop;

/// <summary>When the next frame begins, how much time it plays, and whether it may be drawn.</summary>
internal sealed class FramePacer
{
    /// <summary>A frame that draws nothing doesn't wait for the screen.</summary>
    private const double IdleFrameSeconds = 1 / 60.0;

    /// <summary>While the player uses another window, or the game sleeps and nothing seen moves, a frame takes so much longer.</summary>
    private const int SparingFactor = 2;

    /// <summary>While hurried, the game works so many times as long as its last picture took before it draws the next.</summary>
    private const int HurriedWorkPerDraw = 8;

    /// <summary>A longer gap between frames means that the machine was suspended, which only the wall clock shows everywhere.</summary>
    private static readonly TimeSpan SuspendThreshold = TimeSpan.FromSeconds(10);

    private readonly double _minFrameSeconds;
    private long _lastFrame;
    private DateTime _lastTime;
    private long _drawBegan;
    private long _nextDraw;

    public FramePacer()
    {
        // 60 frames a second or little more: each picture of a screen of 60 Hz, each second one of 119 to 144. The last
        // quarter of the time is left to the screen to wait for.
        var rate = Sdl.GetRefreshRate();
        _minFrameSeconds = (Math.Max(1, (rate + 1) / 60) - 0.25) / rate;
        Restart();
    }

    /// <summary>The frame that has begun may be drawn.</summary>
    public bool IsDrawDue { get; private set; }

    /// <summary>The machine slept before the frame that has begun.</summary>
    public bool WasSuspended { get; private set; }

    /// <summary>The time until now belongs to no frame.</summary>
    public void Restart() => (_lastFrame, _lastTime) = (Stopwatch.GetTimestamp(), DateTime.UtcNow);

    public void BeginDraw() => _drawBegan = Stopwatch.GetTimestamp();

    /// <summary>Sleeps what is left of a frame's time, and returns the seconds since the last one.</summary>
    /// <param name="isHurried">No frame waits for the screen, and drawing takes a ninth of the time at most.</param>
    /// <param name="isIdle">There is nothing new to draw.</param>
    public double Wait(bool isHurried, bool isIdle, bool isSparing)
    {
        var now = Stopwatch.GetTimestamp();
        if (_drawBegan != 0)
        {
            _nextDraw = now + ((now - _drawBegan) * HurriedWorkPerDraw);
            _drawBegan = 0;
        }

        var frameSeconds = isHurried ? 0 : (isIdle ? IdleFrameSeconds : _minFrameSeconds) * (isSparing ? SparingFactor : 1);
        var rest = frameSeconds - Stopwatch.GetElapsedTime(_lastFrame, now).TotalSeconds;
        if (rest > 0.001)
        {
            Thread.Sleep((int)(rest * 1000));
        }
        else if (isHurried)
        {
            // Each step of the start takes some frames, so even a millisecond between them counts; others may run here.
            Thread.Sleep(0);
        }

        var (lastFrame, lastTime) = (_lastFrame, _lastTime);
        Restart();
        IsDrawDue = !isHurried || _lastFrame >= _nextDraw;
        WasSuspended = _lastTime - lastTime > SuspendThreshold;
        return Stopwatch.GetElapsedTime(lastFrame, _lastFrame).TotalSeconds;
    }
}
