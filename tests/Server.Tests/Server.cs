using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;

namespace Brimoth.GameServer.Tests;

/// <summary>
/// A real server process with files of its own. Its clock starts at noon of the next Wednesday, so that no test runs into a midnight,
/// the league's pause or the end of a week.
/// </summary>
public sealed class Server : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-server").FullName;
    private readonly List<string> _log = [];
    private ServerProcess _process;

    /// <summary>How far its clock is ahead of the machine's.</summary>
    private TimeSpan _offset = UntilWednesdayNoon();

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

        Codec = new(CodecSettings.Of(Data));
        Start();
    }

    public static string RealContent => Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../content"));

    public string Data => Path.Combine(_folder, "data");

    public string Content { get; }

    public MessageHelper Codec { get; }

    public HttpClient Http { get; } = new();

    public string Address => _process.Address;

    public int ProcessId => _process.Id;

    public DateTime Now => Util.DeviceTime + _offset;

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

    /// <summary>A new process on the same files and the same clock.</summary>
    [MemberNotNull(nameof(_process))]
    public void Start()
    {
        _process = ServerProcess.Start(Data, Content, isDev: true, log: line =>
        {
            lock (_log)
            {
                _log.Add(line);
            }
        }).GetAwaiter().GetResult();
        MoveClock(_offset);
    }

    /// <summary>Kills it and starts it again, which copies the accounts: it waits for that.</summary>
    public void Restart()
    {
        Kill();
        var copy = Path.Combine(Data, ServerProcess.AccountsCopy);
        File.Delete(copy);
        Start();
        RealTime.Until(() => File.Exists(copy), describe: () => Log);
    }

    public Player Login(string? id = null) => new(this, id ?? Guid.NewGuid().ToString());

    /// <summary>Moves the clock of server and clients.</summary>
    public void Pass(TimeSpan time)
    {
        MoveClock(time);
        _offset += time;
    }

    /// <summary>Until the result is disposed: then all time that has been passed since is taken back.</summary>
    public IDisposable Travel(TimeSpan time = default)
    {
        var reset = new ClockReset(this, _offset);
        Pass(time);
        return reset;
    }

    public void Dispose()
    {
        _process.Dispose();
        Http.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private static TimeSpan UntilWednesdayNoon()
    {
        var now = Util.DeviceTime;
        return now.Date.AddDays(Util.FindDayOfWeekDay((int)DayOfWeek.Wednesday)).AddHours(12) - now;
    }

    private void MoveClock(TimeSpan time)
    {
        var text = Encoding.UTF8.GetBytes(time.TotalSeconds.ToString(CultureInfo.InvariantCulture));
        using var seconds = new ByteArrayContent(Codec.MakeMessage(text, compress: false));
        Http.PostAsync($"{Address}clock", seconds).GetAwaiter().GetResult().EnsureSuccessStatusCode();
    }

    private sealed class ClockReset(Server server, TimeSpan start) : IDisposable
    {
        public void Dispose() => server.Pass(start - server._offset);
    }
}
