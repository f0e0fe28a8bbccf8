/*
 * Lists the earned days that are still unclaimed in events other than the active one. It changes
 * nothing; EventRewardShopDaily does the claiming.
 */
namespace Brimoth.GameServer;

/// <summary>Ended events with unclaimed rewards.</summary>
public sealed class EventIsRewardShopDaily : Rule<EventIsRewardShopDailyReq, EventIsRewardShopDailyAck>
{
    protected override EventIsRewardShopDailyAck Answer(Call call, EventIsRewardShopDailyReq request)
    {
        // Null when no event is active, and then every record counts as ended.
        var running = Call.Table<DesignShopDailyEvent>().GetActiveList()?.id;
        var answer = new EventIsRewardShopDailyAck();
        foreach (var record in ShopDays.Records(call).Where(record => record._designId != running))
        {
            foreach (var day in ShopDays.Due(record))
            {
                // The two lists run in parallel: days 1 and 3 of event 7 give the ids 7, 7.
                answer._designIds.Add(record._designId);
                answer._days.Add(day);
            }
        }

        answer._isReward = answer._days.Count > 0;
        return answer;
    }
}
