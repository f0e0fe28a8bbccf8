/*
 * Plays the intro story on entry and changes to the main scene when the story ends, or after a
 * short delay if it cannot be played, so that the player is not left here.
 */
namespace Brimoth;

/// <summary>The opening story, once for each account.</summary>
public sealed class IntroScene : SceneBase
{
    public override bool AndroidBackButton() => false;

    public override void EnterScene()
    {
        EnterSceneStart();

        // Here the player decides how long it takes.
        StartWatch.End();
        SoundManager.Instance.PlayBGM(Sound.BGM___Intro_BGM);
        var story = ResManager.GetObject("Tutorial/", "Prefab_Tutorial_Start_Intro");
        if (ScenarioManager.CanPlay(story))
        {
            ScenarioManager.Instance!.StartScenario(story, changeWeapon: false, EndScenario);
        }
        else
        {
            Log.Output.Error("The intro has no story to tell; the game goes on.");
            // The delay also lets EnterSceneEnd finish before the scene is changed.
            Invoke(nameof(MoveMainScene), 0.5f);
        }

        EnterSceneEnd();
    }

    public void EndScenario() => MoveMainScene();

    public void MoveMainScene()
    {
        StartWatch.Step("main scene");
        SceneDirector.ChangeScene("Main", SceneDirector.LoadingType.Normal);
    }
}
