/*
 * Mails the requested damage rewards that are reached and not yet taken, then returns the updated
 * record. Fetching the record first closes any period that is over.
 */
namespace Brimoth.GameServer;

public sealed class RecvBossDealReward : Rule<RecvBossDealRewardReq, RecvBossDealRewardAck>
{
    protected override RecvBossDealRewardAck Answer(Call call, RecvBossDealRewardReq request)
    {
        var record = call.Deals.Record(request._worldId);
        // The flag is the row's position in the world's reward list, so the order of that list
        // decides which entry of _isRewards belongs to it.
        foreach (var (flag, row) in DealRules.GetRewards(record._worldId).Index())
        {
            if (request._eventDealRewardId.Contains(row.id) && DealRules.GetDamage(record, row) >= row.point && !record._isRewards[flag])
            {
                record._isRewards[flag] = true;
                call.Mail(row.rewardItemType, row.rewardItemValue, row.mailboxId);
            }
        }

        return new() { _data = record };
    }
}
