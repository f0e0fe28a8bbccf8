/*
 * Lists the running events for the client and pays out their rewards. Each reward call takes the
 * same path through EventBook: Find gets the running event or refuses, Of gets the account's
 * record and brings it up to date, the rule checks and marks the claim, and Give mails the goods.
 * The mark must be set before Give, which writes the record into the answer. The three access
 * rewards share TakeAccessReward and differ in their event type and in Check.
 */
namespace Brimoth.GameServer;

/// <summary>The events that only the server knows, and what the account has done in each. Their goods come by mail.</summary>
public sealed class EventBook(Call call)
{
    /// <summary>
    /// Of hands out entries of these very lists, so a rule that marks a claim on one changes the
    /// account's records.
    /// </summary>
    private readonly Records _records = call.Account.Get<Records>();

    /// <summary>
    /// Worked out anew on each use. An event without a positive index or outside its window is left
    /// out, so neither the list nor a reward call can reach it.
    /// </summary>
    private IEnumerable<EventList> Running => call.Definitions.Events.Select(definition => definition.At(call.Now))
        .Where(item => item._eventIdx > 0 && item.IsInWindow(call.Now));

    /// <summary>
    /// Class, index and event type must all match. The type matters for EventAccess, which serves
    /// several kinds: the index of an accessKeep event is refused when it is sent to the call for
    /// ordinary access.
    /// </summary>
    public T Find<T>(int idx, EventList.eventType type) where T : EventList =>
        Running.OfType<T>().FirstOrDefault(item => item._eventIdx == idx && item._eventType == type)
            ?? throw new Refusal(Texts.EventOver);

    /// <summary>
    /// Collects each running event with its data rows and, except for the plain banner, the
    /// account's record. This is more than a read: Of creates missing records, and for a login
    /// event it also counts today's visit.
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

        // Puts the event into one list and its rows into another. The cast throws if a row is not
        // a TRow, so each case must pass the row list that belongs to its event class.
        static void Add<T, TRow>(T item, List<T> items, List<TRow> rows) where T : EventList where TRow : EventList.EventListData
        {
            items.Add(item);
            rows.AddRange(item._dataList.Cast<TRow>());
        }
    }

    /// <summary>
    /// This record needs no upkeep: any entry in its _list means that the reward was taken.
    /// </summary>
    public EventBannerRewardUserData Of(EventBannerReward item) => Record(_records._banners, item);

    /// <summary>All days from the start, each marked once the player has reached it.</summary>
    public EventLoginUserData Of(EventLogin item)
    {
        var record = Record(_records._logins, item);
        var row = (EventLogin.Data)item._dataList[0];
        // No days yet means that the record is new. The player's own start is set now, before the
        // loop below fills in the days, so that later calls leave it alone.
        if (record._listData.Count == 0)
        {
            record._loginEventStartTime = call.Now;
        }

        // Only missing days are added; those already there keep their marks.
        foreach (var reward in row._rewardData.Where(reward => !record._listData.Exists(day => day._day == reward._day)))
        {
            record._listData.Add(new() { _day = reward._day });
        }

        // A visit counts once per date, however often the list or a reward is asked for. An event
        // without an entry reads as the earliest possible date and so counts at once.
        if (_records._loginDays.GetValueOrDefault(item._eventIdx) < call.Now.Date)
        {
            _records._loginDays[item._eventIdx] = call.Now.Date;
            // Take a start on Monday and a return on Wednesday. SuccessiveDay counts the dates
            // since the start and gives day 3, so day 2 stays unmarked; AccrueDay gives one more
            // than the days marked so far, which is day 2. Any other type gives day 1.
            var today = row._type switch
            {
                EventLogin.Data.EVENT_TYPE.SuccessiveDay => (call.Now.Date - record._loginEventStartTime.Date).Days + 1,
                EventLogin.Data.EVENT_TYPE.AccrueDay => record._listData.Count(day => day._checkDay) + 1,
                _ => 1,
            };
            // A number beyond the last day of the row finds nothing, and no day is marked.
            if (record._listData.Find(day => day._day == today) is { } reached)
            {
                reached._checkDay = true;
            }
        }

        return record;
    }

    /// <summary>
    /// Fills the record up with open entries until it has one for each reward of the row. The
    /// places in both lists then match, which TakeTeamLevelReward needs when it uses the place of a
    /// reward as index into the record.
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

    /// <summary>Who is paid for staying starts anew each day; any other event with each of its rounds.</summary>
    public EventAccessUserData Of(EventAccess item)
    {
        var record = Record(_records._stays, item);
        var start = item._eventType == EventList.eventType.accessKeep ? call.Now.Date : item._eventStartTime;
        // Dropping a claim lets its reward be taken again. For accessKeep a claim made yesterday
        // at 23:50 is gone today; for the other kinds it stays unless it is older than the start
        // of the event.
        record._list.RemoveAll(claim => claim._rewardTime < start);
        return record;
    }

    public EventRandomBoxUserData Of(EventRandomBox item) => Record(_records._boxes, item);

    /// <summary>
    /// Mails each of the goods and names them in the answer; the purse is not touched. The record
    /// is turned into text first, so a change made to it after this call would not reach the
    /// client.
    /// </summary>
    public T Give<T>(EventUserData record, IEnumerable<(int Item, long Count, int Mail)> goods) where T : EventRewardAck, new()
    {
        var answer = new T { _strEventUserData = WireJson.WriteText(record) };
        foreach (var (item, count, mail) in goods)
        {
            call.Mail(item, count, mail);
            answer._rewardList.Add(new(item, count));
        }

        return answer;
    }

    /// <summary>
    /// Finds the record by event index, or adds an empty one. Each kind of event passes its own
    /// list, so equal indexes of two kinds do not meet.
    /// </summary>
    private static T Record<T>(List<T> records, EventList item) where T : EventUserData, new()
    {
        var record = records.Find(other => other._eventIdx == item._eventIdx);
        if (record is null)
        {
            record = new() { _eventIdx = item._eventIdx };
            records.Add(record);
        }

        return record;
    }

    /// <summary>
    /// What one account has done, with a list for each kind of event. Entries are found by event
    /// index, so an event that runs again under its old index meets its old record.
    /// </summary>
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

