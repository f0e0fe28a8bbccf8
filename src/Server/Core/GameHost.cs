using System.Globalization;
using System.Net;
using System.Text;
using Brimoth.Engine;
using Microsoft.AspNetCore.StaticFiles;
using Microsoft.Extensions.FileProviders;

namespace Brimoth.GameServer;

/// <summary>The process: listens on the loopback address only and shares the requests out.</summary>
public static class GameHost
{
    public static async Task Run(ServerOptions options)
    {
        Directory.CreateDirectory(options.Data);
        using var alone = await TakeFolder(options.Data);

        // The empty builder reads no settings and brings no middleware: the player waits for this start.
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = options.Content });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = 8 << 20;
            kestrel.Listen(IPAddress.Loopback, options.Port);
        });
        await using var app = builder.Build();

        var patch = Path.Combine(options.Content, "patch");
        var clock = new ServerClock();
        ConfigFiles config = null!;
        Files(app, $"/{ConfigFiles.PatchPath}{ConfigFiles.BundlePath}".TrimEnd('/'), patch);
        Files(app, "/img", Path.Combine(options.Content, "server", "img"));
        app.Run(context => (context.Request.Method, context.Request.Path.Value!.TrimStart('/')) switch
        {
            ("GET", "ping") => Send(context, "text/plain",
                Encoding.ASCII.GetBytes(clock.Now.ToString("yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture))),
            ("GET", ServerProcess.EnvironmentFile) => Send(context, "text/xml", config.Environment),
            ("GET", ServerProcess.ConnectionFile) => Send(context, "text/xml", config.Connection),
            ("GET", ConfigFiles.PatchPath + ConfigFiles.BundlePath + "AssetBundleCRC.xml") =>
                Send(context, "text/xml", config.Checksums()),
            _ => Missing(context),
        });

        await app.StartAsync();
        var address = app.Urls.First() + "/";
        config = new(address, patch);
        Console.WriteLine(ServerProcess.ListensAt + address);
        if (options.Parent is { } parent)
        {
            _ = EndWith(parent, app.Lifetime);
        }

        await app.WaitForShutdownAsync();
    }

    /// <summary>Files with ranges, HEAD and the time of their last change; nothing outside the folder.</summary>
    private static void Files(WebApplication app, string path, string folder)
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

    private static Task Missing(HttpContext context)
    {
        context.Response.StatusCode = 404;
        return Task.CompletedTask;
    }

    /// <summary>Two servers on one file would each believe their own memory. A server that is just ending is waited for.</summary>
    private static async Task<FileStream> TakeFolder(string data)
    {
        for (var tries = 50; ; tries--)
        {
            try
            {
                return new(Path.Combine(data, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (tries > 0)
            {
                await Task.Delay(100);
            }
            catch (IOException)
            {
                throw new IOException($"Another game server uses {data}.");
            }
        }
    }

    private static async Task EndWith(int parent, IHostApplicationLifetime lifetime)
    {
        try
        {
            using var game = System.Diagnostics.Process.GetProcessById(parent);
            await game.WaitForExitAsync(lifetime.ApplicationStopping);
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
