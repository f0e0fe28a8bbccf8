using System.Text.RegularExpressions;

namespace Brimoth;

/// <summary>Which texts players may give as names. Shared by game and server.</summary>
public static class NameRules
{
    /// <summary>From this team level on, a player must have chosen a name.</summary>
    public const int RequiredFromLevel = 70;

    /// <summary>Success, or why the player's name is refused.</summary>
    public static WWWData.STATE CheckUserName(string name)
    {
        if (TableManager.Get<DesignProhibitedWords>()?.CheckProhibitedWords(name) == true)
        {
            return WWWData.STATE.STATE_USERNAME_PROHIBITION;
        }

        var config = TableManager.Require<DesignGameConfig>();
        if (name.Length < config._userNameMinLength || name.Length > config._userNameLength)
        {
            return WWWData.STATE.STATE_USERNAME_IMPOSSIBLE_LENGTH;
        }

        return MatchesFilter(name, "InputFilter") ? WWWData.STATE.STATE_SUCCESS : WWWData.STATE.STATE_USERNAME_IMPOSSIBLE;
    }

    public static bool IsPresetName(string name) => MatchesFilter(name, "InputFilter_Preset");

    /// <summary>Without blanks, and with a match of the configured pattern; an empty pattern takes all.</summary>
    private static bool MatchesFilter(string text, string key)
    {
        try
        {
            return !text.Any(char.IsWhiteSpace)
                && Regex.IsMatch(text, TableManager.GameConfig(key), RegexOptions.CultureInvariant, WordTable.MatchTimeout);
        }
        catch (Exception exception) when (exception is RegexMatchTimeoutException or ArgumentException)
        {
            return false;
        }
    }
}
