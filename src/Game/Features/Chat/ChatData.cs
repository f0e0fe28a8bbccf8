using System.Globalization;

namespace Brimoth;

/// <summary>One line of the chat.</summary>
public sealed class ChatData
{
    public const int SystemChatId = 3;
    public const string NoRank = "-";

    private const string DateFormat = "yyyy-MM-dd hh:mm:ss.fff tt";

    private static int msgNum;

    /// <summary>The writer's player code and running number.</summary>
    public string _idx = "";
    public string _strDate = "";

    /// <summary>A line that the game makes for itself.</summary>
    public bool _bForced;
    public string _constString = "";

    /// <summary>The tab, as <see cref="ChatRules"/> numbers them.</summary>
    public int _type;
    public string _channel = "";

    /// <summary>The tab of a player's line; any other number marks a system line.</summary>
    public int _designChatId;
    public string? _guildId;

    /// <summary>By <see cref="ConditionValue"/>.</summary>
    public Dictionary<int, string> _conditionValue = [];

    public ChatData()
    {
    }

    /// <summary>A system line.</summary>
    public ChatData(string constString, int type, string channel, int designChatId)
    {
        Stamp(Global.Instance._User.GetUserCode());
        _bForced = true;
        _constString = constString;
        _type = type;
        _channel = channel;
        _designChatId = designChatId;
    }

    /// <summary>A player's line, still without its message.</summary>
    public ChatData(string channel, string userName, string userCode, long rank, int chatId, string guildId, int server)
    {
        Stamp(userCode);
        _type = chatId;
        _designChatId = chatId;
        _channel = channel;
        _guildId = guildId;
        SetConditionString(ConditionValue.userName, userName);
        SetConditionString(ConditionValue.userCode, userCode);
        SetConditionString(ConditionValue.rank, rank.ToString(CultureInfo.InvariantCulture));
        SetConditionString(ConditionValue.selectedGameServer, server.ToString(CultureInfo.InvariantCulture));
    }

    public enum ConditionValue
    {
        normal = 0,
        userName = 1,
        userCode = 2,
        honorName = 3,
        guildName = 4,
        rank = 5,
        selectedGameServer = 6,

        /// <summary>The hero whose face stands beside the line.</summary>
        lookId = 7,
    }

    public enum eOwnerType
    {
        otherUser = 0,
        my = 1,
        system = 2,
    }

    /// <summary>Only written: what is read is ignored.</summary>
    public DateTime _date
    {
        get => DateTime.TryParseExact(_strDate, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : default;
        init { }
    }

    public static string FormatDate(DateTime time) => time.ToString(DateFormat, CultureInfo.InvariantCulture);

    public string GetSenderServer() => GetConditionString(ConditionValue.selectedGameServer) is { Length: > 0 } server ? server : "1";

    public void SetConditionString(ConditionValue conditionKey, string? value)
    {
        if (!string.IsNullOrEmpty(value))
        {
            _conditionValue[(int)conditionKey] = value;
        }
    }

    /// <summary>Empty when there is none; "-" for a rank that is no number above 0.</summary>
    public string GetConditionString(ConditionValue conditionKey)
    {
        var text = _conditionValue.GetValueOrDefault((int)conditionKey) ?? "";
        return conditionKey == ConditionValue.rank ? FormatRank(text) : text;
    }

    public eOwnerType GetOwnerType()
    {
        if (_designChatId is not (ChatRules.NormalTab or ChatRules.GuildTab))
        {
            return eOwnerType.system;
        }

        var hasOwnCode = GetConditionString(ConditionValue.userCode) == Global.Instance._User.GetUserCode();
        return hasOwnCode && ChatBlockList.ServerIdOf(GetSenderServer()) == ChatBlockList.ThisServerId ? eOwnerType.my : eOwnerType.otherUser;
    }

    /// <summary>What players write is never markup.</summary>
    public bool IsBBCode() => GetOwnerType() == eOwnerType.system;

    public string GetMsg() => string.IsNullOrEmpty(_constString) ? GetConditionString(ConditionValue.normal) : _constString;

    /// <summary>Whether that tab shows the line.</summary>
    public bool CheckChatData(int curTab)
    {
        var isOfOtherTab = (curTab, _type) is (ChatRules.GuildTab, ChatRules.NormalTab) or (ChatRules.NormalTab, ChatRules.GuildTab);
        return !isOfOtherTab && (_bForced || !IsSenderBlocked());
    }

    private static string FormatRank(string text) =>
        long.TryParse(text, CultureInfo.InvariantCulture, out var rank) && rank >= 1 ? rank.ToString(CultureInfo.InvariantCulture) : NoRank;

    private bool IsSenderBlocked() => ChatBlockList.ServerIdOf(GetSenderServer()) is { } server
        && ChatManager.Instance.Blocks.IsBlockUser(GetConditionString(ConditionValue.userCode), server);

    private void Stamp(string userCode)
    {
        _idx = $"{userCode}{Interlocked.Increment(ref msgNum) & int.MaxValue}";
        _strDate = FormatDate(Util.GetCurrentTime());
    }
}
