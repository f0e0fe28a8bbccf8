namespace Brimoth.Desktop;

/// <summary>Tells of what keeps the game from running. An unhandled exception also gets a report, which the message names.</summary>
internal static class Crash
{
    public static void Watch(CommandLine options) =>
        AppDomain.CurrentDomain.UnhandledException += (_, e) => Tell(options, (Exception)e.ExceptionObject);

    public static void Tell(CommandLine options, Exception crash) =>
        Tell(options, CrashReportIntegration.Describe(options.DataFolder, crash));

    /// <summary>In the terminal, and in a box that stays until the player closes it.</summary>
    public static void Tell(CommandLine options, string text)
    {
        Console.Error.WriteLine(text);

        // An unattended run has nobody to close the box.
        if (options.ProofFile is null)
        {
            Sdl.ShowMessage(Sdl.MessageError, "Brimoth", text, 0);
        }
    }
}
