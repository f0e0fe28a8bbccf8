namespace Brimoth.Desktop;

/// <summary>Handles unhandled exceptions: writes a report, and shows a message that names the file.</summary>
internal static class Crash
{
    public static void Watch(CommandLine options) =>
        AppDomain.CurrentDomain.UnhandledException += (_, e) => Tell(options, (Exception)e.ExceptionObject);

    public static void Tell(CommandLine options, Exception crash)
    {
        var text = CrashReportIntegration.Describe(options.DataFolder, crash);
        Console.Error.WriteLine(text);

        // An unattended run has nobody to close the message box.
        if (options.ProofFile is null)
        {
            Sdl.ShowMessage(Sdl.MessageError, "Brimoth", text, 0);
        }
    }
}
