namespace Brimoth.ChatSocketIO;

/// <summary>The arguments of the chat's events.</summary>
public static class Packet
{
    /// <summary>What the server relays: the JSON of a <see cref="ChatData"/>, or of a text for its own notices.</summary>
    public sealed class System
    {
        public string? data;
    }

    public sealed class ChatList
    {
        public int type;
        public string? channel;
        public string? guildChannel;
        public int count;

        /// <summary>The JSON of each line, newest first.</summary>
        public List<string>? lst;
    }

    public sealed class MoveChannel
    {
        public string? prevChannel;
        public string? prevGuildChannel;

        /// <summary>Empty asks for <see cref="initChannel"/>.</summary>
        public string? afterChannel;

        /// <summary>The guild's name; null leaves its channel.</summary>
        public string? afterGuildChannel;

        public string? initChannel;
    }

    public sealed class KickGuildUser
    {
        public string? kickUserName;
        public string? data;
    }
}
