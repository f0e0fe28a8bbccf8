using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Brimoth.GameServer;

/// <summary>Moves every date that the account holds: a day back, it is as if a day had passed.</summary>
public sealed partial class TestChangeAccountDate : DevRule<TestChangeAccountDateReq, TestChangeAccountDateAck>
{
    private const int MaxDays = 3650;
    private const string DateFormat = "s";

    protected override TestChangeAccountDateAck Change(Call call, TestChangeAccountDateReq request)
    {
        var days = request._changeDay + ((request._changeHour + (request._changeMin / 60.0)) / 24);
        if (Math.Abs(days) > MaxDays)
        {
            throw new Refusal(Texts.Closed);
        }

        var by = TimeSpan.FromMinutes(Math.Round(days * TimeSpan.MinutesPerDay));
        var account = call.Account;
        account.ReplaceRecords(account.StoredRecords.ToDictionary(family => family.Key, family => Move(family.Value, by)));
        foreach (var mail in account.Mails.All.ToList())
        {
            mail._createTime += by;
            account.Mails.Put(mail);
        }

        return new();
    }

    /// <summary>Works on the stored text, so that no family has to be known here.</summary>
    private static byte[] Move(byte[] record, TimeSpan by) =>
        Encoding.UTF8.GetBytes(Dates().Replace(Encoding.UTF8.GetString(record), found =>
            DateTime.TryParseExact(found.Value, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
                ? (date + by).ToString(DateFormat, CultureInfo.InvariantCulture)
                : found.Value));

    /// <summary>Dates outside this century stand for "never" and "for ever".</summary>
    [GeneratedRegex(@"20\d\d-\d\d-\d\dT\d\d:\d\d:\d\d")]
    private static partial Regex Dates();
}
