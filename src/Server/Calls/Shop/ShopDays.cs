namespace Brimoth.GameServer;

/// <summary>The shop of seven days: each day's purchase opens one more reward.</summary>
public static class ShopDays
{
    private const int Days = 7;

    public static List<EventShopDaily> Records(Call call) => call.Account.Get<EventGetShopDailyAck>()._datas ??= [];

    public static EventShopDaily Buy(Call call, DesignShopDailyEvent.Data week)
    {
        var record = Records(call).FindOrAdd(other => other._designId == week.id, () => new() { _designId = week.id });
        if (record._buyTime.Date < call.Now.Date)
        {
            record._buyDays = Math.Min(Days, record._buyDays + 1);
            record._buyTime = call.Now;
        }

        (record._prevUpdateTime, record._updateTime) = (record._updateTime, call.Now);
        return record;
    }

    /// <summary>Days that are bought and untaken.</summary>
    public static IEnumerable<int> Due(EventShopDaily record) =>
        Enumerable.Range(1, record._buyDays).Where(day => !record._isRewards[day - 1]);
}

public sealed class EventGetShopDaily : Rule<EventGetShopDailyReq, EventGetShopDailyAck>
{
    protected override EventGetShopDailyAck Answer(Call call, EventGetShopDailyReq request) => new()
    {
        _datas =
        [
            .. request._designIds.Select(id => ShopDays.Records(call)
                .Find(record => record._designId == id) ?? new() { _designId = id, _updateTime = call.Now }),
        ],
    };
}

/// <summary>Events that are over and still owe something.</summary>
public sealed class EventIsRewardShopDaily : Rule<EventIsRewardShopDailyReq, EventIsRewardShopDailyAck>
{
    protected override EventIsRewardShopDailyAck Answer(Call call, EventIsRewardShopDailyReq request)
    {
        var running = Call.Table<DesignShopDailyEvent>().GetActiveList()?.id;
        var answer = new EventIsRewardShopDailyAck();
        foreach (var record in ShopDays.Records(call).Where(record => record._designId != running))
        {
            foreach (var day in ShopDays.Due(record))
            {
                answer._designIds.Add(record._designId);
                answer._days.Add(day);
            }
        }

        answer._isReward = answer._days.Count > 0;
        return answer;
    }
}

public sealed class EventRewardShopDaily : Rule<EventRewardShopDailyReq, EventRewardShopDailyAck>
{
    protected override EventRewardShopDailyAck Answer(Call call, EventRewardShopDailyReq request)
    {
        var running = Call.Table<DesignShopDailyEvent>().GetActiveList()?.id;
        var asked = request._designIds.Zip(request._days).ToHashSet();
        var answer = new EventRewardShopDailyAck { _datas = [] };
        foreach (var record in ShopDays.Records(call))
        {
            var week = Call.Table<DesignShopDailyEvent>().GetData(record._designId);
            foreach (var day in ShopDays.Due(record).ToList())
            {
                if (asked.Count > 0 ? !asked.Contains((record._designId, day)) : record._designId == running)
                {
                    continue;
                }

                if (week?._rewards.ElementAtOrDefault(day - 1) is { } reward)
                {
                    call.Mail(reward._itemId, reward._count, week.mailId);
                }

                var taken = record._isRewards;
                taken[day - 1] = true;
                record._isRewards = taken;
                answer._designIds.Add(record._designId);
                answer._days.Add(day);
            }

            answer._datas.Add(record);
        }

        return answer;
    }
}
