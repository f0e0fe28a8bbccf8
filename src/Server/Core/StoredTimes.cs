using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Brimoth.GameServer;

/// <summary>
/// A clock that was once ahead leaves times in the future, until which a refill, a daily claim or a week would stand still. They
/// become the present: what was claimed counts as claimed today.
/// </summary>
internal static partial class StoredTimes
{
    /// <summary>Ends may lie ahead, and a span that was paid as time away is paid only once.</summary>
    private static readonly HashSet<string> Kept =
        [nameof(MissionData._endDate), nameof(ShopMonthly._endTime), nameof(ServerNotes._awayFrom), nameof(ServerNotes._awayTo)];

    public static void PullBack(Account account, DateTime now)
    {
        var records = account.StoredRecords.ToDictionary(family => family.Key, family => PullBack(family.Value, now));
        if (records.Any(family => family.Value != account.StoredRecords[family.Key]))
        {
            account.ReplaceRecords(records);
        }

        // Tickets hold theirs as a number.
        foreach (var ticket in account.Get<GetItemMoneysAck>()._list.Where(ticket => ticket._time > now))
        {
            ticket._time = now;
        }
    }

    /// <summary>The same array when there is nothing to change.</summary>
    public static byte[] PullBack(byte[] record, DateTime now)
    {
        var text = Encoding.UTF8.GetString(record);
        var present = now.ToString("s", CultureInfo.InvariantCulture);
        var changed = DateField().Replace(text, field =>
            !Kept.Contains(field.Groups["name"].Value)
                && DateTime.TryParse(field.Groups["date"].Value, CultureInfo.InvariantCulture, out var date) && date > now
                ? $"\"{field.Groups["name"]}\":\"{present}\""
                : field.Value);
        return changed == text ? record : Encoding.UTF8.GetBytes(changed);
    }

    /// <summary>A text that a player wrote may look like one, and hold no date.</summary>
    [GeneratedRegex("""
        "(?<name>\w+)":"(?<date>\d{4}-\d\d-\d\dT[\d:.]+)"
        """)]
    private static partial Regex DateField();
}
