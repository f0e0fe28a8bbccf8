namespace Brimoth.GameServer;

/// <summary>Counts the time in which the player was not there, however the game learns that he is back.</summary>
public static class TimeAway
{
    /// <summary>A shorter silence is time played: the game reports once a minute.</summary>
    private const int MinAwayMinutes = 5;

    /// <summary>The player is there. A long silence before now is kept for him until he asks for its reward.</summary>
    public static void End(Call call)
    {
        var notes = call.Account.Notes;
        var cap = call.Definitions.Lists.OfflineCapMinutes;
        var from = Later(notes._offlineTime, call.Now.AddMinutes(-cap));
        var countedBefore = Earlier(call.Now, notes._awayTo) - Later(from, notes._awayFrom);
        var minutes = (int)((call.Now - from).TotalMinutes - Math.Max(0, countedBefore.TotalMinutes));
        if (minutes >= MinAwayMinutes)
        {
            notes._offlineMinutes = Math.Min(notes._offlineMinutes + minutes, cap);
            (notes._awayFrom, notes._awayTo) = (from, call.Now);
        }

        notes._offlineTime = call.Now;
        new EventBook(call).NoteVisit();
    }

    /// <summary>The minutes to pay; they are owed no longer.</summary>
    public static int Take(Call call)
    {
        var minutes = call.Account.Notes._offlineMinutes;
        call.Account.Notes._offlineMinutes = 0;
        return minutes;
    }

    private static DateTime Earlier(DateTime first, DateTime second) => first < second ? first : second;

    private static DateTime Later(DateTime first, DateTime second) => first > second ? first : second;
}
