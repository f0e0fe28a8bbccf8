namespace Brimoth.Harness;

/// <summary>A story from its beginning, as it is told before a fight.</summary>
public static class SampleStory
{
    public static Sample Of(string name) => new(name, game =>
    {
        game.Battle!.ScenarioActive(false);
        ScenarioManager.Instance!.StartScenario(ResManager.GetObject("Scenario/", name), changeWeapon: true, scenarioEnd: null);
    })
    {
        Unchecked = ["Globalmenu", "Prefab_TopUI"],
    };
}
