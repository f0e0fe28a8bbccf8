/*
 * Plays 1200 random actions from the login for each of two fixed seeds and fails with the faults
 * that the shared report has gathered.
 */
namespace Brimoth.Game.Tests;

/// <summary>A short stretch of what "bench monkey" plays.</summary>
public sealed class MonkeyTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Random_play_finds_no_fault(int seed)
    {
        var report = new MonkeyReport();
        using var monkey = Monkey.FromLogin(seed, report);
        monkey.Play(actions: 1200);
        Assert.True(!report.Faults.Any(), string.Join("\n\n", report.Faults));
    }
}
