/*
 * Selects the events whose window contains call.Now, finds or creates the account's record for
 * each, and pays out goods by mail. A reward rule calls Find, which refuses an event that is not
 * running, gets the record from an Of overload, changes it and hands it to Give. The Of overloads
 * for login, team level and access also bring the record up to date, so merely listing the events
 * can mark a login day or send mail. Records is the state they share; it comes from the account
 * and is edited in place.
 */
namespace Brimoth.GameServer;

/// <summary>The events that only the server knows, and what the account has done in each. Their goods come by mail.</summary>
public sealed class EventBook(Call call)
{
    private readonly Records _records = call.Account.Get<Records>();

    /// <summary>
    /// Evaluated anew on each enumeration, with the definitions resolved for call.Now; events with
    /// an index of 0 or less are left out.
    /// </summary>
    private IEnumerable<EventList> Running => call.Definitions.Events.Select(definition => definition.At(call.Now))
        .Where(item => item._eventIdx > 0 && item.IsInWindow(call.Now));

    /// <summary>
    /// Index, class and event type must all match. The class alone is not enough, since EventAccess
    /// serves accessKeep and other types alike.
    /// </summary>
    public T Find<T>(int idx, EventList.eventType type) where T : EventList =>
        Running.OfType<T>().FirstOrDefault(item => item._eventIdx == idx && item._eventType == type)
            ?? throw new Refusal(Texts.EventOver);

    /// <summary>
    /// Sorts the running events by class into separate lists for the event, its rows and the
    /// account's record. Plain banners have no record, and an event of a class without a case here
    /// is skipped.
    /// </summary>
    public GetEventListAck.ConvertJsonData List()
    {
        var all = new GetEventListAck.ConvertJsonData();
        foreach (var item in Running)
        {
            switch (item)
            {
                case EventBanner banner:
                    Add(banner, all._listEventBanner, all._listEventBannerData);
                    break;
                case EventBannerReward banner:
                    Add(banner, all._listEventBannerReward, all._listEventBannerRewardData);
                    all._listEventBannerRewardUserData.Add(Of(banner));
                    break;
                case EventLogin login:
                    Add(login, all._listEventLogin, all._listEventLoginData);
                    all._listEventLoginUserData.Add(Of(login));
                    break;
                case EventTeamLevel level:
                    Add(level, all._listEventTeamLevel, all._listEventTeamLevelData);
                    all._listEventTeameLevelUpUserData.Add(Of(level));
                    break;
                case EventAccess access:
                    Add(access, all._listEventAccess, all._listEventAccessData);
                    all._listEventAccessUserData.Add(Of(access));
                    break;
                case EventRandomBox shop:
                    Add(shop, all._listEventRandomBox, all._listEventRandomBoxData);
                    all._listEventRandomBoxUserData.Add(Of(shop));
                    break;
            }
        }

        return all;

        static void Add<T, TRow>(T item, List<T> items, List<TRow> rows) where T : EventList where TRow : EventList.EventListData
        {
            items.Add(item);
            rows.AddRange(item._dataList.Cast<TRow>());
        }
    }

    public EventBannerRewardUserData Of(EventBannerReward item) => Record(_records._banners, item);

    /// <summary>All days, each marked once the player has reached it. The day after the last reward is taken, they start over.</summary>
    public EventLoginUserData Of(EventLogin item)
    {
        var record = Record(_records._logins, item);
        var row = (EventLogin.Data)item._dataList[0];
        // Without an entry the default is DateTime.MinValue, so the first call for an event counts
        // as a new day.
        var isNewDay = _records._loginDays.GetValueOrDefault(item._eventIdx) < call.Now.Date;
        // Restarting waits for a new day, so on the day the last reward is taken the finished
        // round stays visible. A single untaken day holds the round open.
        if (isNewDay && record._listData.TrueForAll(day => day._checkDayReward))
        {
            record._listData.Clear();
        }

        // Empty means a first visit or a round just cleared. This has to run before the loop below
        // fills the list, or the start time would not be set.
        if (record._listData.Count == 0)
        {
            record._loginEventStartTime = call.Now;
        }

        // Adds only the days that are missing, so marks already made survive when the definition
        // gains a day.
        foreach (var reward in row._rewardData.Where(reward => !record._listData.Exists(day => day._day == reward._day)))
        {
            record._listData.Add(new() { _day = reward._day });
        }

        if (isNewDay)
        {
            // Storing the date makes further calls on the same day leave the marks alone.
            _records._loginDays[item._eventIdx] = call.Now.Date;
            // SuccessiveDay counts calendar days from the start: begun on the 3rd, the 5th gives 2
            // + 1 = day 3, even if the 4th was missed, and day 2 stays unmarked. AccrueDay counts
            // marked days: with two marked, the next visit is day 3 however long the gap. Other
            // types stay at day 1.
            var today = row._type switch
            {
                EventLogin.Data.EVENT_TYPE.SuccessiveDay => (call.Now.Date - record._loginEventStartTime.Date).Days + 1,
                EventLogin.Data.EVENT_TYPE.AccrueDay => record._listData.Count(day => day._checkDay) + 1,
                _ => 1,
            };
            // Past the last defined day nothing matches and nothing is marked.
            if (record._listData.Find(day => day._day == today) is { } reached)
            {
                reached._checkDay = true;
            }
        }

        return record;
    }

