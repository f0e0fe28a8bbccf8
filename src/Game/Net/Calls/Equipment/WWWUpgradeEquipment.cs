namespace Brimoth;

public sealed class WWWUpgradeEquipment : WWWData<UpgradeEquipmentReq, UpgradeEquipmentAck>;

public sealed class UpgradeEquipmentReq : ReqParam
{
    public int _itemId;
    public long _count;
}

public sealed class UpgradeEquipmentAck : AckParam
{
    public int _itemId;
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
