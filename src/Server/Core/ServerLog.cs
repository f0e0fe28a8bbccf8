using System.Collections.Concurrent;

namespace Brimoth.GameServer;

/// <summary>Lines on the standard output. No line ever holds a key, a login id or a request's text.</summary>
public static class ServerLog
{
    private const int MaxOnceLines = 1000;

    private static readonly ConcurrentDictionary<string, bool> Logged = new();

    public static Action<string> Output { get; set; } = Console.WriteLine;

    public static void Line(string text) => Output(text);

    /// <summary>Only the first of equal lines is written; at most a thousand different ones.</summary>
    public static void Once(string text)
    {
        if (Logged.Count < MaxOnceLines && Logged.TryAdd(text, true))
        {
            Line(text);
        }
    }
}
