using System.Globalization;

namespace Brimoth;

/// <summary>An event of a category. All of them carry the same thirteen fields, by which they are counted.</summary>
public sealed class AnalyticsFormat
{
    private const int ValueCount = 5;

    private AnalyticsFormat(eType logType, long count)
    {
        Category = logType.ToString();
        Count = Math.Max(1, count);
    }

    /// <summary>The names are those of the events. The numbers are fixed: the list of skipped categories holds them.</summary>
    public enum eType
    {
        None = 0,
        login = 1,
        login_new = 2,
        shop = 4,
        shop_item = 5,
        battle = 6,
        gacha = 7,
        missionReward = 8,
        AchievementReward = 9,
        eventListReward = 10,
        schedule = 11,
        schedule_1 = 12,
        schedule_2 = 13,
        schedule_3 = 14,
        schedule_4 = 15,
        networkTiming = 16,
        sceneTiming = 17,
        login_new_UDID = 18,
        showAds = 19,
        Size = 20,
    }

    public string Category { get; }

    public long Count { get; }

    /// <summary>What the event itself has to say, up to five values.</summary>
    public string[] Values { get; init; } = [];

    /// <summary>Null for staff, and for a category on the skip list.</summary>
    public static AnalyticsFormat? GetFormat(eType logType, long actionCount = 1, params string[] values)
    {
        var skipped = Config.GetEnvironmentConfig("ANALYTICS_SKIP_LIST").Split(',', StringSplitOptions.RemoveEmptyEntries);
        return skipped.Contains(((int)logType).ToString(CultureInfo.InvariantCulture)) || AnalyticsIntegration.IsStaff
            ? null
            : new AnalyticsFormat(logType, actionCount) { Values = values };
    }

    public (string Name, object Value)[] GetParam()
    {
        var user = Global.Instance._User;
        return
        [
            ("Count", Count),
            ("EventTime", AnalyticsIntegration.Today),
            ("Language", Option.GetLanguage().ToString()),
            ("Store", "aos"),
            ("UDID", WebConnector.Instance._clientUDID),
            ("UserId", (long)user._id),
            ("CreateTime", Util.DateTimeToString(user._createTime)),
            ("level", (long)(CUser.GetTeamLevel()?._teamLevel ?? 0)),
            .. Enumerable.Range(0, ValueCount).Select(i => ($"Val{i + 1}", (object)Clean(Values.ElementAtOrDefault(i) ?? "0"))),
        ];
    }

    /// <summary>The readers of these values take neither backslashes nor line ends.</summary>
    private static string Clean(string value) => value
        .Replace("\\", "", StringComparison.Ordinal)
        .Replace('\t', 't').Replace('\n', 'n').Replace('\r', 'r').Replace('\f', 'f');
}
