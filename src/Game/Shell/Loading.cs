namespace Brimoth;

/// <summary>The overlay of a change through the loading scene, with its bar. Made once, then shown and hidden.</summary>
public sealed class Loading : Component
{
    private const int _loadingStep = 2;

    /// <summary>The part of the bar that fills in a second while a step is under way.</summary>
    private const float FillPerSecond = 0.3f;

    private const float FadeTime = 0.25f;

    private static Loading? _instance;
    private UISlider? _progress;
    private int _curStep;
    private float _curValue;
    private float _nextValue;
    private float _fadeTimeLeft;

    /// <summary>Null while its template isn't there.</summary>
    public static Loading? Instance
    {
        get
        {
            if (!_instance.Alive() && ResManager.GetObject("Common/Fx_Loading/", "Prefab_Fx_LoadingRoot") is { } template)
            {
                var root = SceneBase.AddUIRoot(Engine.App.Current.Kept, "Loading", Layers.UI).AddChild(template);
                root.Name = "LoadingRoot";
                _instance = root.GetOrAdd<Loading>();
            }

            return _instance;
        }
    }

    /// <summary>A part of the loading scene's work is done.</summary>
    public static void AddLoadingStep()
    {
        if (_instance.Alive())
        {
            _instance.AddStep();
        }
    }

    public void StartLoading()
    {
        // The overlay is kept, and the language may have changed since.
        Node.AllBelow<LanguageApply>().ForEach(static text => text.Apply());
        _progress = Node.Below("Progress")?.Get<UISlider>();
        if (_progress?.Node.Child("Foreground")?.Get<UIWidget>() is { } bar)
        {
            bar.Width = Define.SCREEN_WIDTH
                + (SceneDirector.GetLetterBox() is { _isHorizontal: true } box ? box.GetLetterBoxSize() * 2 : 0);
        }

        _curStep = 0;
        _nextValue = 1f / _loadingStep;
        SetProgress(0);
        _fadeTimeLeft = 0;
        Node.Get<UIPanel>()?.Alpha = 1;
        Node.SetActive(true);
    }

    /// <summary>Fades out, except on the first load after a login, when the window still shows the title.</summary>
    public void EndLoading()
    {
        _fadeTimeLeft = Node.ActiveSelf && SceneDirector.GetPrevSceneName() != SceneNames.Login ? FadeTime : 0;
        Node.SetActive(_fadeTimeLeft > 0);
    }

    public void SelfDestroy() => EndLoading();

    protected override void OnUpdate()
    {
        if (_fadeTimeLeft > 0)
        {
            _fadeTimeLeft -= Time.Delta;
            Node.Get<UIPanel>()?.Alpha = Math.Max(0, _fadeTimeLeft / FadeTime);
            Node.SetActive(_fadeTimeLeft > 0);
        }

        if (_curValue < _nextValue)
        {
            SetProgress(Math.Min(_curValue + (Time.Delta * FillPerSecond), _nextValue));
        }
    }

    private void AddStep()
    {
        if (_curStep >= _loadingStep)
        {
            _nextValue = 1;
            SetProgress(1);
            return;
        }

        SetProgress(_nextValue);
        _nextValue = Math.Min(1, (_curStep + 2f) / _loadingStep);
        _curStep++;
    }

    private void SetProgress(float value)
    {
        _curValue = value;
        if (_progress is not null)
        {
            _progress.Value = value;
        }
    }
}
