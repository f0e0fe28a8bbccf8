namespace Brimoth.Harness;

/// <summary>The title scene without looking for a server and dropping the tables; the real one has tests of its own.</summary>
internal sealed class QuickTitleScene : SceneBase
{
    protected override void InitScene()
    {
        SceneDirector.Instance.InitSceneDirector();
        InitSceneStart();
        TitleScene.Reset();
        SoundManager.Instance.LoadSound();
        TitleScene.InitLanguageOption();
        AnalyticsIntegration.Instance.Initialize();
        InitSceneEnd();
    }

    protected internal override void OnUpdate()
    {
        if (!SceneDirector.Instance.IsChangeScene())
        {
            SceneDirector.ChangeScene(SceneNames.Login, SceneDirector.LoadingType.None);
        }
    }
}
