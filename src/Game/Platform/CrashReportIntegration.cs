using System.Globalization;
using System.Runtime.InteropServices;

namespace Brimoth;

/// <summary>
/// What is known when the game crashes. The report is a text file on this machine; the player decides whom to send it to.
/// </summary>
public sealed class CrashReportIntegration : KeptService<CrashReportIntegration>
{
    private static string _userId = "";
    private static string _userPermission = "";

    /// <summary>Sends nothing by itself, so there is nothing to start.</summary>
    public void Initialize() { }

    public void LogUserId(string userId) => _userId = userId;

    /// <param name="permission">Number and name.</param>
    public void LogUserPermission(string permission) => _userPermission = permission;

    /// <summary>What the player reads. Files that can't be used are his to mend; of anything else a report is written.</summary>
    public static string Describe(string dataFolder, Exception crash) => crash switch
    {
        _ when DiskErrors.IsForbidden(crash) => $"""
            Brimoth can't use its own files:

            {crash.Message}

            After a start as another user, such as the administrator, they may belong to him.
            """,
        _ when Write(dataFolder, crash) is { } file =>
            $"""
            An error has ended Brimoth:

            {crash.Message}

            Start it again; your progress is kept. If this happens again, report it with this file:

            {file}
            """,
        _ => $"""
            An error has ended Brimoth:

            {crash.Message}

            Start it again; your progress is kept. If this happens again, report this message.
            """,
    };

    /// <summary>Writes the report and returns its path; null when the disk refuses. Callable from anywhere, at any time.</summary>
    public static string? Write(string dataFolder, Exception crash)
    {
        try
        {
            var folder = Path.Combine(dataFolder, "logs");
            Directory.CreateDirectory(folder);
            var now = DateTime.Now;
            var file = Path.Combine(folder, now.ToString("'crash-'yyyy-MM-dd-HHmmss'.txt'", CultureInfo.InvariantCulture));
            File.WriteAllText(file, string.Create(CultureInfo.InvariantCulture, $"""
                Brimoth {Util.GetVersion()}{Util.GetCurrentBuildNumber()}, {now:yyyy-MM-dd HH:mm:ss}
                {RuntimeInformation.OSDescription}
                user_id: {_userId}
                user_permission: {_userPermission}

                {crash}

                """));
            return file;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
