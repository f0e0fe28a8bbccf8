namespace Brimoth;

/// <summary>
/// The tabs of the shop and what stands in them. A row without id joins the tab above it of the same group and sub-group:
/// while its dates last, and only then, the tab also shows the products that it lists.
/// </summary>
public class DesignShopCategory : Table<DesignShopCategory.Data>
{
    /// <summary>Ids above are those of joined rows.</summary>
    public const int _childPivotNum = 100000000;

    /// <summary>The tab of the summons, which no row describes.</summary>
    public const int SummonTab = 10000;

    private const int SummonTabText = 70001;

    public Dictionary<int, Data> _dicData = [];

    public Data? GetData(int id) => _dicData.GetValueOrDefault(id);

    public Data? GetParentData(int groupId, int subGroupId) => _data.Find(row => row._group == groupId && row._subGroup == subGroupId);

    /// <summary>One row for each open tab, that of the summons first when there are any.</summary>
    public List<Data> GetActiveCategoryGroup(int popupGroup, bool isPopupShop, IShopState state)
    {
        List<Data> tabs =
        [
            .. InPopupGroup(popupGroup).Where(row => row.IsActive(state)).DistinctBy(row => row._group).OrderBy(row => row._order),
        ];
        if (isPopupShop && state.IsGachaActive())
        {
            var ticket = new SpriteData { _folder = "Icon/", _atlas = "Items", _image = "summon-ticket" };
            tabs.Insert(0, new Data { _id = SummonTab, _group = SummonTab, _name = SummonTabText, _sprite = ticket });
        }

        return tabs;
    }

    public List<Data> GetActiveCategorySubGroup(int popupGroup, int categoryGroup, IShopState state) =>
    [
        .. InPopupGroup(popupGroup).Where(row => row._group == categoryGroup && row.IsActive(state)).OrderBy(row => row._subOrder),
    ];

    public virtual bool IsGetActiveShopPopupButton(Data category, IShopState state) => true;

    /// <summary>The open tab that sells an item; null for none.</summary>
    public Data? GetActiveCategoryGroupByItemId(int itemId, IShopState state) =>
        TableManager.Get<DesignShop>()?.FindListForItemType(itemId) is { } products
            ? _data.Find(row => products.Exists(product => row.Shows(product._id, state)) && IsGetActiveShopPopupButton(row, state))
            : null;

    /// <summary>The open tab that lists a product; null for none.</summary>
    public Data? GetActiveCategoryGroupByShopId(int checkShopId, IShopState state) =>
        _data.Find(row => row.Shows(checkShopId, state));

    /// <summary>What the products of a tab cost, open or not.</summary>
    public List<int> GetSellTypeList(int popupGroup, int categoryGroup, IShopState state) =>
    [
        .. InPopupGroup(popupGroup).Where(row => row._group == categoryGroup)
            .SelectMany(row => row.GetShopList(state)).Select(shop => shop._sellType).Distinct(),
    ];

    /// <summary>Whether a tab sells by mail straight from the card, and the text on refunds of what it sells so.</summary>
    public void IsPopupWarningLabel(
        int popupGroup, int categoryGroup, IShopState state, out bool IsStorageLabel, out int refundString)
    {
        (IsStorageLabel, refundString) = (false, 0);
        foreach (var row in GetActiveCategorySubGroup(popupGroup, categoryGroup, state))
        {
            if (IsStorageLabel && refundString > 0)
            {
                return;
            }

            foreach (var shop in row.GetShopList(state))
            {
                if (shop._functionType != DesignShop.Data.FunctionType.Montyly && shop._noDetail == 1)
                {
                    IsStorageLabel |= shop.IsStorageWarningLabel();
                    refundString = shop._refundNotice > 0 ? shop._refundNotice : refundString;
                }
            }
        }
    }

    public override void CalcData() => _dicData = IndexBy(row => row._id);

    public override void GlobalCalcData()
    {
        var children = _data.FindAll(row => row._id > _childPivotNum);
        _data.RemoveAll(row => row._id > _childPivotNum);
        foreach (var child in children)
        {
            if (GetParentData(child._group, child._subGroup) is not { } parent)
            {
                continue;
            }

            parent._childDataList.Add(child);
            foreach (var id in child._value)
            {
                TableManager.Get<DesignShop>()?.GetData(id)?.AddSpecificSaleDate(child._startDate, child._endDate);
            }
        }
    }

    protected override Data? Read(RowReader row)
    {
        var data = new Data(row);
        if (data._id > _childPivotNum)
        {
            throw row.Error("id", $"{nameof(DesignShopCategory)}::LoadXML(), Temp._id > {_childPivotNum}");
        }

        if (data._group < 1 || data._subGroup < 1)
        {
            return null;
        }

        if (data._id < 1 && GetParentData(data._group, data._subGroup) is { } parent)
        {
            data._id = _childPivotNum + 1 + parent._id + parent._childRefCount++;
        }

        return data;
    }

    private IEnumerable<Data> InPopupGroup(int popupGroup) => popupGroup > 0 ? _data.Where(row => row._popupGroup == popupGroup) : _data;

