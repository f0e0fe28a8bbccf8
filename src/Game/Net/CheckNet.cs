namespace Brimoth;

/// <summary>Says when a call may be sent: at once while the background pings are good, else after a ping of its own.</summary>
public sealed class CheckNet : Component
{
    private readonly List<CheckNetObj> _objList = [];

    /// <summary>The callback runs once the server has answered; after the last try the connection ends instead.</summary>
    public void StartPing(Action available, bool isIndicator, bool isMsgBox)
    {
        // Without an address nothing can be asked, and waiting would never end.
        if (WebConnector.Instance._pingURL.Length == 0 || WebConnector.Instance.Background?.GetLevel() == pingChecker.eLevel.good)
        {
            available();
            return;
        }

        _objList.RemoveAll(static probe => probe.IsDestroyed);
        var probe = Node.Add<CheckNetObj>();
        _objList.Add(probe);
        probe.initPing(available, isIndicator, isMsgBox);
    }

    /// <summary>Cancels all connection checks.</summary>
    public void init()
    {
        _objList.ForEach(static probe => probe.Destroy());
        _objList.Clear();
    }
}
