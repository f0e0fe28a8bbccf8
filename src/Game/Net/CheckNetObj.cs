namespace Brimoth;

/// <summary>Pings until the server answers.</summary>
public sealed class CheckNetObj : Component
{
    private const int _maxCount = 255;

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

    private void StartPing()
    {
        _count++;
        if (_bIndicator)
        {
            WWWData.createStaticIndicator();
        }

        var address = WebConnector.Instance._pingURL;
        Web.Run(this, WebConnector.Instance.PingTimeout, stop =>
            Web.Get(address, stop), (_, failure) => ResultPing(address, failure));
    }

    private void ResultPing(string address, Exception? failure)
    {
        // The indicator stays between silent tries, or a refused connection would show it for a single frame.
        if (_bIndicator && (failure is null || _bMsgBox))
        {
            WWWData.removeStaticIndicator();
        }

        if (failure is null)
        {
            WebConnector.Instance.Succeeded();
            Destroy();
            _availableCallBack();
            return;
        }

        WebConnector.Instance.Failed();
        Log.Warning(
            $"{Util.gettimestamp()} www Request Error [InternetCheck,{_count},{_maxCount}] - {failure.Message}, {address}");
        var message = TableManager.String(WebConnector.CHECK_NET_LANG_ID);
        if (_count >= _maxCount)
        {
            WebConnector.OnError(message, "");
        }
        else if (_bMsgBox)
        {
            WebConnector.ShowFailure(message, OnRetryCallBack);
        }
        else
        {
            InvokeReal(nameof(StartPing), 3);
        }
    }

    private void OnRetryCallBack(Node box, UIButton button)
    {
        MsgBox.Instance.Close(box);
        if (!IsDestroyed)
        {
            InvokeReal(nameof(StartPing), 1);
        }
    }
}
