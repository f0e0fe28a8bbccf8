/*
 * Adds a purchase to the steps of TakeAccessReward, which skips its time check once Pay returns
 * true.
 */
namespace Brimoth.GameServer;

/// <summary>A missed time can be bought.</summary>
public sealed class TakeOntimeReward() : TakeAccessReward<EventAccessRewardAck>(EventList.eventType.access)
{
    protected override bool Pay(Call call, EventAccess.Data row, EventAccessRewardReq request)
    {
        // Only a row with a price whose end has passed is sold. In other cases the request goes on
        // to the normal check, even if it asked to pay.
        if (!request._isCash || row._buyPrice <= 0 || row._endTime >= call.Now)
        {
            return false;
        }

        call.Purse.Pay(ItemIds.PaidGems, row._buyPrice);
        return true;
    }
}
