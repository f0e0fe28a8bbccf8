/*
 * Keeps log messages in two lists; after a frame, HeadlessGame throws if Errors has an entry,
 * unless AllowsErrors is set.
 */
namespace Brimoth.Harness;

/// <summary>What game and server have logged.</summary>
public sealed class GameLog : ILog
{
    private readonly Lock _lock = new();

    public List<string> Errors { get; } = [];

    /// <summary>Warnings included.</summary>
    public List<string> Infos { get; } = [];

    /// <summary>
    /// Read lazily, infos before errors, so not in order of time.
    /// </summary>
    public IEnumerable<string> All => Infos.Concat(Errors);

    public void Info(string message) => Add(Infos, message);

    public void Warn(string message) => Add(Infos, message);

    public void Error(string message, Exception? exception = null) => Add(Errors, exception is null ? message : $"{message}\n{exception}");

    private void Add(List<string> lines, string line)
    {
        // List doesn't support concurrent adds, so callers on different threads take turns here.
        lock (_lock)
        {
            lines.Add(line);
        }
    }
}
