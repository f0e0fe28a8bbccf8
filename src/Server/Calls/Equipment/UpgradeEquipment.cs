/*
 * Makes the asked number of the next grade from copies of a held piece, unless the piece is locked
 * or has no open next grade.
 */
namespace Brimoth.GameServer;

/// <summary>Several copies become one of the next grade.</summary>
public sealed class UpgradeEquipment : Rule<UpgradeEquipmentReq, UpgradeEquipmentAck>
{
    protected override UpgradeEquipmentAck Answer(Call call, UpgradeEquipmentReq request)
    {
        var row = Equipments.Row(call, request._itemId);
        if (request._count < 1 || Equipments.IsLocked(call, row._itemId) || Equipments.NextGrade(call, row) is not { } next)
        {
            throw new Refusal(Texts.Closed);
        }

        // With 5 copies needed and a count of 3, 15 go and 3 of the next grade come.
        call.Purse.Pay(row._itemId, Num.Multiply(row._needUpgradeCount, request._count));
        call.Purse.Gain(next._itemId, request._count);
        return new() { _itemId = next._itemId };
    }
}
