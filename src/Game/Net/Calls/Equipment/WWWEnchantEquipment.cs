/*
 * Sends the level an item should be enchanted to, then hands the returned equipment to the
 * manager's Grow and books the goods.
 */
namespace Brimoth;

public sealed class WWWEnchantEquipment : WWWData<EnchantEquipmentReq, EnchantEquipmentAck>
{
    protected override void Ack(EnchantEquipmentReq req, EnchantEquipmentAck ack)
    {
        EquipmentManager.Instance.Grow(ack._equipment);
        Gain(ack);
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
