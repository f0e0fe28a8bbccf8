/*
 * Runs the life of the chat client: Init creates it, the acknowledgements mark it as connected and
 * rejoin the channels, and Close destroys it. Resume, waking and the return from a pause all start
 * it through InitIfWanted, so chat stays closed while it is unwanted or the device sleeps.
 * OnUpdate either follows the guild or times the lack of a connection, and after too long closes
 * the client and schedules a new Init. Each start is counted, and the count decides when the next
 * server in the list takes over.
 */
using System.Globalization;
using System.Text.Json;
using Brimoth.ChatSocketIO;
using EventType = Brimoth.ChatSocketIO.SocketIO.EventType;
using Language = Brimoth.SupportLanguage.Language;

namespace Brimoth;

/// <summary>The connection: choosing a server, starting, watching and closing.</summary>
public sealed partial class ChatManager
{
    private const double _reconnectElapseSeconds = 60;
    private const double _autoReconnectElapseSeconds = 300;
    private const float RestartDelay = 0.2f;

    private SocketIO_Chat? _chatSocket;
    private bool _init;
    private bool _isActvie;
    private bool _isConnect;
    private double _disconnectedTime;
    private string[]? _chatIPList;

    /// <summary>For each server, the number of starts from which it is taken.</summary>
    private string[] _ipChoiceList = [];
    private int _currentIndex;
    private int _retryCount;

    /// <summary>The channel of this device's country or language.</summary>
    public string _initChannel { get; private set; } = "1";

    public static bool IsEnabled => Config.GetConnectConfig("SOCKET_IO_CHAT_FLAG") == "1";

    /// <summary>When the main scene opens, and from time to time: starts a chat that is wanted and closed.</summary>
    public void Resume()
    {
        // A flag of "0" turns chat on without waiting for the player; any other value leaves the
        // present choice as it is.
        Global.Instance._isChatOn |= Config.GetConnectConfig("SOCKET_IO_CHAT_JOINBYTOUCH_FLAG") == "0";
        if (!Global.Instance._isChatOn)
        {
            SetOfflineChat();
            return;
        }

        InitIfWanted();
        UpdateLineChat();
    }

    public void Init()
    {
        if (_init)
        {
            return;
        }

        (_initChannel, _init, _isActvie) = (FirstChannel(), true, IsEnabled);
        // Read once and kept over Close, so that _currentIndex goes on pointing into the same
        // list; Clear drops the list and the index together.
        if (_chatIPList is null)
        {
            _chatIPList = Config.GetConnectConfig("SOCKET_IO_CHAT_IP").Split(',');
            _ipChoiceList = Config.GetConnectConfig("SOCKET_IO_CHAT_IP_CHOICE").Split(',');
        }

        // _init is already true here even when chat is disabled, so it does not prove that a
        // client exists.
        if (!_isActvie || _chatSocket is not null)
        {
            return;
        }

        Log.Normal($"targetIP: {_chatIPList[_currentIndex]}");
        _chatSocket = WebConnector.Instance.Node.Add<SocketIO_Chat>();
        _chatSocket.Initialize(_chatIPList[_currentIndex], Config.GetConnectConfig("SOCKET_IO_CHAT_NAMESPACE"));
        SetReceivers(_chatSocket);
        // Comes after the address has been used, so a change of server takes effect only at the
        // next start.
        UpdateRetryServer();
    }

    /// <summary>Channels and lines stay.</summary>
    public void Close()
    {
        // Without this, a restart that is still waiting would open the chat again after it was
        // closed.
        CancelInvoke(Init);
        (_disconnectedTime, _init, _isInitGuildChannel) = (0, false, false);
        _chatSocket?.DisConnect();
        _chatSocket?.Destroy();
        _chatSocket = null;
    }

    /// <summary>
    /// Needs both the socket's own state and the acknowledgement, as either alone may lag behind.
    /// </summary>
    public bool IsConnect() => _chatSocket?.IsConnected() == true && _isConnect;

    public bool IsReconnect() => _chatSocket?.IsReConnect() == true;

    public void ConnectAck(string res)
    {
        (_isConnect, _disconnectedTime) = (true, 0);
        // Sends only while IsConnect is true, so _isConnect has to be set first.
        MoveChannel();
    }

