namespace Brimoth.Bench;

/// <summary>A frame of a fight of 32, its draw list included, against the time that a frame may take.</summary>
public sealed class BattleMeasure : IMeasure
{
    public string Name => "battle";

    public double Allowed => 0.06;

    public (double Ours, double Yardstick) Run() => (SteadyFight.MillisecondsPerFrame(fighters: 32), Timing.FrameMilliseconds);
}
