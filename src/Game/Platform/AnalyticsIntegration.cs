/*
 * Accepts analytics calls, some static and some through the shared Instance, and drops them: the
 * bodies are empty, so nothing is stored or sent, no call depends on another, and callers need no
 * check beforehand.
 */
namespace Brimoth;

/// <summary>Counts what happens in the game. Nothing leaves this machine.</summary>
public sealed class AnalyticsIntegration
{
    public static void NetworkTiming(string category, int interval, string error) { }

    public static void LogTimeOut(string reqType, int requestCount) { }

    public static void LogTiming(string category, int interval, string name, string label) { }
    public static AnalyticsIntegration Instance = new();
    public void LogLanguageOS(string s) { }
    public void LogLanguage(string s) { }
    public void LogComplete(string s) { }
    public void Initialize() { }
    public void Login() { }
    public void SetConsent() { }
    public void Schedule() { }
    public void LogDetailUV(int day) { }
}
