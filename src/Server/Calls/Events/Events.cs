/*
 * Answers the event list request and hands out rewards for banner, login, team level and random
 * box events. The reward rules share one path: EventBook.Find checks that the event is running, Of
 * supplies the account's record, the rule refuses what is not due or already taken, marks the
 * record and lets Give mail the goods. Marking has to precede Give, because Give copies the record
 * into the answer as text.
 */
namespace Brimoth.GameServer;

public sealed class GetEventList : Rule<GetEventListReq, GetEventListAck>
{
    protected override GetEventListAck Answer(Call call, GetEventListReq request) =>
        new() { _strList = WireJson.WriteText(new EventBook(call).List()) };
}

public sealed class TakeBannerReward : Rule<EventBannerRewardReq, EventBannerRewardAck>
{
    protected override EventBannerRewardAck Answer(Call call, EventBannerRewardReq request)
    {
        var events = new EventBook(call);
        var item = events.Find<EventBannerReward>(request._eventIdx, EventList.eventType.bannerReward);
        var row = (EventBannerReward.Data)item._dataList[0];
        // The stage gate applies only if _openStage is found in the stage table; without such a
        // row the reward is open.
        if (Call.Table<DesignStage>().GetData(row._openStage) is { } stage && !call.Stages.IsClear(stage._worldId, stage._stage))
        {
            throw new Refusal(Texts.StageClosed);
        }

        var record = events.Of(item);
        // One entry is enough to block the event, as a banner reward is taken once and as a whole.
        if (record._list.Count > 0)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        record._list.Add(new() { _rewardTime = call.Now });
        return events.Give<EventBannerRewardAck>(record,
            row._rewardList.Select(reward => (reward._itemId, reward._itemCount, reward._mailboxId)));
    }
}

public sealed class TakeLoginReward : Rule<EventLoginRewardReq, EventLoginRewardAck>
{
    protected override EventLoginRewardAck Answer(Call call, EventLoginRewardReq request)
    {
        var events = new EventBook(call);
        var item = events.Find<EventLogin>(request._eventIdx, EventList.eventType.login);
        // Of marks today as reached before the check below, so a player can claim without having
        // asked for the event list first.
        var record = events.Of(item);
        // A day that does not exist and a day not yet reached are refused alike.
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

public sealed class TakeTeamLevelReward : Rule<EventTeamLevelRewardReq, EventTeamLevelRewardAck>
{
    protected override EventTeamLevelRewardAck Answer(Call call, EventTeamLevelRewardReq request)
    {
        var events = new EventBook(call);
        var item = events.Find<EventTeamLevel>(request._eventIdx, EventList.eventType.teamLevel);
        var rewards = ((EventTeamLevel.Data)item._dataList[0])._rewardList;
        // The requested level must equal a defined reward level exactly; otherwise the index is -1
        // and the request is refused.
        var place = rewards.FindIndex(reward => reward._rewardLevel == request._rewardLevel);
        if (place < 0 || call.User._level < request._rewardLevel)
        {
            throw new Refusal(Texts.NotYet);
        }

        var record = events.Of(item);
        // The index is valid because Of has padded the record to the length of the definition's
        // reward list.
        if (record._rewardList[place]._result)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        record._rewardList[place]._result = true;
        return events.Give<EventTeamLevelRewardAck>(record,
            [(rewards[place]._rewardType, rewards[place]._rewardValue, rewards[place]._mailId)]);
    }
}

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
        // Null until the first purchase of this box; the new entry is added only after payment.
        var bought = record._list.Find(other => other._boxId == box._idx);
        if (box.IsSoldOut(record, out _))
        {
            throw new Refusal(Texts.SoldOut);
        }

        // Limited boxes go one at a time. For others, a request for 0 or -5 buys 1, and the price
        // below is multiplied by this corrected count.
        var count = isLimited ? 1 : Math.Clamp(request._buyCount, 1, EventRandomBox.Data.MostAtOnce);
        var price = box._needItemTypeList.ElementAtOrDefault(request._buyTypeIdx) ?? throw new Refusal(Texts.Closed);
        call.Purse.Pay(price._itemId, price._itemCount * count);
        if (bought is null)
        {
            bought = new() { _boxId = box._idx };
            record._list.Add(bought);
        }

        // One entry per box, holding only the time of the latest purchase.
        bought._buyTime = call.Now;
        var weights = box._itemTypeList.ConvertAll(content => content._seed);
        // Each pull is drawn separately with the same weights, so one purchase can bring the same
        // content several times. The draws run when Give enumerates them.
        return events.Give<EventRandomBoxRewardAck>(record, Enumerable.Range(0, (int)count)
            .Select(_ => box._itemTypeList[call.Pick(weights)])
            .Select(content => (content._itemId, (long)content._itemCount, box._mailId)));
    }
}
