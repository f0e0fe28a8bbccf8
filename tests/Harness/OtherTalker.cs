/*
 * Takes part in a chat room as one member, joined and subscribed to channel 1 on construction.
 * Everything sent goes through Emit, which waits until the room has dealt with it. What the room
 * sends comes to Hear, which keeps the chat lines in Heard.
 */
using Brimoth.ChatSocketIO;

namespace Brimoth.Harness;

/// <summary>Another player in the chat, without a game.</summary>
public sealed class OtherTalker
{
    private readonly ChatRoom _room;
    private readonly ChatMember _member;

    internal OtherTalker(ChatRoom room, string sessionKey)
    {
        _room = room;
        _member = room.Join(sessionKey, Hear).GetAwaiter().GetResult() ?? throw new InvalidOperationException("The session has ended.");
        // Must follow the join, since Emit sends in the name of the member.
        Emit("SubscribeChannel", new Packet.MoveChannel { afterChannel = "1" });
    }

    /// <summary>The messages of the lines that have come.</summary>
    public List<string> Heard { get; } = [];

    public void Say(string text, int tab = ChatRules.NormalTab) => Emit("msg", new ChatData { _type = tab, _conditionValue = { [0] = text } });

    public void JoinGuildChannel(string name) => Emit("SubscribeGuildChannel", new Packet.MoveChannel { afterGuildChannel = name });

    /// <param name="packet">A record, or JSON as it stands.</param>
    public void Emit(string eventName, object packet) =>
        _room.Receive(_member, eventName, packet as string ?? WireJson.WriteText(packet)).GetAwaiter().GetResult();

    private void Hear(string eventName, string json)
    {
        // Only data that begins with a brace is read as a chat line; null, empty or plain text is
        // passed over.
        if (eventName == "msg" && WireJson.Read<Packet.System>(json).data is ['{', ..] line)
        {
            Heard.Add(WireJson.Read<ChatData>(line).GetMsg());
        }
    }
}
