/*
 * Turns calls into events and user properties of the main service. Each goes through Service,
 * which is looked up anew and is null until FirebaseManager has started; an early call is lost,
 * not sent later.
 */
namespace Brimoth;

/// <summary>The main analytics service. All is dropped until <see cref="FirebaseManager"/> has started it.</summary>
public sealed class FirebaseAnalyticsIntegration
{
    private static IAnalyticsService? Service => FirebaseManager.Instance.isInit ? DeviceServices.Current.Firebase : null;

    /// <summary>
    /// Sends the consent as it stands at this moment, so it has to be called again after a change.
    /// </summary>
    public void SetConsent() => Service?.SetProperty("ad_storage", AdsIntegration.Instance.IsConsentObtained ? "granted" : "denied");

    public void LogUserId(string userId) => Service?.SetUserId(userId);

    public void LogLanguage(string language) => Service?.SetProperty("language", language);

    public void LogLanguageOS(string language) => Service?.SetProperty("languageOS", language);

    public void LogScreen(string title) => Service?.SetProperty("screen", title);

    public void LogGender(char gender) => Service?.SetProperty("gender", $"{gender}");

    public void LogBirthYear(int year) => Service?.SetProperty("birthYear", $"{year}");

    public void LogEvent(string category, params ReadOnlySpan<(string Name, object Value)> fields) => Service?.LogEvent(category, fields);

    /// <summary>
    /// Before the start the arguments are not evaluated either, so neither user nor locale is read.
    /// </summary>
    public void LogTimeOutRetry(string reqType, int requestCount) => Service?.LogEvent(
        "timeout_retry",
        ("user_code", Global.Instance._User.GetUserCode()),
        ("locale", SupportLanguageList.GetLocale()),
        ("request_type", reqType),
        ("request_count", (long)requestCount));
}
