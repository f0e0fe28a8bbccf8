namespace Brimoth;

/// <summary>Every piece of equipment: its slot and grade, what it costs to level, and its bonuses.</summary>
public sealed class DesignEquipment() : KeyTable<int, DesignEquipment.Data>(r => new Data(r), row => row._id)
{
    /// <summary>The pieces that the altar takes.</summary>
    public List<Data> _altarList = [];

    /// <summary>The currencies that levels cost, artifacts apart.</summary>
    public List<int> _needTypeList = [];

    public List<int> _needTypeArtifactList = [];

    private readonly Dictionary<Data.Slot, OrderedDictionary<int, Data>> _dicSlotData = [];
    private readonly Dictionary<Data.Slot, (int Lowest, int Highest)> _dicItemIdRange = [];
    private Dictionary<Data.Slot, List<Data>> _dicSlotListData = [];
    private Dictionary<int, Data> _dicItemIdData = [];
    private Dictionary<(Data.Slot Slot, int Grade), Data> _dicItemIdGradeData = [];
    private Dictionary<int, int> _dicGroupMaxSlotGrade = [];
    private Dictionary<Data.Slot, Data> _dicEgoData = [];
    private Dictionary<Data.Slot, Data> _dicEgoShowData = [];
    private HashSet<int> _checkOpenAltarLevel = [];

    public Data? GetData(Data.Slot slot, int itemId) =>
        FindDataFromItemId(itemId) is { } row && row._slot == slot ? row : null;

    /// <summary>Item id to row, in the order of the document.</summary>
    public OrderedDictionary<int, Data>? FindSlotDic(Data.Slot slot) => _dicSlotData.GetValueOrDefault(slot);

    public List<Data>? FindSlotList(Data.Slot slot) => _dicSlotListData.GetValueOrDefault(slot);

    public Data? FindDataFromItemId(int itemId) => _dicItemIdData.GetValueOrDefault(itemId);

    public Data? FindSlotGrade(Data.Slot slot, int slotGrade) => _dicItemIdGradeData.GetValueOrDefault((slot, slotGrade));

    public int GetGroupMaxSlotGrade(int group) => _dicGroupMaxSlotGrade.GetValueOrDefault(group, 1);

    /// <summary>The lowest and highest item id of a slot; null for a slot without rows.</summary>
    public (int Lowest, int Highest)? GetItemIdRange(Data.Slot slot) =>
        _dicItemIdRange.TryGetValue(slot, out var range) ? range : null;

    /// <summary>Whether some piece opens at that altar level.</summary>
    public bool CheckOpenAltar(int level) => _checkOpenAltarLevel.Contains(level);

    /// <summary>The piece whose altar level decides whether the slot's ego is shown.</summary>
    public Data? GetEgoShowData(Data.Slot slot) => _dicEgoShowData.GetValueOrDefault(slot);

    public Data? GetEgo(Data.Slot slot) => _dicEgoData.GetValueOrDefault(slot);

    public int Sort(Data a, Data b) => a._slotGrade.CompareTo(b._slotGrade);

    /// <summary>Pieces of the event altar first, then by id.</summary>
    public int AltarSort(Data a, Data b) => (a._slot != Data.Slot.EventAltar, a._id).CompareTo((b._slot != Data.Slot.EventAltar, b._id));

    public override void CalcData()
    {
        base.CalcData();
        _dicItemIdData = IndexByUnique(row => row._itemId, Indexed);
        _dicItemIdGradeData = IndexByUnique(row => (row._slot, row._slotGrade), Indexed);
        _dicGroupMaxSlotGrade = Indexed.GroupBy(row => row._group).ToDictionary(group => group.Key, group => group.Max(row => row._slotGrade));
        IndexSlots();
        IndexAltar();

        var currencies = Indexed.Where(row => row._needItemType > 0).ToLookup(row => row._slot == Data.Slot.Artifact, row => row._needItemType);
        _needTypeArtifactList = [.. currencies[true].Distinct()];
        _needTypeList = [.. currencies[false].Distinct()];
        _data.Sort(Sort);
    }

    private void IndexSlots()
    {
        _dicSlotListData = GroupRows(row => row._slot, Indexed);
        _dicSlotData.Clear();
        _dicItemIdRange.Clear();
        foreach (var (slot, rows) in _dicSlotListData)
        {
            _dicSlotData[slot] = new(rows.Select(row => KeyValuePair.Create(row._itemId, row)));
            _dicItemIdRange[slot] = (rows.Min(row => row._itemId), rows.Max(row => row._itemId));
        }

        _dicEgoData = IndexBy(row => row._slot, rows: Indexed.Where(row => row._isEgoGrade));
    }

