/*
 * Brings the stored level of a held piece up to the one the client sends and charges for the
 * levels between.
 */
namespace Brimoth.GameServer;

/// <summary>The client has applied the levels while the button was held: each of them is charged.</summary>
public sealed class LevelUpEquipment : Rule<LevelUpEquipmentReq, LevelUpEquipmentAck>
{
    protected override LevelUpEquipmentAck Answer(Call call, LevelUpEquipmentReq request)
    {
        var row = Equipments.Row(call, request._equipment._itemId);
        var record = Equipments.Record(call, row._itemId);
        // An equal level passes and costs nothing; a charm, a lower level or one above the limit
        // is refused before any payment.
        if (row.IsCharm() || request._equipment._level < record._level
            || request._equipment._level > call.Bonuses.GetMaxLevel(row._itemId))
        {
            throw Refusal.OutOfStep;
        }

        while (record._level < request._equipment._level)
        {
            // The cost is read before the level rises: from 3 to 5, the levels 3 and 4 are
            // charged.
            call.Purse.PayStep(row._needItemType, row.GetLevelUpCost(record, record._level));
            record._level++;
        }

        return new() { _equipment = record };
    }
}
