namespace Brimoth.GameServer;

/// <summary>Step after step, each some minutes after the one before.</summary>
public sealed class TakeKeepReward() : TakeAccessReward<EventAccessKeepRewardAck>(EventList.eventType.accessKeep)
{
    protected override void Check(Call call, EventAccess item, EventAccess.Data row, EventAccessUserData record)
    {
        var before = item._dataList.Cast<EventAccess.Data>().Where(other => other._idx < row._idx).MaxBy(other => other._idx);
        if (before is not null && (!record._list.Exists(claim => claim.rewardId == before._idx)
            || call.Now < record._list.Max(claim => claim._rewardTime).AddMinutes(row._value1)))
        {
            throw new Refusal(Texts.NotYet);
        }
    }
}
