using UseFunctionType = Brimoth.DesignItem.Data.UseFunctionType;

namespace Brimoth;

/// <summary>Who may claim a mail, and how.</summary>
public static class MailRules
{
    /// <summary>Below 1 for any level.</summary>
    public static int MinLevel(Storage mail) => TableManager.Get<DesignMailbox>()?.GetData(mail._mailBoxId)?._minLevel ?? 0;

    public static bool HasLevel(Storage mail, int level) => level >= MinLevel(mail);

    /// <summary>What the attached item does when it is claimed; null for an item that the tables don't have.</summary>
    public static UseFunctionType? UseOf(Storage mail) => TableManager.Get<DesignItem>()?.GetData(mail._itemId)?._useFunctionType;

    /// <summary>Tickets, boxes and products are claimed one by one.</summary>
    public static bool IsClaimedInBulk(Storage mail, int level) => UseOf(mail) == UseFunctionType.None && HasLevel(mail, level);

    public static bool IsExpired(Storage mail, DateTime now) => TimeLeft(mail, now) < TimeSpan.Zero;

    /// <summary>Null for a mail that never expires.</summary>
    public static TimeSpan? TimeLeft(Storage mail, DateTime now) =>
        mail._remainHour < 1 ? null : mail._createTime.AddHours(mail._remainHour) - now;
}
