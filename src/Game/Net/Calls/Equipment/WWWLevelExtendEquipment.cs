namespace Brimoth;

public sealed class WWWLevelExtendEquipment : WWWData<LevelExtendEquipmentReq, LevelExtendEquipmentAck>;

public sealed class LevelExtendEquipmentReq : ReqParam
{
    public Equipment _equipment = new();
}

public sealed class LevelExtendEquipmentAck : AckParam
{
    public Equipment _equipment = new();
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
