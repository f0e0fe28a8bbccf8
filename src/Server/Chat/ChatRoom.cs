using System.Globalization;
using System.Text.Json;
using Brimoth.ChatSocketIO;
using EventType = Brimoth.ChatSocketIO.SocketIO.EventType;

namespace Brimoth.GameServer;

/// <summary>
/// Channels, their members and their last lines, whatever carries the events. Nothing that a client says about itself is trusted: the
/// sender and the guild of a line come from the session's account.
/// </summary>
public sealed class ChatRoom(GameService service)
{
    /// <summary>Shorter than the game's own span, since lines that left apart may arrive together.</summary>
    private static readonly TimeSpan FloodSpan = ChatRules.FloodSpan * 0.75;

    private readonly Lock _gate = new();
    private readonly List<ChatMember> _members = [];
    private readonly Dictionary<string, LimitedSizeList<string>> _history = [];
    private readonly Dictionary<int, LimitedSizeList<DateTime>> _sendTimes = [];

    /// <summary>Null when the key opens no session.</summary>
    /// <param name="send">Takes an event's name and its argument as JSON; it must not wait.</param>
    public async Task<ChatMember?> Join(string sessionKey, Action<string, string> send)
    {
        if (await service.WithSession(sessionKey, ChatIdentity.Of) is null)
        {
            return null;
        }

        var member = new ChatMember(sessionKey, send);
        lock (_gate)
        {
            _members.Add(member);
        }

        return member;
    }

    public void Leave(ChatMember member)
    {
        lock (_gate)
        {
            _members.Remove(member);
        }
    }

    /// <summary>What is unknown or can't be read is ignored. False when the member's session has ended.</summary>
    public async Task<bool> Receive(ChatMember member, string eventName, string json)
    {
        if (await service.WithSession(member.SessionKey, ChatIdentity.Of) is not { } sender)
        {
            return false;
        }

        try
        {
            switch (eventName)
            {
                case nameof(EventType.SubscribeChannel):
                    Subscribe(member, WireJson.Read<Packet.MoveChannel>(json));
                    break;
                case nameof(EventType.SubscribeGuildChannel):
                    SubscribeGuild(member, sender, WireJson.Read<Packet.MoveChannel>(json));
                    break;
                case nameof(EventType.msgHistory):
                    SendHistory(member, sender, WireJson.Read<Packet.ChatList>(json));
                    break;
                case nameof(EventType.msg):
                    await Relay(member, sender, WireJson.Read<ChatData>(json));
                    break;
                case nameof(EventType.KickGuildUser):
                    AnnounceKick(sender, WireJson.Read<Packet.KickGuildUser>(json));
                    break;
            }
        }
        catch (JsonException)
        {
            ServerLog.Once("Chat: an event can't be read.");
        }

        return true;
    }

    private static bool IsChannel(string? channel) =>
        channel is [var digit] && digit - '0' is >= 1 and <= ChatRules.Channels;

    private static void SetFace(ChatData line, int lookId) =>
        line.SetConditionString(ChatData.ConditionValue.lookId, lookId.ToString(CultureInfo.InvariantCulture));

    private static void Subscribe(ChatMember member, Packet.MoveChannel move)
    {
        move.afterChannel = member.Channel = IsChannel(move.afterChannel) ? move.afterChannel!
            : IsChannel(move.initChannel) ? move.initChannel!
            : "1";
        member.Send(EventType.SubscribeChannel, move);
    }

    /// <summary>The player knows a made-up guild by its name in his language; its channel has one for all.</summary>
    private void SubscribeGuild(ChatMember member, ChatIdentity sender, Packet.MoveChannel move)
    {
        var isOwn = move.afterGuildChannel is { } asked
            && (asked == sender.GuildName || service.Definitions.Guilds.StoredName(asked) == sender.GuildName);
        member.GuildChannel = isOwn ? sender.GuildChannel : null;
        move.afterGuildChannel = member.GuildChannel is null ? null : sender.GuildName;
        member.Send(EventType.SubscribeGuildChannel, move);
    }

    /// <summary>The channel of that tab, if the member has joined it and still may.</summary>
    private static string? ChannelOf(ChatMember member, ChatIdentity sender, int tab) => tab switch
    {
        ChatRules.NormalTab => member.Channel,
        ChatRules.GuildTab when member.GuildChannel == sender.GuildChannel => member.GuildChannel,
        _ => null,
    };

