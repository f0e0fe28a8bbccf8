using System.Collections;

namespace Brimoth;

/// <summary>
/// Between two scenes, behind the loading overlay. After a login it fetches the player's state, and sends a new player
/// to the intro first.
/// </summary>
public sealed class LoadingScene : SceneBase
{
    /// <summary>Loads the player's state while it exists; it destroys itself.</summary>
    public static Node? _Loader;

    public static string _currentSceneName = "";

    public static Node? GetLoaderObject() => _Loader.Alive() ? _Loader : null;

    public override bool AndroidBackButton() => false;

    /// <summary>What waits for the loader must not take its end for success.</summary>
    public override void AbortLoading()
    {
        StopAllRoutines();
        _Loader?.Destroy();
    }

    private static bool IsAfterLogin => SceneDirector.GetPrevSceneName() == SceneNames.Login && SceneDirector.GetLastScene() == SceneNames.Main;

    protected override void InitScene()
    {
        InitSceneStart();
        _currentSceneName = SceneDirector.GetLastScene();
        if (IsAfterLogin)
        {
            StartRoutine(initGameDataLoad());
            return;
        }

        Loading.AddLoadingStep();
        Invoke(ClearResource, 0);
        InitSceneEnd();
    }

    public override void EnterScene()
    {
        EnterSceneStart();
        EnterSceneEnd();
    }

    public IEnumerator initGameDataLoad()
    {
        StartWatch.Step("player's state");
        if (!_Loader.Alive())
        {
            _Loader = App.Kept.AddChild("WWWGameDataLoader");
            _Loader.Add<WWWGameDataLoader>().Init();
        }

        while (_Loader.Alive())
        {
            yield return Wait.EndOfFrame;
        }

        Global.Instance.GameDataFinishGlobalCalc();
        Loading.AddLoadingStep();
        Invoke(ClearResource, 0);
    }

    private void ClearResource() => ResManager.ClearResource(SuccessResourceClear);

    public static void SuccessResourceClear()
    {
        Loading.AddLoadingStep();
        GotoNextScene();
    }

    public static void GotoNextScene()
    {
        if (IsAfterLogin && !Global.Instance._gameData.IsClientSave(ClientSave.eType.Intro))
        {
            SceneDirector.Instance.SetLastSceneName(SceneNames.Intro);
            _currentSceneName = SceneNames.Intro;
        }

        SceneDirector.EndLoading(_currentSceneName);
    }
}
