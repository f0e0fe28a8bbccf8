/*
 * Puts a held piece into the slot that its design row names.
 */
namespace Brimoth.GameServer;

/// <summary>Wears a piece in its slot.</summary>
public sealed class Wear : Rule<EquipmentReq, EquipmentAck>
{
    protected override EquipmentAck Answer(Call call, EquipmentReq request)
    {
        var row = Equipments.Row(call, request._itemId);
        var worn = call.Account.Get<GetEquipmentAck>()._equipmentEquip;
        // Whatever was in the slot goes first, so that it holds one piece at most. The new entry
        // is then the last of the list, which the answer relies on.
        worn.RemoveAll(other => other._slot == row._slot);
        worn.Add(new() { _slot = row._slot, _itemId = row._itemId });
        return new() { _equipmentEquip = worn[^1] };
    }
}