    private void SendHistory(ChatMember member, ChatIdentity sender, Packet.ChatList request)
    {
        lock (_gate)
        {
            request.lst = ChannelOf(member, sender, request.type) is { } channel
                ? [.. HistoryOf(channel).Reverse().Take(Math.Clamp(request.count, 0, ChatRules.HistoryLength))]
                : [];
        }

        member.Send(EventType.msgHistory, request);
    }

    private async Task Relay(ChatMember member, ChatIdentity sender, ChatData asked)
    {
        var text = asked._conditionValue?.GetValueOrDefault((int)ChatData.ConditionValue.normal) ?? "";
        if (ChannelOf(member, sender, asked._type) is not { } channel || !sender.MayWrite || text.Length == 0 || !ChatRules.PassesFilter(text)
            || text.Contains(ChatRules.KickMarker, StringComparison.Ordinal) || !TryPassFloodLimit(sender))
        {
            return;
        }

        var isGuild = asked._type == ChatRules.GuildTab;
        if (isGuild)
        {
            await DropFormerMembers(channel);
        }

        var line = new ChatData(
            member.Channel ?? "", sender.Name, sender.Code, sender.Rank, asked._type, isGuild ? sender.GuildName : "", server: 1);
        line.SetConditionString(ChatData.ConditionValue.normal, ChatRules.MaskProhibitedWords(text));
        SetFace(line, sender.LookId);
        var json = WireJson.WriteText(line);
        lock (_gate)
        {
            HistoryOf(channel).Push(json);
            Broadcast(channel, json);
        }
    }

    /// <summary>The notice only makes the named player's game ask the game server, so any member may send it.</summary>
    private void AnnounceKick(ChatIdentity sender, Packet.KickGuildUser kick)
    {
        if (sender.GuildChannel is { } channel && kick.kickUserName is { } name && ChatRules.PassesFilter(name) && TryPassFloodLimit(sender))
        {
            lock (_gate)
            {
                Broadcast(channel, JsonSerializer.Serialize(ChatRules.KickMarker + name));
            }
        }
    }

    /// <summary>Unsubscribes expelled members, whether or not their clients have noticed.</summary>
    private async Task DropFormerMembers(string guildChannel)
    {
        List<ChatMember> listeners;
        lock (_gate)
        {
            listeners = _members.FindAll(member => member.GuildChannel == guildChannel);
        }

        foreach (var listener in listeners)
        {
            if ((await service.WithSession(listener.SessionKey, ChatIdentity.Of))?.GuildChannel != guildChannel)
            {
                listener.GuildChannel = null;
            }
        }
    }

    /// <summary>The flood limit holds for the account, over all its connections.</summary>
    private bool TryPassFloodLimit(ChatIdentity sender)
    {
        lock (_gate)
        {
            var now = Util.GetCurrentTime();
            var times = _sendTimes[sender.Id] = _sendTimes.GetValueOrDefault(sender.Id) ?? new(ChatRules.FloodLines);
            if (ChatRules.IsFlooding(times, now, FloodSpan))
            {
                return false;
            }

            times.Push(now);
            return true;
        }
    }

    private void Broadcast(string channel, string data)
    {
        foreach (var member in _members.Where(member => member.Channel == channel || member.GuildChannel == channel))
        {
            member.Send(EventType.msg, new Packet.System { data = data });
        }
    }

    /// <summary>A channel begins with what the made-up players have said in it.</summary>
    private LimitedSizeList<string> HistoryOf(string channel)
    {
        if (_history.TryGetValue(channel, out var lines))
        {
            return lines;
        }

        _history[channel] = lines = new(ChatRules.HistoryLength);
        foreach (var said in service.Definitions.Chat.Lines.Where(line => line.Channel.ToString(CultureInfo.InvariantCulture) == channel))
        {
            if (service.Definitions.Players.Find(player => player.Name.Is(said.Player)) is { } player)
            {
                var line = new ChatData(
                    channel, said.Player, TableManager.GetUserCode(player.Id, default), said.Rank, ChatRules.NormalTab, "", server: 1);
                line.SetConditionString(ChatData.ConditionValue.normal, said.Text);
                SetFace(line, player.HeroId);
                lines.Push(WireJson.WriteText(line));
            }
        }

        return lines;
    }
}
