/*
 * Pairs a slot with the item worn in it; the equipment row needs both, the item row only the id.
 */
namespace Brimoth;

/// <summary>What is worn in one slot.</summary>
public sealed class EquipmentEquip
{
    public DesignEquipment.Data.Slot _slot;
    public int _itemId;

    public DesignEquipment.Data? GetDesignEquipment() => TableManager.Get<DesignEquipment>()?.GetData(_slot, _itemId);

    public DesignItem.Data? GetDesignItem() => TableManager.Get<DesignItem>()?.GetData(_itemId);
}
