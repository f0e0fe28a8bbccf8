namespace Brimoth;

/// <summary>The enchant levels of a hero: six slots to fill with items, each with a bonus, and one for the full set.</summary>
public sealed class DesignCharacterEnchant()
    : IdTrackTable<DesignCharacterEnchant.Data>(r => new Data(r), row => row._id, row => row._type, row => row._enchantLevel)
{
    public const int _equipSlot = 6;

    public int GetMax(int type) => Count(type);

    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int _id = r.Int("id");
        public readonly int _type = r.Int("type");
        public readonly int _enchantLevel = r.Int("enchantLevel");

        /// <summary>The item of each slot.</summary>
        public readonly List<int> _needItemType = r.Ints("needItemType");

        public readonly List<ContentsFunctionData> _needItemContentsFunction = r.Bonuses("needItem");
        public readonly List<ContentsFunctionData> _contentsFunction = r.Bonuses();

        private readonly List<long> _needItemValue = r.Longs("needItemValue");

        /// <summary>The item of a slot and how many it takes, one unless the row says more. Slots count from 1.</summary>
        public KeyValuePair<int, long> GetPrice(int slot) =>
            new(_needItemType[slot - 1], Math.Max(1, _needItemValue.ElementAtOrDefault(slot - 1)));
    }
}
