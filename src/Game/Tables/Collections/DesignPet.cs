namespace Brimoth;

/// <summary>Pets: the unit that fights, its skill, and bonuses for wearing and for owning it.</summary>
public sealed class DesignPet() : KeyTable<int, DesignPet.Data>(r => new Data(r), row => row.id)
{
    /// <summary>The pet that an item stands for.</summary>
    public Dictionary<int, Data> _itemIds = [];

    public override void CalcData()
    {
        base.CalcData();
        _itemIds = First(row => row.itemId);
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
        public readonly List<int> contentsFunctionNeedLevel = r.Beside("contentsFunctionType", "contentsFunctionNeedLevel", r.Ints);

        public readonly int skill = r.Int("skill");
        public readonly int levelUpType = r.Int("levelUpType");
        public readonly List<int> petCharacteristic = r.Ints("petCharacteristic");
        private readonly BonusLevels _equipLevels = new();
        private readonly BonusLevels _levels = new();

        public List<ContentsFunctionData> GetEquipContentsFunction(int level) =>
            _equipLevels.Find(level) ?? _equipLevels.Keep(level, _equipContentsFunctionData.Grown(level - 1));

        /// <summary>All bonuses for owning the pet, also those whose level it has not reached.</summary>
        public List<ContentsFunctionData> GetContentsFunction(int level) => _levels.Find(level) ?? _levels.Keep(level,
            [.. _contentsFunctionData.Select((entry, i) => MakeContentsFunction(i, entry, level, isEquip: false))]);

        /// <summary>A bonus for owning the pet has its base value up to its own level and grows from there.</summary>
        public ContentsFunctionData MakeContentsFunction(int index, ContentsFunctionData entry, int level, bool isEquip) =>
            entry.Grown(isEquip ? level - 1 : Math.Max(level - contentsFunctionNeedLevel[index], 0));
    }
}
