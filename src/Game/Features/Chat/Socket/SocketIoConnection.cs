using System.Text.Json;
using System.Threading.Channels;
using SocketIOClient;
using Client = SocketIOClient.SocketIO;

namespace Brimoth;

/// <summary>
/// The real connection. It reconnects in a loop of its own: the library gives up after ten attempts, tells of no reconnection, and is slow
/// to notice a server that has gone.
/// </summary>
public sealed class SocketIoConnection : IChatConnection
{
    private static readonly TimeSpan ConnectTimeout = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan LongestRetryDelay = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan FirstRetryDelay = TimeSpan.FromSeconds(0.25);

    /// <summary>The protocol's usual interval and timeout together: until the server's own interval is known.</summary>
    private static readonly TimeSpan FirstPingTimeout = TimeSpan.FromSeconds(45);

    private static readonly TimeSpan PingGrace = TimeSpan.FromSeconds(3);

    private readonly ChatConnectionOptions _options;
    private readonly App _app = App.Current;
    private readonly CancellationTokenSource _disposed = new();

    /// <summary>Of the present connection, as the game's thread knows it; null while there is none.</summary>
    private ChannelWriter<Outgoing>? _outbox;

    public SocketIoConnection(ChatConnectionOptions options)
    {
        _options = options;
        _ = Task.Run(KeepConnected);
    }

    public bool IsConnected => _outbox is not null;

    public void Emit(string eventName, string json, Action<string> acknowledged) =>
        _outbox?.TryWrite(new(eventName, JsonElement.Parse(json), acknowledged));

    public void Dispose()
    {
        _outbox = null;
        _ = _disposed.CancelAsync();
    }

    private async Task KeepConnected()
    {
        var (attempt, hasConnected) = (1, false);
        for (; !_disposed.IsCancellationRequested; attempt++)
        {
            if (await RunSession(hasConnected ? attempt : 0))
            {
                (attempt, hasConnected) = (0, true);
            }

            var delay = FirstRetryDelay * Math.Pow(2, Math.Min(attempt, 8));
            await Task.Delay(delay < LongestRetryDelay ? delay : LongestRetryDelay, _disposed.Token)
                .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>One connection from its opening to its end; false when it never opened.</summary>
    private async Task<bool> RunSession(int attempt)
    {
        using var alive = CancellationTokenSource.CreateLinkedTokenSource(_disposed.Token);
        var outbox = Channel.CreateUnbounded<Outgoing>();
        var hasOpened = false;
        try
        {
            using var client = CreateClient(outbox.Writer, alive);
            await client.ConnectAsync(alive.Token).WaitAsync(ConnectTimeout, alive.Token);
            hasOpened = true;
            alive.CancelAfter(FirstPingTimeout);
            Post(() =>
            {
                _outbox = outbox.Writer;
                _options.Connected(attempt);
            });
            await foreach (var (name, argument, acknowledged) in outbox.Reader.ReadAllAsync(alive.Token))
            {
                await client.EmitAsync(name, [argument], answer => Deliver(() => acknowledged(answer.RawText)), alive.Token);
            }
        }
        catch (Exception exception)
        {
            // Whatever the library or the network throws means the same: try again.
            Post(() => Log.Normal($"The chat connection has ended: {exception.GetType().Name}"));
        }

        if (hasOpened)
        {
            Post(() =>
            {
                _outbox = null;
                _options.Disconnected();
            });
        }

        return hasOpened;
    }

    private Client CreateClient(ChannelWriter<Outgoing> outbox, CancellationTokenSource alive)
    {
        var client = new Client(new Uri(_options.Url), new SocketIOOptions
        {
            Reconnection = false,
            ConnectionTimeout = ConnectTimeout,
            Auth = new Dictionary<string, string> { [ChatRules.SessionKeyField] = _options.SessionKey },
        });
        var lastPing = Util.TickCount();
        client.OnPing += (_, _) =>
        {
            var now = Util.TickCount();
            PostponeTimeout(alive, (2 * TimeSpan.FromMilliseconds(now - lastPing)) + PingGrace);
            lastPing = now;
        };
        client.OnDisconnected += (_, _) => outbox.TryComplete();
        client.OnAny((name, context) =>
        {
            var argument = context.GetValue<JsonElement>(0).GetRawText();
            return Deliver(() => _options.Received(name, argument));
        });
        return client;
    }

    private static void PostponeTimeout(CancellationTokenSource alive, TimeSpan timeout)
    {
        try
        {
            alive.CancelAfter(timeout);
        }
        catch (ObjectDisposedException)
        {
            // The ping was under way when its session ended.
        }
    }

    /// <summary>For the library's handlers, which run on threads of its own.</summary>
    private Task Deliver(Action work)
    {
        Post(work);
        return Task.CompletedTask;
    }

    private void Post(Action work) => _app.Post(() =>
    {
        if (!_disposed.IsCancellationRequested)
        {
            work();
        }
    });

    private readonly record struct Outgoing(string Name, JsonElement Argument, Action<string> Acknowledged);
}
