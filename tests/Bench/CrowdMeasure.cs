namespace Brimoth.Bench;

/// <summary>A frame of a fight of 128 against one of 32.</summary>
public sealed class CrowdMeasure : IMeasure
{
    public string Name => "crowd";

    public double Allowed => 6;

    public (double Ours, double Yardstick) Run() =>
        (SteadyFight.MillisecondsPerFrame(fighters: 128), SteadyFight.MillisecondsPerFrame(fighters: 32));
}
