using System.Diagnostics;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Threading.Channels;

namespace Brimoth.GameServer;

/// <summary>One client of Engine.IO 4: its packets by long polling and, after the upgrade, over a WebSocket; and its heartbeat.</summary>
internal sealed class EngineIoSession : IDisposable
{
    /// <summary>Bytes; a client that sends more at once is closed.</summary>
    public const int MaxPayload = 16 << 10;

    private const char Open = '0', Close = '1', Ping = '2', Pong = '3', Message = '4', Upgrade = '5', Noop = '6';
    private const char Separator = '\u001e';

    /// <summary>A client that leaves so many unread is closed.</summary>
    private const int MaxQueuedPackets = 500;

    private static readonly TimeSpan PingInterval = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan PingTimeout = TimeSpan.FromSeconds(10);

    private readonly Channel<string> _outgoing = Channel.CreateBounded<string>(MaxQueuedPackets);
    private readonly TaskCompletionSource _probed = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly CancellationTokenSource _closed;
    private readonly Timer _pingTimer;

    /// <param name="canUpgrade">It begins with polling.</param>
    public EngineIoSession(bool canUpgrade, CancellationToken stopping)
    {
        _closed = CancellationTokenSource.CreateLinkedTokenSource(stopping);
        Closed = _closed.Token;
        Write(Open + JsonSerializer.Serialize(new
        {
            sid = Id,
            upgrades = canUpgrade ? ["websocket"] : Array.Empty<string>(),
            pingInterval = PingInterval.TotalMilliseconds,
            pingTimeout = PingTimeout.TotalMilliseconds,
            maxPayload = MaxPayload,
        }));
        _closed.CancelAfter(PingInterval + PingTimeout);
        _pingTimer = new Timer(_ => Write($"{Ping}"), null, PingInterval, PingInterval);
    }

    /// <summary>Whoever knows it can speak for the client, so it is as hard to guess as a session key.</summary>
    public string Id { get; } = GameService.MakeKey();

    public CancellationToken Closed { get; }

    /// <summary>The first to make room when there are too many, until a player has signed in.</summary>
    public bool IsStranger { get; set; } = true;

    public long OpenedAt { get; } = Stopwatch.GetTimestamp();

    /// <summary>Takes the text of each message, one after the other.</summary>
    public Func<string, Task> Received { get; set; } = _ => Task.CompletedTask;

    public void Send(string message) => Write(Message + message);

    /// <summary>The token source is left to the collector: requests that are under way may still use it.</summary>
    public void Dispose()
    {
        _pingTimer.Dispose();
        _ = _closed.CancelAsync();
    }

    /// <summary>The body of the answer to a GET: whatever is due, as soon as anything is.</summary>
    public async Task<string> Poll(CancellationToken aborted)
    {
        using var waiting = CancellationTokenSource.CreateLinkedTokenSource(aborted, Closed);
        await Task.WhenAny(_outgoing.Reader.WaitToReadAsync(waiting.Token).AsTask(), _probed.Task);
        await waiting.CancelAsync();

        // From the probe on, packets wait for the WebSocket.
        var packets = new List<string>();
        while (!_probed.Task.IsCompleted && _outgoing.Reader.TryRead(out var packet))
        {
            packets.Add(packet);
        }

        return packets.Count > 0 ? string.Join(Separator, packets) : $"{(Closed.IsCancellationRequested ? Close : Noop)}";
    }

    /// <summary>The body of a POST.</summary>
    public async Task Take(string payload)
    {
        foreach (var packet in payload.Split(Separator))
        {
            await TakePacket(packet);
        }
    }

    /// <summary>Carries the session until either side closes it.</summary>
    /// <param name="isUpgrade">The session has been polling, and goes on with that until the client says so.</param>
    public async Task Run(WebSocket socket, bool isUpgrade)
    {
        try
        {
            var buffer = new byte[MaxPayload];
            var writing = isUpgrade ? null : WriteAll(socket);
            while (await Read(socket, buffer) is { } packet)
            {
                if (writing is not null)
                {
                    await TakePacket(packet);
                }
                else if (packet == $"{Ping}probe")
                {
                    await socket.SendAsync(Encoding.UTF8.GetBytes($"{Pong}probe"), WebSocketMessageType.Text, endOfMessage: true, Closed);
                    _probed.TrySetResult();
                }
                else if (packet == $"{Upgrade}")
                {
                    _probed.TrySetResult();
                    writing = WriteAll(socket);
                }
            }
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException)
        {
            // The client has gone, or the session was closed.
        }
        finally
        {
            Dispose();
        }
    }

    /// <summary>Null at the end, and for a message that is too long or no text.</summary>
    private async Task<string?> Read(WebSocket socket, byte[] buffer)
    {
        for (var length = 0; length < buffer.Length;)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), Closed);
            length += part.Count;
            if (part.MessageType != WebSocketMessageType.Text)
            {
                return null;
            }

            if (part.EndOfMessage)
            {
                return Encoding.UTF8.GetString(buffer, 0, length);
            }
        }

        return null;
    }

    private async Task WriteAll(WebSocket socket)
    {
        try
        {
            await foreach (var packet in _outgoing.Reader.ReadAllAsync(Closed))
            {
                await socket.SendAsync(Encoding.UTF8.GetBytes(packet), WebSocketMessageType.Text, endOfMessage: true, Closed);
            }
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or ObjectDisposedException)
        {
            Dispose();
        }
    }

    private async Task TakePacket(string packet)
    {
        switch (packet)
        {
            case [Message, .. var text]:
                await Received(text);
                break;
            case [Pong, ..]:
                _closed.CancelAfter(PingInterval + PingTimeout);
                break;
            case [Close, ..]:
                Dispose();
                break;
        }
    }

    private void Write(string packet)
    {
        if (!_outgoing.Writer.TryWrite(packet))
        {
            Dispose();
        }
    }
}
