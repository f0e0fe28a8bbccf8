namespace Brimoth.Desktop;

/// <summary>When all else has failed: a report on the disk, and one message that says where.</summary>
internal static class Crash
{
    public static void Watch(CommandLine options) => AppDomain.CurrentDomain.UnhandledException += (_, e) =>
    {
        var text = CrashReportIntegration.Write(options.DataFolder, (Exception)e.ExceptionObject) is { } file
            ? $"Brimoth has stumbled and can't go on. What happened is written in this file:\n\n{file}"
            : "Brimoth has stumbled and can't go on.";
        Console.Error.WriteLine(text);

        // Where nobody looks, nobody would close it.
        if (options.ProofFile is null)
        {
            Sdl.ShowMessage(Sdl.MessageError, "Brimoth", text, 0);
        }
    };
}