    public void ReConnectAck(string res) => ConnectAck(res);

    public void ReleaseAck(string res) => _isConnect = false;

    /// <summary>Starts are counted since the login, whichever server they went to.</summary>
    public void UpdateRetryServer()
    {
        var next = _currentIndex + 1;
        if (next >= _ipChoiceList.Length || next >= _chatIPList?.Length)
        {
            return;
        }

        _retryCount++;
        // With thresholds "0,3" the third start moves the index, so starts one to three use the
        // first address and the fourth the second. The first threshold is not read, and one that
        // is no number keeps the index where it is.
        if (int.TryParse(_ipChoiceList[next], CultureInfo.InvariantCulture, out var threshold) && _retryCount >= threshold)
        {
            _currentIndex = next;
        }
    }

    protected override void OnCreate() => SleepMode.Instance.Changed += OnSleepModeChanged;

    protected override void OnPause() => Close();

    protected override void OnResume() => InitIfWanted();

    protected override void OnUpdate()
    {
        if (IsConnect())
        {
            _disconnectedTime = 0;
            FollowGuild();
        }
        else if (_init && _isActvie && !SleepMode.IsAsleep)
        {
            WatchDisconnection();
        }
    }

    private static string FirstChannel()
    {
        // The country goes before the language: a device in "MY" set to Korean gets "5", not "3".
        if (Global.Instance._systemLocaleCountry.ToUpperInvariant() is "ID" or "MY" or "BN")
        {
            return "5";
        }

        return Option.GetLanguage() switch
        {
            Language.Japanese => "2",
            Language.Korean => "3",
            Language.Chinese or Language.Chinese_Simple => "4",
            _ => "1",
        };
    }

    /// <summary>Restarts a client that has been without a connection for too long.</summary>
    private void WatchDisconnection()
    {
        _disconnectedTime += Time.Delta;
        // A client that is reconnecting by itself gets 300 seconds, any other 60, before it is
        // replaced.
        if (_disconnectedTime > (IsReconnect() ? _autoReconnectElapseSeconds : _reconnectElapseSeconds))
        {
            // Has to come before Invoke, since Close cancels a waiting Init. It also clears _init,
            // which lets Init run again and stops this timer until then.
            Close();
            Invoke(Init, RestartDelay);
        }
    }

    private void OnSleepModeChanged(bool isAsleep)
    {
        if (isAsleep)
        {
            Close();
        }
        else
        {
            InitIfWanted();
        }
    }

    private void InitIfWanted()
    {
        if (Global.Instance._isChatOn && !SleepMode.IsAsleep)
        {
            Init();
        }
    }

    private void SetReceivers(SocketIO_Chat socket)
    {
        (socket._ConnectReceiver, socket._ReConnectReceiver, socket._DisConnectReceiver) = (ConnectAck, ReConnectAck, ReleaseAck);
        socket.SetRecvReceiver(EventType.msg, Guarded(msgAck, "ChatAck"));
        socket.SetRecvReceiver(EventType.SubscribeChannel, Guarded(SubscribeChannelAck));
        socket.SetRecvReceiver(EventType.SubscribeGuildChannel, Guarded(SubscribeGuildChannelAck));
        socket.SetRecvReceiver(EventType.msgHistory, Guarded(msgHistoryAck, "ChatHistoryAck"));
    }

    /// <summary>Logs each packet. One that arrives without a connection, or can't be read, changes nothing.</summary>
    /// <param name="warningName">Stands for the receiver's name in a warning.</param>
    private SocketIO.RecvReceiver Guarded(SocketIO.RecvReceiver receiver, string? warningName = null) => res =>
    {
        var name = receiver.Method.Name;
        Log.Normal($"{name}() res : {res}");
        try
        {
            // Checked when the packet arrives, not when the receiver is set. Only JsonException is
            // caught below; other exceptions pass through to the caller.
            if (IsConnect())
            {
                receiver(res);
            }
        }
        catch (JsonException exception)
        {
            Log.Warning($"{warningName ?? name}() : {exception.Message}");
        }
    };
}
