using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Brimoth.Engine;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.FileProviders;

namespace Brimoth.GameServer;

/// <summary>The process: listens on the loopback address only and routes the requests.</summary>
public static class GameHost
{
    private const string Binary = "application/octet-stream";

    private static readonly TimeSpan ParentCheckInterval = TimeSpan.FromSeconds(2);

    public static async Task Run(ServerOptions options)
    {
        using var lockFile = await LockDataFolder(options.Data);

        // Bound first, so that the game can connect and wait while the rest starts.
        using var listener = Bind(options.Port);
        var address = $"http://{listener.LocalEndPoint}/";
        Console.WriteLine(ServerProcess.ListensAt + address);
        ServerClock.Start();
        WireJson.Prepare();

        // Accounts and tables open while the web server gets ready.
        var patch = Path.Combine(options.Content, "patch");
        var opening = Task.Run(() =>
        {
            var definitions = new Definitions(Path.Combine(options.Content, "server"), address.TrimEnd('/'));
            var tables = LoadTables(patch);
            if (options.WarmsUp)
            {
                _ = Task.Run(() => WarmUp.Run(options, definitions, tables));
            }

            return new GameService(options, new(Path.Combine(options.Data, ServerProcess.AccountsFile)), definitions, tables);
        });

        await using var app = BuildWebServer(options, listener);

        var config = new ConfigFiles(address, patch);
        ServeFiles(app, $"/{ConfigFiles.PatchPath}{ConfigFiles.BundlePath}".TrimEnd('/'), patch);
        ServeFiles(app, "/img", Path.Combine(options.Content, "server", "img"));
        ServeFiles(app, "/pages", Path.Combine(options.Content, "server", "pages"));

        // Before the first answer: the game takes that as the sign that the database is open.
        using var service = await opening;
        var chat = new ChatEndpoint(new ChatRoom(service), app.Lifetime.ApplicationStopping);
        app.UseWebSockets();
        app.Run(context => Route(context, service, config, chat));

        await app.StartAsync();
        if (options.Parent is { } parent)
        {
            _ = StopWithParent(parent, app.Lifetime);
        }

        // Off this thread: it waits for the disk.
        _ = Task.Run(service.Accounts.KeepCopied);

        // The game starts the server anew, which sets a damaged file aside.
        await Task.WhenAny(app.WaitForShutdownAsync(), service.Accounts.Damaged);
    }

