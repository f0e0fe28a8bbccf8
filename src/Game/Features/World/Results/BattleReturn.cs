namespace Brimoth;

/// <summary>The ways out of a battle that is over.</summary>
public static class BattleReturn
{
    /// <summary>To the normal stage that was played last.</summary>
    public static void GotoMain()
    {
        StageManager.Instance.BackLastPlayStage();
        ChangeScene(SceneNames.Main);
    }

    public static void GotoTrialMap()
    {
        StageManager.Instance.BackLastPlayStage();
        ChangeScene(SceneNames.World);
    }

    private static void ChangeScene(string scene)
    {
        SoundManager.Instance.StopAllSE();
        SceneDirector.ChangeScene(scene, SceneDirector.LoadingType.Normal);
    }
}
