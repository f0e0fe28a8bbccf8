/*
 * Claims earned days of the daily shop events: mails each reward, sets the day's flag in the
 * account's record and reports the pair of event and day.
 */
namespace Brimoth.GameServer;

public sealed class EventRewardShopDaily : Rule<EventRewardShopDailyReq, EventRewardShopDailyAck>
{
    protected override EventRewardShopDailyAck Answer(Call call, EventRewardShopDailyReq request)
    {
        var running = Call.Table<DesignShopDailyEvent>().GetActiveList()?.id;
        // Ids and days are paired by position.
        var asked = request._designIds.Zip(request._days).ToHashSet();
        var answer = new EventRewardShopDailyAck { _datas = [] };
        foreach (var record in ShopDays.Records(call))
        {
            var week = Call.Table<DesignShopDailyEvent>().GetData(record._designId);
            // Due is lazy and reads the flags that this loop sets, so the days are fixed first.
            foreach (var day in ShopDays.Due(record).ToList())
            {
                // Named pairs are claimed even in the running event; without any, all but the
                // running event is claimed.
                if (asked.Count > 0 ? !asked.Contains((record._designId, day)) : record._designId == running)
                {
                    continue;
                }

                // Days count from 1 and the list from 0.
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
