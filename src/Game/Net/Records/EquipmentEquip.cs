namespace Brimoth;

/// <summary>What is worn in one slot.</summary>
public sealed class EquipmentEquip
{
    public int _slot;
    public int _itemId;
}
