namespace Brimoth;

/// <summary>The products that give an item which the player lacks.</summary>
public sealed class PopupShopNeedProduct : PopupShopCards, IShopScreen
{
    private const int TitleText = 55762;

    /// <summary>More would be too small to read.</summary>
    private const int MostCurrencies = 4;

    private int _itemId;

    /// <summary>The products on sale that give the item, sold out or not.</summary>
    public static List<DesignShop.Data> FindProducts(int itemId) =>
        TableManager.Require<DesignShop>().FindListForItemType(ShopRules.SoldAs(itemId))
            ?.FindAll(static row => row.IsActive(ShopManager.Instance)) ?? [];

    public void InitPopup(int itemId)
    {
        _itemId = ShopRules.SoldAs(itemId);
        Node.SetText("BGRoot/Title", TitleText, Texts.ItemName(itemId));
        Node.SetItemIcon("Intro/Icon", itemId);
        Node.SetText("Intro/Label", TableManager.Require<DesignItem>().Require(itemId)._description);
        UpdateUI(Init: true);
    }

    public void UpdateUI(bool Init)
    {
        if (!Init)
        {
            UpdateItem();
            return;
        }

        // Whoever comes for the item sees at once what he can buy.
        var products = FindProducts(_itemId).OrderByDescending(static row => BuyComponent.CheckCondition(row, 1, withMessages: false)).ToList();
        ShowProducts(products);
        Node.Require<CurrencyBar>("MoneyPosition").Show(products.Select(static row => row._sellType).Where(static sellType => sellType > 0)
            .Prepend(_itemId).DistinctBy(ShopRules.SoldAs).Take(MostCurrencies));
    }
}
