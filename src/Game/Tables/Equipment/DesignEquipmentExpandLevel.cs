/*
 * Files each row under its id and in the track of its expand type, keyed by expand level. The cap
 * and the highest level are both read from that track.
 */
namespace Brimoth;

/// <summary>Expand levels raise the level cap of a piece and the growth of the levels that they add.</summary>
public sealed class DesignEquipmentExpandLevel() : IdTrackTable<DesignEquipmentExpandLevel.Data>(
    r => new Data(r), row => row._id, row => row._expandLevelType, row => row._expandLevel)
{
    /// <summary>
    /// Takes the number of rows as the highest level, which holds while levels run from 1 without
    /// gaps: rows 1, 2 and 3 give 3.
    /// </summary>
    public int MaxExpandLevel(int expandLevelType) => Count(expandLevelType);

    /// <summary>
    /// A type or expand level without a row gives a cap of 1, not an error.
    /// </summary>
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
