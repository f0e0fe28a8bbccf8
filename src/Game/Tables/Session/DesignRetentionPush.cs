namespace Brimoth;

/// <summary>Notifications that call a new player back, at times counted from the creation of the account.</summary>
public sealed class DesignRetentionPush()
    : KeyTable<int, DesignRetentionPush.Data>(r => new Data(r) is { IsValid: true } row ? row : null, row => row._id)
{
    /// <summary>The notification's id is the row's id plus this.</summary>
    public const int NotificationIdBase = 100000;

    private const int QuietStartHour = 21;
    private const int QuietEndHour = 7;
    private const int Noon = 12;

    /// <summary>
    /// The plan for a player: each notification that must be cancelled, with the time at which to set it again, or null.
    /// </summary>
    public List<(Data Row, DateTime? Alarm)> Plan(int language, DateTime now, DateTime createTime, int recordedId) =>
    [
        .. _data.Where(row => row._enable && row._time >= 0 && row._targetLanguage.Contains(language))
            .DistinctBy(row => row._id)
            .Select(row =>
            {
                var alarm = createTime.AddMinutes(row._time);
                return (row, recordedId < row._id && alarm > now ? AfterQuietHours(alarm) : (DateTime?)null);
            }),
    ];

    /// <summary>Whether the reward of the last notification may still be fetched.</summary>
    public bool CheckRetentionPush(DateTime now, DateTime createTime, int recordedId) =>
        _data is [.., var last] && last._enable && last._time >= 0 && last._id != recordedId
        && now < last.GetEnd(createTime);

    /// <summary>An alarm in the night is moved to the next noon.</summary>
    private static DateTime AfterQuietHours(DateTime alarm) => alarm.Hour switch
    {
        >= QuietStartHour => alarm.Date.AddDays(1).AddHours(Noon),
        < QuietEndHour => alarm.Date.AddHours(Noon),
        _ => alarm,
    };

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly bool _enable = r.Flag("enable");

        /// <summary>Minutes; below 0 for never.</summary>
        public readonly int _time = r.Int("time");

        public readonly int _messageTitleId = r.Int("messageTitleId");
        public readonly int _messageId = r.Int("messageId");
        public readonly int _mailId = r.Int("mailId");

        /// <summary>Minutes in which the reward may be fetched; a day when not given.</summary>
        public readonly int _remainTime = r.Int("remainTime");

        public readonly List<int> _rewardType = r.Ints("rewardType");
        public readonly List<long> _rewardValue = r.Longs("rewardValue");
        public readonly List<int> _targetLanguage = r.Ints("targetLanguage");

        /// <summary>When the reward can no longer be fetched.</summary>
        public DateTime GetEnd(DateTime createTime) =>
            createTime.AddMinutes(_time + (_remainTime > 0 ? _remainTime : TimeSpan.MinutesPerDay));

        internal bool IsValid => _rewardType.Count == _rewardValue.Count && _targetLanguage.Count > 0;
    }
}
