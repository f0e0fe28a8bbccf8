using System.Diagnostics;
using System.Text;

namespace Brimoth;

/// <summary>The game server as a process of its own. It ends with this object, and with the process that made it.</summary>
public sealed class ServerProcess : IDisposable
{
    /// <summary>Below <see cref="Address"/>: where the environment file and the connection file lie.</summary>
    public const string EnvironmentFile = "config/environment.xml";

    public const string ConnectionFile = "config/connection.xml";

    /// <summary>In the folder of the accounts.</summary>
    public const string AccountsFile = "accounts.db";

    /// <summary>Beside it: what the next start takes when that file is gone, since it was damaged.</summary>
    public const string AccountsCopy = "accounts-copy.db";

    /// <summary>What the server writes before its address, in the one line that says that it listens.</summary>
    public const string ListensAt = "listens at ";

    /// <summary>For a server that lives but gives no answer. On a slow machine it may only need so long.</summary>
    private static readonly TimeSpan StartTimeout = TimeSpan.FromMinutes(2);

    private static readonly TimeSpan PingTimeout = TimeSpan.FromSeconds(5);

    private readonly Process _process;
    private bool _isDisposed;

    private ServerProcess(Process process, string address)
    {
        _process = process;
        Address = address;
    }

    /// <summary>With the last slash, such as "http://127.0.0.1:40123/".</summary>
    public string Address { get; }

    public int Id => _process.Id;

    public bool HasExited => _isDisposed || _process.HasExited;

    /// <summary>Starts the server and waits until it has answered a ping.</summary>
    /// <param name="data">The folder of the accounts.</param>
    /// <param name="content">The folder that the content builder fills.</param>
    /// <param name="log">Takes the server's lines, from a thread of its own.</param>
    /// <param name="port">0 takes a free one.</param>
    /// <param name="codec">The folder of the key that is shared with the game; null for <paramref name="data"/>.</param>
    /// <param name="warmUp">A player waits: the server compiles the code of the login beforehand.</param>
    /// <exception cref="ServerStartException">It did not start, and the player can help.</exception>
    /// <exception cref="InvalidOperationException">It did not start; the text says why.</exception>
    public static async Task<ServerProcess> Start(
        string data, string content, bool isDev = false, Action<string>? log = null, int port = 0, string? codec = null, bool warmUp = false,
        CancellationToken stop = default)
    {
        var process = Process.Start(CreateStartInfo(data, content, isDev, port, codec, warmUp))
            ?? throw new InvalidOperationException("The game server did not start.");
        try
        {
            return new(process, await WaitUntilListening(process, log, stop));
        }
        catch
        {
            Kill(process);
            throw;
        }
    }

    /// <summary>False for a process that lives but answers no ping.</summary>
    public async Task<bool> Responds()
    {
        using var timeout = new CancellationTokenSource(PingTimeout);
        try
        {
            await Ping(Task.FromResult(Address), timeout.Token).ConfigureAwait(false);
            return true;
        }
        catch (Exception exception) when (exception is HttpRequestException or OperationCanceledException)
        {
            return false;
        }
    }

    /// <summary>Ends the server at once. Whatever it has answered is stored.</summary>
    public void Dispose()
    {
        if (!Interlocked.Exchange(ref _isDisposed, true))
        {
            Kill(_process);
        }
    }

    private static ProcessStartInfo CreateStartInfo(string data, string content, bool isDev, int port, string? codec, bool warmUp)
    {
        var program = FindServerProgram();
        string[] arguments =
        [
            .. program[1..], "--data", data, "--content", content, "--port", $"{port}", "--parent", $"{Environment.ProcessId}",
            .. isDev ? ["--dev"] : Array.Empty<string>(),
            .. codec is null ? Array.Empty<string>() : ["--codec", codec],
            .. warmUp ? ["--warm-up"] : Array.Empty<string>(),
        ];
        return new ProcessStartInfo(program[0], arguments)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,

            // Windows would read the letters of the console's old code page.
            StandardOutputEncoding = Encoding.UTF8,
            StandardErrorEncoding = Encoding.UTF8,
            UseShellExecute = false,
            CreateNoWindow = true,

            // Otherwise the first garbage collection, of an almost empty heap, falls into the login.
            Environment = { ["DOTNET_GCgen0size"] = "4000000" },
        };
    }

    /// <summary>Reads the server's address from its output, and returns it once a ping is answered there.</summary>
    private static async Task<string> WaitUntilListening(Process process, Action<string>? log, CancellationToken stop)
    {
        var address = new TaskCompletionSource<string>(TaskCreationOptions.RunContinuationsAsynchronously);
        var lastLine = "it gave no answer";
        ReadOutput(process, line =>
        {
            log?.Invoke(line);
            if (line.StartsWith(ListensAt, StringComparison.Ordinal))
            {
                address.TrySetResult(line[ListensAt.Length..]);
            }
            else
            {
                lastLine = line;
            }
        });

        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(stop);
        timeout.CancelAfter(StartTimeout);
        var exit = process.WaitForExitAsync(timeout.Token);
        var ping = Ping(address.Task, timeout.Token);
        await Task.WhenAny(ping, exit);
        if (ping.IsCompletedSuccessfully)
        {
            return await address.Task;
        }

        // Its last output may not have been read yet.
        await Task.WhenAny(exit);
        stop.ThrowIfCancellationRequested();
        throw process.HasExited && Enum.IsDefined((StartProblem)process.ExitCode)
            ? new ServerStartException((StartProblem)process.ExitCode, lastLine)
            : new InvalidOperationException($"The game server did not start: {lastLine}");
    }

    private static void ReadOutput(Process process, Action<string> onLine)
    {
        process.OutputDataReceived += Receive;
        process.ErrorDataReceived += Receive;
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();

        void Receive(object sender, DataReceivedEventArgs received)
        {
            if (received.Data is { } line)
            {
                onLine(line);
            }
        }
    }

    private static async Task Ping(Task<string> address, CancellationToken timeout)
    {
        using var http = new HttpClient();
        await http.GetStringAsync($"{await address.WaitAsync(timeout)}ping", timeout).ConfigureAwait(false);
    }

    private static void Kill(Process process)
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    /// <summary>As this program was started: by "dotnet", or as a program of its own, which may bring its runtime along.</summary>
    private static string[] FindServerProgram()
    {
        var assembly = FindServerAssembly();
        var own = Path.ChangeExtension(assembly, OperatingSystem.IsWindows() ? ".exe" : null);
        var host = Environment.ProcessPath is { } path && Path.GetFileNameWithoutExtension(path) == "dotnet" ? path : null;
        return host is null && File.Exists(own) ? [own] : [host ?? "dotnet", assembly];
    }

    /// <summary>Beside this program when it was published, else in the build folder of its own project. It may be missing.</summary>
    public static string FindServerAssembly()
    {
        const string file = "Brimoth.Server.dll";
        var here = new DirectoryInfo(AppContext.BaseDirectory);
        var sibling = Path.Combine(here.FullName, file);
        return File.Exists(sibling) && File.Exists(Path.ChangeExtension(sibling, ".runtimeconfig.json"))
            ? sibling

            // artifacts/bin/PROJECT/CONFIGURATION/
            : Path.Combine(here.Parent?.Parent?.FullName ?? "", "Server", here.Name, file);
    }
}
