namespace Brimoth;

/// <summary>
/// The connection to the game server. It sends one queued call at a time, each after a check that the server is
/// reachable, and returns to the title scene after a failure.
/// </summary>
public sealed class WebConnector : KeptService<WebConnector>
{
    // Numbers of texts
    public const int MAINTERNANCE_LANG_ID = 46049;
    public const int CHECK_NET_LANG_ID = 46050;
    public const int FAILED_NET_LANG_ID = 46051;
    public const int CHECK_VERSION_LANG_ID = 46052;
    public const int BLOCKED_USER_LANG_ID = 46054;
    public const int CHECK_REQUESTKEY_DEVICE_LANG_ID = 46149;
    public const int CHECK_REQUESTKEY_KICK_LANG_ID = 46150;

    private readonly List<WWWData> _requestQueue = [];
    private readonly List<WWWData> _WWWDatas = [];
    private readonly List<WWWRequest> _requests = [];
    private WWWData? _current;
    private bool _isActive;
    private bool _isLock;
    private long _failedSince;
    private CheckNet _checkNet = null!;
    private pingChecker? _pingChecker;

    /// <summary>One at a time: after a failed search, the next would start the server anew before the player has read why.</summary>
    private Task _search = Task.CompletedTask;

    // ---- Connection state

    /// <summary>Given at login; the session's secret.</summary>
    public string _requestKey { get; set; } = "";

    public bool _HTTPS { get; private set; }

    public string _defaultURL { get; private set; } = "";

    public string _pingURL { get; private set; } = "";

    /// <summary>The same for all runs on this machine.</summary>
    public string _clientUDID { get; private set; } = "";

    /// <summary>Follows the last answer: requests are compressed when it was.</summary>
    public bool _doCompress { get; internal set; }

    public accountPermission.eType _accountPermission { get; set; }

    /// <summary>Asks the server to answer that much later, to try slow connections.</summary>
    public int _TestDelayMilliseconds { get; set; }

    /// <summary>A content failure was reported since the title scene last started.</summary>
    public bool _isNetworkError { get; set; }

    /// <summary>
    /// 0 while the network is healthy, else the milliseconds of the first failure since the last success. Work that counts
    /// time holds back while it is set.
    /// </summary>
    public static long _isRetry => _instance.Alive() ? _instance._failedSince : 0;

    internal MessageHelper Messages => field ??= new MessageHelper(
        // The program's own server keeps its accounts, and the setting, in that folder.
        GameStart.Options?.Codec ?? CodecSettings.Of(Path.Combine(App.Options.DataFolder, "server")));

    internal pingChecker? Background => _pingChecker;

    /// <summary>The timeout of one attempt.</summary>
    internal TimeSpan RequestTimeout { get; set; } = TimeSpan.FromSeconds(15);

    internal TimeSpan PingTimeout { get; set; } = TimeSpan.FromSeconds(5);

    protected override void OnCreate()
    {
        _clientUDID = InstallId(App.Options.DataFolder);
        _checkNet = Node.Add<CheckNet>();
        WireJson.Prepare();

        // Read now, while the server starts. What fails on a full disk is tried again when it is needed.
        _ = Messages;
    }

    // ---- Setting up

    public static void setConnectInfo(bool isHttps, string host, string port)
    {
        Instance._HTTPS = isHttps;
        Instance._defaultURL = string.Format(host, port);
    }

    public static void setConnectPingInfo(string address, string port)
    {
        Instance._pingURL = string.Format(address, port);
        Instance._pingChecker?.SetAddress(address, port);
    }

    /// <summary>Once the connection file is there.</summary>
    public static void AttachPingChecker()
    {
        if (!Instance._pingChecker.Alive())
        {
            Instance._pingChecker = Instance.Node.AddChild(nameof(pingChecker)).Add<pingChecker>();
            Instance._pingChecker.init(Config.GetConnectConfig("PING_CHECKER"));
        }
    }

