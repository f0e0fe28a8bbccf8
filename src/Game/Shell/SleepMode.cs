namespace Brimoth;

/// <summary>
/// A cover that saves power while the battle goes on by itself: the panels below it aren't drawn, most frames neither,
/// and there is no sound. Pulling its slider to the end wakes the game.
/// </summary>
public sealed class SleepMode : Component
{
    /// <summary>The idle time until sleep mode begins, unless the player sets another.</summary>
    public const int DefaultMinutes = 5;

    /// <summary>The slider value at which the game wakes.</summary>
    private const float WakeValue = 0.9f;

    private static SleepMode? _instance;
    private Node? _sleepModeObj;
    private UISlider? _slider;
    private bool _isPulled;
    private float _sleepModeTime;

    /// <summary>Made on first use, with its cover hidden.</summary>
    public static SleepMode Instance
    {
        get
        {
            if (!_instance.Alive())
            {
                _instance = SceneBase.AddUIRoot(Engine.App.Current.Kept, "SleepMode", Layers.SleepMode).Add<SleepMode>();
            }

            return _instance;
        }
    }

    /// <summary>Checked without creating the cover.</summary>
    public static bool IsAsleep => _instance.Alive() && _instance.IsSleepMode();

    /// <summary>After the game fell asleep (true) or woke up: chat and web pages close, or open again.</summary>
    public Action<bool>? Changed { get; set; }

    protected override void OnCreate()
    {
        if (ResManager.GetObject("Common/SleepMode/", "Prefab_SleepMode") is not { } template)
        {
            Log.Error("The sleep cover has no template: the game stays awake.");
            return;
        }

        _sleepModeObj = Node.AddChild(template);
        _sleepModeObj.Name = "SleepMode";
        _sleepModeObj.SetActive(false);
        _slider = _sleepModeObj.Below("Slider")?.Get<UISlider>();
    }

    public bool IsSleepMode() => _sleepModeObj is { ActiveSelf: true };

    public void SetSleepMode(bool isSleepMode)
    {
        if (_sleepModeObj is null)
        {
            return;
        }

        // The battle asks whether the game is asleep, so the cover goes first.
        _sleepModeObj.SetActive(isSleepMode);
        SceneDirector.GetCurScene()?.SleepScene(isSleepMode);
        ResetSlider();
        App.Audio.Volume = isSleepMode ? 0 : 1;
        ChangeMask();
        _sleepModeTime = 0;
        if (isSleepMode)
        {
            foreach (var text in _sleepModeObj.AllBelow<LanguageApply>())
            {
                text.Apply();
            }
        }
        else
        {
            InstanceMsg.ShowMissed();
        }

        Changed?.Invoke(isSleepMode);
    }

    /// <summary>What is drawn, and how often. A new scene asks for it again.</summary>
    public void ChangeMask()
    {
        App.UILayer = IsSleepMode() ? Layers.SleepMode : Layers.UI;
        App.DrawInterval = IsSleepMode() ? SceneDirector.SparseFrames : 1;
    }

    public void ChangeFont() => ResManager.UpdateUIFont(_sleepModeObj);

    protected override void OnUpdate()
    {
        if (IsSleepMode())
        {
            UpdateSlider();
        }
        else if (SceneDirector.GetCurScene() is { CanSleep: true })
        {
            CountIdleTime();
        }
    }

    private void CountIdleTime()
    {
        var minutes = Option.GetOption(Option.OptionType.SleepModeTime, DefaultMinutes);
        if (minutes == 0 || App.Input.AnyActivity || App.Input.Touches.Count > 0)
        {
            _sleepModeTime = 0;
            return;
        }

        _sleepModeTime += Time.Delta;
        if (_sleepModeTime >= minutes * 60)
        {
            SetSleepMode(true);
        }
    }

    /// <summary>Asks the slider, not its thumb: a quick hand has left that before a frame could notice the press.</summary>
    private void UpdateSlider()
    {
        if (_slider is null)
        {
            return;
        }

        if (App.Input.Touches.Count > 0)
        {
            _isPulled = _slider.Value > 0;
        }
        else if (_slider.Value >= WakeValue)
        {
            SetSleepMode(false);
        }
        else if (_isPulled)
        {
            _isPulled = false;
            TweenSlider.Begin(_slider.Node, 0.1f, _slider.Value, 0, Easing.EaseOut);
        }
    }

    private void ResetSlider()
    {
        _isPulled = false;
        if (_slider is not null)
        {
            _slider.Node.Get<TweenSlider>()?.Stop();
            _slider.Value = 0;
        }
    }
}
