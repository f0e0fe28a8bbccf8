namespace Brimoth;

public sealed class WWWEnchantEquipment : WWWData<EnchantEquipmentReq, EnchantEquipmentAck>;

public sealed class EnchantEquipmentReq : ReqParam
{
    public int _itemId;

    /// <summary>To reach.</summary>
    public int _level;
}

public sealed class EnchantEquipmentAck : AckParam
{
    public Equipment _equipment = new();
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
