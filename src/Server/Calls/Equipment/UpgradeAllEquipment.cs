/*
 * Upgrades as many copies as it can in each grade of a slot, skipping locked pieces and closed
 * grades. The rows must run in ascending grade, because copies gained from one row are counted
 * again when the next one is reached.
 */
namespace Brimoth.GameServer;

/// <summary>The same for a whole slot, from the lowest grade up.</summary>
public sealed class UpgradeAllEquipment : Rule<UpgradeAllEquipmentReq, UpgradeAllEquipmentAck>
{
    protected override UpgradeAllEquipmentAck Answer(Call call, UpgradeAllEquipmentReq request)
    {
        var answer = new UpgradeAllEquipmentAck();
        foreach (var row in (Call.Table<DesignEquipment>().FindSlotList(request._slot) ?? []).OrderBy(row => row._slotGrade))
        {
            // A row without an upgrade count gives 0 instead of a division by zero. With 13 copies
            // at 5 each the count is 2, and 3 copies stay.
            var count = row._needUpgradeCount > 0 ? call.Purse.Count(row._itemId) / row._needUpgradeCount : 0;
            if (count > 0 && !Equipments.IsLocked(call, row._itemId) && Equipments.NextGrade(call, row) is { } next)
            {
                call.Purse.Pay(row._itemId, count * row._needUpgradeCount);
                call.Purse.Gain(next._itemId, count);

                // The best first: the screen shows two rows of them.
                answer._makeItemIdList.Insert(0, next._itemId);
                answer._upgradeCount += count;
            }
        }

        // A total of 0 means that nothing was paid or gained, so refusing is enough.
        return answer._upgradeCount > 0 ? answer : throw new Refusal(Texts.NotEnough);
    }
}
