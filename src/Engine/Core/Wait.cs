namespace Brimoth.Engine;

/// <summary>What a routine yields to wait for something else than the next frame. Routines may share one.</summary>
public sealed class Wait
{
    private readonly Func<bool>? _condition;
    private readonly float _seconds;

    private Wait(float seconds, Func<bool>? condition = null) => (_seconds, _condition) = (seconds, condition);

    /// <summary>The end of this frame, after drawing.</summary>
    public static Wait EndOfFrame { get; } = new(0);

    public static Wait Seconds(float seconds) => new(seconds);

    public static Wait Until(Func<bool> condition) => new(0, condition);

    /// <param name="waited">Seconds so far, not counting the time that the routine's node was hidden.</param>
    internal bool IsOver(Clock time, ref double waited)
    {
        waited += time.Delta;
        return _condition?.Invoke() ?? waited >= _seconds;
    }
}
