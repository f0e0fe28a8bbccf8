/*
 * Adds the summon offers to the tabs of the base. InitPopup hands the active tabs to InitTabs,
 * which selects one and so leads to OnTab; that swaps the nodes Stall and GachaRoot and lets the
 * base build the forms. SaveBeforeBattleStat on opening has its counterpart in ApplyBattleStat on
 * closing.
 */
namespace Brimoth;

/// <summary>The main shop: the summons, and a tab for each group of products.</summary>
public sealed partial class PopupShop : PopupShopCatalog
{
    private const int NoRedDotGroup = 99;

    protected override DesignShopCategory Categories => TableManager.Require<DesignShopCategory>();

    protected override ShopReadMarks ReadMarks => ShopReadMarks.Shop;

    private bool IsGachaCategory => _categoryGroup == DesignShopCategory.SummonTab;

    /// <summary>Never opened, or one of its products asks for a red dot.</summary>
    public static bool IsNew(int popupGroup, int categoryId)
    {
        var shop = ShopManager.Instance;
        // The group without a red dot is ruled out first, whatever its products ask for. For an
        // unread tab the products are not searched.
        return categoryId != NoRedDotGroup && (!ShopReadMarks.Shop.IsRead(popupGroup, categoryId)
            || TableManager.Require<DesignShopCategory>().GetActiveCategorySubGroup(popupGroup, categoryId, shop)
                .SelectMany(category => category.GetShopIds(shop)).Any(id => shop.IsAvailableBuyNewMark(id, isDailyShop: false)));
    }

    public void InitPopup() => InitPopup(0, DesignShopCategory.SummonTab);

    public void InitPopup(DesignShopCategory.Data moveShopCategory) => InitPopup(moveShopCategory._popupGroup, moveShopCategory._group);

    public void InitPopup(int popupGroup, int popupCategoryId)
    {
        Global.Instance.SaveBeforeBattleStat();
        InitTabs(popupGroup, popupCategoryId, Categories.GetActiveCategoryGroup(popupGroup, isPopupShop: true, ShopManager.Instance));
    }

    public override void OnTab()
    {
        Node.SetActive("Stall", !IsGachaCategory);
        if (Node.SetActive("GachaRoot", IsGachaCategory))
        {
            InitGachaList();
        }

        // SelectTab calls OnTab only when the group changes, so pressing the open tab again adds
        // no progress.
        if (_categoryGroup == TableManager.GameConfig("guildShopCategory", 0))
        {
            MissionProgressManager.Instance.AddFixMissionProgress(DesignCriteria.Data.TYPE.Guild_Shop_In, 1);
        }

        // Comes after InitGachaList, because the base ends in UpdateUI, which here also refreshes
        // the summon cards just built.
        base.OnTab();
    }

    public override void UpdateUI(bool Init)
    {
        base.UpdateUI(Init);
        UpdateGachaCardList();
    }

    public override void PopupCloseCall() => Global.Instance.ApplyBattleStat(isPopup: true);

    protected override bool IsNewTab(int categoryGroup) => IsNew(_popupGroup, categoryGroup);

    /// <summary>Gems are shown on every tab.</summary>
    protected override IEnumerable<int> GetCurrencies() =>
        (IsGachaCategory ? GetGachaCurrencies() : base.GetCurrencies()).Prepend(ItemIds.PaidGems).DistinctBy(ShopRules.SoldAs);
}
