/*
 * Passes lines to a replaceable output when their severity reaches one shared minimum level. The
 * methods ask Writes before they build the text, so a muted line costs no formatting. Code that
 * calls Output directly, as StartWatch does, bypasses that level.
 */
namespace Brimoth;

/// <summary>The client's log. It adds nothing to a line; callers put a time stamp where they want one.</summary>
public static class Log
{
    private static EnableMinLevel _enableMinLevel = EnableMinLevel.Normal;

    public enum EnableMinLevel
    {
        None = 0,
        Normal = 1,
        Warning = 2,
        Error = 3,
        Max = 4,
    }

    /// <summary>Where the lines go.</summary>
    public static ILog Output { get; set; } = new ConsoleLog();

    /// <summary>Ask before spending effort on an info text.</summary>
    public static bool IsEnable => _enableMinLevel == EnableMinLevel.Normal;

    public static void SetEnableMinLevel(EnableMinLevel level) => _enableMinLevel = level;

    public static void Normal(object? message)
    {
        // A null message is still written, as an empty line.
        if (Writes(EnableMinLevel.Normal))
        {
            Output.Info(message?.ToString() ?? "");
        }
    }

    public static void NormalFormat(string format, params object?[] arguments)
    {
        // Finished text that may hold braces belongs in Normal, because string.Format throws on a
        // malformed placeholder.
        if (Writes(EnableMinLevel.Normal))
        {
            Output.Info(string.Format(format, arguments));
        }
    }

    public static void Warning(object? message)
    {
        if (Writes(EnableMinLevel.Warning))
        {
            Output.Warn(message?.ToString() ?? "");
        }
    }

    public static void WarningFormat(string format, params object?[] arguments)
    {
        if (Writes(EnableMinLevel.Warning))
        {
            Output.Warn(string.Format(format, arguments));
        }
    }

    public static void Error(object? message)
    {
        if (Writes(EnableMinLevel.Error))
        {
            Output.Error(message?.ToString() ?? "");
        }
    }

    public static void ErrorFormat(string format, params object?[] arguments)
    {
        if (Writes(EnableMinLevel.Error))
        {
            Output.Error(string.Format(format, arguments));
        }
    }

    /// <summary>
    /// None needs its own test, since as 0 it would otherwise let every severity through. At
    /// Warning (2), Normal (1) is dropped and Error (3) written; Max (4) mutes all three.
    /// </summary>
    private static bool Writes(EnableMinLevel severity) =>
        _enableMinLevel is not EnableMinLevel.None && _enableMinLevel <= severity;
}