/// <summary>
/// The answer carries the whole list as JSON text in a single field.
/// </summary>
public sealed class GetEventList : Rule<GetEventListReq, GetEventListAck>
{
    protected override GetEventListAck Answer(Call call, GetEventListReq request) =>
        new() { _strList = WireJson.WriteText(new EventBook(call).List()) };
}

/// <summary>
/// Pays once per event, and only after the stage that the event names has been cleared.
/// </summary>
public sealed class TakeBannerReward : Rule<EventBannerRewardReq, EventBannerRewardAck>
{
    protected override EventBannerRewardAck Answer(Call call, EventBannerRewardReq request)
    {
        var events = new EventBook(call);
        var item = events.Find<EventBannerReward>(request._eventIdx, EventList.eventType.bannerReward);
        var row = (EventBannerReward.Data)item._dataList[0];
        // If the table has no row for _openStage, there is no condition to meet.
        if (Call.Table<DesignStage>().GetData(row._openStage) is { } stage && !call.Stages.IsClear(stage._worldId, stage._stage))
        {
            throw new Refusal(Texts.StageClosed);
        }

        var record = events.Of(item);
        if (record._list.Count > 0)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        record._list.Add(new() { _rewardTime = call.Now });
        return events.Give<EventBannerRewardAck>(record,
            row._rewardList.Select(reward => (reward._itemId, reward._itemCount, reward._mailboxId)));
    }
}

/// <summary>
/// A day carries two marks: Of sets _checkDay when the day is reached, and this rule sets
/// _checkDayReward when it is paid. As Of runs first, the call itself can count today's visit and
/// then pay for it.
/// </summary>
public sealed class TakeLoginReward : Rule<EventLoginRewardReq, EventLoginRewardAck>
{
    protected override EventLoginRewardAck Answer(Call call, EventLoginRewardReq request)
    {
        var events = new EventBook(call);
        var item = events.Find<EventLogin>(request._eventIdx, EventList.eventType.login);
        var record = events.Of(item);
        // A day that the event does not have is refused in the same way as one not reached yet.
        if (record._listData.Find(other => other._day == request._day) is not { _checkDay: true } day)
        {
            throw new Refusal(Texts.NotYet);
        }

        if (day._checkDayReward)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        day._checkDayReward = true;
        return events.Give<EventLoginRewardAck>(record, ((EventLogin.Data)item._dataList[0])._rewardData
            .Where(reward => reward._day == day._day)
            .Select(reward => (reward._rewardType, (long)reward._rewardValue, reward._mailId)));
    }
}

