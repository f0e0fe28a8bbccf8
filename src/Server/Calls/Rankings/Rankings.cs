/*
 * Answers the client's ranking requests, with the work done by the account's ranking and deal
 * books. The ranking queries build the table anew on each call, and the player's row is null until
 * he has a score this week. Ranks of past weeks wait as due records: one rule tells whether any
 * can be paid, another pays them and clears them. Damage rewards are claimed one by one against
 * flags in the deal record and go out by mail.
 */
namespace Brimoth.GameServer;

public sealed class GetWorldRanking : Rule<GetWorldRankingReq, GetWorldRankingAck>
{
    protected override GetWorldRankingAck Answer(Call call, GetWorldRankingReq request) =>
        new() { _ranking = call.Rankings.Of(request.worldId) };
}

public sealed class GetBossRanking : Rule<GetBossRankingReq, GetBossRankingAck>
{
    protected override GetBossRankingAck Answer(Call call, GetBossRankingReq request) =>
        new() { _ranking = call.Rankings.Of(request.worldId) };
}

public sealed class GetWorldBossRank : Rule<GetWorldBossRankReq, GetWorldBossRankAck>
{
    protected override GetWorldBossRankAck Answer(Call call, GetWorldBossRankReq request) =>
        new() { _ranking = call.Rankings.Of(request._worldId) };
}

public sealed class GetMyBossRanking : Rule<GetMyBossRankingReq, GetMyBossRankingAck>
{
    protected override GetMyBossRankingAck Answer(Call call, GetMyBossRankingReq request) =>
        new() { _myRanking = call.Rankings.Of(request.worldId)._myRanking };
}

public sealed class GetWorldBossMyRank : Rule<GetWorldBossMyRankReq, GetWorldBossMyRankAck>
{
    protected override GetWorldBossMyRankAck Answer(Call call, GetWorldBossMyRankReq request)
    {
        // The ranking is built for this call alone, so its rows can be replaced without touching
        // stored scores.
        var ranking = call.Rankings.Of(request._worldId);
        // The player's row keeps the rank it got among all rows, and the total count still
        // includes the others.
        ranking._rankings = ranking._myRanking is { } mine ? [mine] : [];
        return new() { _ranking = ranking };
    }
}

public sealed class CanReceivePrevBossRankingReward : Rule<CanReceivePrevBossRankingRewardReq, CanReceivePrevBossRankingRewardAck>
{
    protected override CanReceivePrevBossRankingRewardAck Answer(Call call, CanReceivePrevBossRankingRewardReq request) =>
        new() { CanReceive = call.Rankings.Due().Count > 0 };
}

public sealed class ReceivePrevBossRankingReward : Rule<ReceivePrevBossRankingRewardReq, ReceivePrevBossRankingRewardAck>
{
    protected override ReceivePrevBossRankingRewardAck Answer(Call call, ReceivePrevBossRankingRewardReq request)
    {
        var result = new ReceivePrevBossRankingRewardResult();
        // Due gives a list of its own, so clearing ranks inside the loop does not disturb it.
        // Ranks without any reward are left out and stay as they are.
        foreach (var due in call.Rankings.Due())
        {
            foreach (var reward in call.Rankings.Reward(due))
            {
                // The world id is added once for each reward, so both lists match by index: a
                // world with two rewards appears twice.
                result._worldIds.Add(due._worldId);
                result._itemRewards.Add(reward);
            }

            // A rank of 0 means nothing is due, which stops a second payment. It must be cleared
            // after the rewards are looked up, because they depend on the rank.
            due._dueRank = 0;
        }

        // The rewards of all worlds are given in one go, before the purse is read for the answer.
        call.Goods.Give(result._itemRewards);
        result._items = call.Purse.Items;
        result._itemMoneys = call.Purse.Moneys;
        return new() { _rewardResult = result };
    }
}

public sealed class GetBossDealRanking : Rule<GetBossDealRankingReq, GetBossDealRankingAck>
{
    protected override GetBossDealRankingAck Answer(Call call, GetBossDealRankingReq request) =>
        new() { _data = call.Deals.Record(request._worldId) };
}

public sealed class RecvBossDealReward : Rule<RecvBossDealRewardReq, RecvBossDealRewardAck>
{
    protected override RecvBossDealRewardAck Answer(Call call, RecvBossDealRewardReq request)
    {
        // Fetching the record also starts new periods, so rewards left from a day that is over are
        // mailed before this claim is checked.
        var record = call.Deals.Record(request._worldId);
        foreach (var (flag, row, damage) in DealBook.Rewards(record))
        {
            // A row is paid only if it was asked for, its damage is reached (exactly the required
            // points is enough) and its flag is not yet set; other ids are passed over without an
            // error.
            if (request._eventDealRewardId.Contains(row.id) && damage >= row.point && !record._isRewards[flag])
            {
                record._isRewards[flag] = true;
                call.Mail(row.rewardItemType, row.rewardItemValue, row.mailboxId);
            }
        }

        return new() { _data = record };
    }
}
