namespace Brimoth.Harness;

/// <summary>
/// Presses each button of a sample several times at one place, as impatient players do, and finds what that changes on the server
/// beyond what one press does, because another button has come up under the pointer.
/// </summary>
public sealed class HastyPresses : IDisposable
{
    /// <summary>Few make it cheap.</summary>
    private const int FramesPerSecond = 20;
    private const float AnswerSeconds = 0.6f;

    private static readonly float[] Times = [0, 0.12f, 0.47f];

    /// <summary>Calls that only read, and those by which the game reports from time to time.</summary>
    private static readonly string[] IdleCalls = ["Get", "Update"];

    private readonly Sample _sample;
    private readonly string _screens;
    private HeadlessGame _game;

    /// <summary>The last presses have changed the account, or have led out of the main scene.</summary>
    private bool _isSpoilt;

    private HastyPresses(Sample sample, bool keepsTemplates)
    {
        _sample = sample;
        _game = Start(keepsTemplates);
        _screens = OpenScreens();
    }

    /// <summary>A line a button, with the calls that went out too many. What looks the same in several samples is pressed once.</summary>
    public static List<string> Faults(IEnumerable<Sample> samples)
    {
        var faults = new List<string>();
        var looks = new HashSet<string>();
        foreach (var sample in samples)
        {
            using var presses = new HastyPresses(sample, keepsTemplates: looks.Count > 0);
            faults.AddRange(presses.FindButtons(looks).Select(presses.FaultOf).OfType<string>().Select(fault => $"{sample.Name}: {fault}"));
        }

        return faults;
    }

    public void Dispose() => _game.Dispose();

    private HeadlessGame Start(bool keepsTemplates)
    {
        var options = _sample.OptionsFor("english") with { KeepsTemplates = keepsTemplates, MachineFonts = false, FramesPerSecond = FramesPerSecond };
        var game = _sample.Play(options);
        game.AllowsErrors = true;
        game.Wait(1);
        return game;
    }

    /// <param name="looks">Of the buttons so far; of the rows of a list the first stands for all.</param>
    private List<string> FindButtons(HashSet<string> looks) => _game.App.Root.AllBelow<UIButton>(activeOnly: true)
        .FindAll(button => button.IsEnabled && _game.Driver.CanPress(button.Node) && looks.Add(LookOf(button)))
        .ConvertAll(button => $"{button.Node}");

    private static string LookOf(UIButton button) => string.Concat(
        $"{button.Node} {button.Node.Get<UISprite>()?.Image} {button.Node.GetBelow<UILabel>()?.Text}".Where(letter => !char.IsDigit(letter)));

    private string? FaultOf(string path)
    {
        if (Press(path, Times) is not { Calls.Count: > 0, Others.Count: > 0 })
        {
            return null;
        }

        // Both in a new game, since earlier presses may have changed the screen. Who presses the same button twice means it.
        var (calls, others) = Press(path, Times);
        foreach (var call in Press(path, Times.Except(others.Keys)).Calls)
        {
            calls.Remove(call);
        }

        return calls.Count == 0 ? null : $"{path} leads on to {string.Join(", ", others.Values)}: {string.Join(", ", calls)}";
    }

    /// <returns>The calls that change something, and the other buttons that took a press, by its time.</returns>
    private (List<string> Calls, Dictionary<float, string> Others) Press(string path, IEnumerable<float> times)
    {
        var node = Reach(path);
        var point = _game.Driver.PointOf(node);
        var earlierCalls = _game.Network.Calls.Count();
        var others = new Dictionary<float, string>();
        var start = _game.Now;
        foreach (var time in times)
        {
            WaitUntil(time);
            _game.Driver.Tap(point);
            if (_game.App.Input.Current is { OnlyScrolls: false, Pressed: { } other } && $"{other}" != path
                && other.Components.Any(component => component.Class.TakesClicks))
            {
                others.Add(time, $"{other}");
            }
        }

        WaitUntil(Times[^1] + AnswerSeconds);
        var calls = _game.Network.Calls.Skip(earlierCalls)
            .Where(call => !Array.Exists(IdleCalls, idle => call.StartsWith(idle, StringComparison.Ordinal))).ToList();
        _isSpoilt = calls.Count > 0 || _game.Log.Errors.Count > 0 || _game.App.Scenes.Current != SceneNames.Main;
        return (calls, others);

        void WaitUntil(float time) => _game.Wait(time - (float)(_game.Now - start).TotalSeconds);
    }

    /// <summary>The button on the sample's screen as it was in the beginning.</summary>
    private Node Reach(string path)
    {
        if (_isSpoilt || !TryReturn() || Find() is not { } node)
        {
            _game.Dispose();
            _game = Start(keepsTemplates: true);
            node = Find() ?? throw new DriverException($"{path} is not there a second time.", _game.App);
        }

        return node;

        Node? Find() => _game.App.Root.AllBelow<UIButton>(activeOnly: true)
            .Find(button => $"{button.Node}" == path && _game.Driver.CanPress(button.Node))?.Node;
    }

    /// <summary>Opening the sample's screen again is much faster than a new game, but not every way there can be gone twice.</summary>
    private bool TryReturn()
    {
        try
        {
            if (OpenScreens() != _screens)
            {
                _game.CloseAll();
                _sample.Open(_game);
            }

            return OpenScreens() == _screens;
        }
        catch (DriverException)
        {
            return false;
        }
    }

    private static string OpenScreens() => string.Join(' ', PopupManager.Instance.Node.AllBelow<PopupBase>(activeOnly: true)
        .Select(popup => popup.GetType().Name)
        .Append($"{MsgBox.Instance.CheckOpenPopupCount()}"));
}
