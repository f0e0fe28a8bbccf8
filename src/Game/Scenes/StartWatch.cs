namespace Brimoth;

/// <summary>
/// Watches the road from the title to the main scene. Each step says that it begins; one that neither ends nor asks the
/// player anything for too long is named in the log and to the player, who can then begin anew.
/// </summary>
public sealed class StartWatch : KeptService<StartWatch>
{
    /// <summary>Longer than any single wait that ends with a message of its own.</summary>
    internal const float TimeLimit = 40;

    /// <summary>Seconds that a step takes which nothing holds up.</summary>
    private const float Brief = 2;

    private const int StuckText = 100040;

    private string _step = "";
    private float _waited;

    /// <summary>The step under way; empty once the main scene runs.</summary>
    public static string Current => _instance.Alive() ? _instance._step : "";

    /// <summary>
    /// A step runs, and the player can do nothing but wait for it. One that takes long waits for something else than frames.
    /// </summary>
    public static bool IsWorking => Current is not ("" or "download") && Instance._waited < Brief && !IsAsking;

    // A player who reads is no standstill.
    private static bool IsAsking => MsgBox.Instance.CheckOpenPopup()
        || PopupManager.Instance.GetTopPopup()?.Get<PopupBase>() is not (null or PopupLock or PopupWait);

    /// <summary>Called with the name of each step as it begins.</summary>
    public static Action<string>? Began { get; set; }

    public static void Step(string step)
    {
        Instance._step = step;
        Instance._waited = 0;
        Began?.Invoke(step);
    }

    /// <summary>The player has arrived.</summary>
    public static void End() => Step("");

    protected override void OnUpdate()
    {
        if (_step.Length == 0)
        {
            return;
        }

        // The hours for which the machine slept are one long frame.
        _waited = IsAsking ? 0 : _waited + Math.Min(App.Time.RealDelta, 1);
        if (_waited > TimeLimit)
        {
            var (step, reason) = (_step, $"The start stands still at the step \"{_step}\".");
            End();
            Log.Output.Error(reason);

            // The first steps have no texts yet.
            WebConnector.OnError(TableManager.CommonString(StuckText) is { Length: > 0 } text ? string.Format(text, step) : reason, "");
        }
    }
}
