namespace Brimoth;

/// <summary>The map of the trials. No battle runs here, so a player who leaves it alone is taken back to his stage.</summary>
public sealed class WorldScene : SceneBase
{
    private const float _inputMax = 300;

    private float _inputTime;

    public override bool AndroidBackButton()
    {
        MoveNormalBattle();
        return false;
    }

    public override void ResumeScene()
    {
        WebConnector.Add<WWWOfflineReward>().Req();
        WebConnector.Add<WWWRetentionPush>().Req();
    }

    protected override void InitScene()
    {
        InitSceneStart();
        InitWorld();
        _root.AddTemplate("Prefab/", "Prefab_TopUI_Trial").OnClick("BattleExitBtn", MoveNormalBattle);
        SleepMode.Instance.ChangeMask();
        InitSceneEnd();
    }

    protected override void OnUpdate()
    {
        Global.Instance.UpdateOfflineTime();
        CheckBackWorld();
    }

    private void InitWorld()
    {
        _root.AddTemplate("Prefab/Stage/", "Prefab_StageWorld").Add<MakeWorldTrial>().Init();
        SoundManager.Instance.PlayBGM(Sound.BGM___Trial_BGM);

        // The last battle's end has paused the music.
        SoundManager.Instance.ResumeSound();
    }

    private void CheckBackWorld()
    {
        _inputTime = App.Input.AnyActivity ? 0 : _inputTime + Time.Delta;
        if (_inputTime >= _inputMax)
        {
            MoveNormalBattle();
        }
    }

    /// <summary>Returning sends calls and the scene change waits for an empty queue, so it must not be requested every frame.</summary>
    private static void MoveNormalBattle()
    {
        if (!SceneDirector.Instance.IsChangeScene())
        {
            BattleReturn.GotoMain();
        }
    }
}