    // ---- Calls

    public static T Add<T>() where T : WWWData, new()
    {
        var www = Instance.Node.Add<T>();
        Instance._WWWDatas.Add(www);
        return www;
    }

    /// <summary>A call of that class that is still pending.</summary>
    public static T? Get<T>() where T : WWWData => Instance.Node.Get<T>();

    public static bool IsReq<T>() where T : WWWData => Get<T>() is not null;

    public static bool IsReq<T>(Func<T, bool> matches) where T : WWWData => Instance._WWWDatas.OfType<T>().Any(matches);

    /// <summary>
    /// A call that may spend goods is unanswered, so the inventory may show more than the server has. No step may be taken ahead
    /// of the server meanwhile: it could not be paid, and its refusal would reload the game.
    /// </summary>
    public static bool IsSpending => Instance._current?.MaySpend == true || Instance._requestQueue.Exists(static www => www.MaySpend);

    /// <summary>Steps that the client has taken ahead of the server are being saved.</summary>
    public static bool IsSavingSteps => Instance._current?.IsSavingSteps == true || Instance._requestQueue.Exists(static www => www.IsSavingSteps);

    /// <summary>While locked, queued calls wait.</summary>
    public static void SetLock(bool isLock) => Instance._isLock = isLock;

    /// <summary>Takes a call back that has not left yet; false when it is not in the queue.</summary>
    public static bool RemoveQueue(WWWData www)
    {
        var wasQueued = Instance._requestQueue.Remove(www);
        if (wasQueued)
        {
            www.Dispose();
        }

        return wasQueued;
    }

    /// <summary>The same for all queued calls of a class.</summary>
    public static bool RemoveQueue<T>() where T : WWWData
    {
        var queued = Instance._requestQueue.FindAll(static www => www is T);
        queued.ForEach(static www => RemoveQueue(www));
        return queued.Count > 0;
    }

    internal static void Destroy(WWWData www)
    {
        Instance._WWWDatas.Remove(www);
        www.Destroy();
    }

    // ---- Starting and stopping. Both drop everything in flight.

    public static void Login()
    {
        Start();
        Add<WWWGetSession>().Req();
    }

    public static void Connect() => Add<WWWConnect>().Req();

    public static void Start()
    {
        SetState(true);
        Instance.Succeeded();
    }

    public static void Stop()
    {
        SetState(false);
        Instance.Failed();
    }

    public static void SetState(bool isActive)
    {
        var connector = Instance;
        WWWData?[] dropped = [connector._current, .. connector._requestQueue, .. connector._WWWDatas];
        connector._current = null;
        connector._requestQueue.Clear();
        foreach (var www in dropped)
        {
            www?.Dispose();
        }

        CheckRequestSpanTime.CheckDicClear();
        connector._requests.ForEach(static request => request.Destroy());
        connector._requests.Clear();
        connector._checkNet.init();
        PopupWait.Unlock();
        connector._isActive = isActive;
    }

    public static bool IsActive() => !_instance.Alive() || _instance._isActive;

    /// <summary>No call is queued or in flight.</summary>
    public static bool GetClearState() =>
        !_instance.Alive() || _instance is { _requestQueue.Count: 0, _current: null, _requests.Count: 0 };

    // ---- Sending

    internal static WebFormat CreateWebFormat(WWWData www)
    {
        var request = www.Request;
        request._time = Util.GetCurrentTime();
        request._version = Version.Current;
        request._ePlatForm = ePlatform.aos;
        request._nLangType = (int)Option.GetLanguage();
        request._langCode = Global.Instance._systemLocaleLanguage;
        request._countryCode = Global.Instance._systemLocaleCountry;
        request._clientUDID = Instance._clientUDID;
        return new WebFormat
        {
            _URL = getConnectURL(request, www._path),
            _reqParam = request,
            _www = www,
            _tryMaxCount = www.Tries,
        };
    }

