using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Brimoth.Harness;

/// <summary>
/// The robot's presses. Unlike a test it doesn't insist: what is absent, grey or covered is left alone, since the battle goes on
/// meanwhile and may open a result or change the scene at any time.
/// </summary>
/// <param name="pause">After each press, in seconds: what a player takes to read and to aim.</param>
internal sealed class Hands(HeadlessGame game, float pause = 0)
{
    private const int MostRepeats = 60;
    private const int TriesToLeave = 60;
    private const int TriesToReach = 8;
    private const float PauseSeconds = 0.25f;
    private const string PlayerName = "Robot";

    private const string OpenMenu = "MenuList/MenuClose";

    private static readonly string[] WaysOut = ["Close", "OK", "Skip", "Continue"];
    private static readonly Vector2 PullUp = new(0, 300);

    public HeadlessGame Game => game;

    /// <summary>From then on they press nothing but the ways out.</summary>
    public DateTime Bedtime { get; set; } = DateTime.MaxValue;

    public bool IsBedtime => game.Now >= Bedtime;

    /// <summary>Null while no screen is open.</summary>
    public static Node? Top => PopupManager.Instance.GetTopPopup();

    /// <summary>Those shown on the topmost screen.</summary>
    public static List<T> All<T>() where T : Component => Top?.AllBelow<T>(activeOnly: true) ?? [];

    public static List<Node> Buttons(string name) => [.. All<UIButton>().Select(button => button.Node).Where(node => node.Name == name)];

    /// <summary>Closes what is open, then presses its way to a screen.</summary>
    public bool Open(params ReadOnlySpan<string> paths)
    {
        BackTo(null);
        return Press(paths);
    }

    /// <summary>False as soon as one can't be pressed.</summary>
    public bool Press(params ReadOnlySpan<string> paths)
    {
        foreach (var path in paths)
        {
            if (!Press(game.Driver.Find(path)))
            {
                return false;
            }
        }

        return true;
    }

    public bool PressAny(params string[] paths) => paths.Any(path => Press(path));

    public bool Press(Node? node) => Press(node, game.Driver.Press);

    public bool Hold(string path, float seconds) => Press(game.Driver.Find(path), node => game.Driver.Hold(node, seconds));

    private bool Press(Node? node, Action<Node> press)
    {
        for (var tries = 0; tries < TriesToReach && IsReady(node) && !IsBedtime; tries++)
        {
            if (game.TryReach(node))
            {
                press(node);
                game.Settle();
                SitThroughAd();
                game.Wait(pause);
                return true;
            }

            if (game.Box is not null)
            {
                game.Driver.Press(Key.Escape);
            }

            game.Wait(PauseSeconds);
        }

        return false;
    }

    /// <summary>On the map of the trials, which is pulled up when that one is out of sight.</summary>
    public bool PressTrial(int worldId)
    {
        if (game.Driver.Find($"Root/{worldId}") is not { } trial)
        {
            return false;
        }

        var inSight = trial.Parent!.Children.Where(game.Driver.CanPress).ToList();
        if (!inSight.Contains(trial) && inSight.Count > 0)
        {
            game.Drag(inSight[^1], PullUp);
        }

        return Press(trial);
    }

    /// <summary>Chooses a tab, unless it is locked.</summary>
    public bool Tab(string name)
    {
        if (game.Driver.Find($"Filter/{name}") is not { } tab || game.Shows($"Filter/{name}/NotOpen"))
        {
            return false;
        }

        // Its button has no picture by which a strip could be scrolled to it.
        game.TryReach(tab);
        return game.Shows($"Filter/{name}/On") || Press($"Filter/{name}/Button");
    }

    /// <summary>Presses one after the other, and closes what they have opened.</summary>
    public bool Use(params ReadOnlySpan<string> paths)
    {
        var screen = Top;
        var isDone = Press(paths);
        BackTo(screen);
        return isDone;
    }

    /// <summary>Presses, does something on the screen that opens, if any, and comes back.</summary>
    public bool Visit(Node? node, Action? act = null)
    {
        var screen = Top;
        if (!Press(node))
        {
            return false;
        }

        act?.Invoke();
        BackTo(screen);
        return true;
    }

    /// <summary>Presses every button of that name that is ready, also those that become so meanwhile.</summary>
    public void UseAll(string name) => Repeat(() => Buttons(name).Exists(button => Visit(button)));

    /// <summary>Goes on while the step succeeds.</summary>
    public static void Repeat(Func<bool> step, int most = MostRepeats)
    {
        for (var i = 0; i < most && step(); i++)
        {
        }
    }

    /// <summary>Skips a story, and closes boxes, screens and the menu list until that screen is on top, or none is left.</summary>
    public void BackTo(Node? screen)
    {
        for (var tries = 0; game.Box is not null || (Top is not null && Top != screen) || SceneDirector.Instance.IsChangeScene()
            || IsStoryOn || (screen is null && game.Shows(OpenMenu)); tries++)
        {
            if (tries == TriesToLeave)
            {
                throw new DriverException($"{Top} can't be left.", game.App);
            }

            // On some screens the back key only asks whether to quit, and a second one answers.
            Close(byKey: tries % 3 < 2);
            game.Wait(PauseSeconds + pause);
        }
    }

    private static bool IsStoryOn => ScenarioManager.Instance?.Node.Children.Any() == true;

    private static bool IsReady([NotNullWhen(true)] Node? node) =>
        node.Alive() && node.ActiveInHierarchy && node.Get<UIButton>()?.IsEnabled != false && node.Get<PriceButton>()?.IsReady != false;

    private void SitThroughAd()
    {
        if (AdsIntegration.Instance._isAds)
        {
            game.WatchAd();
        }
    }

    private void Close(bool byKey)
    {
        if (SceneDirector.Instance.IsChangeScene())
        {
            return;
        }

        if (game.IsOpen<PopupNameInput>() && game.Box is null)
        {
            game.Type("NameInput/Input", PlayerName, submit: true);
        }
        else if (byKey)
        {
            game.Driver.Press(Key.Escape);
        }
        else if (WaysOut.Select(game.Driver.Find).FirstOrDefault(node => node is not null && game.Driver.CanPress(node)) is { } way)
        {
            game.Driver.Press(way);
        }
    }
}