    private static WebApplication BuildWebServer(ServerOptions options, Socket listener)
    {
        // The empty builder reads no settings and brings no middleware: the player waits for this start.
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = options.Content });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = 8 << 20;
            kestrel.Listen((IPEndPoint)listener.LocalEndPoint!);
        });
        builder.Services.Configure<SocketTransportOptions>(sockets => sockets.CreateBoundListenSocket = _ => listener);
        return builder.Build();
    }

    private static Task Route(HttpContext context, GameService service, ConfigFiles config, ChatEndpoint chat) =>
        (context.Request.Method, context.Request.Path.Value!.Trim('/')) switch
        {
            ("GET", "ping") => Send(context, "text/plain",
                Encoding.ASCII.GetBytes(Util.GetCurrentTime().ToString("yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture))),
            ("POST", var path) when path.StartsWith("api/", StringComparison.Ordinal) => Answer(context, service,
                path["api/".Length..]),
            ("GET", "getSession/get") => Send(context, Binary, service.GetSession()),
            ("GET", ServerProcess.EnvironmentFile) => Send(context, "text/xml", config.Environment),
            ("GET", ServerProcess.ConnectionFile) => Send(context, "text/xml", config.Connection),
            ("GET", ConfigFiles.PatchPath + ConfigFiles.BundlePath + "ConnectConfig.xml") =>
                Send(context, "text/xml", config.PartialConnection),
            ("GET", ConfigFiles.PatchPath + ConfigFiles.BundlePath + "AssetBundleCRC.xml") =>
                Send(context, "text/xml", config.Checksums()),
            ("GET" or "POST", ChatEndpoint.Path) => chat.Handle(context),
            ("POST", "clock") when service.IsDev => MoveClock(context, service),
            _ => NotFound(context),
        };

    private static Socket Bind(int port)
    {
        try
        {
            var socket = SocketTransportOptions.CreateDefaultBoundListenSocket(new IPEndPoint(IPAddress.Loopback, port));
            socket.Listen();
            return socket;
        }
        catch (SocketException exception)
        {
            throw new IOException($"The port {port} can't be used: {exception.Message}", exception);
        }
    }

    /// <summary>The tables that the game loads too, read while the first requests come in.</summary>
    private static Task LoadTables(string patch) => Task.Run(() =>
    {
        var file = Path.Combine(patch, "xmlconvert.zip");
        if (!File.Exists(file))
        {
            ServerLog.Line($"There are no tables: {file} is missing.");
            return;
        }

        using var bundle = Bundle.Open(file);
        TableManager.Instance.LoadData(bundle.LoadAll<TextAsset>());
    });

    private static async Task Answer(HttpContext context, GameService service, string call)
    {
        using var body = new MemoryStream((int)Math.Clamp(context.Request.ContentLength ?? 0, 1 << 10, 1 << 16));
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        var number = long.TryParse(context.Request.Headers[WebFormat.RequestNoHeader], out var given) ? given : 0;
        await Send(context, Binary, await service.Answer(call, body.GetBuffer().AsMemory(0, (int)body.Length), number));
    }

    /// <summary>
    /// Moves the game clock by the seconds in the body, for this server and all who follow its ping. Only who has the server's key can
    /// write that body.
    /// </summary>
    private static async Task MoveClock(HttpContext context, GameService service)
    {
        using var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        if (double.TryParse(service.ReadText(body.ToArray()), CultureInfo.InvariantCulture, out var seconds))
        {
            ServerClock.Offset += TimeSpan.FromSeconds(seconds);
        }
        else
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
        }
    }

    /// <summary>Files with ranges, HEAD and the time of their last change; nothing outside the folder.</summary>
    private static void ServeFiles(WebApplication app, string path, string folder)
    {
        if (Directory.Exists(folder))
        {
            app.UseStaticFiles(new StaticFileOptions
            {
                RequestPath = path,
                FileProvider = new PhysicalFileProvider(folder),
                ServeUnknownFileTypes = true,
            });
        }
    }

    private static Task Send(HttpContext context, string type, byte[] body)
    {
        context.Response.ContentType = type;
        context.Response.ContentLength = body.Length;
        return context.Response.Body.WriteAsync(body).AsTask();
    }

    private static Task NotFound(HttpContext context)
    {
        context.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    /// <summary>Two servers on one database would each trust their own cache. A server that is just ending is waited for.</summary>
    private static async Task<FileStream> LockDataFolder(string data)
    {
        for (var tries = 50; ; tries--)
        {
            try
            {
                Directory.CreateDirectory(data);
                return new(Path.Combine(data, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException exception) when (tries > 0 && DiskErrors.IsInUse(exception))
            {
                await Task.Delay(100);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                var problem = DiskErrors.IsInUse(exception) ? StartProblem.AccountsInUse
                    : DiskErrors.IsFull(exception) ? StartProblem.DiskFull
                    : StartProblem.FolderUnusable;
                throw new ServerStartException(problem, data, exception);
            }
        }
    }

    private static async Task StopWithParent(int parent, IHostApplicationLifetime lifetime)
    {
        try
        {
            using var game = System.Diagnostics.Process.GetProcessById(parent);

            // Not WaitForExit: it polls many times a second for a process that is no child.
            while (!game.HasExited)
            {
                await Task.Delay(ParentCheckInterval, lifetime.ApplicationStopping);
            }
        }
        catch (ArgumentException)
        {
            // It is gone already.
        }
        catch (OperationCanceledException)
        {
            return;
        }

        lifetime.StopApplication();
    }
}
