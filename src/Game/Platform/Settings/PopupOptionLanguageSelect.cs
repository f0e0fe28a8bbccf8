/*
 * Lets the player mark a language and applies it on Ok. InitPopup builds a row for each offered
 * language, and SelectLanguage only remembers the choice and marks its row. Nothing is stored
 * before Message receives Ok with a language other than the stored one; it then saves it, renews
 * what depends on the language and loads the main scene again.
 */
using Language = Brimoth.SupportLanguage.Language;

namespace Brimoth;

/// <summary>Chooses the language among those that this machine can show.</summary>
public sealed class PopupOptionLanguageSelect : PopupBase
{
    /// <summary>
    /// Gives the names and also limits the choice: InitPopup drops an offered language that has no
    /// entry here, so a new language needs one to appear.
    /// </summary>
    private static readonly Dictionary<Language, int> NameTexts = new()
    {
        [Language.English] = 58017,
        [Language.Korean] = 58018,
        [Language.Chinese_Simple] = 58019,
        [Language.Chinese] = 58020,
        [Language.Japanese] = 58021,
        [Language.French] = 58022,
        [Language.Russian] = 58023,
        [Language.Portuguese] = 58024,
        [Language.German] = 58025,
        [Language.Spanish] = 58026,
        [Language.Thai] = 58027,
        [Language.Hindi] = 58028,
        [Language.Italian] = 58029,
        [Language.Indonesian] = 58030,
        [Language.Vietnamese] = 58031,
        [Language.Turkish] = 58032,
    };

    /// <summary>
    /// The marked language, which may differ from the stored one until Ok.
    /// </summary>
    private Language _selectLanguage;

    /// <summary>Empty for one that has no name, and is never offered.</summary>
    public static string GetSupportLanguageString(Language language) => NameTexts.TryGetValue(language, out var text) ? Texts.Get(text) : "";

    public void InitPopup()
    {
        Node.FillGrid("Grid", Node.Require("Button"), SupportLanguageList.GetOffered().Where(NameTexts.ContainsKey), (row, language) =>
        {
            // SelectLanguage finds the row to mark by this name.
            row.Name = language.ToString();
            row.SetText("On", GetSupportLanguageString(language));
            row.SetText("Off", GetSupportLanguageString(language));
            row.OnClick("", () => SelectLanguage(language));
        });
        // Comes after the grid is filled, because it marks existing rows. It also sets the choice,
        // so Ok without a click applies the shown language if the stored one differs.
        SelectLanguage(SupportLanguageList.GetShownLanguage());
    }

    public void SelectLanguage(Language language)
    {
        _selectLanguage = language;
        foreach (var row in Node.Require("Grid").Children)
        {
            row.SetOn("", row.Name == language.ToString());
        }
    }

    /// <summary>
    /// Any button closes the popup; one other than Ok, or an unchanged choice, does so without
    /// storing.
    /// </summary>
    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Ok" && _selectLanguage != Option.GetLanguage())
        {
            // Stored first, so that whatever the following calls read from Option is already the
            // new language.
            Option.SetLanguage(_selectLanguage);
            AnalyticsIntegration.Instance.LogLanguage(_selectLanguage.ToString());
            SleepMode.Instance.ChangeFont();
            ChatManager.Instance.FollowLanguage();
            NoticeMsg.Forget();
            WebConnector.Add<WWWGetNotice>().Req();
            GuildBattleManager.Instance.ForgetTexts();

            // The guild may have another name in this language, and that of another guild would end the membership.
            Global.Instance.SetMyGuildName("");
            Global.Instance._guildNotification?.RequestServer();
            SceneDirector.ChangeScene(SceneNames.Main, SceneDirector.LoadingType.FadeEffect);
        }

        Close();
        return true;
    }
}
