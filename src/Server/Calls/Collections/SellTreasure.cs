/*
 * Removes an owned treasure and gives back what was invested in it.
 */
namespace Brimoth.GameServer;

/// <summary>Pays back what its levels have cost.</summary>
public sealed class SellTreasure : Rule<SellTreasureReq, SellTreasureAck>
{
    protected override SellTreasureAck Answer(Call call, SellTreasureReq request)
    {
        var treasure = Treasures.Owned(call, request._treasureId);
        call.Purse.Gain(TreasureRules.GetInvested(treasure));
        // Owned has just found the treasure in this list, so it cannot be null here.
        call.Account.Get<GetTreasureAck>()._list!.Remove(treasure);
        return new();
    }
}