    /// <summary>The connection file may send single calls to a server of their own.</summary>
    public static string getConnectURL(ReqParam request, string path)
    {
        var name = request.GetType().Name;
        var host = Config.GetConnectConfig($"{name}_IP");
        var port = Config.GetConnectConfig($"{name}_PORT");
        var server = host.Length > 0 && port.Length > 0 ? string.Format(host, port) : Instance._defaultURL;
        return $"{(Instance._HTTPS ? "https" : "http")}://{server}{path}";
    }

    internal static void Request(WebFormat format)
    {
        var connector = Instance;
        if (!connector._isActive)
        {
            return;
        }

        if (format._www._async)
        {
            WWWRequest.Request(format, connector.callBack);
        }
        else
        {
            connector._requestQueue.Add(format._www);
        }
    }

    /// <summary>Pings until the server is reachable, then runs the callback.</summary>
    /// <param name="isMsgBox">The player is asked before each further try.</param>
    public static void Check(Action available, bool isIndicator, bool isMsgBox) =>
        Instance._checkNet.StartPing(available, isIndicator, isMsgBox);

    protected override void OnUpdate()
    {
        if (_isActive && !_isLock && _current is null && _requestQueue is [var next, ..])
        {
            _requestQueue.RemoveAt(0);
            _current = next;
            Check(EndCheckNet, next.isIndicator(), isMsgBox: App.Scenes.Current == SceneNames.Login);
        }
    }

    private void EndCheckNet()
    {
        if (_current is not { _webFormat: { } format } current)
        {
            return;
        }

        if (!current.Correction())
        {
            _current = null;
            current.Dispose();
            return;
        }

        current.createIndicator(immediately: false);
        WWWRequest.Request(format, callBack);
    }

    internal WWWRequest AddRequest()
    {
        var request = Node.Add<WWWRequest>();
        _requests.Add(request);
        return request;
    }

    internal void Destroy(WWWRequest request)
    {
        _requests.Remove(request);
        request.Destroy();
    }

    // ---- Answers

    /// <summary>Handles the answer to a request, or its failure.</summary>
    private void callBack(WebFormat format, AckParam? answer)
    {
        var www = format._www;
        var loader = www._loader;
        try
        {
            if (www.Result(answer, out var reason))
            {
                loader?.Ack();
                return;
            }

            loader?.OnFailed();
            if (!www._async || loader is not null)
            {
                Report(www, answer is not null, reason);

                // The game's own server names a text when the player can help, as with a full disk.
                var advice = answer is { _result: WWWData.STATE.STATE_ERROR } && WWWData.TextNumber(answer) is { } text
                    ? $"\n{Texts.Get(text)}"
                    : "";
                OnError(Texts.Get(FAILED_NET_LANG_ID) + advice, answer is null ? "N" : "C");
            }
        }
        finally
        {
            if (_current == www)
            {
                _current = null;
            }

            www.Dispose();
        }
    }

    private void Report(WWWData www, bool isAnswered, WWWData.STATE reason)
    {
        if (isAnswered && !_isNetworkError)
        {
            var name = www.GetType().Name;
            AnalyticsIntegration.Instance.LogTiming($"ContentError_{name}", 1, www.ReportName, reason.ToString());
            AnalyticsIntegration.Instance.LogTiming("ContentError", 1, www.ReportName, reason.ToString());
            _isNetworkError = true;
        }
    }

    internal void Succeeded() => _failedSince = 0;

    internal void Failed()
    {
        if (_search.IsCompleted)
        {
            _search = FindServerAgain();
        }

        if (_failedSince < 1)
        {
            _failedSince = Util.gettimeof64bit();
        }
    }

