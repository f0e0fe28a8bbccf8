using System.Globalization;
using System.Text;

namespace Brimoth;

/// <summary>
/// What is known when the game crashes. The report is a text file on this machine; the player decides whom to send it to.
/// </summary>
public sealed class CrashReportIntegration : KeptService<CrashReportIntegration>
{
    private static readonly SortedDictionary<string, string> _metadata = [];

    /// <summary>Sends nothing by itself, so there is nothing to start.</summary>
    public void Initialize() { }

    public void LogUserId(string userId) => _metadata["user_id"] = userId;

    /// <param name="permission">Number and name.</param>
    public void LogUserPermission(string permission) => _metadata["user_permission"] = permission;

    /// <summary>Writes the report and returns its path; null when the disk refuses. Callable from anywhere, at any time.</summary>
    public static string? Write(string dataFolder, Exception crash)
    {
        try
        {
            var folder = Path.Combine(dataFolder, "logs");
            Directory.CreateDirectory(folder);
            var now = DateTime.Now;
            var file = Path.Combine(folder, now.ToString("'crash-'yyyy-MM-dd-HHmmss'.txt'", CultureInfo.InvariantCulture));
            var text = new StringBuilder($"Brimoth {Util.GetVersion()}{Util.GetCurrentBuildNumber()}, ")
                .Append(CultureInfo.InvariantCulture, $"{now:yyyy-MM-dd HH:mm:ss}\n")
                .Append(System.Runtime.InteropServices.RuntimeInformation.OSDescription).Append('\n');
            foreach (var (key, value) in _metadata)
            {
                text.Append(key).Append(": ").Append(value).Append('\n');
            }

            File.WriteAllText(file, text.Append('\n').Append(crash).Append('\n').ToString());
            return file;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
