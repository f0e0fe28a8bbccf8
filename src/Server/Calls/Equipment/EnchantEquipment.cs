/*
 * Makes one try at the next enchant level of a held piece; the lack of a table row for that level
 * is what marks the top.
 */
namespace Brimoth.GameServer;

/// <summary>Rings are enchanted, and it may fail; the price is taken all the same.</summary>
public sealed class EnchantEquipment : Rule<EnchantEquipmentReq, EnchantEquipmentAck>
{
    protected override EnchantEquipmentAck Answer(Call call, EnchantEquipmentReq request)
    {
        var row = Equipments.Row(call, request._itemId);
        var record = Equipments.Record(call, row._itemId);
        if (Call.Table<DesignEquipmentEnchant>().GetDataByEnchantType(row._enchantType, record._level + 1) is not { } next)
        {
            throw new Refusal(Texts.TopLevel);
        }

        call.Purse.Pay(next._needItem);
        // The draw runs from 0 up to but not including Certain, so a rate equal to Certain cannot
        // fail and a rate of 0 cannot succeed.
        record._level += call.Random.Next(SeededDraws.Certain) < next._successRate ? 1 : 0;
        return new() { _equipment = record };
    }
}
