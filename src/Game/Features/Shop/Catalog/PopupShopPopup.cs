/*
 * Shows the tabs of one popup group, with a category table and read marks apart from those of the
 * main shop. The overloads of InitPopup meet in the one that takes a name, which decides whether a
 * single category stands alone. _onceCategory then steers the rest: the tab bar is hidden, AddForm
 * picks the form without a title, and UpdateUI fills the node "Once".
 */
namespace Brimoth;

/// <summary>The small shop behind a button of the main scene. With a single category it shows that one's time in place of tabs.</summary>
public sealed class PopupShopPopup : PopupShopCatalog
{
    private DesignShopCategory.Data? _onceCategory;

    protected override DesignShopCategory Categories => TableManager.Require<DesignShopPopupCategory>();

    protected override ShopReadMarks ReadMarks => ShopReadMarks.PopupShop;

    /// <summary>A tab that was never opened.</summary>
    /// <param name="popupGroup">The <c>_popupCategoryGroup</c> of the shop's button.</param>
    /// <param name="categoryId">Below 1 for the shop as a whole, of which only tabs with an end count.</param>
    public static bool IsNew(int popupGroup, int categoryId) => categoryId > 0
        ? !ShopReadMarks.PopupShop.IsRead(popupGroup, categoryId)
        : TableManager.Require<DesignShopPopupCategory>()._data.Exists(category => category._popupGroup == popupGroup
            && category._endDate != DateTime.MaxValue
            && category.IsActive(ShopManager.Instance)
            && !ShopReadMarks.PopupShop.IsRead(popupGroup, category._group));

    /// <summary>
    /// Asks for tab 0; where no such tab is open, InvokeTab takes the first.
    /// </summary>
    public void InitPopup(DesignShopPopupButton.Data popupBtn) => InitPopup(popupBtn._popupCategoryGroup, 0, Texts.Get(popupBtn._titleName));

    public void InitPopup(DesignShopCategory.Data moveShopCategory)
    {
        // Without an active button the title falls back to the category's own name.
        var button = TableManager.Require<DesignShopPopupButton>().GetActiveData(moveShopCategory, ShopManager.Instance);
        InitPopup(moveShopCategory._popupGroup, moveShopCategory._group, Texts.Get(button?._titleName ?? moveShopCategory._name));
    }

    public void InitPopup(int popupGroup, int popupCategoryId, string popupName)
    {
        // To the base, group 0 means all categories, so the popup closes before any tab is built.
        if (popupGroup < 1)
        {
            Close();
            return;
        }

        var shop = ShopManager.Instance;
        var tabs = Categories.GetActiveCategoryGroup(popupGroup, isPopupShop: false, shop);
        // Takes exactly one tab with exactly one category; two of either give null and the usual
        // tabs. Set before InitTabs, which already builds the forms and calls UpdateUI.
        _onceCategory = tabs is [var tab] && Categories.GetActiveCategorySubGroup(popupGroup, tab._group, shop) is [var only] ? only : null;
        Node.SetText("Title", popupName);
        InitTabs(popupGroup, popupCategoryId, tabs);
        Node.SetActive("CategoryTab", _onceCategory is null);
    }

    public override void UpdateUI(bool Init)
    {
        base.UpdateUI(Init);
        if (Node.SetActive("Once", _onceCategory is not null))
        {
            // Worked out anew on each UpdateUI; UpdateItem alone leaves the text as it is.
            var left = _onceCategory!._endDate - Util.GetCurrentTime();
            Node.SetText("Once/Label", _onceCategory._subName);
            Node.SetText("Once/OnceTimeLabel", UpdateTimeLabel.GetString(UpdateTimeLabel.eType.Remain, left));
        }
    }

    protected override bool IsNewTab(int categoryGroup) => IsNew(_popupGroup, categoryGroup);

    protected override ShopForm AddForm(Node list, DesignShopCategory.Data category, List<int> shopIds) =>
        _onceCategory is null ? base.AddForm(list, category, shopIds) : ShopFormOnceNormal.Add(list, shopIds);
}
