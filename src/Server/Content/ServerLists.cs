namespace Brimoth.GameServer;

/// <summary>server.json. An item list is a list of pairs: item id, count.</summary>
public sealed class ServerLists
{
    public List<DBGameConfig.Data> TimedConfig { get; set; } = [];

    public List<Notice> Notices { get; set; } = [];

    public List<DayMail> ConnectMail { get; set; } = [];

    /// <summary>The mail that brings what a team level gives.</summary>
    public int LevelMailId { get; set; } = 1;

    public int MissionMailId { get; set; } = 1;

    public int ShopMailId { get; set; } = 1;

    public int RankingMailId { get; set; } = 1;

    public List<MailText> WelcomeMail { get; set; } = [];

    public List<Coupon> Coupons { get; set; } = [];

    public GuildGift GuildAttendance { get; set; } = new();

    /// <summary>The longest absence, in minutes, that offline rewards are paid for.</summary>
    public int OfflineCapMinutes { get; set; } = 1440;

    public sealed class Notice
    {
        public int _idx;
        public LocalText text = [];
        public DateTime start;
        public DateTime end = DateTime.MaxValue;
    }

    public class MailText
    {
        public long[][] Items { get; set; } = [];

        /// <summary>The mailbox row with sender, text and lifetime.</summary>
        public int MailId { get; set; }
    }

    /// <summary>For every such weekday (0 is Sunday), or for one date.</summary>
    public sealed class DayMail : MailText
    {
        public int? Weekday { get; set; }

        public DateTime? Date { get; set; }

        /// <summary>The date comes again every year.</summary>
        public bool IsYearly { get; set; }

        public bool IsOn(DateTime day) => Date is { } date
            ? (date.Month, date.Day) == (day.Month, day.Day) && (IsYearly || date.Year == day.Year)
            : Weekday is not { } weekday || weekday == (int)day.DayOfWeek;
    }

    public sealed class Coupon : MailText
    {
        public string Code { get; set; } = "";

        /// <summary>An account can redeem one coupon of each group; 0 for no such limit.</summary>
        public int Group { get; set; }

        public DateTime Start { get; set; }

        public DateTime End { get; set; } = DateTime.MaxValue;
    }

    public sealed class GuildGift
    {
        public int Item { get; set; }

        public long Count { get; set; }
    }
}
