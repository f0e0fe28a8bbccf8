namespace Brimoth;

public sealed class WWWSellItem : WWWData<SellItemReq, SellItemAck>
{
    public override bool IsGuarded => false;

    /// <summary>The first line tells.</summary>
    public static bool IsEquipmentSale(SellItemReq req) =>
        req._items is [var first, ..] && TableManager.Get<DesignEquipment>()?.FindDataFromItemId(first._itemId) is not null;

    protected override void Ack(SellItemReq req, SellItemAck ack)
    {
        Inventory.Add(ack._items);
        Inventory.Add(ack._addItems);
        Inventory.Add(ack._itemMoneys);
        Inventory.Add(ack._addItemMoneys);
        EquipmentManager.Instance.CheckUpdateContentsFunction(ack._addItemMoneys);
        UpdateInventory();
        if (!PopupManager.Instance.IsOpenPopup("ItemSellConfirm"))
        {
            InstanceMsg.AddMsg(IsEquipmentSale(req) ? 46154 : 46142);
        }
    }
}

public sealed class SellItemReq : ReqParam
{
    /// <summary>At most 100 lines.</summary>
    public List<ItemReward> _items = [];
}

public sealed class SellItemAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<Item> _addItems = [];
    public List<ItemMoney> _addItemMoneys = [];
}
