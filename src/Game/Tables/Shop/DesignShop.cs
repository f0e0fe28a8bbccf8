namespace Brimoth;

/// <summary>The products: what each costs and gives, how often and by whom it can be bought, and how its card looks.</summary>
public sealed class DesignShop() : KeyTable<int, DesignShop.Data>(r => new Data(r), row => row._id)
{
    /// <summary>As a product's name: it is made of the first item and its count.</summary>
    private const int NameFromItemText = 56001;

    /// <summary>As a product's description: a line for each item.</summary>
    private const int ItemLineText = 56000;

    /// <summary>Chains in which one product takes the place of the one before: group to step to row.</summary>
    public readonly Dictionary<int, SortedDictionary<int, Data>> _dicStepUpData = [];

    private readonly Dictionary<int, Data> _dicDataForSpecialMission = [];
    private readonly Dictionary<int, List<Data>> _dicDataForItemType = [];
    private Dictionary<int, Data> _availableBuyNewMarkList = [];
    private Dictionary<Data.FunctionType, List<Data>> _dicDataForFunctionType = [];

    public List<Data>? GetDatas(Data.FunctionType functionType) => _dicDataForFunctionType.GetValueOrDefault(functionType);

    /// <summary>The product that opens the premium rewards of a special mission.</summary>
    public Data? GetDataForSpecialMission(int id) => _dicDataForSpecialMission.GetValueOrDefault(id);

    public Dictionary<int, Data> GetAvailableBuyNewMarkList() => _availableBuyNewMarkList;

    /// <summary>The products that give an item; null for none.</summary>
    public List<Data>? FindListForItemType(int itemType) => _dicDataForItemType.GetValueOrDefault(itemType);

    public override void CalcData()
    {
        base.CalcData();
        _availableBuyNewMarkList = IndexBy(row => row._id, rows: Indexed.Where(row => row._availableBuyNewMark));
        _dicDataForFunctionType = GroupRows(row => row._functionType, Indexed);
        _dicDataForSpecialMission.Clear();
        foreach (var row in _data.Where(row => row._functionType == Data.FunctionType.SpecialMissionPremium))
        {
            _dicDataForSpecialMission[row._functionValue[0]] = row;
        }

        _dicStepUpData.Clear();
        _dicDataForItemType.Clear();
        foreach (var row in Indexed)
        {
            if (row._stepGroup > 0)
            {
                CalcStepUpData(row);
            }

            foreach (var item in row._itemType.Distinct())
            {
                GetOrAddList(_dicDataForItemType, item).Add(row);
            }
        }
    }