    private void IndexAltar()
    {
        _dicEgoShowData = IndexBy(row => row._slot, rows: Indexed.Where(row => row._openAltarLevel > 0));
        _checkOpenAltarLevel = [.. Indexed.Select(row => row._openAltarLevel).Where(level => level > 0)];
        _altarList = [.. Indexed.Where(row => row._altarExp > 0)];
        _altarList.Sort(AltarSort);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly Slot _slot = r.Enum<Slot>("slot");
        public readonly int _slotGrade = r.Int("slotGrade");
        public readonly int _group = r.Int("group");
        public readonly bool _isEgoGrade = r.Flag("isEgoGrade");
        public readonly int _itemId = r.Int("itemId");

        /// <summary>Copies that make one of the next grade.</summary>
        public readonly int _needUpgradeCount = r.Int("needUpgradeCount");

        public readonly int _maxLevel = r.Int("maxLevel");
        public readonly int _needItemType = r.Int("needItemType");
        public readonly long _needItemValue = r.Long("needItemValue");
        public readonly float _needItemPlusValue = r.Float("needItemPlusValue");
        public readonly List<ContentsFunctionData> _equipContentsFunctionData = r.GrowingBonuses("equip");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();
        public readonly int _enchantType = r.Int("enchantType");
        public readonly int _expandLevelType = r.Int("expandLevelType");
        public readonly TextureData _textureData = r.Texture("folder", "sprite");

        /// <summary>What one piece gives the altar; 0 for a piece that it doesn't take.</summary>
        public readonly long _altarExp = r.Int("altarExp");

        public readonly int _openAltarLevel = r.Int("openAltarLevel");

        /// <summary>Up to when the altar takes it: forever without a date.</summary>
        public readonly DateTime _altarEndDate = r.Date("altarEndDate",
            r.Text("altarEndDate").Length == 0 ? DateTime.MaxValue : DateTime.MinValue);

        /// <summary>The slot's bonus level at which its ego opens.</summary>
        public readonly int _openBonusLevel = r.Int("openBonusLevel");

        private readonly BonusCache _equipContentsFunctionLevelData = new();
        private readonly BonusCache _contentsFunctionLevelData = new();

        public enum Slot
        {
            Weapon = 1,
            Armor = 2,
            Accessory = 3,
            Charm = 4,
            Artifact = 11,
            SoulStone = 12,
            EventAltar = 99,
            Max = 100,
        }

        /// <summary>The slot's piece some grades on; null when there is none.</summary>
        public Data? GetNext(int jumpGrade) =>
            TableManager.Get<DesignEquipment>()?.FindSlotGrade(_slot, _slotGrade + jumpGrade);

        public bool IsCharm() => _slot == Slot.Charm;

        /// <summary>The bonuses of wearing it. A charm's level is its enchant level.</summary>
        public List<ContentsFunctionData> GetEquipContentsFunction(int level) => _equipContentsFunctionLevelData.Find(level)
            ?? _equipContentsFunctionLevelData.Add(level, MakeBonuses(_equipContentsFunctionData, level));

        /// <summary>The bonuses of owning it.</summary>
        public List<ContentsFunctionData> GetContentsFunction(int level) => _contentsFunctionLevelData.Find(level)
            ?? _contentsFunctionLevelData.Add(level, MakeBonuses(_contentsFunctionData, level));

        public ContentsFunctionData MakeContentsFunction(ContentsFunctionData target, int level) => target.Grown(GetGrowthSteps(level));

        private List<ContentsFunctionData> MakeBonuses(List<ContentsFunctionData> baseBonuses, int level) =>
            baseBonuses.ConvertAll(entry => MakeContentsFunction(entry, level));

        /// <summary>
        /// How many times a bonus has grown. Levels beyond the cap belong to expand levels, each with a factor of its own.
        /// </summary>
        private double GetGrowthSteps(int level)
        {
            if (IsCharm())
            {
                return TableManager.Get<DesignEquipmentEnchant>()?.GetDataByEnchantType(_enchantType, level)?._multiplyValue ?? 0;
            }

            return level <= _maxLevel ? level - 1 : GetExpandedSteps(level);
        }

        private double GetExpandedSteps(int level)
        {
            double steps = _maxLevel - 1;
            var rest = level - _maxLevel;
            var track = TableManager.Get<DesignEquipmentExpandLevel>()?.GetExpandLevelList(_expandLevelType);
            for (var i = 1; i <= track?.Count && rest > 0; i++)
            {
                if (!track.TryGetValue(i, out var expand))
                {
                    continue;
                }

                var span = Math.Min(expand._maxLevel - (expand.Before()?._maxLevel ?? _maxLevel), rest);
                if (span < 1)
                {
                    break;
                }

                steps += (double)expand._multiplyValue * span;
                rest -= span;
            }

            return steps;
        }
    }
}
