namespace Brimoth;

/// <summary>
/// A watchdog for the steps from the title to the main scene. A step that neither ends nor waits for the player within
/// the timeout is named in the log and to the player, who can then restart.
/// </summary>
public sealed class StartWatch : KeptService<StartWatch>
{
    public const string DownloadStep = "download";

    /// <summary>Longer than any single wait that ends with a message of its own, except for a server that starts slowly.</summary>
    internal const float StallTimeout = 40;

    /// <summary>The seconds that a step takes when nothing delays it.</summary>
    private const float UsualStepSeconds = 2;

    private const int StuckText = 100040;

    private string _step = "";
    private float _waited;

    /// <summary>The step under way; empty once the main scene runs.</summary>
    public static string Current => _instance.Alive() ? _instance._step : "";

    /// <summary>A step is running that faster frames would finish sooner. A long step is waiting for I/O instead.</summary>
    public static bool IsWorking => Current is not ("" or DownloadStep) && Instance._waited < UsualStepSeconds && !IsAsking;

    // Waiting for the player is not a stall.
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

    /// <summary>The main scene is reached.</summary>
    public static void End() => Step("");

    protected override void OnUpdate()
    {
        if (_step.Length == 0)
        {
            return;
        }

        // Capped: after the machine has slept, one frame may last hours.
        _waited = IsAsking ? 0 : _waited + Math.Min(Time.RealDelta, 1);
        if (_waited > StallTimeout)
        {
            var (step, reason) = (_step, $"The start stands still at the step \"{_step}\".");
            End();
            Log.Output.Error(reason);

            // The first steps have no texts yet.
            WebConnector.OnError(Texts.Format(StuckText, step) is { Length: > 0 } text ? text : reason, "");
        }
    }
}
