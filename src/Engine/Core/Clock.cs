namespace Brimoth.Engine;

/// <summary>The clocks of a running game. The engine does not read the wall clock.</summary>
internal sealed class Clock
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