/// <summary>
/// Pays the reward of one team level, once, to a player who has reached that level.
/// </summary>
public sealed class TakeTeamLevelReward : Rule<EventTeamLevelRewardReq, EventTeamLevelRewardAck>
{
    protected override EventTeamLevelRewardAck Answer(Call call, EventTeamLevelRewardReq request)
    {
        var events = new EventBook(call);
        var item = events.Find<EventTeamLevel>(request._eventIdx, EventList.eventType.teamLevel);
        var rewards = ((EventTeamLevel.Data)item._dataList[0])._rewardList;
        // The place found here also serves as index into the record. An unknown level gives -1 and
        // is refused below.
        var place = rewards.FindIndex(reward => reward._rewardLevel == request._rewardLevel);
        if (place < 0 || call.User._level < request._rewardLevel)
        {
            throw new Refusal(Texts.NotYet);
        }

        var record = events.Of(item);
        if (record._rewardList[place]._result)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        record._rewardList[place]._result = true;
        return events.Give<EventTeamLevelRewardAck>(record,
            [(rewards[place]._rewardType, rewards[place]._rewardValue, rewards[place]._mailId)]);
    }
}

/// <summary>Three calls pay for being in the game. They share their request.</summary>
public abstract class TakeAccessReward<TAnswer>(EventList.eventType type)
    : Rule<EventAccessRewardReq, TAnswer> where TAnswer : EventRewardAck, new()
{
    /// <summary>
    /// Cuts the ending off the answer's type name: EventAccessKeepRewardAck gives
    /// EventAccessKeepReward. The request type is shared, so only the answer can tell the calls
    /// apart.
    /// </summary>
    public sealed override string Name => typeof(TAnswer).Name[..^"Ack".Length];

    protected sealed override TAnswer Answer(Call call, EventAccessRewardReq request)
    {
        var events = new EventBook(call);
        var item = events.Find<EventAccess>(request._eventIdx, type);
        var record = events.Of(item);
        var row = item._dataList.Cast<EventAccess.Data>().FirstOrDefault(other => other._idx == request._id)
            ?? throw new Refusal(Texts.EventOver);
        if (record._list.Exists(claim => claim.rewardId == row._idx))
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        // Comes after the test for an earlier claim, because Check may take a payment: in the
        // other order a player could pay for a reward and then be refused it. The claim is stored
        // only once Check has returned.
        Check(call, item, row, record, request);
        record._list.Add(new() { rewardId = row._idx, _rewardTime = call.Now });
        return events.Give<TAnswer>(record, row.GetRewards().Select(reward => (reward._itemId, reward._count, row._mailboxId)));
    }

    /// <summary>The player was here at some moment of the row's time.</summary>
    protected virtual void Check(Call call, EventAccess item, EventAccess.Data row, EventAccessUserData record,
        EventAccessRewardReq request)
    {
        // Take a row from 12:00 to 14:00. Before 12:00 it is refused. At 15:00 it is still paid if
        // _lastConnectTime is 13:50, but not if it is 14:10.
        if (row._startTime > call.Now || row._endTime < call.User._lastConnectTime)
        {
            throw new Refusal(Texts.NotYet);
        }
    }
}

/// <summary>
/// Keeps the Check of the base class; only its answer and event type are its own.
/// </summary>
public sealed class TakeBigOntimeReward()
    : TakeAccessReward<EventAccessBigOntimeRewardAck>(EventList.eventType.accessBigOntime);

