/*
 * Prices rerolls from rows indexed twice in CalcData: as a list per magic type, and singly by type
 * and hold count. Both lookups return null when nothing matches.
 */
namespace Brimoth;

/// <summary>What a reroll costs, by magic type and number of held options.</summary>
public sealed class DesignCharacterMagicPrice()
    : KeyTable<int, DesignCharacterMagicPrice.Data>(r => new Data(r), row => row._id)
{
    private Dictionary<int, List<Data>> _dicMagicTypeData = [];
    private Dictionary<(int Type, int HoldCount), Data> _dicHoldData = [];

    public List<Data>? GetMagicTypeData(int magicType) => _dicMagicTypeData.GetValueOrDefault(magicType);

    public Data? GetMagicTypeData(int magicType, int holdCount) => _dicHoldData.GetValueOrDefault((magicType, holdCount));

    public override void CalcData()
    {
        base.CalcData();
        _dicMagicTypeData = GroupRows(row => row._magicType, Indexed);
        _dicHoldData = IndexBy(row => (row._magicType, row._holdCount), rows: Indexed);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _magicType = r.Int("magicType");
        public readonly int _holdCount = r.Int("holdCount");
        /// <summary>
        /// The message reads the id from the row again, since a field initializer can't refer to
        /// another instance field such as _id.
        /// </summary>
        public readonly OrderedDictionary<int, long> _needItem = r.Cost(mismatchMessage: (items, amounts) =>
            "Wrong need item data count of a DesignCharacterMagicPrice."
            + $"id={r.Int("id")}, needItemTypeCount={items}, needItemValueCount={amounts}");
    }
}
