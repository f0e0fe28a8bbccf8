using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Brimoth.GameServer.Tests;

/// <summary>A real server process with files of its own.</summary>
public sealed class Server : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-server").FullName;
    private readonly List<string> _log = [];
    private ServerProcess _process;
    private TimeSpan _passed;

    public Server() : this(isRealContent: false)
    {
    }

    /// <param name="isRealContent">What players get, in place of the few fixed rows of the tests.</param>
    internal Server(bool isRealContent)
    {
        Content = isRealContent ? RealContent : Path.Combine(_folder, "content");
        if (!isRealContent)
        {
            SmallWorld.Write(Content);
        }

        Start();
        Codec = new(CodecSettings.Of(Data));
    }

    public static string RealContent => Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../content"));

    public string Data => Path.Combine(_folder, "data");

    public string Content { get; }

    public MessageHelper Codec { get; }

    public HttpClient Http { get; } = new();

    public string Address => _process.Address;

    public int ProcessId => _process.Id;

    public string Log
    {
        get
        {
            lock (_log)
            {
                return string.Join('\n', _log);
            }
        }
    }

    public void Kill() => _process.Dispose();

    /// <summary>A new process on the same files.</summary>
    [MemberNotNull(nameof(_process))]
    public void Start() => _process = ServerProcess.Start(Data, Content, isDev: true, log: line =>
    {
        lock (_log)
        {
            _log.Add(line);
        }
    }).GetAwaiter().GetResult();

    public Player Login(string? id = null) => new(this, id ?? Guid.NewGuid().ToString());

    /// <summary>Moves the clock of server and clients.</summary>
    public void Pass(TimeSpan time)
    {
        using var seconds = new StringContent(time.TotalSeconds.ToString(CultureInfo.InvariantCulture));
        Http.PostAsync($"{Address}clock", seconds).GetAwaiter().GetResult().EnsureSuccessStatusCode();
        _passed += time;
    }

    /// <summary>The same, until the result is disposed: then all time that has been passed since is taken back.</summary>
    public IDisposable Travel(TimeSpan time)
    {
        var journey = new Journey(this, _passed);
        Pass(time);
        return journey;
    }

    public void Dispose()
    {
        _process.Dispose();
        Http.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private sealed class Journey(Server server, TimeSpan start) : IDisposable
    {
        public void Dispose() => server.Pass(start - server._passed);
    }
}
