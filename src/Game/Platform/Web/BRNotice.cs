using static Brimoth.SupportLanguage;

namespace Brimoth;

/// <summary>The developers' announcements, and the support mail.</summary>
public static class BRNotice
{
    private const int SubjectText = 58051;
    private const int BodyText = 58052;
    private const int OpeningText = 46174;

    /// <summary>Used while the configuration names no other.</summary>
    public static string SupportAddress { get; set; } = "help@brimoth.invalid";

    /// <summary>Players with a Korean system and a Korean game have a community of their own.</summary>
    public static bool IsKorean =>
        Global.Instance._systemLocaleLanguage is "ko" or "ko-KR" && Option.GetLanguage() == Language.Korean;

    /// <summary>The Korean community's board for its players; for all others that announcement, or the start page.</summary>
    public static void ShowNews(string gid = "")
    {
        if (IsKorean)
        {
            NaverGameManager.Instance.GoBoard(TableManager.GameConfig("BrimothAnnouncer_Lounge", 0));
        }
        else if (gid.Length > 0)
        {
            Show(gid);
        }
        else
        {
            Show();
        }
    }

    /// <summary>The start page.</summary>
    public static void Show() => Open($"{Setting("Url")}?ppk={Setting("ProjectPublicKey")}&l={LanguageCode}");

    /// <summary>One announcement.</summary>
    public static void Show(string gid) => Open(
        $"{Setting("Url").TrimEnd('/')}/a/?ppk={Setting("ProjectPublicKey")}&l={LanguageCode}&gid={gid}");

    /// <summary>Opens a support mail that is filled in with the account's details.</summary>
    public static void ShowMailForm()
    {
        var body = Texts.Format(
            BodyText,
            $"{Global.Instance._User.GetUserCode()}{Option.GetOption(Option.OptionType.SelectedGameServer, 1)}",
            App.Current.Device.System,
            $"{Util.GetVersion()}{Util.GetBuildNumber()}",
            Util.DateTimeToString(Util.GetCurrentTime()));
        var address = TableManager.GameConfig("HELP_URL");
        Util.OpenEmail(address.Length > 0 ? address : SupportAddress, Texts.Get(SubjectText), body, OpeningText);
    }

    private static string LanguageCode => Option.GetLanguage() switch
    {
        Language.English => "en",
        Language.Korean => "ko",
        Language.Chinese or Language.Chinese_Simple => "zh",
        Language.Japanese => "ja",
        _ => Global.Instance._systemLocaleLanguage,
    };

    private static string Setting(string name) => TableManager.GameConfig($"BrimothAnnouncer_{name}");

    private static void Open(string url) =>
        PopupManager.Instance.Show<PopupWebView>(PopupManager.PopupAnimation.None)?.InitPopup(url);
}
