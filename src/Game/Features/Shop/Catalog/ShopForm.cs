namespace Brimoth;

/// <summary>A titled block of product cards. It extends downwards from its node, and its background grows with the cards.</summary>
public abstract class ShopForm : Component
{
    private readonly List<ShopCard> _list = [];

    public int Height => Node.Require<UISprite>("Background").Height;

    public void UpdateUI() => _list.ForEach(static card => card.UpdateUI());

    protected static T Add<T>(Node parent, string template, List<int> shopIds, bool isDailyShop = false) where T : ShopForm, new()
    {
        var form = parent.AddTemplate(ProductViews.Folder, template).Add<T>();
        var products = shopIds.Select(TableManager.Require<DesignShop>().Require);
        form.Node.FillGrid("Grid", products, (grid, product) => form._list.Add(ShopCard.Add(grid, product, isDailyShop: isDailyShop)));
        form.GrowBackground();
        return form;
    }

    protected override void OnDestroy()
    {
        if (Log.IsEnable)
        {
            Log.Normal($"shopForm Destroy down refCount: {Node.AllBelow<UISprite>().Count}");
        }
    }

    /// <summary>An event that doubles one of the products appends its description, and its end counts in place of the given one.</summary>
    protected void SetTitle(int name, List<int> shopIds, DateTime? end = null)
    {
        var bonus = ShopManager.Instance.GetShopCategoryActivePurchaseAdditionalEvent(shopIds);
        var left = (bonus?._endDate ?? end ?? DateTime.MaxValue) - Util.GetCurrentTime();
        Node.SetText("Title/Label", Texts.Get(name) + Texts.Get(bonus?.eventDescription ?? 0));
        Node.SetText("Title/TimeLabel", UpdateTimeLabel.GetString(UpdateTimeLabel.eType.Remain, left));
    }

    /// <summary>The template's background is as high as the form without cards.</summary>
    private void GrowBackground()
    {
        var grid = Node.Require<UIGrid>("Grid");
        var lines = (_list.Count(static card => card.Node.ActiveSelf) + grid.PerLine - 1) / grid.PerLine;
        Node.Require<UISprite>("Background").Height += (int)(lines * grid.CellHeight);
    }
}
