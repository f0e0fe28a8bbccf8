namespace Brimoth.Bench;

/// <summary>
/// Managed megabytes of game and server: the lowest in three hours of the robot's play, against the lowest in the three hours before, since
/// they go up and down by a tenth. The first hour, which fills what stays loaded, doesn't count.
/// </summary>
public sealed class SoakMeasure : IMeasure
{
    private const double Megabyte = 1 << 20;

    public string Name => "soak";

    public bool IsLong => true;

    public double Allowed => 1.1;

    public (double Ours, double Yardstick) Run()
    {
        using var robot = new Robot(seed: 1);
        LowestMemory(halfHours: 2);
        var before = LowestMemory(halfHours: 6);
        return (LowestMemory(halfHours: 6), before);

        double LowestMemory(int halfHours) => Enumerable.Range(0, halfHours).Min(_ =>
        {
            robot.Play(Timing.IsDryRun ? TimeSpan.FromSeconds(1) : TimeSpan.FromMinutes(30));
            return GC.GetTotalMemory(forceFullCollection: true) / Megabyte;
        });
    }
}
