using System.Net;

namespace Brimoth;

/// <summary>
/// The game server that the program brings along. It starts at once; whoever asks for it after it died or hung gets a new one at
/// the same address, so that calls which are under way find it again.
/// </summary>
public sealed class LocalServer : IDisposable
{
    private readonly Lock _lock = new();
    private readonly CancellationTokenSource _end = new();
    private readonly Func<int, Task<ServerProcess>> _start;
    private Task<ServerProcess> _server;
    private Task<ServerProcess>? _asked;
    private int _port;
    private bool _isDisposed;

    /// <param name="codec">The folder of the key that is shared with the game; null for <paramref name="data"/>.</param>
    public LocalServer(string data, string content, bool isDev = false, Action<string>? log = null, string? codec = null)
    {
        // The game talks to this machine only. A proxy, as the system may set one, would not find the way back here.
        HttpClient.DefaultProxy = new WebProxy();

        // Off this thread: after an await the code would wait for a frame, and there may be none yet.
        _start = port => Task.Run(() => ServerProcess.Start(data, content, isDev, log, port, codec, warmUp: true, _end.Token));
        _server = _start(0);
    }

    /// <summary>The process, once it listens.</summary>
    internal ServerProcess? Running => _server.IsCompletedSuccessfully ? _server.Result : null;

    internal bool HasFailed => _server.IsFaulted;

    /// <summary>Its address, once it listens. Fails with the reason when it can't start.</summary>
    public async Task<string> Find()
    {
        if (Running is { HasExited: false } running && !await running.Responds().ConfigureAwait(false))
        {
            running.Dispose();
        }

        var server = await StartIfGone().ConfigureAwait(false);
        _port = new Uri(server.Address).Port;
        return server.Address;
    }

    public void Dispose()
    {
        Task<ServerProcess> last;
        lock (_lock)
        {
            if (_isDisposed)
            {
                return;
            }

            (_isDisposed, last) = (true, _server);
        }

        // One that is still starting may hang.
        _end.Cancel();
        if (Task.WhenAny(last).GetAwaiter().GetResult().IsCompletedSuccessfully)
        {
            last.Result.Dispose();
        }

        _end.Dispose();
    }

    private Task<ServerProcess> StartIfGone()
    {
        lock (_lock)
        {
            // A failure that came before anybody asked is told first: the next start may not meet it again.
            if (!_isDisposed
                && (_server.IsFaulted ? _server == _asked : _server is { IsCompletedSuccessfully: true, Result.HasExited: true }))
            {
                _server = _start(_server.IsFaulted ? 0 : _port);
            }

            return _asked = _server;
        }
    }
}
