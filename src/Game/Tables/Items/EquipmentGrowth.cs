namespace Brimoth;

/// <summary>The enchant levels of charms: price, chance and how often a bonus has grown.</summary>
public sealed class DesignEquipmentEnchant() : IdTrackTable<DesignEquipmentEnchant.Data>(
    r => new Data(r), row => row._id, row => row._enchantType, row => row._enchantLevel, unique: true)
{
    public Dictionary<int, Data>? GetDataListByEnchantType(int enchantType) => GetTrack(enchantType);

    public Data? GetDataByEnchantType(int enchantType, int enchantLevel) => GetData(enchantType, enchantLevel);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        public readonly int _enchantType = r.Int("enchantType");
        public readonly int _enchantLevel = r.Int("enchantLevel");

        /// <summary>Out of 10000.</summary>
        public readonly int _successRate = r.Int("successRate");

        public readonly int _multiplyValue = r.Int("multiplyValue");
    }
}

/// <summary>Expand levels raise the level cap of a piece and the growth of the levels that they add.</summary>
public sealed class DesignEquipmentExpandLevel() : IdTrackTable<DesignEquipmentExpandLevel.Data>(
    r => new Data(r), row => row._id, row => row._expandLevelType, row => row._expandLevel)
{
    public int MaxExpandLevel(int expandLevelType) => Count(expandLevelType);

    public int MaxLevel(int expandLevelType, int expandLevel) => GetData(expandLevelType, expandLevel)?._maxLevel ?? 1;

    public Dictionary<int, Data>? GetExpandLevelList(int expandLevelType) => GetTrack(expandLevelType);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        public readonly int _expandLevelType = r.Int("expandLevelType");
        public readonly int _expandLevel = r.Int("expandLevel");
        public readonly int _maxLevel = r.Int("maxLevel");
        public readonly int _bonusId = r.Int("bonusId");
        public readonly float _multiplyValue = r.Float("multiplyValue");
        public readonly float _levelUpPriceMultiplyValue = r.Float("levelUpPriceMultiplyValue");
    }
}

/// <summary>The bonuses that expand levels grant; they grow with the level of the piece.</summary>
public sealed class DesignEquipmentExpandBonus()
    : KeyTable<int, DesignEquipmentExpandBonus.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();
        private readonly BonusLevels _levels = new();

        public List<ContentsFunctionData> GetContentsFunction(int level) =>
            _levels.Find(level) ?? _levels.Keep(level, _contentsFunctionData.Grown(level - 1));
    }
}

/// <summary>The bonus of a slot for the points that all owned pieces of it gather. Levels run from 1 without gaps.</summary>
public sealed class DesignEquipmentBonusLevel()
    : TrackTable<DesignEquipmentBonusLevel.Data>(r => new Data(r), row => (int)row.slot, row => row.level)
{
    /// <summary>The slots that have such a bonus.</summary>
    public List<DesignEquipment.Data.Slot> _useSlot = [];

    public Data? GetData(DesignEquipment.Data.Slot slot, int level) => GetData((int)slot, level);

    public Data? GetLevel(DesignEquipment.Data.Slot slot, int exp) => Reached((int)slot, row => row.needEXPValue, exp);

    public Data? GetMaxLevel(DesignEquipment.Data.Slot slot) => GetData(slot, Count((int)slot));

    /// <summary>A text whose format takes the level; 0 for a slot without bonus.</summary>
    public int GetBonusName(DesignEquipment.Data.Slot slot) => GetData(slot, 1)?.name ?? 0;

    public Data.CheckType GetBonusCheckType(DesignEquipment.Data.Slot slot) => GetData(slot, 1)?.checkType ?? 0;

    public override void CalcData()
    {
        base.CalcData();
        _useSlot = [.. _data.Select(row => row.slot).Distinct()];
    }

    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int id = r.Int("id");
        public readonly DesignEquipment.Data.Slot slot = r.Enum<DesignEquipment.Data.Slot>("slot");
        public readonly int name = r.Int("name");
        public readonly int level = r.Int("level");
        public readonly CheckType checkType = r.Enum<CheckType>("checkType");
        public readonly int needEXPValue = r.Int("needEXPValue");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();

        public enum CheckType
        {
            Level = 1,
            Enchant = 2,
        }

        public Data? PrevLevel() => Before();

        public Data? NextLevel() => Next();
    }
}
