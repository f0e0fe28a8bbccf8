/*
 * Files each row under its id and also in the track of its enchant type, keyed there by enchant
 * level. The two lookups by type pass on what the base class finds, null included.
 */
namespace Brimoth;

/// <summary>The enchant levels of charms: price, chance and how often a bonus has grown.</summary>
public sealed class DesignEquipmentEnchant() : IdTrackTable<DesignEquipmentEnchant.Data>(
    r => new Data(r), row => row._id, row => row._enchantType, row => row._enchantLevel, unique: true)
{
    public Dictionary<int, Data>? GetDataListByEnchantType(int enchantType) => GetTrack(enchantType);

    /// <summary>
    /// Both arguments are ints, so swapping type and level still compiles but searches another
    /// track.
    /// </summary>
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
