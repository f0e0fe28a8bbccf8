/*
 * Counts one schedule down. Process subtracts the seconds it is handed, and when the call is due
 * it spends one of the allowed sends, restarts the interval and then builds and sends the request.
 */
namespace Brimoth;

/// <summary>One periodic call.</summary>
internal sealed class AutoRequestData(AutoRequest.Config config, Func<Node, WWWData> make)
{
    private long _reqCount = config._maxReqCount;
    private double _reqTime = config._startDelaySeconds;
    private DateTime _lastReqTime = Util.GetCurrentTime();

    public bool IsUsedUp => _reqCount <= 0;

    public void Process(Node node, float seconds)
    {
        // Goes on falling below zero outside the active scenes, so the call goes out at the first
        // check in a matching scene.
        _reqTime -= seconds;
        if (IsUsedUp || !IsDue())
        {
            return;
        }

        _reqCount--;
        _reqTime = config._intervalSeconds;
        _lastReqTime = Util.GetCurrentTime();
        make(node).Req();
    }

    private bool IsDue() =>
        (config._isDaily && _lastReqTime.Date != Util.GetCurrentDay()) || (_reqTime <= 0 && IsInActiveScene());

    private bool IsInActiveScene() =>
        SceneDirector.GetCurScene()?.GetType().Name is { } scene
        && config._activeSceneList.Any(name => scene.Contains(name, StringComparison.OrdinalIgnoreCase));
}
