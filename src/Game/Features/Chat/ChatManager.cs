using System.Text.Json;
using Brimoth.ChatSocketIO;
using static Brimoth.ChatRules;
using EventType = Brimoth.ChatSocketIO.SocketIO.EventType;

namespace Brimoth;

/// <summary>The player's channels and their lines. They outlast a lost connection, and go with the login.</summary>
public sealed partial class ChatManager : KeptService<ChatManager>
{
    private const int _maxChatCount = 110;
    private const int HistoryEndText = 21712;
    private const int JoinedText = 21719;
    internal const int NotConnectedText = 46151;

    /// <summary>So many of the last lines take turns in the strip.</summary>
    private const int StripLines = 6;

    /// <summary>The text number of each channel's name.</summary>
    private static readonly Dictionary<string, int> _channelNameDic = new()
    {
        ["1"] = 58017,
        ["2"] = 58021,
        ["3"] = 58018,
        ["4"] = 58020,
        ["5"] = 58030,
        ["6"] = 21791,
        ["7"] = 21792,
        ["8"] = 21793,
    };

    private readonly LimitedSizeList<ChatData> _chatList = new(_maxChatCount);
    private readonly LimitedSizeList<ChatData> _guildChatList = new(_maxChatCount);

    /// <summary>The tabs that have players' lines, and so need no history.</summary>
    private readonly HashSet<int> _isGetChatHistory = [];

    /// <summary>This connection has had an answer for the guild channel.</summary>
    private bool _isInitGuildChannel;

    /// <summary>The answers that are due restore the channels of a new connection, and must not change the player's tab.</summary>
    private bool _isRejoining;

    /// <summary>Set while the history is replayed: its lines are not new.</summary>
    private bool isNewGuildChatSkip;

    private int _stripTurns;

    /// <summary>The guild whose channel was last asked for; empty for none.</summary>
    private string _askedGuild = "";

    public byte _lastChatTab { get; set; } = NormalTab;

    /// <summary>Empty until the server has answered.</summary>
    public string _chatChannel { get; private set; } = "";

    /// <summary>The guild's name; empty for none.</summary>
    public string _chatGuildChannel { get; private set; } = "";

    /// <summary>A guild line came while the other tab was shown.</summary>
    public bool _isNewGuildChat { get; set; }

    public ChatBlockList Blocks { get; } = new();

    /// <summary>Each top bar hands in its own.</summary>
    public ChatStrip? Strip { get; set; }

    /// <summary>Empty without a guild.</summary>
    private static string OwnGuildName => Global.Instance._guildNotification?.GetGuildName() ?? "";

    /// <summary>Empty for what is no channel.</summary>
    public static string ChannelName(string channel) => _channelNameDic.TryGetValue(channel, out var textId) ? Texts.Get(textId) : "";

    /// <summary>What a tab shows, oldest first.</summary>
    public IEnumerable<ChatData> GetLines(int tab) => ListOf(tab).Where(line => line.CheckChatData(tab));

    public void Clear()
    {
        Blocks.AddBlockUserList(null);
        _chatList.Clear();
        _guildChatList.Clear();
        _isGetChatHistory.Clear();
        _chatChannel = "";
        _chatGuildChannel = "";
        _askedGuild = "";
        _lastChatTab = NormalTab;
        _isNewGuildChat = false;
        (_chatIPList, _currentIndex, _retryCount, _stripTurns) = (null, 0, 0, 0);
        Close();
    }

    /// <summary>Goes on to the channel of the new language, unless the player has chosen another than that of the old one.</summary>
    public void FollowLanguage()
    {
        RemoveNotices();
        var isInFirst = _chatChannel == _initChannel;
        _initChannel = FirstChannel();
        if (!isInFirst || _chatChannel == _initChannel)
        {
            return;
        }

        _chatList.Clear();
        _isGetChatHistory.Remove(NormalTab);
        if (IsConnect())
        {
            MoveChannel(_initChannel);
        }
        else
        {
            _chatChannel = "";
        }
    }

    /// <summary>The game's own notices are stored as finished texts, which a change of language would leave behind.</summary>
    private void RemoveNotices()
    {
        foreach (var lines in (LimitedSizeList<ChatData>[])[_chatList, _guildChatList])
        {
            lines.Where(line => line._designChatId == ChatData.SystemChatId).ToList().ForEach(line => lines.Remove(line));
        }
    }

