namespace Brimoth;

public sealed class WWWEnchantEquipment : WWWData<EnchantEquipmentReq, EnchantEquipmentAck>
{
    protected override void Ack(EnchantEquipmentReq req, EnchantEquipmentAck ack)
    {
        Inventory.Add(ack._items);
        Inventory.Add(ack._itemMoneys);
        EquipmentManager.Instance.Grow(ack._equipment);
        UpdateInventory();
    }
}


public sealed class EnchantEquipmentReq : ReqParam
{
    public int _itemId;

    /// <summary>The target level.</summary>
    public int _level;
}

public sealed class EnchantEquipmentAck : GoodsAck
{
    public Equipment _equipment = new();
}
