namespace Brimoth;

/// <summary>An external analytics service.</summary>
public interface IAnalyticsService
{
    /// <param name="fields">Texts and whole numbers, in this order.</param>
    void LogEvent(string name, params ReadOnlySpan<(string Name, object Value)> fields);

    void SetUserId(string userId);

    void SetProperty(string name, string value);

    void LogRevenue(string source, double revenue, string currency);
}
