using System.Globalization;

namespace Brimoth;

/// <summary>
/// A short full-screen break in place of an advertisement. Continuing after a few seconds earns the reward; skipping
/// ends it at once without one.
/// </summary>
public sealed class AdBreak : Component
{
    public const float Seconds = 5;

    /// <summary>Above everything but the touch marks.</summary>
    private const int Depth = 500000;

    private static AdBreak? _open;

    private readonly TaskCompletionSource<AdOutcome> _outcome = new();
    private UILabel? _countLabel;
    private UISprite? _ring;
    private Node? _wait;
    private Node? _done;
    private float _secondsLeft = Seconds;
    private int _shownSeconds = -1;

    /// <summary>Ends when the player is back in the game. Fails without a template.</summary>
    public static Task<AdOutcome> Open()
    {
        if (ResManager.GetObject("Common/", "Prefab_AdBreak") is not { } template)
        {
            return Task.FromException<AdOutcome>(new InvalidOperationException("The break has no template."));
        }

        _open = SceneDirector.GetRoot().AddChild(template).Add<AdBreak>();
        return _open._outcome.Task;
    }

    /// <summary>The back key presses the visible button. True when a break was open.</summary>
    public static bool Back()
    {
        if (!_open.Alive())
        {
            return false;
        }

        _open.End(isEarned: _open._secondsLeft <= 0);
        return true;
    }

    public void Message(UIButton button) => End(button.Node.Name == "Continue");

    protected override void OnCreate()
    {
        foreach (var panel in Node.AllBelow<UIPanel>())
        {
            panel.Depth += Depth;
        }

        SceneDirector.BuildButtonMessage(Node, Message);
        _countLabel = Node.RequireBelow("Count").Require<UILabel>();
        _ring = Node.RequireBelow("Ring").Require<UISprite>();
        _wait = Node.Below("Wait");
        _done = Node.Below("Done");
        ShowCountdown();
    }

    protected override void OnUpdate()
    {
        if (_secondsLeft > 0)
        {
            _secondsLeft -= Time.RealDelta;
            ShowCountdown();
        }
    }

    /// <summary>Completes the task even when the scene ends during the break.</summary>
    protected override void OnDestroy() => _outcome.TrySetResult(default);

    private void ShowCountdown()
    {
        _ring?.Fill = 1 - Math.Clamp(_secondsLeft / Seconds, 0, 1);
        var seconds = Math.Max(0, (int)MathF.Ceiling(_secondsLeft));
        if (_shownSeconds != seconds)
        {
            _shownSeconds = seconds;
            _countLabel?.Text = seconds.ToString(CultureInfo.InvariantCulture);
            _wait?.SetActive(seconds > 0);
            _done?.SetActive(seconds == 0);
        }
    }

    private void End(bool isEarned)
    {
        _outcome.TrySetResult(new AdOutcome(isEarned, IsPaid: isEarned));
        Node.Destroy();
    }
}
