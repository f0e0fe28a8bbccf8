namespace Brimoth.Game.Tests;

public sealed class StoryTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>The cover closes once, in its own time, also over a story that has not come out of the dark yet.</summary>
    [Theory]
    [InlineData(0.3f)]
    [InlineData(1.5f)]
    public void A_story_that_is_skipped_fades_out_and_calls_back(float after)
    {
        _game.Enter<OpenScene>();
        var ends = 0;
        ScenarioManager.Instance!.StartScenario(
            ResManager.GetObject("Tutorial/", "Prefab_Tutorial_Start_Intro"), changeWeapon: false, () => ends++);
        _game.Wait(after);
        _game.Driver.Press("Skip");
        _game.Driver.Press("Skip");

        // The clips that are left may run out during the fade.
        for (var clip = 0; clip < 5; clip++)
        {
            ScenarioManager.Instance!.EndAnimation(_game.App.Root);
        }

        _game.Wait(1.3f);
        Assert.Equal(0, ends);
        _game.Wait(0.3f);
        Assert.Equal(1, ends);
        _game.Wait(5);
        Assert.Equal(1, ends);
        Assert.Null(_game.App.Find("Prefab_Tutorial_Start_Intro"));
    }
}
