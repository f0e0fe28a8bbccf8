using System.Globalization;

namespace Brimoth;

/// <summary>Sends nothing anywhere. For developers it writes what would be sent into a file of the data folder.</summary>
public sealed class AnalyticsFile(string service) : IAnalyticsService
{
    public void LogEvent(string name, params ReadOnlySpan<(string Name, object Value)> fields)
    {
        if (GameStart.Options.IsDev)
        {
            Write($"{name} {string.Join(", ", fields.ToArray().Select(static field => $"{field.Name}={field.Value}"))}");
        }
    }

    public void SetUserId(string userId) => Write($"user {userId}");

    public void SetProperty(string name, string value) => Write($"{name} is {value}");

    public void LogRevenue(string source, double revenue, string currency) =>
        Write(string.Create(CultureInfo.InvariantCulture, $"revenue {source} {revenue} {currency}"));

    private void Write(string line)
    {
        if (!GameStart.Options.IsDev)
        {
            return;
        }

        try
        {
            File.AppendAllText(
                Path.Combine(App.Current.Options.DataFolder, "analytics.log"), $"{Util.gettimestamp()} {service}: {line}\n");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A failed write must not disturb the game.
        }
    }
}
