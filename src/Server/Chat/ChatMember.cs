namespace Brimoth.GameServer;

/// <summary>One connection to the chat.</summary>
public sealed class ChatMember(string sessionKey, Action<string, string> send)
{
    internal string SessionKey => sessionKey;

    /// <summary>"1" to "8"; null until one is joined.</summary>
    internal string? Channel { get; set; }

    /// <summary>As <see cref="ChatIdentity.GuildChannel"/> names it.</summary>
    internal string? GuildChannel { get; set; }

    internal void Send(ChatSocketIO.SocketIO.EventType type, object packet) => send(type.ToString(), WireJson.WriteText(packet));
}
