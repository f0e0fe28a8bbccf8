/*
 * Extends the level limit of a held piece for the price in the next expand row.
 */
namespace Brimoth.GameServer;

/// <summary>Raises the highest level by one step.</summary>
public sealed class LevelExtendEquipment : Rule<LevelExtendEquipmentReq, LevelExtendEquipmentAck>
{
    protected override LevelExtendEquipmentAck Answer(Call call, LevelExtendEquipmentReq request)
    {
        var row = Equipments.Row(call, request._equipment._itemId);
        var record = Equipments.Record(call, row._itemId);
        var next = Call.Table<DesignEquipmentExpandLevel>().GetData(row._expandLevelType, record._levelExtend + 1);
        // The piece must have used up its present limit: with a limit of 50, one at level 49 is
        // refused until it has gained another level.
        if (next is null || record._level < call.Bonuses.GetMaxLevel(row._itemId))
        {
            throw new Refusal(Texts.TopLevel);
        }

        call.Purse.Pay(next._needItem);
        // The row paid for was looked up with _levelExtend + 1, so the record now stands at just
        // that step.
        record._levelExtend++;
        return new() { _equipment = record };
    }
}
