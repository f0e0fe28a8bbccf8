namespace Brimoth.GameServer;

/// <summary>Three calls pay for being in the game. They share their request.</summary>
public abstract class TakeAccessReward<TAnswer>(EventList.eventType type)
    : Rule<EventAccessRewardReq, TAnswer> where TAnswer : EventRewardAck, new()
{
    private const int RoundOverText = 830500;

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

        var isBought = Pay(call, row, request);
        if (!isBought)
        {
            Check(call, item, row, record);
        }

        record._list.Add(new() { rewardId = row._idx, _rewardTime = call.Now });
        return events.Give<TAnswer>(record, row.GetRewards().Select(reward => (reward._itemId, reward._count, row._mailboxId)), isBought);
    }

    /// <summary>False when there is nothing to buy.</summary>
    protected virtual bool Pay(Call call, EventAccess.Data row, EventAccessRewardReq request) => false;

    /// <summary>The player was here at some moment of the row's time.</summary>
    protected virtual void Check(Call call, EventAccess item, EventAccess.Data row, EventAccessUserData record)
    {
        // Long before a row opens, only a page of the last round still offers it.
        if (row._startTime - call.Now > call.Now - item._eventStartTime)
        {
            throw new Refusal(RoundOverText);
        }

        if (row._startTime > call.Now
            || (row._endTime < call.User._lastConnectTime && !record._visits.Exists(visit => visit.rewardId == row._idx)))
        {
            throw new Refusal(Texts.NotYet);
        }
    }
}
