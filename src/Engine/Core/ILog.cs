namespace Brimoth.Engine;

/// <summary>Where the engine reports. It may be called from any thread.</summary>
public interface ILog
{
    void Info(string message);

    void Warn(string message);

    void Error(string message, Exception? exception = null);
}
