/*
 * Forwards each access to the clock of App.Current and stores nothing, so values follow the
 * current game and setting Scale changes its clock.
 */
namespace Brimoth.Engine;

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
}
