namespace Brimoth.Engine;

/// <summary>The clocks of a running game. Wall time is no matter of the engine.</summary>
public sealed class Clock
{
    public float Scale { get; set; } = 1;

    /// <summary>Seconds of this frame, scaled.</summary>
    public float Delta { get; private set; }

    /// <summary>The sum of <see cref="Delta"/>.</summary>
    public double Now { get; private set; }

    public float RealDelta { get; private set; }

    public double RealNow { get; private set; }

    internal void Advance(float seconds, float realSeconds)
    {
        Delta = seconds * Scale;
        Now += Delta;
        RealDelta = realSeconds;
        RealNow += realSeconds;
    }
}

/// <summary>The clocks of the current game.</summary>
public static class Time
{
    public static float Delta => App.Current.Time.Delta;

    public static double Now => App.Current.Time.Now;

    public static float RealDelta => App.Current.Time.RealDelta;

    public static double RealNow => App.Current.Time.RealNow;

    public static float Scale
    {
        get => App.Current.Time.Scale;
        set => App.Current.Time.Scale = value;
    }

    public static long Frame => App.Current.Frame;
}
