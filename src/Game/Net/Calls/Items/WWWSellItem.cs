/*
 * Books the answer to a sale or an equipment split, then refreshes the screens that show items.
 * The result is passed to the confirmation popup if one is open, and otherwise announced by
 * ShowSold. In both cases IsEquipmentSale reads the kind from the request, not from the answer.
 */
namespace Brimoth;

public sealed class WWWSellItem : WWWData<SellItemReq, SellItemAck>
{
    private const int SoldText = 46142;
    private const int EquipmentSplitText = 46154;

    public override bool IsGuarded => false;

    public static void ShowSold(bool isEquip)
    {
        InstanceMsg.AddMsg(isEquip ? EquipmentSplitText : SoldText);
        SoundManager.Instance.PlaySE(Sound.SE___SE_ItemSell);
    }

    /// <summary>A sale is of one kind, so its first line decides.</summary>
    public static bool IsEquipmentSale(SellItemReq req) =>
        req._items is [var first, ..] && TableManager.Get<DesignEquipment>()?.FindDataFromItemId(first._itemId) is not null;

    protected override void Ack(SellItemReq req, SellItemAck ack)
    {
        Inventory.Add(ack._items);
        Inventory.Add(ack._addItems);
        Inventory.Add(ack._itemMoneys);
        Inventory.Add(ack._addItemMoneys);
        // Runs once the currencies are booked, and gets only the added ones.
        EquipmentManager.Instance.CheckUpdateContentsFunction(ack._addItemMoneys);
        UpdateInventory();

        PopupManager.Find<PopupCollection>()?.UpdateView();
        if (PopupManager.Find<PopupItemSellConfirm>() is { } confirmation)
        {
            confirmation.Ack(IsEquipmentSale(req));
        }
        else
        {
            // A request with no lines, or whose first item has no equipment row, gives false and
            // so the plain sold text.
            ShowSold(IsEquipmentSale(req));
        }

        PopupManager.Find<PopupEquipmentDivide>()?.Close();
    }
}

public sealed class SellItemReq : ReqParam
{
    public const int MostLines = 100;

    public List<ItemReward> _items = [];
}

public sealed class SellItemAck : GoodsAck
{
    public List<Item> _addItems = [];
    public List<ItemMoney> _addItemMoneys = [];
}
