namespace Brimoth;

/// <summary>Pets: the unit that fights, its skill, and bonuses for wearing and for owning it.</summary>
public sealed class DesignPet() : KeyTable<int, DesignPet.Data>(r => new Data(r), row => row.id)
{
    /// <summary>The pet that an item stands for.</summary>
    public Dictionary<int, Data> _itemIds = [];

    public override void CalcData()
    {
        base.CalcData();
        _itemIds = IndexBy(row => row.itemId);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly int characterId = r.Int("characterId");
        public readonly int itemId = r.Int("itemId");
        public readonly List<ContentsFunctionData> _equipContentsFunctionData = r.GrowingBonuses("equip");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();

        /// <summary>The pet's level from which each bonus for owning it counts.</summary>
        public readonly List<int> contentsFunctionNeedLevel = r.ParallelList("contentsFunctionType", "contentsFunctionNeedLevel", r.Ints);

        public readonly int skill = r.Int("skill");
        public readonly int levelUpType = r.Int("levelUpType");
        public readonly List<int> petCharacteristic = r.Ints("petCharacteristic");
        private readonly BonusCache _equipContentsFunctionLevelData = new();
        private readonly BonusCache _contentsFunctionLevelData = new();

        public List<ContentsFunctionData> GetEquipContentsFunction(int level) =>
            _equipContentsFunctionLevelData.GetGrown(_equipContentsFunctionData, level);

        /// <summary>All bonuses for owning the pet, also those whose level it has not reached.</summary>
        public List<ContentsFunctionData> GetContentsFunction(int level) => _contentsFunctionLevelData.Find(level)
            ?? _contentsFunctionLevelData.Add(level, MakeOwnedBonuses(level));

        /// <summary>A bonus for owning the pet has its base value up to its own level and grows from there.</summary>
        public ContentsFunctionData MakeContentsFunction(int index, ContentsFunctionData entry, int level, bool isEquip) =>
            entry.Grown(isEquip ? level - 1 : Math.Max(level - contentsFunctionNeedLevel[index], 0));

        private List<ContentsFunctionData> MakeOwnedBonuses(int level) =>
            [.. _contentsFunctionData.Select((entry, index) => MakeContentsFunction(index, entry, level, isEquip: false))];
    }
}
