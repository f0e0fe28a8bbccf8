/*
 * Collects warnings and errors in one list, in order and unmarked, so that tests can count and
 * search them.
 */
namespace Brimoth.Engine.Tests;

/// <summary>Keeps warnings and errors.</summary>
public sealed class TestLog : ILog
{
    public List<string> Lines { get; } = [];

    public void Info(string message) { }

    public void Warn(string message) => Lines.Add(message);

    public void Error(string message, Exception? exception = null) => Lines.Add(exception is null ? message : $"{message} {exception}");
}
