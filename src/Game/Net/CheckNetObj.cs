/*
 * Pings the server's address until it answers, then destroys itself and runs the caller's
 * callback. initPing must come first, since it stores the callback and the flags before it starts
 * the first try. ResultPing either ends the check or passes on to OnRetry, which waits silently,
 * asks the player, or reports the final error once the tries are used up.
 */
namespace Brimoth;

/// <summary>Pings until the server answers.</summary>
public sealed class CheckNetObj : Component
{
    private const int _maxCount = 255;
    private const float SilentRetrySeconds = 3;
    private const float ConfirmedRetrySeconds = 1;

    private Action _availableCallBack = null!;
    private bool _bIndicator;
    private bool _bMsgBox;
    private int _count;

    public void initPing(Action available, bool isIndicator, bool isMsgBox)
    {
        _availableCallBack = available;
        _bIndicator = isIndicator;
        _bMsgBox = isMsgBox;
        StartPing();
    }

    /// <summary>
    /// StartPing raises _count before it pings, so after the 255th failure 255 &lt; 255 is false
    /// and no further try follows.
    /// </summary>
    private bool IsRetry() => _count < _maxCount;

    private void StartPing()
    {
        _count++;
        CreateIndicator();
        var address = WebConnector.Instance._pingURL;
        Web.Ping(this, address, (_, failure) => ResultPing(address, failure));
    }

    private void ResultPing(string address, Exception? failure)
    {
        if (failure is null)
        {
            RemoveIndicator();
            WebConnector.Instance.Succeeded();
            Destroy();
            _availableCallBack();
        }
        else
        {
            WebConnector.Instance.Failed();
            Log.Warning($"{Util.gettimestamp()} www Request Error [InternetCheck,{_count},{_maxCount}] - {failure.Message}, {address}");
            OnRetry();
        }
    }

    private void OnRetry()
    {
        if (IsRetry() && !_bMsgBox)
        {
            // The indicator stays between silent tries, or a refused connection would show it for a single frame.
            InvokeReal(StartPing, SilentRetrySeconds);
            return;
        }

        // Reached with message boxes on, or after the last try; a confirmed retry shows the
        // indicator again through StartPing.
        RemoveIndicator();
        var message = Texts.Get(WebConnector.CHECK_NET_LANG_ID);
        if (IsRetry())
        {
            WebConnector.ShowFailure(message, OnRetryCallBack);
        }
        else
        {
            WebConnector.OnError(message, "");
        }
    }

    private void OnRetryCallBack(Node box, UIButton button)
    {
        MsgBox.Instance.Close(box);
        // CheckNet.init may destroy this probe while the box is still open; the box is then
        // closed, but no new ping is scheduled.
        if (!IsDestroyed)
        {
            InvokeReal(StartPing, ConfirmedRetrySeconds);
        }
    }

    private void CreateIndicator()
    {
        if (_bIndicator)
        {
            WWWData.createStaticIndicator();
        }
    }

    private void RemoveIndicator()
    {
        if (_bIndicator)
        {
            WWWData.removeStaticIndicator();
        }
    }
}
