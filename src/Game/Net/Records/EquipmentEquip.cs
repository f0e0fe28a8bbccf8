namespace Brimoth;

/// <summary>What is worn in one slot.</summary>
public sealed class EquipmentEquip
{
    public DesignEquipment.Data.Slot _slot;
    public int _itemId;
}
