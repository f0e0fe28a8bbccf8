namespace Brimoth;

/// <summary>
/// One call to the game server: its request, its answer, and what happens with it. Get one from
/// <see cref="WebConnector.Add"/>, fill its request, and send it with <see cref="Req()"/>. It is used once.
/// </summary>
public abstract partial class WWWData : Component
{
    /// <summary>For reports that the game sends by itself: a bad line must not end the session over them.</summary>
    protected const short PersistentTries = 255;

    private const short UsualTries = 3;
    private const long DefaultGoldLimit = 9_000_000_000_000_000_000;
    private const int NoAdsFlagCount = 10;

    /// <summary>Runs after every answer, also one whose records were not applied.</summary>
    public AckCallBack? _callBack;

    private readonly List<UIButton> _reqButton = [];
    private bool _isOver;

    public delegate void AckCallBack(WWWData www);

    /// <summary>Below the server's address.</summary>
    public string _path { get; private set; } = "";

    public WebFormat? _webFormat { get; private set; }

    /// <summary>The batch that this call is part of.</summary>
    public WWWLoader? _loader { get; internal set; }

    /// <summary>Sent at once, bypassing the queue.</summary>
    public bool _async { get; internal set; }

    /// <summary>For <see cref="_callBack"/>: the server has done what was asked, and the answer's handler has run.</summary>
    public bool IsApplied { get; private set; }

    // ---- Overridable behaviour

    /// <summary>False sends a plain GET.</summary>
    public virtual bool _isPost => true;

    /// <summary>Refused when the last call of the class went out less than 400 ms ago.</summary>
    public virtual bool IsGuarded => true;

    public virtual short Tries => UsualTries;

    /// <summary>Whether the busy indicator may be shown.</summary>
    public virtual bool isIndicator() => IsIndicator();

    /// <summary>Asked just before the call leaves the queue; false drops it.</summary>
    public virtual bool Correction() => true;

    /// <summary>The server could not be reached.</summary>
    protected virtual void OnFailed() { }

    /// <summary>
    /// Runs once, however the call ends: answered with any code, failed, refused or dropped. Clear "request pending"
    /// flags here, not in the answer's handler.
    /// </summary>
    protected virtual void OnEnd() { }

    protected virtual string init() => $"api/{GetType().Name.Replace("WWW", "")}/";

    /// <summary>How analytics name the call.</summary>
    internal string ReportName => $" {GetType().Name["WWW".Length..]}";

    internal abstract ReqParam Request { get; }

    internal abstract Type AckType { get; }

    /// <summary>Applies the answer; null when it has failed.</summary>
    protected abstract AckParam? Ack();

    /// <summary>Takes the answer as it was read. Nothing is applied yet.</summary>
    protected abstract void SetAnswer(AckParam answer);

    protected override void OnCreate() => _path = init();

    // ---- Sending

    public bool Req(UIButton button)
    {
        BtnLock(button);
        return Req();
    }

    /// <summary>False when the guard refused it; the call is then gone.</summary>
    public virtual bool Req()
    {
        _webFormat = WebConnector.CreateWebFormat(this);
        _reqButton.ForEach(static button => button.IsEnabled = false);
        if (!CheckRequestSpanTime.Check(this))
        {
            Dispose();
            return false;
        }

        TakeSteps();
        var request = _webFormat._reqParam;
        request._isSleepMode = SleepMode.IsAsleep;
        request._isGoldLimit = TableManager.GameConfig("goldLimit", DefaultGoldLimit) is > 0 and var limit
            && Inventory._itemMoney.Get(ItemIds.Gold)?._count >= limit;
        request._TestDelayMilliseconds = Math.Max(0, WebConnector.Instance._TestDelayMilliseconds);
        WebConnector.Request(_webFormat);
        return true;
    }

    /// <summary>The button can't be pressed until the answer is there.</summary>
    public void BtnLock(UIButton? button)
    {
        if (!button.Alive())
        {
            return;
        }

        if (_reqButton.Contains(button))
        {
            Log.Warning($"UI - Duplicate Button 2 - {button.Node.Name},{button.Node.Parent?.Name}");
        }

        _reqButton.Add(button);
    }

    public void BtnUnLock()
    {
        foreach (var button in _reqButton)
        {
            if (button.Alive())
            {
                button.IsEnabled = true;
            }
        }
    }

    // ---- Answering

    /// <summary>Checks the answer's result code and applies it.</summary>
    /// <param name="answer">Null when there was none.</param>
    /// <param name="reason">The code that the call ended with.</param>
    internal bool Result(AckParam? answer, out STATE reason)
    {
        PopupWait.Close(this);
        End();
        reason = STATE.STATE_ERROR;
        if (answer is null)
        {
            OnFailed();
            return false;
        }

        SetAnswer(answer);

        // The callback still sees the server's own code.
        var judged = answer.Plain();
        try
        {
            if (GetAckState(judged))
            {
                judged = Ack();
                IsApplied = true;
            }
        }
        catch (Exception e)
        {
            Log.Error($"The answer of {GetType().Name} was not applied whole: {e}");

            // Without the player's state there is no game to go on with.
            judged = _loader is null ? judged : null;
        }

        try
        {
            _callBack?.Invoke(this);
        }
        catch (Exception e)
        {
            Log.Error($"The sender of {GetType().Name} failed: {e}");
        }

        reason = judged?._result ?? STATE.STATE_ERROR;
        return reason == STATE.STATE_SUCCESS;
    }

    /// <summary>Ends the call: its buttons work again, and it is gone.</summary>
    public void Dispose()
    {
        if (!IsDestroyed)
        {
            End();
            BtnUnLock();
            removeIndicator();
            PopupWait.Close(this);
            WebConnector.Destroy(this);
        }
    }

    private void End()
    {
        if (!_isOver)
        {
            _isOver = true;
            ReleaseSteps();
            OnEnd();
        }
    }

    /// <summary>Ten numbers; the one at the player's id modulo 10 says whether he has bought ad removal.</summary>
    protected static List<int> NoAdsFlags()
    {
        var flags = new int[NoAdsFlagCount];
        flags[Math.Abs(Global.Instance._User._id % NoAdsFlagCount)] = Global.Instance._gameData.IsNoAds ? 1 : 0;
        return [.. flags];
    }
}
