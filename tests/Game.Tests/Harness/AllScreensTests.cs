/*
 * Runs ScreenCheck over each sample in each language and fails with the faults it returns, one to
 * a line. A second test compares the types in the assembly of PopupBase with the samples.
 */
namespace Brimoth.Game.Tests;

public sealed class AllScreensTests
{
    public static IEnumerable<object[]> Samples =>
        from sample in Sample.All from language in Sample.Languages.Keys select new[] { sample.Name, language };

    [Theory]
    [MemberData(nameof(Samples))]
    public void A_screen_has_no_fault(string screen, string language)
    {
        // Single throws on two samples of one name, so sample names must be unique.
        var sample = Sample.All.Single(sample => sample.Name == screen);
        using var game = sample.Play(language);
        var faults = ScreenCheck.Faults(sample, game);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Every_popup_has_a_sample()
    {
        var missing = ScreenCheck.WithoutSample(typeof(PopupBase).Assembly.GetTypes()).Select(type => type.Name).ToList();
        Assert.True(missing.Count == 0, $"No sample opens {string.Join(", ", missing)}.");
    }
}
