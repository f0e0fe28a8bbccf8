using System.Collections;

namespace Brimoth;

/// <summary>
/// Changes scenes, one change at a time, each after the connection's queue is empty. It outlives the scenes and hands
/// them the application's events and the back key.
/// </summary>
public sealed partial class SceneDirector : KeptService<SceneDirector>
{
    /// <summary>Alpha per second.</summary>
    private const float _fadeTime = 9;
    private const float _fastFadeTime = 50;

    private const float EnterLockSeconds = 0.2f;

    /// <summary>The window's background before the first picture, the same as in the title scene.</summary>
    private static readonly Color TitleBackground = new(0x0C / 255f, 0x10 / 255f, 0x22 / 255f);

    public string _sceneName = "";
    private string _prevSceneName = "";
    private SceneBase? _curScene;
    private Color _drawColor = Color.Black.WithAlpha(0);
    private bool _isChangeScene;
    private bool _isFade;
    private bool _isFastFade;

    /// <summary>The scene is entered; the rest of the fade is only visual.</summary>
    private bool _isEntered;
    private Routine? _sequence;

    public delegate void ManualFadeDelegate();

    public enum LoadingType
    {
        /// <summary>At once, with nothing drawn.</summary>
        None = 0,

        /// <summary>Through the loading scene, behind its overlay.</summary>
        Normal = 1,

        /// <summary>Through the loading scene, in black.</summary>
        Fade = 2,

        /// <summary>Straight to the target, in black.</summary>
        FadeEffect = 3,
        FastFadeEffect = 4,
    }

    /// <summary>The server sent the game back to the title, and the player has not been told why yet.</summary>
    public bool IsReloadNoticeDue { get; set; }

    // ---- Queries

    public static SceneBase? GetCurScene() => _instance.Alive() && _instance._curScene.Alive() ? _instance._curScene : null;

    /// <summary>The parent of all that comes and goes with the current scene.</summary>
    public static Node GetRoot() => GetCurScene()?._root ?? Engine.App.Current.Find("UI Root") ?? Engine.App.Current.Root;

    public static LetterBox? GetLetterBox() => GetCurScene()?.GetLetterBox();

    /// <summary>The scene being entered.</summary>
    public static string GetLastScene() => Instance._sceneName;

    public static string GetPrevSceneName() => Instance._prevSceneName;

    public string GetLastSceneName() => _sceneName;

    public void SetLastSceneName(string sceneName) => _sceneName = sceneName;

    public void SetCurrentScene(SceneBase curScene) => _curScene = curScene;

    public bool IsChangeScene() => _isFade || _isChangeScene;

    private bool IsBetweenScenes => IsChangeScene() && !_isEntered;

    // ---- Changing

    /// <summary>Ignored while another change runs, unless that one is only fading in.</summary>
    public static void ChangeScene(string sceneName, LoadingType loadingType)
    {
        var from = Instance._sceneName is { Length: > 0 } name ? name : SceneNames.Title;
        Log.Output.Warn($"{Util.gettimestamp()} SceneDirector.ChangeScene() - {from} > {sceneName} - {loadingType}");
        Instance.LoadScene(sceneName, loadingType, isForceChangeScene: false);
    }

    /// <summary>The player has answered a system's question about tracking: the title scene may go on.</summary>
    public static void onTrackingCallback() => (GetCurScene() as TitleScene)?.MoveLoginScene();

    /// <summary>Handles the answer to a fatal error's box.</summary>
    public static void BackToTitle(Node box)
    {
        AbortToScene(SceneNames.Title);
        MsgBox.Instance.Close(box);
    }

    /// <summary>Changes scene at once, abandoning the pending calls and any change that waits for them.</summary>
    public static void AbortToScene(string sceneName)
    {
        WebConnector.Stop();
        if (Instance.IsChangeScene())
        {
            Instance.ForceChangeScene(sceneName, LoadingType.FadeEffect);
        }
        else
        {
            ChangeScene(sceneName, LoadingType.FadeEffect);
        }
    }

    /// <summary>Ends whatever change runs and goes there all the same: the way out of a broken connection.</summary>
    public void ForceChangeScene(string sceneName, LoadingType loadingType)
    {
        SetIdle();
        LoadScene(sceneName, loadingType, isForceChangeScene: true);
        GetCurScene()?.AbortLoading();
    }

    private void SetIdle() => _isChangeScene = _isFade = _isFastFade = _isEntered = false;

    public void LoadScene(string sceneName, LoadingType loadingType, bool isForceChangeScene)
    {
        if (IsBetweenScenes)
        {
            return;
        }

        _sequence?.Stop();
        SetIdle();
        Time.Scale = 1;
        _prevSceneName = App.Scenes.Current;
        if (sceneName == SceneNames.Title)
        {
            SoundManager.Instance.StopSound();
        }

        GetCurScene()?.LeaveScene();
        _sceneName = sceneName;
        _drawColor = (sceneName == SceneNames.Title || _prevSceneName == SceneNames.Title ? TitleBackground : Color.Black).WithAlpha(0);
        StartSequence(isForceChangeScene ? LoadingType.Normal : loadingType);
    }

    private void StartSequence(LoadingType loadingType)
    {
        if (loadingType == LoadingType.Normal)
        {
            _isChangeScene = true;
            _sequence = StartRoutine(Normal());
            return;
        }

        _isFade = true;
        _isFastFade = loadingType == LoadingType.FastFadeEffect;
        var isDark = loadingType != LoadingType.None && (loadingType != LoadingType.FadeEffect || !SleepMode.IsAsleep);
        _sequence = StartRoutine(loadingType == LoadingType.Fade ? Fade() : Direct(isDark));
    }

