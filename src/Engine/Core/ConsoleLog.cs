namespace Brimoth.Engine;

/// <summary>Errors go to standard error, all else to standard output.</summary>
public sealed class ConsoleLog : ILog
{
    public void Info(string message) => Console.WriteLine(message);

    public void Warn(string message) => Console.WriteLine($"warning: {message}");

    public void Error(string message, Exception? exception = null) =>
        Console.Error.WriteLine(exception is null ? $"error: {message}" : $"error: {message}\n{exception}");
}
