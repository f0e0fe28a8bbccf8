/*
 * Builds the game or the gallery, runs it in a window and turns the outcome into an exit code.
 * Game first checks the files it needs, then creates the server, the app and the window; Gallery
 * needs only an app and a window. Both hand the window a callback that begins their content, and
 * end in Run, which blocks until the window closes. Their using declarations then dispose in
 * reverse order: the window, the app and, in Game, the server last.
 */
using System.IO.Compression;
using System.Runtime.InteropServices;
using Brimoth.Engine;
using Microsoft.Xna.Framework.Graphics;

namespace Brimoth.Desktop;

/// <summary>The two things that the window shows: the game, and the gallery of its parts.</summary>
internal static class Play
{
    public static int Game(CommandLine options)
    {
        Crash.Watch(options);
        string[] needed = [Path.Combine(options.ContentFolder, "builtin.zip"), ServerProcess.FindServerAssembly()];
        // Find gives the first file that fails, or null when both pass, so the message names one
        // file even if both are broken.
        if (Array.Find(needed, static file => !IsWhole(file)) is { } broken)
        {
            Crash.Tell(options, $"Brimoth can't start, because this file is missing or damaged:\n\n{broken}\n\nInstall or build the game again.");
            return 1;
        }

        (Screen.Width, Screen.Height) = options.ScreenSize ?? (Screen.Width, Screen.Height);

        // Takes longest, so it begins first.
        ILog log = options.IsDev ? new ConsoleLog() : new ErrorLog(new ConsoleLog());
        using var server = new LocalServer(
            Path.Combine(options.DataFolder, "server"), options.ContentFolder, options.IsDev, options.IsDev ? log.Info : null,
            CommandLine.KeyFolder);
        var cover = options.IsDev ? null : new Cover(options.ContentFolder);
        var device = new DesktopDevice();
        using var app = new App(new AppOptions { DataFolder = options.DataFolder, Log = log, Device = device, MachineFonts = true });
        ReadAhead.Begin(options.DataFolder, options.ContentFolder);
        // The window gets server.Find as a delegate, so nothing here calls it or waits for its
        // result.
        using var window = new GameWindow(app, device, () => GameStart.Play(app, new GameOptions
        {
            ContentFolder = options.ContentFolder,
            ServerAddress = "",
            FindServer = server.Find,
            Codec = CodecSettings.Of(CommandLine.KeyFolder),
            BundleFolder = Path.Combine(options.ContentFolder, "patch"),
            IsDev = options.IsDev,
            FirstScene = options.FirstScene,
        }))
        {
            IsHurried = static () => StartWatch.IsWorking,
            Cover = cover,
            Surroundings = new Surroundings(options.ContentFolder),

            IsTitleDue = IsTitleDue,

            // The main scene has arrived before its change ends.
            IsCovered = static () =>
                IsTitleDue() || StartWatch.IsWorking || (StartWatch.Current.Length == 0 && SceneDirector.Instance.IsChangeScene()),
        };
        return Run(window, app, options);
    }

    /// <summary>
    /// Needs both: with the title as last scene but no change under way, it is false.
    /// </summary>
    private static bool IsTitleDue() => SceneDirector.GetLastScene() == SceneNames.Title && SceneDirector.Instance.IsChangeScene();

    /// <summary>
    /// Uses a subfolder for its data, which keeps it apart from what the game stores.
    /// </summary>
    public static int Gallery(CommandLine options)
    {
        var device = new DesktopDevice();
        using var app = new App(new AppOptions
        {
            DataFolder = Path.Combine(options.DataFolder, "gallery"),
            Device = device,
            MachineFonts = true,
        });
        using var window = new GameWindow(app, device, () => GalleryScene.Begin(app, options.ContentFolder, options.Page));
        return Run(window, app, options);
    }

    /// <summary>The directory of an archive is its end, which an interrupted copy lacks.</summary>
    private static bool IsWhole(string file)
    {
        try
        {
            // Opening a zip reads the end of its directory, so a copy cut off halfway throws
            // InvalidDataException, and a missing one an IOException. Any other file, such as the
            // server's assembly, is only checked for existence. Denied access is neither exception
            // and goes on to the caller.
            using var archive = file.EndsWith(".zip", StringComparison.Ordinal) ? ZipFile.OpenRead(file) : null;
            return archive is not null || File.Exists(file);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException)
        {
            return false;
        }
    }

    private static int Run(GameWindow window, App app, CommandLine options)
    {
        // Asked only now that the caller has built the window: while SDL has no video driver yet,
        // HasScreen sees null and answers true. A proof may run without a screen.
        if (options.ProofFile is null && !Sdl.HasScreen())
        {
            Console.Error.WriteLine(DescribeMissingScreen());
            return 1;
        }

        // However the system ends the game, it closes as by its cross. Otherwise a server that hangs would stay, and keep the accounts.
        using var end = CloseAt(PosixSignal.SIGTERM, window);
        using var interrupt = CloseAt(PosixSignal.SIGINT, window);
        using var hangUp = CloseAt(PosixSignal.SIGHUP, window);
        // Must come before window.Run, because the constructor hooks itself into the window's
        // Drawn callback.
        var proof = options.ProofFile is { } file ? new Proof(window, app, file, options.ProofScene) : null;
        try
        {
            window.Run();
        }
        catch (NoSuitableGraphicsDeviceException)
        {
            Crash.Tell(options, "Brimoth needs OpenGL, which it can't use here.\n\nInstall or update the driver of your graphics card.");
            return 1;
        }

        // Without a proof the pattern doesn't match and the result is 0; a proof that ended
        // without a picture, for example by its timeout, gives 1.
        return proof is { HasPicture: false } ? 1 : 0;
    }

    private static PosixSignalRegistration CloseAt(PosixSignal signal, GameWindow window) => PosixSignalRegistration.Create(signal, context =>
    {
        // Without this the runtime would go on to end the process, and the disposals after
        // window.Run might not happen.
        context.Cancel = true;
        window.Exit();
    });

    private static string DescribeMissingScreen()
    {
        foreach (var variable in (ReadOnlySpan<string>)["WAYLAND_DISPLAY", "DISPLAY"])
        {
            // An empty variable counts as unset. With no WAYLAND_DISPLAY and DISPLAY set to ":1",
            // the message names ":1" and DISPLAY.
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } screen)
            {
                return $"Brimoth can't reach the screen \"{screen}\", which {variable} names.";
            }
        }

        return "Brimoth can't reach a screen: neither DISPLAY nor WAYLAND_DISPLAY names one.";
    }
}
