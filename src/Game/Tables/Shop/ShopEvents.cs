/*
 * Decides which timed offers, buttons and bonuses of the shop apply, and to which products. Daily
 * events, product screens and purchase events are chosen by comparing their dates with the current
 * time. A button has no dates of its own: it follows the categories of its group, their products
 * and the player's purchases from IShopState. Monthly rewards are looked up by shop id and day. A
 * purchase event found by GetActiveList can be passed to GetValue, which doubles a count only if
 * both the product and the item qualify.
 */
namespace Brimoth;

/// <summary>Daily shop events: a week of products, and a reward for coming.</summary>
public sealed class DesignShopDailyEvent() : KeyTable<int, DesignShopDailyEvent.Data>(r => new Data(r), row => row.id)
{
    /// <summary>The first event that runs now; null for none.</summary>
    public Data? GetActiveList()
    {
        // Read once before the loop, so that all rows are judged by the same moment.
        var now = Util.GetCurrentTime();
        foreach (var row in _data)
        {
            // Both ends are included, so an event still runs at exactly its _endDate. The loop
            // stops at the first match, which makes the row order decide between overlapping
            // events.
            if (row._startDate <= now && now <= row._endDate)
            {
                return row;
            }
        }

        return null;
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly TextureData _background = r.Texture("folder", "sprite");
        public readonly List<ItemReward> _rewards = r.Rewards("rewardItemType", "rewardItemValue");
        public readonly int mailId = r.Int("mailId");
        public readonly int shopPopupButtonId = r.Int("shopPopupButtonId");
        public readonly List<int> values = r.Ints("value");
        public readonly int name = r.Int("name");
        public readonly DateTime _startDate = r.Date("eventStartDate", DateTime.MinValue);
        public readonly DateTime _endDate = r.Date("eventEndDate", DateTime.MaxValue);

        /// <summary>
        /// The test for 0 comes first, so an unset id matches no event even if the values contain a
        /// 0.
        /// </summary>
        public bool IsDailyShop(int shopId) => shopId != 0 && values.Contains(shopId);
    }
}

/// <summary>The buttons of the main screen that open a small shop, shown while it has something to sell.</summary>
public sealed class DesignShopPopupButton() : KeyTable<int, DesignShopPopupButton.Data>(r => new Data(r), row => row._id)
{
    /// <summary>The shown button that opens a tab; null for none.</summary>
    public Data? GetActiveData(DesignShopCategory.Data categoryData, IShopState state) =>
        _data.Find(row => row._popupCategoryGroup == categoryData._popupGroup && row.isActive(state) && row.isActiveItem(state));

    /// <summary>
    /// GetActiveData shows a button only if isActive finds an open category and isActiveItem finds
    /// a product without a limit or with a purchase left. With a limit of 3 and 2 bought, 3 - 2 = 1
    /// keeps the button; after the third purchase 0 is left and that product no longer counts.
    /// </summary>
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _btnName = r.Int("btnName");
        public readonly int _titleName = r.Int("titleName");
        public readonly int _order = r.Int("order");
        public readonly int _popupCategoryGroup = r.Int("popupCategoryGroup");
        public readonly SpriteData _sprite = r.Sprite();

        /// <summary>
        /// Buttons and categories are joined by number alone, _popupCategoryGroup against
        /// _popupGroup. Without the category table the list is empty, so the button is neither
        /// active nor has anything to sell.
        /// </summary>
        public List<DesignShopCategory.Data> GetShopPopupCategoryList() =>
            TableManager.Get<DesignShopPopupCategory>()?._data.FindAll(row => row._popupGroup == _popupCategoryGroup) ?? [];

        /// <summary>One of its tabs is open.</summary>
        public bool isActive(IShopState state, int curWorldId = -1) =>
            GetShopPopupCategoryList().Exists(category => category.IsActive(state, curWorldId));

        /// <summary>
        /// Closed categories are dropped before products are collected, so isActiveItem can't count
        /// a product that only a closed tab lists. Products come category by category, and one
        /// listed in two open categories appears twice.
        /// </summary>
        public List<DesignShop.Data> GetShopList(IShopState state) =>
            [.. GetShopPopupCategoryList().Where(category => category.IsActive(state)).SelectMany(category => category.GetShopList(state))];

        /// <summary>One of its products can still be bought.</summary>
        public bool isActiveItem(IShopState state) =>
            GetShopList(state).Exists(shop => !shop.IsLimit() || shop._limitedCount - state.GetBuyCount(shop._id) >= 1);
    }
}

/// <summary>Screens that offer products, on a day or when the guide reaches something.</summary>
public sealed class DesignShopProductPopup() : KeyTable<int, DesignShopProductPopup.Data>(r => new Data(r), row => row.id)
{
    /// <summary>
    /// An index of the rows by trigger, built in CalcData; FindData reads this and not _data, so it
    /// finds nothing before then.
    /// </summary>
    private Dictionary<Data.OpenType, List<Data>> _dicOpenTypeData = [];

    /// <summary>What opens now; for a day the condition doesn't count.</summary>
    public List<Data> FindData(Data.OpenType openType, int conditionValue)
    {
        var now = Util.GetCurrentTime();
        // A trigger without rows gives an empty list, not null. For GuideContents with value 5
        // only rows with openCondition 5 pass, while Day ignores the value. Rows of equal order
        // keep their order within the group.
        return
        [
            .. (_dicOpenTypeData.GetValueOrDefault(openType) ?? Enumerable.Empty<Data>())
                .Where(row => row._startDate <= now && now <= row._endDate
                    && (openType == Data.OpenType.Day || row.openCondition == conditionValue))
                .OrderBy(row => row.order),
        ];
    }

