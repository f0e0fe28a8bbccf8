namespace Brimoth.Bench;

/// <summary>Managed megabytes of game and server after three hours of the robot's play, against those after one.</summary>
public sealed class SoakMeasure : IMeasure
{
    private const double Megabyte = 1 << 20;

    public string Name => "soak";

    public bool IsLong => true;

    public double Allowed => 1.1;

    public (double Ours, double Yardstick) Run()
    {
        using var robot = new Robot(seed: 1);
        var afterOne = MemoryAfter(hours: 1);
        return (MemoryAfter(hours: 2), afterOne);

        double MemoryAfter(int hours)
        {
            robot.Play(Timing.IsDryRun ? TimeSpan.FromSeconds(hours) : TimeSpan.FromHours(hours));
            return GC.GetTotalMemory(forceFullCollection: true) / Megabyte;
        }
    }
}
