/*
 * Takes the game's analytics calls and spreads them over three services. Category events go
 * through Send, where AnalyticsFormat adds the common fields and holds back staff and skipped
 * categories. Funnel steps go through SendStep, which puts two dates in front and may copy the
 * event to Facebook. These, the plain events and the user properties reach the main service
 * through Firebase(), which gives null until Initialize has run. Attribution calls pass that gate
 * by and depend on the session kept in AdjustIntegration.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using static Brimoth.AnalyticsFormat;

namespace Brimoth;

/// <summary>The one entry point for analytics. Event names, fields and their order are fixed, since dashboards are built on them.</summary>
public sealed class AnalyticsIntegration : KeptService<AnalyticsIntegration>
{
    /// <summary>
    /// Five ids fill the five value fields of a category event exactly; AnalyticsFormat would leave
    /// out a sixth. The position of an id decides its field, so the order must stay.
    /// </summary>
    private static readonly int[] Schedule1Items = [121, 122, 123, 124, 125];
    private static readonly int[] Schedule2Items = [131, 132, 133, 134, 135];
    /// <summary>
    /// Four only, because Schedule puts the stage into the fifth value field.
    /// </summary>
    private static readonly int[] Currencies =
        [ItemIds.Gold, ItemIds.PaidGems, ItemIds.Gems, ItemIds.RedStone];

    /// <summary>Placements that are grouped by their prefix.</summary>
    private static readonly string[] PlacementFamilies = ["battleReward", "stageItemUse", "shop"];

    private readonly FirebaseAnalyticsIntegration _firebaseAnalytics = new();
    private readonly AdjustIntegration _adjustIntegration = new();
    private bool _initialize;

    /// <summary>
    /// Holds for any permission above that of an ordinary user, and is read at each use, so it
    /// follows a change of account.
    /// </summary>
    public static bool IsStaff => WebConnector.Instance._accountPermission > accountPermission.eType.ACCOUNT_USER;

    /// <summary>Today's date by the game's calendar.</summary>
    internal static string Today => Util.GetCurrentDay().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>Before this nothing is sent.</summary>
    public void Initialize()
    {
        // Must be set before StartSession below, which does nothing without it.
        _initialize = true;
        FacebookManager.Instance.InitFacebook();
        StartSession();
    }

    /// <summary>Only the attribution service can be switched off and on.</summary>
    public void StartSession()
    {
        // A call that comes too early is ignored and not remembered; Initialize starts the session
        // itself.
        if (_initialize)
        {
            _adjustIntegration.StartSession();
        }
    }

    public void StopSession() => _adjustIntegration.StopSession();

    /// <summary>Passes on the consent to personalised advertisements.</summary>
    public void SetConsent() => Firebase()?.SetConsent();

    // ---- Events of a category

    public void Login() => Send(eType.login, values: Counts(Currencies));

    /// <summary>
    /// Without values of its own the event still carries Val1 to Val5, each as "0".
    /// </summary>
    public void CreateAccount() => Send(eType.login_new);

    /// <summary>Once a day.</summary>
    public void Schedule()
    {
        Send(eType.schedule, values: [.. Counts(Currencies), Text(StageManager.Instance._playStageId)]);
        Send(eType.schedule_1, values: Counts(Schedule1Items));
        Send(eType.schedule_2, values: Counts(Schedule2Items));
    }

    public void Schedule3() => Send(eType.schedule_3);

    public void BuyShop(int shopId, int buyCount)
    {
        if (TableManager.Get<DesignShop>()?.GetData(shopId) is { } shop)
        {
            // A sell type below 1 is counted as shop, 1 and above as shop_item. The number bought
            // becomes the event's Count, which AnalyticsFormat raises to at least 1. An unknown
            // shop id logs nothing.
            Send(
                shop._sellType < 1 ? eType.shop : eType.shop_item, buyCount,
                Text(shopId), TableManager.GetKorean(shop._name), Text(shop._price), Text(shop._sellType), "aos");
        }
    }

    public void Battle(bool isWin, int worldId, int stageId)
    {
        if (TableManager.Get<DesignWorld>()?.GetData(worldId) is { } world)
        {
            Send(
                eType.battle, 1,
                world._worldMapType.ToString(), TableManager.GetKorean(world._name), Text(worldId), Text(stageId),
                isWin.ToString());
        }
    }

    public void Gacha(GachaGroup? gacha, bool isFreeGacha)
    {
        if (gacha is not null)
        {
            // Only the first entry of the name is used, and only if it is a number, the id of a
            // text. An empty list or any other text gives "0", which keeps the later values in
            // their fields.
            Send(
                eType.gacha, 1,
                Text(gacha._idx),
                gacha._name is [var name, ..] && int.TryParse(name, out var text) ? TableManager.GetKorean(text) : "0",
                Text(gacha._saleType), Text(gacha._price), isFreeGacha ? "1" : "0");
        }
    }

    public void MissionReward(int missionId) => Send(eType.missionReward, 1, Text(missionId));

    /// <summary>Achievement rewards are reported together with those of missions.</summary>
    public void AchievementReward(int achievementId) => Send(eType.missionReward, 1, Text(achievementId));

    /// <param name="row">The event itself, when it is still known.</param>
    public void EventListReward(EventList.eventType eventType, int eventIdx, int subIdx, EventList? row) => Send(
        eType.eventListReward, 1,
        eventType.ToString(), Text(eventIdx), Text(subIdx), row is null ? "" : TableManager.GetKorean(row._tabName));

    public void NetworkTiming(string category, int interval, string error) => Send(
        eType.networkTiming, 1,
        category, Text(interval), error, Global.Instance._systemLocaleLanguage, Global.Instance._systemLocaleCountry);

    /// <summary>
    /// Values are matched to fields by position alone, so each caller must keep its order and pass
    /// "0" or an empty text for a gap.
    /// </summary>
    private void Send(eType type, long count = 1, params string[] values)
    {
        // The type's name is passed on because the log would otherwise show "Send" for all
        // categories.
        if (Firebase(type.ToString()) is { } firebase && GetFormat(type, count, values) is { } format)
        {
            firebase.LogEvent(format.Category, format.GetParam());
        }
    }

    /// <summary>0 where the player has none.</summary>
    private static string[] Counts(int[] items) =>
        [.. items.Select(static item => Text(Math.Max(0, Global.Instance._inventory.GetCount(item))))];

    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    // ---- Funnel steps. Staff is not counted.

    public void LogComplete(string name) => SendStep($"i_{name}_complete", alsoToFacebook: true);

    public void LogBattleStagePlay(string option1, string option2, string option3, string option4) =>
        SendStep("i_stage_play", alsoToFacebook: false, ("option1", option1), ("option2", option2), ("option3", option3), ("option4", option4));

    public void LogBattleStage(bool isWin, string option1, string option2, string option3, string option4) => SendStep(
        isWin ? "i_stage_clear" : "i_stage_fail", alsoToFacebook: true,
        ("option1", option1), ("option2", option2), ("option3", option3), ("option4", option4));

    /// <summary>
    /// The i_ events have no state and so no option2; the c_ events below carry one.
    /// </summary>
    public void LogAdsInterstitial(string placement) => SendAds("i_ad_interstitial", placement, null);

    public void LogAdsReward(string placement) => SendAds("i_ad_reward", placement, null);

    public void LogAdsInterstitialShow(string placement, string state) => SendAds("c_ad_interstitial", placement, state);

    public void LogAdsRewardShow(string placement, string state) => SendAds("c_ad_reward", placement, state);

    /// <summary>Placements of a family are counted together; the rest of the name goes beside it.</summary>
    private void SendAds(string name, string placement, string? state)
    {
        // The match is by case and from the start of the name: "shop_12" gives option1 "shop" and
        // option3 "shop_12", while "adsBuff_Ads_3" has no family, stands whole in option1 and
        // leaves option3 empty.
        var family = Array.Find(PlacementFamilies, family => placement.StartsWith(family, StringComparison.Ordinal));
        (string, object) option1 = ("option1", family ?? placement), option3 = ("option3", family is null ? "" : placement);
        if (state is null)
        {
            SendStep(name, alsoToFacebook: false, option1, option3);
        }
        else
        {
            SendStep(name, alsoToFacebook: false, option1, ("option2", state), option3);
        }
    }

    /// <summary>
    /// Tests for staff itself, since a step does not go through GetFormat, which does so for
    /// category events.
    /// </summary>
    private void SendStep(string name, bool alsoToFacebook, params ReadOnlySpan<(string Name, object Value)> options)
    {
        if (!_initialize || IsStaff)
        {
            return;
        }

        (string, object)[] fields =
        [
            ("install_date", Option.GetOption(Option.OptionType.FirstOpenDateTime, Today)), ("log_date", Today), .. options,
        ];
        // The event name replaces the method name in the log. Facebook gets the same fields, but
        // through its own switch, so it does not depend on the main service having started.
        Firebase(name)?.LogEvent(name, fields);
        if (alsoToFacebook)
        {
            FacebookManager.Instance.LogEvent(name, fields);
        }
    }

    // ---- Other events

    public void LogTimeOut(string reqType, int requestCount) => Firebase()?.LogTimeOutRetry(reqType, requestCount);

    /// <summary>
    /// From here on events go straight to the main service: no common fields, no skip list and no
    /// test for staff.
    /// </summary>
    public void LogRetention(string name) => Firebase()?.LogEvent("Retention", ("action", name));

    public void LogRetention(string name, string param) => Firebase()?.LogEvent("Retention", ("action", name), ("label", param));

    public void LogFirstTimeExperience(string name) => Firebase()?.LogEvent("FirstTimeExperience", ("action", name));

    public void LogCustomCohort(int type, string filterName) =>
        Firebase()?.LogEvent("Cohort", ("action", Text(type)), ("label", filterName));

    /// <summary>
    /// The interval is widened to long, as whole numbers are in the other events of this class.
    /// </summary>
    public void LogTiming(string category, int interval, string name) =>
        Firebase()?.LogEvent(category, ("interval", (long)interval), ("name", name));

    public void LogTiming(string category, int interval, string name, string label) =>
        Firebase()?.LogEvent(category, ("interval", (long)interval), ("name", name), ("label", label));

    public void LogEvent(string category, string action, string label, long value) =>
        Firebase()?.LogEvent(category, ("action", action), ("label", label), ("value", value));

    // ---- User properties

    public void LogUserId(string userId) => Firebase()?.LogUserId(userId);

    public void LogLanguage(string language) => Firebase()?.LogLanguage(language);

    public void LogLanguageOS(string language) => Firebase()?.LogLanguageOS(language);

    public void LogScreen(string title)
    {
        // The loading scene is left out, so the screen property keeps the last real screen while
        // it shows.
        if (title != SceneNames.Loading)
        {
            Firebase()?.LogScreen(title);
        }
    }

    // ---- Attribution

    public void LogUserLevel(int userLevel) => _adjustIntegration.LogUserLevel(userLevel);

    /// <summary>
    /// Not held back for staff or by Firebase(); only a stopped session drops these.
    /// </summary>
    public void LogAdShowEvent(string adPlatform, string adType) => _adjustIntegration.LogAdShowEvent(adPlatform, adType);

    public void LogAdClickEvent(string adPlatform, string adType) => _adjustIntegration.LogAdClickEvent(adPlatform, adType);

    public void LogTutorial(int tutorialId) => _adjustIntegration.LogTutorial(tutorialId);

    public void LogDetailUV(int day) => _adjustIntegration.LogDetailUV(day);

    /// <summary>Logs the calling operation; null before <see cref="Initialize"/>.</summary>
    private FirebaseAnalyticsIntegration? Firebase([CallerMemberName] string operation = "")
    {
        // Written before the gate below, so a line in the log does not prove that the event was
        // sent.
        if (Log.IsEnable)
        {
            Log.Normal($"Analytics - {operation}");
        }

        return _initialize ? _firebaseAnalytics : null;
    }
}
