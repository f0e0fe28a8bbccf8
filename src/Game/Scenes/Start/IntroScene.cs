namespace Brimoth;

/// <summary>The opening story, once for each account.</summary>
public sealed class IntroScene : SceneBase
{
    /// <summary>A scene change that is asked for while the previous one still runs is ignored.</summary>
    private const float NoStoryDelay = 0.5f;

    public override bool AndroidBackButton() => false;

    public override void EnterScene()
    {
        EnterSceneStart();

        // The story waits for the player, which is not a stall.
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
            Invoke(MoveMainScene, NoStoryDelay);
        }

        EnterSceneEnd();
    }

    public void EndScenario() => MoveMainScene();

    private void MoveMainScene()
    {
        StartWatch.Step("main scene");
        SceneDirector.ChangeScene(SceneNames.Main, SceneDirector.LoadingType.Normal);
    }
}
