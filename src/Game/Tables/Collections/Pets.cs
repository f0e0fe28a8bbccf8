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

/// <summary>What each level of a pet costs; the price of the next one stands on its row.</summary>
public sealed class DesignPetLevel()
    : IdTrackTable<DesignPetLevel.Data>(r => new Data(r), row => row.id, row => row.levelUpType, row => row.level)
{
    protected override IEnumerable<Data> Tracked => _data;

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int levelUpType = r.Int("levelUpType");
        public readonly int level = r.Int("level");
    }
}

public sealed class DesignPetCharacteristic()
    : KeyTable<int, DesignPetCharacteristic.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
    }
}

/// <summary>Bonuses for wearing pets that together carry enough of some characteristics.</summary>
public sealed class DesignPetSynergy() : KeyTable<int, DesignPetSynergy.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");

        /// <summary>Characteristic to the number of worn pets that must carry it.</summary>
        public readonly OrderedDictionary<int, long> needCharacteristic = r.Cost("needCharacteristicType", "needCharacteristicValue");

        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
    }
}
