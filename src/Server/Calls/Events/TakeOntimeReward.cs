namespace Brimoth.GameServer;

/// <summary>A missed time can be bought.</summary>
public sealed class TakeOntimeReward() : TakeAccessReward<EventAccessRewardAck>(EventList.eventType.access)
{
    protected override void Check(Call call, EventAccess item, EventAccess.Data row, EventAccessUserData record,
        EventAccessRewardReq request)
    {
        if (request._isCash && row._buyPrice > 0 && row._endTime < call.Now)
        {
            call.Purse.Pay(DesignItem._cashId, row._buyPrice);
            return;
        }

        base.Check(call, item, row, record, request);
    }
}
