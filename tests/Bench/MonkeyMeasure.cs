using Brimoth.Harness;

namespace Brimoth.Bench;

/// <summary>Faults that 100,000 random actions find. MONKEY_SEEDS="7 8" plays only those seeds.</summary>
public sealed class MonkeyMeasure : IMeasure
{
    private const int Seeds = 50;
    private const int ActionsPerSeed = 2000;

    public string Name => "monkey";

    public bool IsLong => true;

    public double Allowed => 0;

    public (double Ours, double Yardstick) Run()
    {
        var report = new MonkeyReport();
        var chosen = Environment.GetEnvironmentVariable("MONKEY_SEEDS")?.Split(' ').Select(seed => int.Parse(seed, null));
        foreach (var seed in chosen ?? Enumerable.Range(1, Seeds))
        {
            using var monkey = new Monkey(seed, report);
            monkey.Play(ActionsPerSeed);
        }

        Console.Error.WriteLine(string.Join("\n\n", report.Faults));
        Console.Error.WriteLine($"Reached {report.Reached.Count} screens, never: {string.Join(' ', report.NeverReached)}");
        return (report.Faults.Count(), 1);
    }
}
