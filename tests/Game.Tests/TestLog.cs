/*
 * Gathers log lines in memory for a test to look at afterwards; warnings land among the infos,
 * errors are kept apart.
 */
namespace Brimoth.Game.Tests;

/// <summary>Keeps the lines.</summary>
internal sealed class TestLog : ILog
{
    public List<string> Infos { get; } = [];

    public List<string> Errors { get; } = [];

    public void Info(string message) => Infos.Add(message);

    public void Warn(string message) => Infos.Add(message);

    /// <summary>
    /// Of an exception only its message is kept, after a space.
    /// </summary>
    public void Error(string message, Exception? exception = null) => Errors.Add(exception is null ? message : $"{message} {exception.Message}");
}
