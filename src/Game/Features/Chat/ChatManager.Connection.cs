using System.Globalization;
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
        if (_chatIPList is null)
        {
            _chatIPList = Config.GetConnectConfig("SOCKET_IO_CHAT_IP").Split(',');
            _ipChoiceList = Config.GetConnectConfig("SOCKET_IO_CHAT_IP_CHOICE").Split(',');
        }

        if (!_isActvie || _chatSocket is not null)
        {
            return;
        }

        Log.Normal($"targetIP: {_chatIPList[_currentIndex]}");
        _chatSocket = WebConnector.Instance.Node.Add<SocketIO_Chat>();
        _chatSocket.Initialize(_chatIPList[_currentIndex], Config.GetConnectConfig("SOCKET_IO_CHAT_NAMESPACE"));
        (_chatSocket._ConnectReceiver, _chatSocket._ReConnectReceiver, _chatSocket._DisConnectReceiver) = (ConnectAck, ConnectAck, ReleaseAck);
        _chatSocket.SetRecvReceiver(EventType.msg, Guarded("ChatAck", msgAck));
        _chatSocket.SetRecvReceiver(EventType.SubscribeChannel, Guarded(nameof(SubscribeChannelAck), SubscribeChannelAck));
        _chatSocket.SetRecvReceiver(EventType.SubscribeGuildChannel, Guarded(nameof(SubscribeGuildChannelAck), SubscribeGuildChannelAck));
        _chatSocket.SetRecvReceiver(EventType.msgHistory, Guarded("ChatHistoryAck", msgHistoryAck));
        UpdateRetryServer();
    }

    /// <summary>Channels and lines stay.</summary>
    public void Close()
    {
        CancelInvoke(nameof(Init));
        (_disconnectedTime, _init, _isInitGuildChannel) = (0, false, false);
        _chatSocket?.DisConnect();
        _chatSocket?.Destroy();
        _chatSocket = null;
    }

    public bool IsConnect() => _chatSocket?.IsConnected() == true && _isConnect;

    public bool IsReconnect() => _chatSocket?.IsReConnect() == true;

    /// <summary>Also for a reconnection.</summary>
    public void ConnectAck(string res)
    {
        (_isConnect, _disconnectedTime) = (true, 0);
        MoveChannel();
    }

    public void ReleaseAck(string res) => _isConnect = false;

    /// <summary>Starts are counted since the login, whichever server they went to.</summary>
    public void UpdateRetryServer()
    {
        var next = _currentIndex + 1;
        if (next < _ipChoiceList.Length && next < _chatIPList?.Length
            && int.TryParse(_ipChoiceList[next], CultureInfo.InvariantCulture, out var threshold) && ++_retryCount >= threshold)
        {
            _currentIndex = next;
        }
    }

    protected override void OnCreate() => SleepMode.Instance.Changed += isAsleep =>
    {
        if (isAsleep)
        {
            Close();
        }
        else
        {
            InitIfWanted();
        }
    };

    protected override void OnPause() => Close();

    protected override void OnResume() => InitIfWanted();

    protected override void OnUpdate()
    {
        if (IsConnect())
        {
            _disconnectedTime = 0;
            FollowGuild();
        }
        else if (_init && _isActvie && !SleepMode.IsAsleep
            && (_disconnectedTime += App.Time.Delta) > (IsReconnect() ? _autoReconnectElapseSeconds : _reconnectElapseSeconds))
        {
            Close();
            Invoke(nameof(Init), RestartDelay);
        }
    }

    private static string FirstChannel() => Global.Instance._systemLocaleCountry.ToUpperInvariant() is "ID" or "MY" or "BN"
        ? "5"
        : Option.GetLanguage() switch
        {
            Language.Japanese => "2",
            Language.Korean => "3",
            Language.Chinese or Language.Chinese_Simple => "4",
            _ => "1",
        };

    private void InitIfWanted()
    {
        if (Global.Instance._isChatOn && !SleepMode.IsAsleep)
        {
            Init();
        }
    }

    /// <summary>What arrives without a connection, or can't be read, changes nothing.</summary>
    private SocketIO.RecvReceiver Guarded(string name, SocketIO.RecvReceiver receiver) => res =>
    {
        try
        {
            if (IsConnect())
            {
                receiver(res);
            }
        }
        catch (System.Text.Json.JsonException exception)
        {
            Log.Warning($"{name}() : {exception.Message}");
        }
    };
}