    /// <summary>The loading scene has done its work. Ignored unless that scene is still the target.</summary>
    public static void EndLoading(string sceneName) => Instance.EndLoadingScene(sceneName);

    private void EndLoadingScene(string sceneName)
    {
        if (sceneName == _sceneName && IsChangeScene())
        {
            _sequence?.Stop();
            _sequence = StartRoutine(_isFade ? FadeTarget() : NormalTarget());
        }
    }

    /// <summary>Calls back once the screen is black.</summary>
    public static void StartFade(ManualFadeDelegate? manualFadeDelegate) => Instance.StartFadeEffect(manualFadeDelegate);

    private void StartFadeEffect(ManualFadeDelegate? callback)
    {
        _isFade = true;
        _isFastFade = false;
        _sequence = StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return FadeOut();
            yield return null;
            callback?.Invoke();
            yield return null;
            yield return FadeIn();
        }
    }

    // ---- Sequences

    private IEnumerator Normal()
    {
        yield return QueueWait();
        Loading.Instance?.StartLoading();
        yield return null;
        ExitScene();
        yield return null;
        yield return Load(SceneNames.Loading);
    }

    private IEnumerator NormalTarget()
    {
        Log.Normal($"Prev Scene = {_prevSceneName}  NextScene = {_sceneName}");
        yield return Load(_sceneName);
        yield return null;
        Enter();
        yield return null;
        Loading.Instance?.EndLoading();
        _isChangeScene = false;
    }

    private IEnumerator Fade()
    {
        yield return QueueWait();
        if (_prevSceneName == SceneNames.Title)
        {
            // It shows nothing that could fade.
            _drawColor = _drawColor.WithAlpha(1);
        }
        else
        {
            yield return FadeOut();
        }

        yield return null;
        ExitScene();
        yield return null;
        yield return Load(SceneNames.Loading);
    }

    private IEnumerator FadeTarget()
    {
        yield return LoadTarget();
        yield return FadeIn();
    }

    private IEnumerator Direct(bool isDark)
    {
        yield return QueueWait();
        if (isDark)
        {
            yield return FadeOut();
        }

        yield return null;
        ExitScene();
        yield return null;
        yield return LoadTarget();
        if (isDark)
        {
            yield return FadeIn();
        }

        SetIdle();
    }

    private IEnumerator LoadTarget()
    {
        yield return Load(_sceneName);
        yield return null;
        Enter();
        _isEntered = true;
        yield return null;
        yield return null;
        yield return null;
    }

    private static IEnumerator QueueWait()
    {
        while (!WebConnector.GetClearState())
        {
            yield return null;
        }
    }

    private IEnumerator Load(string scene)
    {
        var load = App.Scenes.Load(scene);
        while (!load.IsDone)
        {
            yield return null;
        }
    }

    private IEnumerator FadeOut()
    {
        for (var alpha = FadeStep; alpha < 1; alpha += FadeStep)
        {
            _drawColor = _drawColor.WithAlpha(alpha);
            yield return null;
        }

        _drawColor = _drawColor.WithAlpha(1);
        yield return null;
    }

    private IEnumerator FadeIn()
    {
        for (var alpha = 1 - FadeStep; alpha > 0; alpha -= FadeStep)
        {
            _drawColor = _drawColor.WithAlpha(alpha);
            yield return null;
        }

        _drawColor = _drawColor.WithAlpha(0);
        yield return null;
        SetIdle();
    }

    private float FadeStep => (Time.Delta > 0 ? Time.Delta : 0.01f) * (_isFastFade ? _fastFadeTime : _fadeTime);

    private void Enter()
    {
        PopupLock.Show(EnterLockSeconds);
        try
        {
            EnterScene();
        }
        catch (Exception e)
        {
            // The change must end all the same, or the player stays behind its overlay.
            App.Log.Error($"The scene {_sceneName} failed while it was entered.", e);
        }

        MsgBox.ReopenFailure();
    }

    public void EnterScene() => GetCurScene()?.EnterScene();

    public void ExitScene() => GetCurScene()?.ExitScene();

    // ---- Screen

    /// <summary>Runs at each start of the title scene.</summary>
    public void InitSceneDirector()
    {
        Option.SetOption(Option.OptionType.Original_Screen_Width, Screen.Width);
        Option.SetOption(Option.OptionType.Original_Screen_Height, Screen.Height);
        ChangeScreen();
    }

    /// <summary>The window fits the frame by itself; what is left is the letterbox.</summary>
    public void ChangeScreen() => GetCurScene()?.UpdateLetterBox();

    protected override void OnGui(Gui gui)
    {
        if (_isFade && _drawColor.A > 0)
        {
            gui.Fill(_drawColor);
        }
    }

    // ---- Buttons

    /// <summary>
    /// Every button at or under <paramref name="root"/>, hidden ones included, then does nothing but call the handler
    /// with itself. A later call for a part of the tree wins there.
    /// </summary>
    public static void BuildButtonMessage(Node root, Action<UIButton> handler)
    {
        foreach (var button in root.AllBelow<UIButton>())
        {
            button.Click = handler;
        }

        SoundManager.Instance.UpdateButtonSound(root);
    }

    /// <summary>The same for a handler that knows the buttons by name: false for one that it doesn't know, which is logged.</summary>
    public static void BuildButtonMessage(Node root, Func<UIButton, bool> handler)
    {
        foreach (var button in root.AllBelow<UIButton>())
        {
            (button.Click, button.Message) = (null, handler);
        }

        SoundManager.Instance.UpdateButtonSound(root);
    }
}