    // ---- Sending

    /// <summary>Joins again what the player belongs to.</summary>
    public void MoveChannel()
    {
        _isRejoining = true;
        if (_chatGuildChannel.Length > 0 || OwnGuildName.Length > 0)
        {
            MoveGuildChannel();
        }

        MoveChannel(_chatChannel);
    }

    public void MoveChannel(string channel) => Emit(
        EventType.SubscribeChannel, new Packet.MoveChannel { prevChannel = _chatChannel, afterChannel = channel, initChannel = _initChannel });

    /// <summary>Joins the channel of the player's guild; without a guild, leaves the current one.</summary>
    public void MoveGuildChannel()
    {
        _askedGuild = OwnGuildName;
        Emit(EventType.SubscribeGuildChannel, new Packet.MoveChannel
        {
            prevGuildChannel = _chatGuildChannel,
            afterGuildChannel = _askedGuild.Length > 0 ? _askedGuild : null,
        });
    }

    public void GetMsgHistory(int type, string channel, string guildChannel)
    {
        Log.Normal($"GetMsgHistory {type}_{channel}_{guildChannel}");
        Emit(EventType.msgHistory, new Packet.ChatList { type = type, channel = channel, guildChannel = guildChannel, count = HistoryLength });
    }

    /// <param name="chat">From <see cref="ChatFunc.Chat"/>. The line is shown when the server sends it back.</param>
    public void SendChat(string chat)
    {
        if (chat.Length > 0)
        {
            EmitJson(EventType.msg, chat);
        }
    }

    /// <summary>Lets an expelled member's game know at once.</summary>
    public void SendKickGuildUser(string name)
    {
        if (IsConnect())
        {
            Emit(EventType.KickGuildUser, new Packet.KickGuildUser { kickUserName = name, data = ChatFunc.KickGuildUser(IsGuildChat: true) });
        }
    }

    // ---- Receiving

    public void SubscribeChannelAck(string res)
    {
        var prevChannel = _chatChannel;
        _chatChannel = WireJson.Read<Packet.MoveChannel>(res).afterChannel ?? "";
        InitNormalTab(prevChannel);
        if (!_isGetChatHistory.Contains(NormalTab))
        {
            GetMsgHistory(NormalTab, _chatChannel, "");
        }
    }

    public void SubscribeGuildChannelAck(string res)
    {
        var channel = WireJson.Read<Packet.MoveChannel>(res).afterGuildChannel ?? "";
        if (channel != _chatGuildChannel)
        {
            (_chatGuildChannel, _isNewGuildChat) = (channel, false);
            _guildChatList.Clear();
            _isGetChatHistory.Remove(GuildTab);
        }

        InitGuildTab();
        if (channel.Length > 0 && !_isGetChatHistory.Contains(GuildTab))
        {
            GetMsgHistory(GuildTab, "", channel);
        }
    }

    public void msgHistoryAck(string res)
    {
        var history = WireJson.Read<Packet.ChatList>(res);
        isNewGuildChatSkip = true;
        try
        {
            foreach (var line in Enumerable.Reverse(history.lst ?? []))
            {
                AddLine(line);
            }
        }
        finally
        {
            isNewGuildChatSkip = false;
        }

        UpdateLineChat();
        if (!ListOf(history.type).Any(IsHistoryMarker))
        {
            AddChat(initChatData(history.type));
        }
    }

    /// <summary>Only the server can send a bare text: a player's words always lie inside a line.</summary>
    public void msgAck(string res)
    {
        if (!res.StartsWith('{') || WireJson.Read<Packet.System>(res).data is not { } data)
        {
            return;
        }

        if (!data.StartsWith('"'))
        {
            AddLine(data);
        }
        else if (JsonSerializer.Deserialize<string>(data)?.Trim() == KickMarker + Global.Instance._User._name)
        {
            // The game server has the last word; if it agrees, its answer ends the membership.
            WebConnector.Add<WWWGetMyGuildName>().Req();
        }
    }

    /// <summary>The line that marks where the history ends.</summary>
    public ChatData initChatData(int type) => new(Texts.Get(HistoryEndText), type, _chatChannel, ChatData.SystemChatId);

