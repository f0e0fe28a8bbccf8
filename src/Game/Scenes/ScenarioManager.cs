using System.Collections;

namespace Brimoth;

/// <summary>
/// Plays a story: a template whose clips run one after another. A press goes on to the next clip, "Skip" ends it. It
/// fades in from black and out again, then calls back.
/// </summary>
public sealed class ScenarioManager : Component
{
    private const int PanelDepth = 2000;
    private const float FadeInTime = 1.2f;
    private const float FadeOutTime = 1.15f;
    private const float LastClipDelay = 0.25f;
    private const float SkipDelay = 0.1f;
    private const float BlackSeconds = 0.2f;

    /// <summary>A press so soon after a clip has come by itself was meant for the one before, whose words he has read.</summary>
    private const float LateSeconds = 0.8f;

    private static ScenarioManager? _instance;

    private readonly List<string> _animationNames = [];
    private ScenarioEnd? _scenarioEnd;

    /// <summary>The cover over the whole screen.</summary>
    private Color _drawColor = Color.Clear;
    private Routine? _fadeIn;
    private bool _isEnd;
    private Node? _curScenarioObj;
    private int _animationIndex;

    /// <summary>Seconds for which presses are still ignored: they were meant for what was shown before.</summary>
    private float _lateTime;

    public delegate void ScenarioEnd();

    /// <summary>The player of the current scene; null without one.</summary>
    public static ScenarioManager? Instance
    {
        get
        {
            if (!_instance.Alive() && SceneDirector.GetCurScene() is { } scene)
            {
                _instance = scene._root.AddChild(nameof(ScenarioManager)).Add<ScenarioManager>();
            }

            return _instance.Alive() ? _instance : null;
        }
    }

    /// <summary>Also in the dark before the next one begins.</summary>
    public static bool IsPlaying => _instance.Alive() && (_instance._curScenarioObj.Alive() || _instance._drawColor.A > 0);

    /// <summary>Check before waiting for a story: one without clips never ends.</summary>
    public static bool CanPlay(Node? template) => template?.Get<ClipPlayer>()?.Names.Any() == true;

    protected override void OnCreate() => Node.Add<UIPanel>().Depth = PanelDepth;

    protected override void OnUpdate() => _lateTime -= Time.Delta;

    protected override void OnGui(Gui gui)
    {
        if (_drawColor.A > 0)
        {
            gui.Fill(_drawColor);
        }
    }

    public void StartScenario(Node? template, bool changeWeapon, ScenarioEnd? scenarioEnd)
    {
        if (template is null)
        {
            return;
        }

        _isEnd = false;
        StopAllRoutines();
        _drawColor = Color.Black;
        _fadeIn = StartRoutine(FadeIn());

        // It comes unasked, often under a press that was meant for the fight, and nobody reads its first words in the dark.
        _lateTime = FadeInTime;

        _curScenarioObj?.Destroy();
        _curScenarioObj = Node.AddChild(template);
        _animationIndex = 0;
        _animationNames.Clear();
        _animationNames.AddRange(_curScenarioObj.Get<ClipPlayer>()?.Names ?? []);
        if (changeWeapon)
        {
            ChangeWeapon(_curScenarioObj);
        }

        SceneDirector.BuildButtonMessage(_curScenarioObj, Message);
        _scenarioEnd = scenarioEnd;
        NextScenario();
    }

    public void NextScenario()
    {
        // A clip may still run out while the story that was skipped fades.
        if (_isEnd || !_curScenarioObj.Alive() || _animationIndex >= _animationNames.Count)
        {
            return;
        }

        AnimationSequence.Add(_curScenarioObj).PlaySequence(_animationNames[_animationIndex++], EndAnimation);
        if (_animationIndex == _animationNames.Count)
        {
            _isEnd = true;
            StartRoutine(EndFinishFadeOut(LastClipDelay));
        }
    }

    public void EndAnimation(Node obj)
    {
        _lateTime = LateSeconds;
        NextScenario();
    }

    public void Message(UIButton btn)
    {
        if (_isEnd)
        {
            return;
        }

        if (btn.Node.Name == "Skip")
        {
            _isEnd = true;
            StartRoutine(EndFinishFadeOut(SkipDelay));
        }
        else if (_lateTime <= 0)
        {
            NextScenario();
        }
    }

    public IEnumerator FadeIn() => Fade(FadeInTime, 0);

    public IEnumerator FadeOut() => Fade(FadeOutTime, 1);

    public IEnumerator EndFinishFadeOut(float time)
    {
        yield return Wait.Seconds(time);

        // A story that was skipped early may still be fading in.
        _fadeIn?.Stop();
        yield return FadeOut();
        _curScenarioObj?.Destroy();
        _curScenarioObj = null;
        yield return Wait.Seconds(BlackSeconds);
        _drawColor = Color.Clear;
        _scenarioEnd?.Invoke();
    }

    private IEnumerator Fade(float seconds, float alpha)
    {
        var start = _drawColor.A;
        for (var time = Time.Delta; time < seconds; time += Time.Delta)
        {
            _drawColor = Color.Black.WithAlpha(float.Lerp(start, alpha, time / seconds));
            yield return Wait.EndOfFrame;
        }

        _drawColor = Color.Black.WithAlpha(alpha);
    }

    /// <summary>The hero of the story carries what the player has equipped.</summary>
    private static void ChangeWeapon(Node story)
    {
        var weaponId = EquipmentManager.Instance.GetEquipmentEquipItemId(DesignEquipment.Data.Slot.Weapon);
        if (TableManager.Require<DesignEquipment>().FindDataFromItemId(weaponId) is { } weapon)
        {
            story.AllBelow<WeaponSprite>().ForEach(hand => hand.ChangeWeapon(weapon._textureData));
        }
    }
}