    private void CalcStepUpData(Data row)
    {
        if (!_dicStepUpData.TryGetValue(row._stepGroup, out var steps))
        {
            _dicStepUpData[row._stepGroup] = steps = [];
        }

        if (row.IsStepUp())
        {
            steps[row._step] = row;
        }
        else
        {
            Log.Normal($"Invalid StepUp ShopData(Id:{row._id}, limitedType:{row._limitedType}, "
                + $"stepGroup:{row._stepGroup}, step:{row._step})");
        }
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _name = r.Int("name");
        public readonly int _description = r.Int("description");

        /// <summary>Lowest and highest team level that may buy; below 1 for any.</summary>
        public readonly int _needLevel = r.Int("needLevel");

        public readonly int _maxLevel = r.Int("maxLevel");
        public readonly int _needHonor = r.Int("needHonor");
        public readonly int _maxHonor = r.Int("maxHonor");
        public readonly LimitedType _limitedType = (LimitedType)Math.Max(r.Int("limitedType"), (int)LimitedType.None);
        public readonly int _limitedCount = r.Int("limitedCount");
        public readonly bool _isDailyEvent = r.Flag("isDailyEvent");
        public readonly int _refundNotice = r.Int("refundNotice");

        /// <summary>-2 free, -1 for an ad, else the item that it costs.</summary>
        public readonly int _sellType = r.Int("sellType");

        public readonly int _price = r.Int("price");
        public readonly int _stepGroup = r.Int("stepGroup");
        public readonly int _step = r.Int("step");

        /// <summary>Only the current step of the chain is shown.</summary>
        public readonly bool _stepHidden = r.Int("stepHidden") != 0;

        public readonly ImageType _imageType = r.Enum<ImageType>("imageType");

        /// <summary>A <see cref="LabelIcon"/> by name.</summary>
        public readonly string _label = r.Text("label");

        public readonly FunctionType _functionType = r.Enum<FunctionType>("functionType");
        public readonly List<int> _functionValue = r.Ints("functionValue");
        public readonly bool _noAutoAds = r.Flag("noAutoAds");
        public readonly bool _noAds = r.Flag("noAds");

        /// <summary>How many can be bought at once; below 2 for one.</summary>
        public readonly int _multiple = r.Int("multiple");

        public readonly bool _endOfSale = r.Flag("endOfSale");

        /// <summary>Above 0: comes by this mail.</summary>
        public readonly int _mailBoxId = r.Int("mailboxId");

        /// <summary>A press on the card: 0 opens the details, 1 buys.</summary>
        public readonly int _noDetail = r.Int("detail");

        /// <summary>Sold out for whoever owns this legend.</summary>
        public readonly int _legendIdCheck = r.Int("legendIdCheck");

        public readonly bool _availableBuyNewMark = r.Flag("availableBuyNewMark");
        public readonly bool _soldOutHide = r.Flag("soldOutHide");
        public readonly int _needClearStage = r.Int("needClearStage");
        public readonly int _needSkillBonusLevel = r.Int("needSkillBonusLevel");
        public readonly int _descriptionEvent = r.Int("descriptionEvent");
        public readonly List<int> _itemType = r.Ints("itemType");
        public readonly List<long> _itemValue = r.ParallelList("itemType", "itemValue", r.Longs);
        public readonly SpriteData _sprite = r.Sprite();

        /// <summary>When the product is on sale; filled by the categories that list it for a time.</summary>
        public readonly List<SpecificSaleDate> _specificSaleDate = [];

        public enum BuyType
        {
            Free = -2,
            Ads = -1,
            Item = 1,
        }

        public enum LimitedType
        {
            None = 1,
            Account = 2,
            Day = 3,
            Week = 4,
            Month = 5,
        }

        public enum FunctionType
        {
            None = 0,
            Montyly = 1,
            SpecialMissionPremium = 2,
            CharacterSkin = 3,
            StageRandomRewardDouble = 4,
            SoulStoneMax = 5,
            RandomBox = 11,
        }

        public enum ImageType
        {
            Atlas = 0,
            Item = 1,
        }

        public enum LabelIcon
        {
            Best = 1,
            Hot = 2,
            New = 3,
            Bonus = 4,
            Event = 5,
            Sale = 6,
            size = 7,
        }

        public bool IsLimit() => _limitedType != LimitedType.None;

        public bool IsSoldAt(int teamLevel) => teamLevel >= _needLevel && (_maxLevel < 1 || teamLevel <= _maxLevel);

        public bool IsStepUp() => _stepGroup >= 1 && _step > 0;

        public BuyType GetBuyType() => _sellType switch
        {
            (int)BuyType.Free => BuyType.Free,
            (int)BuyType.Ads => BuyType.Ads,
            _ => BuyType.Item,
        };

        public bool IsStorageWarningLabel() => _mailBoxId > 0;

        public void AddSpecificSaleDate(DateTime start, DateTime end) => _specificSaleDate.Add(new SpecificSaleDate(start, end));

        public bool IsSpecificSaleDate() => _specificSaleDate.Count > 0;

        /// <summary>The sale that is on now; null for none.</summary>
        public SpecificSaleDate? GetActiveSpecificSaleDate()
        {
            var now = Util.GetCurrentTime();
            return _specificSaleDate.Find(sale => now.IsBetween(sale._startDate, sale._endDate));
        }

        /// <summary>Some open tab of the shops lists it.</summary>
        public bool IsActive(IShopState state) =>
            TableManager.Get<DesignShopCategory>()?.GetActiveCategoryGroupByShopId(_id, state) is not null
            || TableManager.Get<DesignShopPopupCategory>()?.GetActiveCategoryGroupByShopId(_id, state) is not null;

        public string GetShopItemName() => _name != NameFromItemText
            ? Texts.Get(_name)
            : Texts.Format(NameFromItemText, ItemName(_itemType[0]), _itemValue[0]);

        public string GetDescription(IShopState state)
        {
            var bonus = state.GetAdditionalEvent(this);
            if (bonus is not null && _descriptionEvent > 0)
            {
                return Texts.Get(_descriptionEvent);
            }

            if (_description == ItemLineText)
            {
                return DescribeItems(bonus);
            }

            return FindSoldSkill() is { } skill ? $"[292929]{state.GetSkillDescription(skill._skillId)}[-]" : Texts.Get(_description);
        }

        /// <summary>The skill that the product's only item stands for.</summary>
        private DesignCharacterSkill.Data? FindSoldSkill() => _functionType == FunctionType.None && _itemType is [var itemId]
            && TableManager.Get<DesignItem>()?.GetData(itemId) is { _skillDescription: > 0 } item
            ? TableManager.Get<DesignCharacterSkill>()?.GetData(item._skillDescription)
            : null;

        /// <summary>Paid gems count with the free ones.</summary>
        private string DescribeItems(DesignPurchaseAdditionalEvent.Data? bonus)
        {
            var counts = new OrderedDictionary<int, long>();
            for (var i = 0; i < _itemType.Count; i++)
            {
                var shown = _itemType[i] == ItemIds.PaidGems ? ItemIds.Gems : _itemType[i];
                counts[shown] = counts.GetValueOrDefault(shown)
                    + DesignPurchaseAdditionalEvent.GetValue(_itemType[i], _itemValue[i], bonus, this);
            }

            var line = Texts.Get(ItemLineText);
            return string.Join('\n', counts.Select(item => string.Format(line, ItemName(item.Key), item.Value)));
        }

        private static string ItemName(int id) => Texts.Get(TableManager.Get<DesignItem>()?.GetData(id)?._name ?? 0);

        public sealed record SpecificSaleDate(DateTime _startDate, DateTime _endDate);
    }
}
