namespace Brimoth;

/// <summary>Base of the popups that show a few product cards side by side, outside the tabs of a shop.</summary>
public abstract class PopupShopCards : PopupBase
{
    protected List<ShopCard> Cards { get; } = [];

    public override void UpdateItem() => Cards.ForEach(static card => card.UpdateUI());

    protected void ShowProducts(IEnumerable<DesignShop.Data> products) => Show(products, static (grid, product) => ShopCard.Add(grid, product));

    /// <summary>An offer whose product is gone gets no card.</summary>
    protected void ShowOffers(IEnumerable<InstantShop> offers) => Show(
        offers.Where(static offer => offer.GetDesignShop() is not null),
        static (grid, offer) => ShopCard.Add(grid, offer.GetDesignShop()!, offer));

    private void Show<T>(IEnumerable<T> items, Func<Node, T, ShopCard> add)
    {
        ShopManager.Instance.InitActivePurchaseAdditionalEvent();
        var view = Node.RequireBelow("ScrollView");
        Cards.Clear();
        view.FillGrid("Grid", items, (grid, item) => Cards.Add(add(grid, item)));
        view.Require<UIScrollView>().CenterOrStartAt(Pivot.Left);
    }
}
