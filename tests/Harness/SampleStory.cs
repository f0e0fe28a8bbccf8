namespace Brimoth.Harness;

/// <summary>A story from its beginning, as it is told before a fight, or to a new player.</summary>
public static class SampleStory
{
    private const string Opening = "Prefab_Tutorial_Start_Intro";

    public static Sample Of(string name) => new(name, game =>
    {
        game.Battle!.ScenarioActive(false);
        var isOpening = name == Opening;
        var story = ResManager.GetObject(isOpening ? "Tutorial/" : "Scenario/", name);
        ScenarioManager.Instance!.StartScenario(story, changeWeapon: !isOpening, scenarioEnd: null);
    })
    {
        Unchecked = ["Globalmenu", "Prefab_TopUI"],
    };
}
