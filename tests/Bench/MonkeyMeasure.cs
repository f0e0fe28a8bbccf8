using System.Globalization;
using System.Text.RegularExpressions;

namespace Brimoth.Bench;

/// <summary>
/// Faults that 100,000 random actions find: half in long runs from the login, half in a short run from each sample of a screen.
/// MONKEY='Login/7$|^Shop/' plays only the runs whose names match; MONKEY_SEED=100 plays other runs.
/// </summary>
public sealed class MonkeyMeasure : IMeasure
{
    private const int Logins = 25;
    private const int ActionsPerHalf = 50_000;
    private const string DryRunNames = "^Mail/Mail$";

    public string Name => "monkey";

    public bool IsLong => true;

    public double Allowed => 0;

    public (double Ours, double Yardstick) Run()
    {
        var report = new MonkeyReport();
        var chosen = new Regex(Timing.IsDryRun ? DryRunNames : Environment.GetEnvironmentVariable("MONKEY") ?? "");
        var baseSeed = int.Parse(Environment.GetEnvironmentVariable("MONKEY_SEED") ?? "0", CultureInfo.InvariantCulture);
        foreach (var seed in Enumerable.Range(baseSeed + 1, Logins).Where(seed => chosen.IsMatch($"Login/{seed}")))
        {
            using var monkey = Monkey.FromLogin(seed, report);
            monkey.Play(ActionsPerHalf / Logins);
        }

        // The lock is lifted by whoever has set it.
        var samples = Sample.All.Where(sample => sample is { Popup: not null, IsDev: false } && sample.Popup != typeof(PopupLock)).ToList();
        foreach (var sample in samples.Where(sample => chosen.IsMatch(sample.Name)))
        {
            using var monkey = Monkey.FromSample(sample, baseSeed, report);
            monkey.Play((ActionsPerHalf / samples.Count) + 1);
        }

        Console.Error.WriteLine(string.Join("\n\n", report.Faults));
        Console.Error.WriteLine($"Reached {report.Reached.Count} screens, never: {string.Join(' ', report.NeverReached)}");
        return (report.Faults.Count(), 1);
    }
}
