/*
 * Replaces the time window of TakeAccessReward with a chain of waits, in which a step needs the
 * one before it.
 */
namespace Brimoth.GameServer;

/// <summary>Step after step, each some minutes after the one before.</summary>
public sealed class TakeKeepReward() : TakeAccessReward<EventAccessKeepRewardAck>(EventList.eventType.accessKeep)
{
    public static bool IsReady(EventAccess item, EventAccess.Data row, EventAccessUserData record, DateTime now)
    {
        // The step before is the one with the next lower _idx, whatever the order of the list. The
        // lowest has none and is ready at once.
        var before = item._dataList.Cast<EventAccess.Data>().Where(other => other._idx < row._idx).MaxBy(other => other._idx);
        // The wait runs from the latest claim: with a _value1 of 10 and a claim at 12:00, the next
        // is ready at 12:10. Exists comes first, so Max never meets an empty list.
        return before is null || (record._list.Exists(claim => claim.rewardId == before._idx)
            && now >= record._list.Max(claim => claim._rewardTime).AddMinutes(row._value1));
    }

    protected override void Check(Call call, EventAccess item, EventAccess.Data row, EventAccessUserData record)
    {
        if (!IsReady(item, row, record, call.Now))
        {
            throw new Refusal(Texts.NotYet);
        }
    }
}