    public void AddChat(ChatData data)
    {
        if (!IsConnect() || !Store(data))
        {
            return;
        }

        if (!isNewGuildChatSkip)
        {
            _isNewGuildChat |= data._type == GuildTab && _lastChatTab == NormalTab && data._designChatId != ChatData.SystemChatId;
            UpdateLineChat();
        }

        PopupManager.Find<PopupChatting>()?.AddChat(data);
    }

    // ---- The strip

    public void UpdateLineChat() => ShowLine(turns: 0);

    /// <summary>While nobody writes, the strip goes through the last lines again.</summary>
    public void TurnLineChat() => ShowLine(_stripTurns + 1);

    private void ShowLine(int turns)
    {
        if (Strip.Alive() && IsConnect())
        {
            // The history's marker means nothing on its own.
            var lines = GetLines(_lastChatTab).Where(line => !IsHistoryMarker(line)).TakeLast(StripLines).ToList();
            _stripTurns = lines.Count > 0 ? turns % lines.Count : 0;
            Strip.Show(lines.Count > 0 ? lines[(lines.Count - 1 + _stripTurns) % lines.Count] : null);
        }
    }

    public void SetOfflineChat()
    {
        if (Strip.Alive())
        {
            Strip.ShowOffline();
        }
    }

    private static void ShowTab(byte tab) => PopupManager.Find<PopupChatting>()?.InitPopup(tab);

    private static bool PassesFilters(ChatData line) =>
        (line.IsBBCode() || PassesFilter(line.GetConditionString(ChatData.ConditionValue.userName))) && PassesFilter(line.GetMsg());

    private static bool IsHistoryMarker(ChatData line) => line._constString == Texts.Get(HistoryEndText);

    private LimitedSizeList<ChatData> ListOf(int tab) => tab == GuildTab ? _guildChatList : _chatList;

    private void InitNormalTab(string prevChannel)
    {
        ShowTab(_isRejoining ? _lastChatTab : NormalTab);
        _isRejoining = false;
        if (prevChannel != _chatChannel && ChannelName(_chatChannel) is { Length: > 0 } name)
        {
            AddChat(new ChatData(Texts.Format(JoinedText, name), NormalTab, _chatChannel, ChatData.SystemChatId));
        }
    }

    /// <summary>The first answer of a connection is to a request that the player has not made.</summary>
    private void InitGuildTab()
    {
        if (_chatGuildChannel.Length == 0)
        {
            _lastChatTab = NormalTab;
            ShowTab(NormalTab);
        }
        else if (_isInitGuildChannel && !_isRejoining)
        {
            ShowTab(GuildTab);
        }

        _isInitGuildChannel = true;
        UpdateLineChat();
    }

    /// <summary>The guild's name comes after the first connection, and changes with the membership.</summary>
    private void FollowGuild()
    {
        if (_askedGuild != OwnGuildName)
        {
            MoveGuildChannel();
        }
    }

    private void AddLine(string? json)
    {
        if (json?.StartsWith('{') == true && WireJson.Read<ChatData>(json) is { _conditionValue: not null } line && PassesFilters(line))
        {
            AddChat(line);
        }
    }

    /// <summary>False for a line of another channel, and for one that came both live and with the history.</summary>
    private bool Store(ChatData data)
    {
        if (data._type == BothTabs)
        {
            _chatList.Push(data);
            _guildChatList.Push(data);
            return true;
        }

        var (channel, joined) = data._type == GuildTab ? (data._guildId, _chatGuildChannel) : (data._channel, _chatChannel);
        var isOfOtherChannel = !string.IsNullOrEmpty(channel) && channel != joined;
        var isDuplicate = ListOf(data._type).Any(line => line._idx == data._idx && line._strDate == data._strDate);
        if (data._type is not (NormalTab or GuildTab) || isOfOtherChannel || isDuplicate)
        {
            return false;
        }

        ListOf(data._type).Push(data);
        if (data._designChatId < ChatData.SystemChatId)
        {
            _isGetChatHistory.Add(data._type);
        }

        return true;
    }

    private void Emit(EventType type, object packet) => EmitJson(type, WireJson.WriteText(packet));

    private void EmitJson(EventType type, string json)
    {
        if (IsConnect())
        {
            _chatSocket!.SendJson(type, json);
        }
        else if (_chatSocket is not null)
        {
            InstanceMsg.AddMsg(NotConnectedText);
        }
    }
}
