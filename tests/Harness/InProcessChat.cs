/*
 * Ties the game to the server's current chat room by direct calls. Update is the only place that
 * joins, so nothing is sent or heard before it has run. Emit hands packets to the joined room, and
 * Deliver posts what the room sends to the app.
 */
namespace Brimoth.Harness;

/// <summary>The game's connection to the real chat rules, without a socket. Like the real one it comes back by itself.</summary>
internal sealed class InProcessChat : IChatConnection
{
    private readonly ChatConnectionOptions _options;
    private readonly InProcessServer _server;
    private readonly FakeNetwork _network;
    private readonly App _app = App.Current;
    private (ChatRoom Room, ChatMember Member)? _joined;
    private int _attempt;
    private bool _isDisposed;

    public InProcessChat(ChatConnectionOptions options, InProcessServer server, FakeNetwork network) =>
        (_options, _server, _network) = (options, server, network);

    public bool IsConnected => _joined is not null;

    private bool IsDown => _network.IsDown || _network.IsChatDown;

    /// <summary>After each frame: follows the network and the server.</summary>
    public void Update()
    {
        // A restarted server has a new room object, which counts as a lost connection. Joining
        // again waits for the next Update, so Disconnected comes before the next Connected.
        if (_joined is var (room, _) && (IsDown || room != _server.Chat))
        {
            Leave();
            _options.Disconnected();
        }
        else if (_joined is null && !_isDisposed && !IsDown
            && _server.Chat.Join(_options.SessionKey, Deliver).GetAwaiter().GetResult() is { } member)
        {
            _joined = (_server.Chat, member);
            _options.Connected(_attempt++);
        }
    }

    public void Emit(string eventName, string json, Action<string> acknowledged) =>
        _joined?.Room.Receive(_joined.Value.Member, eventName, json).GetAwaiter().GetResult();

    public void Dispose()
    {
        // Keeps a later Update from joining again.
        _isDisposed = true;
        Leave();
    }

    private void Deliver(string eventName, string json) => _app.Post(() =>
    {
        // Asked when the posted action runs, since the connection may have gone in between.
        if (IsConnected)
        {
            _options.Received(eventName, json);
        }
    });

    private void Leave()
    {
        _joined?.Room.Leave(_joined.Value.Member);
        _joined = null;
    }
}
