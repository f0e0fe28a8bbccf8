using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Brimoth.GameServer;

/// <summary>What the account remembers of another clock than the present one: somebody has set it, or its battery was empty.</summary>
internal static partial class StoredTimes
{
    /// <summary>Nobody stays away for longer: the machine has lost its date, or found it again.</summary>
    public const int LongestAbsenceDays = 3660;

    /// <summary>Until a lost date is found again, no jump is longer.</summary>
    private const int LongestErrorDays = 31;

    /// <summary>Nobody has played before: a clock that shows an earlier day has lost its date.</summary>
    private static readonly DateTime Released = new(2026, 1, 1);

    /// <summary>Ends may lie ahead, and a span that was paid as time away is paid only once.</summary>
    private static readonly HashSet<string> Kept =
        [nameof(MissionData._endDate), nameof(ShopMonthly._endTime), nameof(ServerNotes._awayFrom), nameof(ServerNotes._awayTo)];

    /// <summary>
    /// Years that nobody has lived through end no season, package or mail. While the date is lost, the last day played is today. Once it is
    /// found again, all times go back to where they were: a machine that loses its date each night still has its days.
    /// </summary>
    public static void SkipLostYears(Account account, DateTime now)
    {
        var (user, notes) = (account.Peek<CUser>(), account.Peek<ServerNotes>());
        var (seen, lostDays) = (notes._offlineTime > user._lastConnectTime ? notes._offlineTime : user._lastConnectTime, notes._lostDays);
        var isFound = lostDays > 0 && seen.AddDays(lostDays - 1) <= now && AreNear(seen.AddDays(lostDays), now);
        if (!isFound && AreNear(seen, now, lostDays > 0 ? LongestErrorDays : LongestAbsenceDays)
            && (now >= Released ? seen >= Released || lostDays > 0 : seen < Released))
        {
            return;
        }

        var span = isFound ? TimeSpan.FromDays(lostDays) : now.Date - seen.Date;
        Change(account, record => Change(record, (_, date) => AreNear(date, seen) ? date + span : date));
        foreach (var mail in account.Mails.All.Where(mail => AreNear(mail._createTime, seen)).ToList())
        {
            mail._createTime += span;
            account.Mails.Put(mail);
        }

        // It may be earlier in the day.
        PullBack(account, now);
        account.Notes._lostDays = now < Released ? Math.Max(0, lostDays - span.Days) : 0;
    }

    /// <summary>
    /// A clock that was once ahead leaves times in the future, until which a refill, a daily claim or a week would stand still. They
    /// become the present: what was claimed counts as claimed today.
    /// </summary>
    public static void PullBack(Account account, DateTime now)
    {
        Change(account, record => PullBack(record, now));

        // Tickets hold theirs as a number.
        foreach (var ticket in account.Get<GetItemMoneysAck>()._list.Where(ticket => ticket._time > now))
        {
            ticket._time = now;
        }
    }

    /// <inheritdoc cref="PullBack(Account, DateTime)"/>
    public static byte[] PullBack(byte[] record, DateTime now) =>
        Change(record, (name, date) => date > now && !Kept.Contains(name) ? now : date);

    private static bool AreNear(DateTime first, DateTime second, int days = LongestAbsenceDays) => Math.Abs((first - second).TotalDays) <= days;

    private static void Change(Account account, Func<byte[], byte[]> change)
    {
        var records = account.StoredRecords.ToDictionary(family => family.Key, family => change(family.Value));
        if (records.Any(family => family.Value != account.StoredRecords[family.Key]))
        {
            account.ReplaceRecords(records);
        }
    }

    /// <summary>Changes dates, each with its name. The same array when there is nothing to change.</summary>
    private static byte[] Change(byte[] record, Func<string, DateTime, DateTime> change)
    {
        var text = Encoding.UTF8.GetString(record);
        var changed = DateField().Replace(text, field =>
            DateTime.TryParse(field.Groups["date"].Value, CultureInfo.InvariantCulture, out var date)
                && change(field.Groups["name"].Value, date) is var other && other != date
                ? $"\"{field.Groups["name"]}\":\"{other.ToString("s", CultureInfo.InvariantCulture)}\""
                : field.Value);
        return changed == text ? record : Encoding.UTF8.GetBytes(changed);
    }

    /// <summary>A text that a player wrote may look like one, and hold no date.</summary>
    [GeneratedRegex("""
        "(?<name>\w+)":"(?<date>\d{4}-\d\d-\d\dT[\d:.]+)"
        """)]
    private static partial Regex DateField();
}
