/*
 * Keeps the player's login ids and some marks in the Option store; no value is held in a field
 * here, so each read asks the store again. For a guest, MakeGuestID has to run before
 * LoginToServer, which refuses to start without a login id. The on/off marks share SetFlag and
 * IsFlag, which hold them as text.
 */
namespace Brimoth;

/// <summary>What the device remembers about the account, and the login with it.</summary>
public sealed partial class Global
{
    private const int MaxReviewRequests = 3;

    public static string LoginID
    {
        get => Option.GetOption(Option.OptionType.LoginID, "");
        set => Option.SetOption(Option.OptionType.LoginID, value);
    }

    public static string GoogleID
    {
        get => Option.GetOption(Option.OptionType.GoogleID, "");
        set => Option.SetOption(Option.OptionType.GoogleID, value);
    }

    public static string AppleID
    {
        get => Option.GetOption(Option.OptionType.AppleID, "");
        set => Option.SetOption(Option.OptionType.AppleID, value);
    }

    /// <summary>A guest's login id; one that is stored stays.</summary>
    public static void MakeGuestID()
    {
        if (LoginID.Length == 0)
        {
            LoginID = Guid.NewGuid().ToString();
        }
    }

    public void LoginToServer()
    {
        Log.Normal("Login to the server begins.");
        // Without an id no login is sent; the message box gets callBackTitle as its callback,
        // which leads back to the title scene.
        if (LoginID.Length == 0)
        {
            MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, NoLoginText, callBackTitle);
            return;
        }

        WebConnector.Login();
    }

    private static void callBackTitle(Node box, UIButton button) => SceneDirector.BackToTitle(box);

    // ---- Marks

    public void SetAchievementNew(bool isNew) => SetFlag(Option.OptionType.AchievementNew, isNew);

    public bool IsAchievementNew() => IsFlag(Option.OptionType.AchievementNew);

    public void Set7dMissionNew(bool isNew) => SetFlag(Option.OptionType.New7dMission, isNew);

    public bool Is7dMissionNew() => IsFlag(Option.OptionType.New7dMission);

    public void SetMissionPersonalNew(bool isNew) => SetFlag(Option.OptionType.NewMissionPersonal, isNew);

    public bool IsMissionPersonalNew() => IsFlag(Option.OptionType.NewMissionPersonal);

    public void SetRequestStoreReview() => SetFlag(Option.OptionType.RequestStoreReview, true);

    public bool IsRequestStoreReview() => IsFlag(Option.OptionType.RequestStoreReview);

    public int GetRequestStoreReviewCount() => Option.GetOption(Option.OptionType.RequestStoreReviewCount, 0);

    /// <summary>
    /// Reads the stored count and writes it back one higher, without stopping at the limit.
    /// </summary>
    public void SetRequestStoreReviewCount() =>
        Option.SetOption(Option.OptionType.RequestStoreReviewCount, GetRequestStoreReviewCount() + 1);

    /// <summary>
    /// True for counts 0, 1 and 2, false from 3 on.
    /// </summary>
    public bool IsRequestStoreReviewCount() => GetRequestStoreReviewCount() < MaxReviewRequests;

    /// <summary>The achievement for a stage that was reached last.</summary>
    public void SetAchievementClearOpenStage(int achievementId)
    {
        // An id of 0 or less is ignored, so this can replace a stored id but not erase it.
        if (achievementId > 0)
        {
            Option.SetOption(Option.OptionType.AchievementOpenClearStage, $"{achievementId}");
        }
    }

    /// <summary>
    /// 0 means none: it is the result both when nothing is stored and when the text is no valid
    /// int.
    /// </summary>
    public int GetAchievementClearOpenStage() =>
        int.TryParse(Option.GetOption(Option.OptionType.AchievementOpenClearStage, "0"), out var id) ? id : 0;

    private static void SetFlag(Option.OptionType option, bool isOn) => Option.SetOption(option, isOn ? "1" : "0");

    /// <summary>
    /// A mark that was never set reads as off, because the default holds no 1.
    /// </summary>
    private static bool IsFlag(Option.OptionType option) => Option.GetOption(option, "0").Contains('1');
}
