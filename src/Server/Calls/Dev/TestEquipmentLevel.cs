/*
 * Sets the level of one piece of equipment, or of all that the account has records for. The
 * records are changed in place, and LevelOf limits the level for each piece separately.
 */
namespace Brimoth.GameServer;

/// <summary>Item 0 stands for all pieces that have grown before.</summary>
public sealed class TestEquipmentLevel : DevRule<TestEquipmentLevelReq, TestEquipmentLevelAck>
{
    protected override TestEquipmentLevelAck Change(Call call, TestEquipmentLevelReq request)
    {
        var records = request._itemId == 0
            ? call.Account.Get<GetEquipmentAck>()._equipment
            : [Equipments.Record(call, Equipments.Row(call, request._itemId)._itemId)];
        records.ForEach(record => record._level = LevelOf(call, Equipments.Row(call, record._itemId), request._level));
        return new() { _equipments = records };
    }

    /// <summary>
    /// Charms climb through their enchant table and may stand at 0. Other pieces lie between 1 and
    /// their maximum, which is itself raised to at least 1 because Math.Clamp throws when the upper
    /// bound is below the lower.
    /// </summary>
    private static int LevelOf(Call call, DesignEquipment.Data row, int asked) => row.IsCharm()
        ? Reachable(asked, level => Call.Table<DesignEquipmentEnchant>().GetDataByEnchantType(row._enchantType, level) is not null, lowest: 0)
        : Math.Clamp(asked, 1, Math.Max(1, call.Bonuses.GetMaxLevel(row._itemId)));
}
