using Brimoth.Engine;

namespace Brimoth.Desktop;

/// <summary>A player's terminal stays quiet unless something is wrong.</summary>
internal sealed class ErrorLog(ILog output) : ILog
{
    public void Info(string message) { }

    public void Warn(string message) { }

    public void Error(string message, Exception? exception = null) => output.Error(message, exception);
}