    public sealed class Data
    {
        public readonly List<Data> _childDataList = [];
        public int _childRefCount;
        public int _id;
        public int _popupGroup;
        public int _group;
        public int _order;
        public int _name;
        public int _subGroup;
        public int _subOrder;
        public int _subName;
        public CategoryType _type;

        /// <summary>The picture on its tab.</summary>
        public SpriteData? _sprite;

        /// <summary>The products, in the order in which they are shown.</summary>
        public List<int> _value = [];

        /// <summary>Open only while one of these is; empty for always.</summary>
        public List<int> _openWorldIdList = [];

        public DateTime _startDate = DateTime.MinValue;
        public DateTime _endDate = DateTime.MaxValue;

        /// <summary>The time left of a sale is not shown.</summary>
        public bool _blindDate;

        /// <summary>What is sold out goes to a list of its own.</summary>
        public bool _soldoutType;

        public Data() { }

        public Data(RowReader r)
        {
            _id = r.Int("id");
            _popupGroup = r.Int("popupGroup");
            _group = r.Int("group");
            _order = r.Int("order");
            _name = r.Int("name");
            _subGroup = r.Int("subGroup");
            _subOrder = r.Int("subOrder");
            _subName = r.Int("subName");
            _type = r.Enum<CategoryType>("type");
            _sprite = r.Sprite();
            _value = r.Ints("value");
            _openWorldIdList = r.Ints("openWorld");
            _startDate = r.Date("startDate", DateTime.MinValue);
            _endDate = r.Date("endDate", DateTime.MaxValue);
            _blindDate = r.Flag("blindDate");
            _soldoutType = r.Flag("soldoutType");
        }

        public enum CategoryType
        {
            Normal = 1,
        }

        /// <summary>Open now; with a world given, only that one of its worlds counts.</summary>
        public bool IsActive(IShopState state, int curWorldId = -1)
        {
            var now = Util.GetCurrentTime();
            return now.IsBetween(_startDate, _endDate)
                && (_openWorldIdList.Count == 0 || _openWorldIdList.Exists(
                    world => (curWorldId < 1 || world == curWorldId) && state.IsActiveWorld(world)));
        }

        /// <summary>The products without those that only closed joined rows list.</summary>
        public List<int> GetShopIds(IShopState state) => _value.FindAll(id => IsListed(id, state));

        /// <summary>The tab is open, and the product stands in it.</summary>
        public bool Shows(int shopId, IShopState state) =>
            _value.Contains(shopId) && IsActive(state) && IsListed(shopId, state) && !IsHidden(shopId, state);

        /// <summary>The products to show, in order.</summary>
        public List<int> GetShopIdList(IShopState state)
        {
            var ids = GetShopIds(state);
            foreach (var id in ids.Where(static id => FindShop(id) is null))
            {
                Log.Warning($"null == designShop (shopId: {id})");
            }

            return SortShopList(ids.Where(id => !IsHidden(id, state)), state);
        }

        /// <summary>The same, with what is sold out in the second list when the tab asks for that.</summary>
        public List<int> GetShopIdListWithSoldOut(List<int> resultSoldOut, IShopState state)
        {
            var isListedApart = GetShopIds(state).Where(id => !IsHidden(id, state)).ToLookup(id => _soldoutType && IsSoldOut(id, state));
            var soldOut = SortShopList([.. resultSoldOut, .. isListedApart[true]], state);
            resultSoldOut.Clear();
            resultSoldOut.AddRange(soldOut);
            return SortShopList(isListedApart[false], state);
        }

        public List<DesignShop.Data> GetShopList(IShopState state) => [.. GetShopIdList(state).Select(FindShop).OfType<DesignShop.Data>()];

        private bool IsListed(int id, IShopState state) => !_childDataList.Exists(child => child._value.Contains(id))
            || _childDataList.Exists(child => child._value.Contains(id) && child.IsActive(state));

        /// <summary>What can be bought first, then the order of the shop's own tab of this id.</summary>
        private List<int> SortShopList(IEnumerable<int> ids, IShopState state)
        {
            var order = TableManager.Get<DesignShopCategory>()?.GetData(_id)?._value;
            return
            [
                .. ids.OrderBy(id => IsSoldOut(id, state))
                    .ThenBy(id => FindShop(id) is { } shop && !state.IsBuySkillBonusLevel(shop))
                    .ThenBy(id => order?.IndexOf(id) ?? -1),
            ];
        }

        private static DesignShop.Data? FindShop(int id) => TableManager.Get<DesignShop>()?.GetData(id);

        private static bool IsSoldOut(int id, IShopState state) => FindShop(id) is { } shop && state.IsSoldOut(shop);

        /// <summary>Of products that take turns as the team grows, only the one for its level is listed.</summary>
        private static bool IsHidden(int id, IShopState state) => FindShop(id) is { } shop
            && ((shop._soldOutHide && state.IsSoldOut(shop))
                || (shop._maxLevel > 0 && !shop.IsSoldAt(state.TeamLevel)));
    }
}