    public override void CalcData()
    {
        base.CalcData();
        _dicOpenTypeData = Groups(row => row.openType);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int order = r.Int("order");
        public readonly List<TextureData> _background = r.Textures("backGroundFolder", "backGroundImage");
        public readonly OpenType openType = r.Enum<OpenType>("openType");
        public readonly int openCondition = r.Int("openCondition");
        public readonly List<int> shopId = r.Ints("shopId");
        public readonly bool showItemList = r.Flag("showItemList");
        public readonly DateTime _startDate = r.Date("startDate", DateTime.MinValue);
        public readonly DateTime _endDate = r.Date("endDate", DateTime.MaxValue);

        public enum OpenType
        {
            None = 0,
            Day = 1,
            GuideMission = 2,
            UpdateGuideMission = 3,
            GuideContents = 4,
        }
    }
}

/// <summary>What a monthly package gives on each day.</summary>
public sealed class DesignShopReward() : IdTrackTable<DesignShopReward.Data>(
    r => new Data(r), row => row._id, row => row._shopId, row => row._rewardDay, unique: true)
{
    public Dictionary<int, Data>? GetShopReward(int shopId) => GetTrack(shopId);

    public Data? GetShopReward(int shopId, int rewardDay) => GetData(shopId, rewardDay);

    /// <summary>
    /// Gaps between days don't matter: days 1, 7 and 28 give 28. A product without rewards gives 0.
    /// </summary>
    public int GetMaxRewardDay(int shopId) => GetTrack(shopId)?.Keys.Max() ?? 0;

    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int _id = r.Int("id");
        public readonly int _shopId = r.Int("shopId");
        public readonly int _rewardDay = r.Int("rewardDay");
        public readonly int _mailId = r.Int("mailId");
        public readonly List<ItemReward> _rewards = r.Rewards("rewardItemType", "rewardItemValue");
    }
}

/// <summary>Events in which some products give twice as much of some items.</summary>
public sealed class DesignPurchaseAdditionalEvent()
    : KeyTable<int, DesignPurchaseAdditionalEvent.Data>(r => new Data(r), row => row.id)
{
    /// <summary>
    /// The result follows the order of the table, not of the ids; ids without a row are left out,
    /// and an id given twice yields its row once.
    /// </summary>
    public List<Data> GetDatas(List<int> id) => _data.FindAll(row => id.Contains(row.id));

    /// <summary>The first event that runs now, or nothing.</summary>
    public List<Data> GetActiveList() => _data.Find(row => row.IsActive()) is { } first ? [first] : [];

    /// <summary>Whether the event doubles something of the product.</summary>
    public bool IsActiveShop(Data? designPAE, DesignShop.Data designShop) =>
        designPAE is not null && designPAE.Admits(designShop) && designShop._itemType.Exists(designPAE.targetItemId.Contains);

    /// <summary>The count after the event.</summary>
    public static long GetValue(int itemId, long itemCount, Data? designPAE, DesignShop.Data designShop) =>
        designPAE is not null && designPAE.Admits(designShop) && designPAE.targetItemId.Contains(itemId)
            ? Num.ToLong((itemCount * 2.0) + 0.005)
            : itemCount;

    /// <summary>
    /// Bonuses don't stack: only the first event of the list counts. A null or empty list leaves
    /// the count as it is.
    /// </summary>
    public static long GetValue(int itemId, long itemCount, List<Data>? designPAEs, DesignShop.Data designShop) =>
        GetValue(itemId, itemCount, designPAEs is [var first, ..] ? first : null, designShop);

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly DateTime _startDate = r.Date("eventStartDate", DateTime.MinValue);
        public readonly DateTime _endDate = r.Date("eventEndDate", DateTime.MaxValue);
        public readonly int eventDescription = r.Int("eventDescription");
        public readonly string eventLabel = r.Text("eventLabel");
        /// <summary>
        /// GetValue checks each item against this list, so in a product with several items only
        /// those named here are doubled, whereas IsActiveShop is satisfied by one match.
        /// </summary>
        public readonly List<int> targetItemId = r.Ints("targetItemId");
        /// <summary>
        /// As soon as this has an entry, the whitelist is ignored: with 7 here and only 9 on the
        /// whitelist, product 8 is still admitted.
        /// </summary>
        public readonly List<int> shopIdBlacklist = r.Ints("shopIdBlacklist");
        /// <summary>
        /// With both lists empty no product is admitted, so the event doubles nothing.
        /// </summary>
        public readonly List<int> shopIdWhitelist = r.Ints("shopIdWhitelist");

        /// <summary>
        /// The var pattern matches any value and serves to keep one reading of the clock for both
        /// comparisons.
        /// </summary>
        public bool IsActive() => Util.GetCurrentTime() is var now && _startDate <= now && now <= _endDate;

        /// <summary>A blacklist admits all others; only without one the whitelist counts.</summary>
        internal bool Admits(DesignShop.Data shop) =>
            shopIdBlacklist.Count > 0 ? !shopIdBlacklist.Contains(shop._id) : shopIdWhitelist.Contains(shop._id);
    }
}
