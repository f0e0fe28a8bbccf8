namespace Brimoth;

/// <summary>Shortcuts to the shop for a player who lacks a currency.</summary>
public sealed partial class AutoCurrency
{
    private const int MoveText = 55710;

    public static void MoveShop(DesignItem.Data item) => MoveShop(item._id);

    /// <summary>
    /// Opens the product that the item names if that can be bought, else the list of those that give it. What no shop sells has its
    /// sources in its details.
    /// </summary>
    public static void MoveShop(int designId)
    {
        if (TableManager.Get<DesignItem>()?.GetData(designId) is not { } item)
        {
            return;
        }

        // It is drawn above all other screens, and would cover the one that opens here.
        PopupManager.Find<PopupShopProductPopup>()?.ClosePopup();
        if (TableManager.Require<DesignShop>().GetData(item._linkShopId) is { } linked
            && linked.IsActive(ShopManager.Instance) && BuyComponent.CheckCondition(linked, 1, withMessages: true))
        {
            ShopManager.Instance.InitActivePurchaseAdditionalEvent();
            BuyComponent.For(SceneDirector.GetRoot(), linked).Select();
        }
        else if (IsMoveShop(designId, out _, out _))
        {
            PopupManager.Open<PopupShopNeedProduct>().InitPopup(designId);
        }
        else
        {
            PopupManager.Open<PopupItemInfoNormal>().InitPopupNormal(item.MakeItem());
        }
    }

    /// <summary>For a price that the player can't pay: asks whether to go to the shop, and goes.</summary>
    public static void OfferShop(int designId) => ShowMoveShop(designId, () => MoveShop(designId));

    /// <summary>
    /// Asks whether to go to the shop if the item can be bought there now, else says only what is wrong: one press is enough to go on.
    /// </summary>
    public static void ShowMoveShop(DesignItem.Data item, Action yes)
    {
        if (CanBuy(item._id))
        {
            MsgBox.Confirm(Texts.Format(MoveText, Texts.Get(item._name)), yes);
        }
        else
        {
            MsgBox.Notice(Texts.NotEnoughToPay);
        }
    }

    /// <inheritdoc cref="ShowMoveShop(DesignItem.Data, Action)"/>
    public static void ShowMoveShop(int designId, Action yes)
    {
        if (TableManager.Get<DesignItem>()?.GetData(designId) is { } item)
        {
            ShowMoveShop(item, yes);
        }
    }

    /// <summary>A shop sells the item to the player now, whatever it costs.</summary>
    public static bool CanBuy(int itemId) => IsMoveShop(itemId, out _, out _)
        && PopupShopNeedProduct.FindProducts(itemId).Exists(static row => BuyComponent.CheckCondition(row, 1, withMessages: false));

    /// <summary>The open shop categories that sell the item.</summary>
    public static bool IsMoveShop(int designItemId, out DesignShopCategory.Data? shop, out DesignShopCategory.Data? popupShop)
    {
        var itemId = ShopRules.SoldAs(designItemId);
        shop = TableManager.Get<DesignShopCategory>()?.GetActiveCategoryGroupByItemId(itemId, ShopManager.Instance);
        popupShop = TableManager.Get<DesignShopPopupCategory>()?.GetActiveCategoryGroupByItemId(itemId, ShopManager.Instance);
        return (shop ?? popupShop) is not null;
    }

    private static bool IsEverSold(int itemId) => TableManager.Get<DesignShop>()?.FindListForItemType(ShopRules.SoldAs(itemId)) is not null;
}
