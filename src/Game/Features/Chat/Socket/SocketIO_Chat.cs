/*
 * Disposes of the chat socket and clears _socket, so both state checks then answer false.
 */
namespace Brimoth.ChatSocketIO;

public sealed class SocketIO_Chat : SocketIO
{
    public void DisConnect()
    {
        _socket?.Dispose();
        _socket = null;
    }

    public bool IsConnected() => _socket?.IsConnected == true;

    /// <summary>Every connection tries again by itself.</summary>
    public bool IsReConnect() => _socket is not null;
}
