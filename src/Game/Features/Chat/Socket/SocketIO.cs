/*
 * Opens one chat connection and hands its events to receivers. Initialize stores the address and
 * connects; only then can SetRecvReceiver and the send methods work, as they log an error while
 * there is no socket. Incoming events are looked up by name, outgoing ones carry the name of their
 * EventType, and acknowledgements end in the log.
 */
using System.Globalization;
using System.Text.Json;

namespace Brimoth.ChatSocketIO;

/// <summary>A connection as a component, with one receiver for each event.</summary>
public class SocketIO : Component
{
    public RecvReceiver? _ConnectReceiver;
    public RecvReceiver? _ReConnectReceiver;
    public RecvReceiver? _DisConnectReceiver;

    /// <summary>
    /// One receiver for each event name: a later one replaces the earlier, and an event without an
    /// entry is dropped.
    /// </summary>
    private readonly Dictionary<string, RecvReceiver> _ReceiverList = [];
    private string _serverUrl = "";
    private string _nameSpace = "";

    public delegate void RecvReceiver(string payload);

    /// <summary>Their names are those on the wire.</summary>
    public enum EventType
    {
        none = 0,
        msg = 1,
        SubscribeChannel = 2,
        SubscribeGuildChannel = 3,
        KickGuildUser = 4,
        msgHistory = 5,
        size = 6,
    }

    protected IChatConnection? _socket { get; set; }

    public void Initialize(string serverUrl, string nameSpace)
    {
        // An empty address leaves _socket as it was, and nothing connects.
        if (serverUrl.Length == 0)
        {
            Log.Error($"SocketIO({GetType().Name})::Initialize() serverUrl.Length < 1");
            return;
        }

        (_serverUrl, _nameSpace) = (serverUrl, nameSpace);
        Connect();
    }

    public string GetUrl() => $"{_serverUrl}/{_nameSpace}";

    public void Connect() => _socket = DeviceServices.Current.Chat(new ChatConnectionOptions(
        GetUrl(),
        WebConnector.Instance._requestKey,
        Connected: attempt =>
        {
            // Attempt 0 is the first connection and passes an empty payload; a reconnect at
            // attempt 3 passes "3". The fields are read at that moment, so receivers may be set
            // after Connect.
            var receiver = attempt == 0 ? _ConnectReceiver : _ReConnectReceiver;
            receiver?.Invoke(attempt == 0 ? "" : attempt.ToString(CultureInfo.InvariantCulture));
        },
        Disconnected: () => _DisConnectReceiver?.Invoke(""),
        Received: (name, json) => _ReceiverList.GetValueOrDefault(name)?.Invoke(json)));

    public void SetRecvReceiver(EventType type, RecvReceiver del)
    {
        if (_socket is null)
        {
            Log.Error($"SocketIO({GetType().Name})::Recv() null == _socket");
            return;
        }

        _ReceiverList[type.ToString()] = del;
    }

    /// <summary>
    /// Wraps plain text as a JSON string, so hi goes out with quotes around it. Data that is JSON
    /// already belongs in SendJson, or it would be encoded twice.
    /// </summary>
    public void Send(EventType type, string data) => SendJson(type, JsonSerializer.Serialize(data));

    public void SendJson(EventType type, string data)
    {
        if (_socket is null)
        {
            Log.Error($"SocketIO({GetType().Name})::Send() null == _socket");
            return;
        }

        _socket.Emit(type.ToString(), data, response => SendEnd(type, data, response));
    }

    public void SendEnd(EventType type, string request, string response) =>
        Log.Normal($"EventType : {type}, request : {request}, response : {response}");

    protected override void OnDestroy() => _socket?.Dispose();
}
