namespace Brimoth;

public sealed class WWWUpgradeAllEquipment : WWWData<UpgradeAllEquipmentReq, UpgradeAllEquipmentAck>;

public sealed class UpgradeAllEquipmentReq : ReqParam
{
    public DesignEquipment.Data.Slot _slot;
}

public sealed class UpgradeAllEquipmentAck : AckParam
{
    public List<int> _makeItemIdList = [];
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public long _upgradeCount;
}
