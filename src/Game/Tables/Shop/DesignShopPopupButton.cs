namespace Brimoth;

/// <summary>The buttons of the main screen that open a small shop, shown while it has something to sell.</summary>
public sealed class DesignShopPopupButton() : KeyTable<int, DesignShopPopupButton.Data>(r => new Data(r), row => row._id)
{
    /// <summary>The shown button that opens a tab; null for none.</summary>
    public Data? GetActiveData(DesignShopCategory.Data categoryData, IShopState state) =>
        _data.Find(row => row._popupCategoryGroup == categoryData._popupGroup && row.isActive(state) && row.isActiveItem(state));

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _btnName = r.Int("btnName");
        public readonly int _titleName = r.Int("titleName");
        public readonly int _order = r.Int("order");
        public readonly int _popupCategoryGroup = r.Int("popupCategoryGroup");
        public readonly SpriteData _sprite = r.Sprite();

        public List<DesignShopCategory.Data> GetShopPopupCategoryList() =>
            TableManager.Get<DesignShopPopupCategory>()?._data.FindAll(row => row._popupGroup == _popupCategoryGroup) ?? [];

        /// <summary>One of its tabs is open.</summary>
        public bool isActive(IShopState state, int curWorldId = -1) =>
            GetShopPopupCategoryList().Exists(category => category.IsActive(state, curWorldId));

        public List<DesignShop.Data> GetShopList(IShopState state) =>
            [.. GetShopPopupCategoryList().Where(category => category.IsActive(state)).SelectMany(category => category.GetShopList(state))];

        /// <summary>One of its products can still be bought.</summary>
        public bool isActiveItem(IShopState state) =>
            GetShopList(state).Exists(shop => !shop.IsLimit() || shop._limitedCount - state.GetBuyCount(shop._id) >= 1);
    }
}
