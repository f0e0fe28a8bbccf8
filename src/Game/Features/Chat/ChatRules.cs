using System.Text.RegularExpressions;

namespace Brimoth;

/// <summary>Who may write what, and how often. Shared by client and server.</summary>
public static class ChatRules
{
    public const byte NormalTab = 1;
    public const byte GuildTab = 2;
    public const byte BothTabs = 3;

    public const int Channels = 8;
    public const int HistoryLength = 100;
    public const int MaxBlockCount = 200;

    /// <summary>The member of the auth data that holds the session's key.</summary>
    public const string SessionKeyField = "requestKey";

    /// <summary>Begins the server's notice that a member was expelled; the name follows.</summary>
    public const string KickMarker = "KickGuildUser!! : ";

    /// <summary>So many lines may be sent within <see cref="FloodSpan"/>.</summary>
    public const int FloodLines = 4;

    public static readonly TimeSpan FloodSpan = TimeSpan.FromSeconds(2);

    public static int InputLevel => TableManager.GameConfig("chatInputEnableLevel", 0);

    /// <summary>Times that lie ahead, after a clock was set back, don't count.</summary>
    public static bool IsFlooding(IEnumerable<DateTime> sendTimes, DateTime now, TimeSpan span) =>
        sendTimes.Count(time => time <= now && now - time < span) >= FloodLines;

    public static bool PassesFilter(string text)
    {
        try
        {
            return !text.Any(char.IsControl)
                && Regex.IsMatch(text, TableManager.GameConfig("InputFilter_chatting"), RegexOptions.CultureInvariant, WordTable.MatchTimeout);
        }
        catch (RegexMatchTimeoutException)
        {
            return false;
        }
    }

    public static string MaskProhibitedWords(string text) =>
        TableManager.Get<DesignProhibitedWordsChat>()?.CheckProhibitedWords(text) ?? text;
}