    /// <summary>
    /// Pads the record to one entry per defined reward, because TakeTeamLevelReward uses a reward's
    /// position in the definition as the index into this list.
    /// </summary>
    public EventTeamLevelUserData Of(EventTeamLevel item)
    {
        var record = Record(_records._levels, item);
        while (record._rewardList.Count < ((EventTeamLevel.Data)item._dataList[0])._rewardList.Count)
        {
            record._rewardList.Add(new());
        }

        return record;
    }

    /// <summary>Rewards for staying online reset daily; those of any other event with each round.</summary>
    public EventAccessUserData Of(EventAccess item)
    {
        var record = Record(_records._stays, item);
        var isKeep = item._eventType == EventList.eventType.accessKeep;
        var start = isKeep ? call.Now.Date : item._eventStartTime;
        // Must come before the two removals, since it compares old visits with old claims. For
        // accessKeep, a visit noted yesterday at 20:00 lies before today's midnight: it is mailed
        // if unclaimed, then dropped.
        SendUnclaimed(item, record, start);
        record._list.RemoveAll(claim => claim._rewardTime < start);
        record._visits.RemoveAll(visit => visit._rewardTime < start);
        // For events other than accessKeep a row is earned by being here between its start and end
        // time, both included.
        var earned = item._dataList.Cast<EventAccess.Data>().Where(row => isKeep
            ? TakeKeepReward.IsReady(item, row, record, call.Now)
            : row._startTime <= call.Now && call.Now <= row._endTime);
        foreach (var row in earned)
        {
            // A row already noted keeps its first _rewardTime, which later decides whether it
            // belongs to a past round.
            record._visits.FindOrAdd(visit => visit.rewardId == row._idx, () => new() { rewardId = row._idx, _rewardTime = call.Now });
        }

        return record;
    }

    /// <summary>What was earned in a round or day that is over, and not claimed, goes by mail.</summary>
    private void SendUnclaimed(EventAccess item, EventAccessUserData record, DateTime start)
    {
        // Old claims are still in the list here; without them, rewards already taken would be
        // mailed a second time.
        var unclaimed = record._visits.Where(visit => visit._rewardTime < start)
            .ExceptBy(record._list.Select(static claim => claim.rewardId), static visit => visit.rewardId).ToList();
        foreach (var row in item._dataList.Cast<EventAccess.Data>().Where(row => unclaimed.Exists(visit => visit.rewardId == row._idx)))
        {
            call.Mail(row.GetRewards(), row._mailboxId);
        }
    }

    /// <summary>The player is there: what this earns can be claimed after a later login too.</summary>
    public void NoteVisit()
    {
        foreach (var item in Running.OfType<EventAccess>())
        {
            // Called for its effect on the record; the result is not needed.
            Of(item);
        }
    }

    public EventRandomBoxUserData Of(EventRandomBox item) => Record(_records._boxes, item);

    /// <param name="isBought">The mails never expire.</param>
    public T Give<T>(EventUserData record, IEnumerable<(int Item, long Count, int Mail)> goods, bool isBought = false)
        where T : EventRewardAck, new()
    {
        // The record is serialized here, so callers must finish changing it first. The goods may
        // be a lazy query: random box draws happen while the loop below walks it, once.
        var answer = new T { _strEventUserData = WireJson.WriteText(record) };
        foreach (var (item, count, mail) in goods)
        {
            call.Mail(item, count, mail, isBought);
            answer._rewardList.Add(new(item, count));
        }

        return answer;
    }

    /// <summary>
    /// Returns the stored object itself, created on first use, so what callers change in it stays
    /// in the account's list.
    /// </summary>
    private static T Record<T>(List<T> records, EventList item) where T : EventUserData, new() =>
        records.FindOrAdd(other => other._eventIdx == item._eventIdx, () => new() { _eventIdx = item._eventIdx });

    public sealed class Records
    {
        public List<EventBannerRewardUserData> _banners = [];
        public List<EventLoginUserData> _logins = [];
        public List<EventTeamLevelUserData> _levels = [];
        public List<EventAccessUserData> _stays = [];
        public List<EventRandomBoxUserData> _boxes = [];

        /// <summary>The last day counted, by login event.</summary>
        public Dictionary<int, DateTime> _loginDays = [];
    }
}
