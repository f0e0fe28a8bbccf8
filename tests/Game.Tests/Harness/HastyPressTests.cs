/*
 * Groups the samples that aren't for development by screen and hands each group as a whole to
 * HastyPresses.
 */
namespace Brimoth.Game.Tests;

public sealed class HastyPressTests
{
    /// <summary>By screen, or else by feature.</summary>
    private static readonly ILookup<string, Sample> Samples =
        Sample.All.Where(sample => !sample.IsDev).ToLookup(sample => sample.Popup?.Name ?? sample.Name.Split('/')[0]);

    /// <summary>
    /// One case for each key: samples named "Shop/Empty" and "Shop/Full" without a popup would
    /// share the case "Shop".
    /// </summary>
    public static IEnumerable<object[]> Screens => Samples.Select(samples => new[] { samples.Key });

    [Theory]
    [MemberData(nameof(Screens))]
    public void Pressing_again_in_haste_changes_nothing_more(string screen)
    {
        var faults = HastyPresses.Faults(Samples[screen]);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
