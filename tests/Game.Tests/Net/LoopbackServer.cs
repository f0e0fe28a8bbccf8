/*
 * Accepts connections in the background and serves each in its own task, which reads requests one
 * after another until the client leaves or a fate ends the connection. Reply decodes a call,
 * records it, asks Answer and Body for the content and lets Write send it, or fail, as the fate
 * says. Tests set the fates and functions before they call, then read Calls, Pings and Overlapped.
 * Pings take a shorter path and don't count as calls.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Brimoth.Game.Tests;

/// <summary>What becomes of a request.</summary>
public enum Fate
{
    /// <summary>
    /// A whole answer, after which the connection stays open for the next request.
    /// </summary>
    Answered,

    /// <summary>Read, and then nothing.</summary>
    Silence,
    /// <summary>
    /// The connection closes before a single byte of the answer.
    /// </summary>
    CutAtOnce,
    /// <summary>
    /// Only the first 20 bytes are sent: the status line with its line break takes 17, so the cut
    /// falls inside the first header.
    /// </summary>
    CutInHead,
    /// <summary>
    /// The whole head but half the body, so fewer bytes arrive than Content-Length promises.
    /// </summary>
    CutInBody,
    /// <summary>
    /// A complete answer with status 503 and no body; the connection stays open.
    /// </summary>
    Refused,
}

/// <summary>A call as it arrived.</summary>
public sealed record Arrival(string Path, long No, string Text, string Key);

/// <summary>A server on a free port that speaks HTTP by hand, so that it can fail in every phase.</summary>
public sealed class LoopbackServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free port, which Port can tell once the listener has started.
    /// </summary>
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly MessageHelper _codec;
    private readonly List<Arrival> _calls = [];
    /// <summary>
    /// How many calls are inside the short delay in Reply at this moment.
    /// </summary>
    private int _running;

    public LoopbackServer(CodecSettings settings)
    {
        _codec = new MessageHelper(settings);
        _listener.Start();
        // Not awaited, as it runs until Dispose. The listener must be started first, or accepting
        // would throw and the loop would end at once.
        _ = Accept();
    }

    /// <summary>What a ping is told.</summary>
    public static DateTime Clock { get; } = new(2031, 2, 3, 4, 5, 6);

    public string Port => $"{((IPEndPoint)_listener.LocalEndpoint).Port}";

    public int Pings { get; private set; }

    /// <summary>More than one call was on its way at once.</summary>
    public bool Overlapped { get; private set; }

    /// <summary>
    /// Starts as Answered, the first member of the enum.
    /// </summary>
    public Fate PingFate { get; set; }

    /// <summary>By the number of the arrival, from 0.</summary>
    public Func<int, Fate> CallFate { get; set; } = static _ => Fate.Answered;

    public Func<Arrival, object> Answer { get; set; } = static _ => new AckParam { _result = WWWData.STATE.STATE_SUCCESS };

    /// <summary>Other bytes than the framed answer.</summary>
    public Func<byte[], byte[]> Body { get; set; } = static body => body;

    public bool Compresses { get; set; }

    public IReadOnlyList<Arrival> Calls
    {
        get
        {
            // Returns a copy made under the lock, since other connections may add calls while a
            // test reads.
            lock (_calls)
            {
                return [.. _calls];
            }
        }
    }

    /// <summary>
    /// Makes the pending accept throw, which ends the loop in Accept. Connections already accepted
    /// run to their own end.
    /// </summary>
    public void Dispose() => _listener.Stop();

    private async Task Accept()
    {
        while (true)
        {
            try
            {
                // Serve isn't awaited, so that a second connection is taken while the first is
                // busy; Overlapped depends on that.
                _ = Serve(await _listener.AcceptTcpClientAsync());
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                return;
            }
        }
    }

    private async Task Serve(TcpClient client)
    {
        using (client)
        {
            try
            {
                var stream = client.GetStream();
                while (await ReadHead(stream) is { } head)
                {
                    // A request without Content-Length is taken to have no body.
                    var body = new byte[int.Parse(Header(head, "Content-Length") ?? "0")];
                    // Throws EndOfStreamException, which is an IOException, if the client closes
                    // in mid-body.
                    await stream.ReadExactlyAsync(body);
                    if (!await Reply(stream, head, body))
                    {
                        // Leaving the using block closes the connection, which is how the cut
                        // fates take effect.
                        return;
                    }
                }
            }
            catch (IOException)
            {
                // The client gave up first.
            }
        }
    }

    private async Task<bool> Reply(NetworkStream stream, string head, byte[] body)
    {
        // The second word of the request line: "POST /ping HTTP/1.1" gives "ping".
        var path = head.Split(' ')[1].TrimStart('/');
        if (path == "ping")
        {
            Pings++;
            return await Write(stream, PingFate, Encoding.ASCII.GetBytes($"{Clock:yyyy-MM-dd HH:mm:ss.fff}"));
        }

        var envelope = body.Length > 0 ? Envelope.Read(_codec.GetMessage(body).Text) : new Envelope("{}", "");
        var call = new Arrival(path, long.Parse(Header(head, "Request-No")!), envelope.InputParam, envelope.RequestKey);
        int number;
        // The number and the place in the list are taken under one lock, so CallFate(n) decides
        // about Calls[n].
        lock (_calls)
        {
            number = _calls.Count;
            _calls.Add(call);
        }

        Overlapped |= Interlocked.Increment(ref _running) > 1;
        // Holds the call long enough for another one to raise the counter to 2 if the client sends
        // them side by side.
        await Task.Delay(5);
        Interlocked.Decrement(ref _running);
        // The answer is built whatever the fate, so Answer also runs for calls whose answer is
        // then lost.
        return await Write(stream, CallFate(number), Body(_codec.MakeMessage(WireJson.Write(Answer(call)), Compresses)));
    }

    private static async Task<bool> Write(NetworkStream stream, Fate fate, byte[] body)
    {
        // The length is that of the body after Body has changed it, so altered bytes still arrive
        // as valid HTTP.
        var head = Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {body.Length}\r\n\r\n");
        switch (fate)
        {
            case Fate.Answered:
                await stream.WriteAsync((byte[])[.. head, .. body]);
                return true;
            case Fate.Silence:
                // A client that gives up later than this sees a closed connection rather than
                // silence.
                await Task.Delay(TimeSpan.FromSeconds(5));
                return false;
            case Fate.CutInHead:
                await stream.WriteAsync(head.AsMemory(0, 20));
                return false;
            case Fate.CutInBody:
                await stream.WriteAsync((byte[])[.. head, .. body.AsSpan(0, body.Length / 2)]);
                return false;
            case Fate.Refused:
                await stream.WriteAsync("HTTP/1.1 503 Busy\r\nContent-Length: 0\r\n\r\n"u8.ToArray());
                return true;
            default:
                return false;
        }
    }

    private static async Task<string?> ReadHead(NetworkStream stream)
    {
        var head = new StringBuilder();
        var one = new byte[1];
        // Reads byte by byte so that nothing of the body is consumed along with the head.
        while (await stream.ReadAsync(one) == 1)
        {
            head.Append((char)one[0]);
            // The head ends with an empty line, "\r\n\r\n", whose two line feeds are the last
            // character and the third from the end.
            if (head.Length > 4 && head[^1] == '\n' && head[^3] == '\n')
            {
                return head.ToString();
            }
        }

        return null;
    }

    /// <summary>
    /// Gives null if the header is missing; the case of its name doesn't matter.
    /// </summary>
    private static string? Header(string head, string name) =>
        head.Split("\r\n").FirstOrDefault(line => line.StartsWith(name + ":", StringComparison.OrdinalIgnoreCase))?.Split(": ")[1];
}
