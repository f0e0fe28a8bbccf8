namespace Brimoth;

/// <summary>
/// Tells once when a reward for staying is ready. The minutes of the next one run only from the claim on, so whoever doesn't know loses
/// time.
/// </summary>
public static class StayNotice
{
    private const int ReadyText = 825029;
    private const float Seconds = 4;

    /// <summary>What greets a returning player opens a moment after the fight has begun, and would lie below the toast.</summary>
    private const float QuietSeconds = 5;

    private static (int EventIdx, int Step, DateTime Day)? _told;
    private static double? _quietSince;

    /// <summary>The next account gets a notice of its own.</summary>
    public static void Clear() => (_told, _quietSince) = (null, null);

    public static void Check()
    {
        var now = Time.Now;
        var isQuiet = MainScene.CurrentBattle is { IsPlaying: true } && !PopupManager.Instance.IsAnyScreenOpen();
        _quietSince = isQuiet ? _quietSince ?? now : null;
        if (!(now - _quietSince >= QuietSeconds) || FindReady() is not { } ready || ready == _told)
        {
            return;
        }

        _told = ready;
        InstanceMsg.AddMsg(Texts.Get(ReadyText), duration: Seconds);
    }

    /// <summary>The first reward of the day asks for no stay, and needs no notice.</summary>
    private static (int EventIdx, int Step, DateTime Day)? FindReady()
    {
        foreach (var item in Global.Instance._eventManager.GetStayEvents())
        {
            if (item.CalcSteps().Find(static step => step is { _value1: > 0 } && step.GetState() == RewardState.Ready) is { } step)
            {
                return (item._eventIdx, step._idx, Util.GetCurrentTime().Date);
            }
        }

        return null;
    }
}
