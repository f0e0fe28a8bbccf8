namespace Brimoth;

/// <summary>Counts what happens in the game. Nothing leaves this machine.</summary>
public static class AnalyticsIntegration
{
    public static void NetworkTiming(string category, int interval, string error) { }

    public static void LogTimeOut(string reqType, int requestCount) { }

    public static void LogTiming(string category, int interval, string name, string label) { }
}
