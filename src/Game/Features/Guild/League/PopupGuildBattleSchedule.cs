/*
 * Shows the pairings of one day and lets the player page through the week. InitPopup fixes today's
 * number and draws it; the pager calls UpdateSelect again for each chosen day, which refills the
 * list from GetPairs. Days are counted from Monday as 1 here, but from Sunday as 0 in DayOfWeek,
 * so they are converted on the way in and out.
 */
namespace Brimoth;

/// <summary>Who meets whom in the player's group, on each day from Monday to Sunday.</summary>
public sealed class PopupGuildBattleSchedule : PopupBase
{
    private const int TodayText = 826502;
    private const int OtherDayText = 826503;
    private const int DaysInWeek = 7;

    /// <summary>Monday is 1, Sunday 7.</summary>
    private int _today;

    private static GuildBattleManager League => GuildBattleManager.Instance;

    public void InitPopup()
    {
        var weekday = Util.GetCurrentDay().DayOfWeek;
        _today = weekday == DayOfWeek.Sunday ? DaysInWeek : (int)weekday;
        UpdateSelect(_today);
    }

    /// <summary>Each pair once, the player's own first.</summary>
    private static IEnumerable<(int GuildId, int PartnerId)> GetPairs(DayOfWeek day)
    {
        HashSet<int> listed = [];
        // Descending order puts true before false, which brings the player's guild to the front;
        // the sort is stable, so the others keep their order.
        foreach (var guildId in League._regularLeagueInfo._groups.Keys.OrderByDescending(static id => id == League._guildId))
        {
            if (listed.Add(guildId))
            {
                var partnerId = League.FindMatch(guildId, day);
                // Marks the partner as done, so the pair does not come again with its sides
                // exchanged.
                listed.Add(partnerId);
                yield return (guildId, partnerId);
            }
        }
    }

    private void UpdateSelect(int day)
    {
        // The offset carries its sign: if today is 3, day 5 gives "+2" and day 1 gives "-2".
        var caption = day == _today ? Texts.Get(TodayText) : Texts.Format(OtherDayText, $"{day - _today:+0;-0}");
        Node.Require<Pager>("DaySelect").Show(day, DaysInWeek, UpdateSelect, caption);
        // The remainder turns 7 back into 0, which is DayOfWeek.Sunday, and leaves 1 to 6 as they
        // are.
        Node.Require<RowList>("Matches").Fill(GetPairs((DayOfWeek)(day % DaysInWeek)), static (row, pair) =>
        {
            row.SetActive("Own", pair.GuildId == League._guildId);
            LeagueSide.Of(pair.GuildId).ShowInList(row.Require("Guild1"));
            LeagueSide.Of(pair.PartnerId).ShowInList(row.Require("Guild2"));
        });
    }
}
