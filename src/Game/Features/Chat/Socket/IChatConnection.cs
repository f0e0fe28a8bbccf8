namespace Brimoth;

/// <summary>One Socket.IO namespace. It connects, and reconnects, by itself; all callbacks come on the game's thread.</summary>
public interface IChatConnection : IDisposable
{
    bool IsConnected { get; }

    /// <param name="json">The event's one argument.</param>
    /// <param name="acknowledged">Gets the server's acknowledgement as JSON.</param>
    void Emit(string eventName, string json, Action<string> acknowledged);
}

/// <summary>What a connection is opened with.</summary>
/// <param name="Url">Its path names the namespace.</param>
/// <param name="SessionKey">Goes to the server as auth data, and nowhere else.</param>
/// <param name="Connected">Gets 0 the first time, later the number of the attempt that succeeded.</param>
/// <param name="Received">Gets the name of an event, and its argument as JSON.</param>
public sealed record ChatConnectionOptions(
    string Url, string SessionKey, Action<int> Connected, Action Disconnected, Action<string, string> Received)
{
    public override string ToString() => Url;
}