/// <summary>A missed time can be bought.</summary>
public sealed class TakeOntimeReward() : TakeAccessReward<EventAccessRewardAck>(EventList.eventType.access)
{
    protected override void Check(Call call, EventAccess item, EventAccess.Data row, EventAccessUserData record,
        EventAccessRewardReq request)
    {
        // Cash is taken only if the row has a price and its time is over. In any other case the
        // base check decides and nothing is paid, even with _isCash set.
        if (request._isCash && row._buyPrice > 0 && row._endTime < call.Now)
        {
            call.Purse.Pay(DesignItem._cashId, row._buyPrice);
            // Leaves before the base check, which could refuse the very time that was just paid
            // for.
            return;
        }

        base.Check(call, item, row, record, request);
    }
}

/// <summary>Step after step, each some minutes after the one before.</summary>
public sealed class TakeKeepReward() : TakeAccessReward<EventAccessKeepRewardAck>(EventList.eventType.accessKeep)
{
    protected override void Check(Call call, EventAccess item, EventAccess.Data row, EventAccessUserData record,
        EventAccessRewardReq request)
    {
        // The step before is the row with the highest index below this one, so gaps in the
        // numbering do no harm. The first row has none and is open at once.
        var before = item._dataList.Cast<EventAccess.Data>().Where(other => other._idx < row._idx).MaxBy(other => other._idx);
        // With a _value1 of 10, a latest claim at 12:00 opens this step at 12:10. The test for the
        // earlier claim must stand first, since Max throws on an empty list. Of drops the claims
        // of past days, so each day begins with the first step again.
        if (before is not null && (!record._list.Exists(claim => claim.rewardId == before._idx)
            || call.Now < record._list.Max(claim => claim._rewardTime).AddMinutes(row._value1)))
        {
            throw new Refusal(Texts.NotYet);
        }
    }
}

/// <summary>
/// Sells draws from a box of the event. Stock, count and price are settled before the payment; the
/// purchase is recorded after it, and the goods are drawn last, while Give mails them.
/// </summary>
public sealed class BuyRandomBox : Rule<EventRandomBoxRewardReq, EventRandomBoxRewardAck>
{
    protected override EventRandomBoxRewardAck Answer(Call call, EventRandomBoxRewardReq request)
    {
        var events = new EventBook(call);
        var item = events.Find<EventRandomBox>(request._eventIdx, EventList.eventType.randomBox);
        var record = events.Of(item);
        var box = item._dataList.Cast<EventRandomBox.Data>().FirstOrDefault(other => other._idx == request._boxId)
            ?? throw new Refusal(Texts.EventOver);
        var isLimited = box._limitedType != EventRandomBox.Data.LIMITED_TYPE.Unlimited;
        var bought = record._list.Find(other => other._boxId == box._idx);
        if (box.IsSoldOut(record, out _))
        {
            throw new Refusal(Texts.SoldOut);
        }

        // A limited box is sold one at a time, whatever count was sent; otherwise the count is
        // brought between 1 and MostAtOnce.
        var count = isLimited ? 1 : Math.Clamp(request._buyCount, 1, EventRandomBox.Data.MostAtOnce);
        // The client picks one of the box's prices by its place. A place outside the list, even a
        // negative one, gives null and is refused before any payment.
        var price = box._needItemTypeList.ElementAtOrDefault(request._buyTypeIdx) ?? throw new Refusal(Texts.Closed);
        call.Purse.Pay(price._itemId, price._itemCount * count);
        // There is one entry per box, made at the first purchase; later purchases renew its time.
        if (bought is null)
        {
            bought = new() { _boxId = box._idx };
            record._list.Add(bought);
        }

        bought._buyTime = call.Now;
        // The weights stand in the same order as the contents, so the place that Pick returns can
        // be used as index into _itemTypeList.
        var weights = box._itemTypeList.ConvertAll(content => content._seed);
        // One Pick for each box bought, all with the same weights, so a content can come up more
        // than once. The draws happen only while Give walks the sequence; walking it a second time
        // would draw anew.
        return events.Give<EventRandomBoxRewardAck>(record, Enumerable.Range(0, (int)count)
            .Select(_ => box._itemTypeList[call.Pick(weights)])
            .Select(content => (content._itemId, (long)content._itemCount, box._mailId)));
    }
}
