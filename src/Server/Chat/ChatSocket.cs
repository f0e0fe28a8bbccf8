/*
 * Translates between the text messages of a session and the calls of the chat room. Attach hooks a
 * new instance to the session's incoming messages and to its closing. A connect packet with a
 * valid session key makes a member of the room; until then, events are ignored. What the room
 * sends to that member goes back through the session as event packets.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Brimoth.GameServer;

/// <summary>Socket.IO (protocol 5) on one session: the chat's namespace, its events and their acknowledgements.</summary>
internal sealed partial class ChatSocket
{
    public const string Namespace = "chat";

    private const char Connect = '0', Disconnect = '1', Event = '2', Ack = '3', ConnectError = '4';
    private const string Prefix = $"/{Namespace},";

    private readonly EngineIoSession _session;
    private readonly ChatRoom _room;
    private ChatMember? _member;

    private ChatSocket(EngineIoSession session, ChatRoom room) => (_session, _room) = (session, room);

    public static void Attach(EngineIoSession session, ChatRoom room)
    {
        var socket = new ChatSocket(session, room);
        session.Received = socket.Take;
        session.Closed.Register(socket.Leave);
    }

    private async Task Take(string message)
    {
        // A message that isn't a packet is dropped, while broken JSON inside a packet closes the
        // session below.
        if (Packet().Match(message) is not { Success: true, Groups: var parts })
        {
            return;
        }

        var (type, space) = (parts["type"].Value[0], parts["namespace"].Value);
        try
        {
            if (type == Connect)
            {
                await Join(space, parts["data"].Value);
            }
            else if (type == Disconnect && space == Prefix)
            {
                Leave();
            }
            else if (type == Event && space == Prefix && _member is { } member)
            {
                await TakeEvent(member, JsonElement.Parse(parts["data"].Value), parts["id"].Value);
            }
        }
        catch (JsonException)
        {
            _session.Dispose();
        }
    }

    private async Task Join(string space, string auth)
    {
        if (space != Prefix)
        {
            _session.Send($$"""{{ConnectError}}{{space}}{"message":"Invalid namespace"}""");
            return;
        }

        // A repeated connect replaces the member, so the old one must leave first or the room
        // would keep sending to it.
        Leave();
        var key = auth.Length > 0 && JsonElement.Parse(auth) is { ValueKind: JsonValueKind.Object } data
            && data.TryGetProperty(ChatRules.SessionKeyField, out var given) ? given.ToString() : "";
        // The room hands over the argument as JSON, so it goes into the array unquoted.
        _member = await _room.Join(key, (name, json) => _session.Send($"{Event}{Prefix}[\"{name}\",{json}]"));
        _session.IsStranger = _member is null;
        _session.Send(_member is null
            ? $$"""{{ConnectError}}{{Prefix}}{"message":"Not signed in"}"""
            : $$"""{{Connect}}{{Prefix}}{"sid":"{{Guid.NewGuid():N}}"}""");
        // The session may have closed during the wait for Join, when its callback found no member
        // to remove.
        if (_session.Closed.IsCancellationRequested)
        {
            Leave();
        }
    }

    private async Task TakeEvent(ChatMember member, JsonElement arguments, string ackId)
    {
        // Events with fewer than two elements skip the room but are still acknowledged if they
        // carry an id. When the room reports an ended session, only the namespace is disconnected.
        if (arguments.ValueKind == JsonValueKind.Array && arguments.GetArrayLength() >= 2
            && !await _room.Receive(member, arguments[0].ToString(), arguments[1].GetRawText()))
        {
            _session.Send($"{Disconnect}{Prefix}");
            Leave();
        }
        else if (ackId.Length > 0)
        {
            _session.Send($"{Ack}{Prefix}{ackId}[]");
        }
    }

    private void Leave()
    {
        // The closing callback and a packet can get here together; the exchange lets just one of
        // them take the member out.
        if (Interlocked.Exchange(ref _member, null) is { } member)
        {
            _room.Leave(member);
        }
    }

    /// <summary>
    /// For example, 2/chat,7["msg",{}] splits into type 2, namespace "/chat," with its comma, id 7
    /// and the array as data.
    /// </summary>
    [GeneratedRegex("^(?<type>[0-6])(?<namespace>/[^,]*,)?(?<id>[0-9]*)(?<data>.*)$", RegexOptions.Singleline)]
    private static partial Regex Packet();
}
