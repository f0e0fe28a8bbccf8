namespace Brimoth.Harness;

/// <summary>What must hold whatever a <see cref="Monkey"/> does.</summary>
internal sealed class MonkeyChecks
{
    private const int TrailLength = 12;
    private const int LinesOfAFault = 7;
    private const int TriesToLeave = 150;
    private const float LongestLockSeconds = 60;

    private static readonly string[] WaysOut = ["Close", "Back", "No", "OK", "Skip", "Continue"];

    private readonly HeadlessGame _game;
    private readonly Random _random;
    private readonly MonkeyReport _report;
    private readonly string _run;
    private readonly Queue<string> _trail = [];
    private int _action;
    private bool _expectsFailure;
    private bool _hasLoginGiven;

    public MonkeyChecks(HeadlessGame game, Random random, MonkeyReport report, string run)
    {
        _game = game;
        _random = random;
        _report = report;
        _run = run;
        game.Network.Answered = CheckAnswer;
    }

    public string TopScreen => _game.Box is not null ? "box" : PopupManager.Instance.GetTopPopup()?.Name ?? _game.App.Scenes.Current;

    private bool IsInMain => TopScreen == SceneNames.Main && !SceneDirector.Instance.IsChangeScene();

    public void Note(string step)
    {
        _trail.Enqueue(step);
        if (_trail.Count > TrailLength)
        {
            _trail.Dequeue();
        }
    }

    /// <summary>Until the next login a failure box is no fault.</summary>
    public void ExpectFailure(string cause)
    {
        Note(cause);
        _expectsFailure = true;
    }

    /// <summary>Runs an action and checks the result. The screens that are open when it begins count as reached.</summary>
    public void Run(Action action)
    {
        _action++;
        _report.Reached.UnionWith(PopupManager.Instance.Node.AllBelow<PopupBase>().Select(popup => popup.GetType()));
        try
        {
            action();
        }
        catch (DriverException exception)
        {
            Report(exception.Message);
        }

        _game.Log.Errors.ForEach(Report);
        _game.Log.Errors.Clear();
        _game.Log.Infos.Clear();
        if (!_expectsFailure && _game.Box?.Contains("ErrorCode", StringComparison.Ordinal) == true)
        {
            Report($"A failure box without a cause: {_game.Box}");
        }
    }

    /// <summary>All that can be pressed. The game may lock the screen, but not for good.</summary>
    public List<Node> WaitForTargets()
    {
        for (var waited = 0f; waited < LongestLockSeconds && !_game.App.IsQuitting && !_game.Network.IsDown; waited += 0.25f)
        {
            if (Targets() is { Count: > 0 } targets)
            {
                return targets;
            }

            _game.Wait(0.25f);
        }

        if (!_game.App.IsQuitting && !_game.Network.IsDown)
        {
            Report($"Nothing can be pressed on {TopScreen}.");
            _game.App.Quit();
        }

        return Targets();
    }

    /// <summary>Every screen can be left, and the next login finds what the game showed last.</summary>
    public void LeaveAndLogInAgain()
    {
        _game.Network.DropFaults();
        Leave();
        _game.Fights = false;
        WaitForAnswers();
        SampleBattle.TakeBackStrength();

        // The login leads to a normal world, and other worlds have presets of their own.
        var canCompare = IsInMain && _game.Battle?._designWorld.IsNormalWorld() == true && WebConnector.IsActive();
        var (player, day) = (Global.Instance._User._id, _game.Now.Date);
        GameStart.End(_game.App);
        var before = Possessions();
        _hasLoginGiven = false;
        _game.LogInAgain(isKilled: true);
        if (canCompare && !_hasLoginGiven && (player, day) == (Global.Instance._User._id, _game.Now.Date)
            && Possessions() is var after && !before.SetEquals(after))
        {
            Report($"Before the login: {string.Join(", ", before.Except(after))}; after it: {string.Join(", ", after.Except(before))}");
        }

        (_game.Fights, _expectsFailure) = (true, false);
    }

    private static HashSet<string> Possessions() =>
    [
        .. TableManager.Require<DesignItem>()._data.Where(item => !Inventory.IsApType(item._id))
            .Select(item => $"item {item._id} x{Global.Instance._inventory.GetCount(item._id)}"),
        .. Global.Instance.Bonuses._contentsFunctionSum.Select(bonus => $"bonus {bonus._designId}/{bonus._condition} {bonus._value:G6}"),
    ];

    /// <summary>Quitting waits only briefly, and what the game has not heard of it can't show.</summary>
    private void WaitForAnswers()
    {
        for (var waited = 0f; waited < LongestLockSeconds && !WebConnector.GetClearState() && !_game.App.IsQuitting; waited += 0.25f)
        {
            _game.Wait(0.25f);
        }
    }

    private void Leave()
    {
        for (var tries = 0; !IsInMain && !_game.App.IsQuitting; tries++)
        {
            if (tries == TriesToLeave)
            {
                Report($"{TopScreen} can't be left.");
                return;
            }

            var targets = WaitForTargets();
            if (SleepMode.IsAsleep && targets.Find(node => node.Name == "Thumb") is { } thumb)
            {
                _game.Driver.Drag(thumb, new(600, 0));
            }
            else if (tries % 3 < 2 || targets.Count == 0)
            {
                // Twice in a row, since the press between may open again what the first has closed.
                _game.Driver.Press(Key.Escape);
            }
            else
            {
                _game.Driver.Press(targets.Find(node => WaysOut.Contains(node.Name)) ?? targets[_random.Next(targets.Count)]);
            }

            _game.Wait(0.5f);
        }
    }

    private List<Node> Targets() => [.. _game.App.Root.AllBelow<Collider>(activeOnly: true).Select(area => area.Node).Where(_game.Driver.CanPress)];

    private void CheckAnswer(string call, WWWData.STATE result)
    {
        // The reward for the time away, and the boosts that renew themselves for whoever has bought off the ads.
        _hasLoginGiven |= call is "OfflineReward" or "PlayAds" && result == WWWData.STATE.STATE_SUCCESS;
        if (result == WWWData.STATE.STATE_CHANGE_SCENE)
        {
            Report($"The server finds {call} out of step.");
        }
    }

    private void Report(string fault)
    {
        var lines = fault.Split('\n');
        _report.Add(
            string.Concat(lines.Take(3)),
            $"{string.Join('\n', lines.Take(LinesOfAFault))}\n  {_run}, action {_action}, after: {string.Join(" > ", _trail)}");
    }
}
