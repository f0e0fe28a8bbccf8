/*
 * Pays the rewards of one login day, chosen by the request, if the event record marks that day as
 * reached and not yet paid.
 */
namespace Brimoth.GameServer;

public sealed class TakeLoginReward : Rule<EventLoginRewardReq, EventLoginRewardAck>
{
    protected override EventLoginRewardAck Answer(Call call, EventLoginRewardReq request)
    {
        var events = new EventBook(call);
        var item = events.Find<EventLogin>(request._eventIdx, EventList.eventType.login);
        var record = events.Of(item);
        // A day that is missing from the record and one that isn't checked yet get the same
        // refusal.
        if (record._listData.Find(other => other._day == request._day) is not { _checkDay: true } day)
        {
            throw new Refusal(Texts.NotYet);
        }

        if (day._checkDayReward)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        day._checkDayReward = true;
        // Several rewards may share a day; all of them are given.
        return events.Give<EventLoginRewardAck>(record, ((EventLogin.Data)item._dataList[0])._rewardData
            .Where(reward => reward._day == day._day)
            .Select(reward => (reward._rewardType, (long)reward._rewardValue, reward._mailId)));
    }
}