    /// <summary>
    /// A server of our own may have died: then this starts it again, and the next try finds it. When another program has taken its
    /// address meanwhile, the game begins anew at the new one; when the player must help the server to start, the title tells him.
    /// </summary>
    private async Task FindServerAgain()
    {
        if (GameStart.Options is not { FindServer: { } find, ServerAddress: { Length: > 0 } known })
        {
            return;
        }

        var search = find();
        await Task.WhenAny(search);
        if (GameStart.Options.ServerAddress != known)
        {
            return;
        }

        var isFailed = search.Exception?.GetBaseException() is ServerStartException;
        GameStart.FailedSearch = isFailed ? search : null;
        if ((isFailed || (search.IsCompletedSuccessfully && search.Result != known)) && App.Scenes.Current != SceneNames.Title)
        {
            GameStart.SetServer("");
            Stop();
            SceneDirector.Instance.IsReloadNoticeDue = !isFailed;
            SceneDirector.Instance.ForceChangeScene(SceneNames.Title, SceneDirector.LoadingType.FadeEffect);
        }
    }

    // ---- Fatal errors

    /// <summary>Stops the connection and tells the player why; his answer, or time, leads back to the title scene.</summary>
    /// <param name="autoReturn">False leaves the box until somebody answers it.</param>
    public static void OnError(string message, string errorCode, bool autoReturn = true)
    {
        End($"StopPopup [WebConnector.OnError] - {message}\n ErrorCode : {errorCode}");
        ShowFailure(
            errorCode.Length == 0 ? message : $"{message}\n ErrorCode : {errorCode}",
            OnErrorCallBack,
            autoReturn);
    }

    /// <summary>Stops the connection during maintenance, on a page that links to the announcement.</summary>
    public static void OnMaintenance(string message, string link)
    {
        End($"PopupMaintenance - {message}\n ErrorCode : ");
        var page = MsgBox.ShowFailure(() =>
        {
            if (PopupManager.Instance.Show<PopupMaintenance>(PopupManager.PopupAnimation.Open) is not { } popup)
            {
                return null;
            }

            popup.InitPopup(message, link);
            MakeModal(popup.Node, autoReturn: true);
            return popup.Node;
        });
        if (page is null)
        {
            ShowFailure(message, OnErrorCallBack);
        }
    }

    private static void End(string reason)
    {
        Stop();

        // It may wait for an answer that no longer comes, and would lie above the box that says so.
        PopupLock.Close();
        SceneDirector.GetCurScene()?.ConnectionLost();
        Log.Warning($"{Util.gettimestamp()} {reason}");
    }

    /// <summary>A box that neither the back key nor a change of scene takes away.</summary>
    internal static void ShowFailure(string message, MsgBox.PopupMessage callBack, bool autoReturn = true) =>
        MsgBox.Instance.ShowFailure(MsgBox.MSGBOXTYPE.MsgBox_One, message, callBack, box => MakeModal(box, autoReturn));

    /// <summary>The back key does nothing; time alone may lead back to the title scene.</summary>
    internal static void MakeModal(Node box, bool autoReturn)
    {
        box.GetOrAdd<PopupIgnoreBackButton>();
        var minutes = TableManager.GameConfig("networkerror_autoClickTime", 0);
        if (autoReturn && minutes > 0)
        {
            box.GetOrAdd<SceneChangeTimer>().Init(SceneNames.Title, minutes * (int)TimeSpan.SecondsPerMinute);
        }
    }

    public static void OnErrorCallBack(Node box, UIButton button)
    {
        SceneDirector.Instance.ForceChangeScene(SceneNames.Title, SceneDirector.LoadingType.FadeEffect);
        MsgBox.Instance.Close(box);
    }

    /// <summary>Names this installation, and nothing else about the machine.</summary>
    private static string InstallId(string folder)
    {
        var file = Path.Combine(folder, "install-id");
        var id = Guid.NewGuid().ToString("N");
        try
        {
            if (File.Exists(file) && File.ReadAllText(file) is { Length: 32 } known)
            {
                return known;
            }

            File.WriteAllText(file, id);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The installation's id could not be kept: {e.Message}");
        }

        return id;
    }
}
