/*
 * Places each level of a bonus facility on the track numbered by its facilityType, so type and
 * level together find a row. The unique flag demands one row for each such pair, and TrackRow
 * links a level to its neighbours.
 */
namespace Brimoth;

/// <summary>The levels of facilities that grant bonuses.</summary>
public sealed class DesignFacilityFunction() : IdTrackTable<DesignFacilityFunction.Data>(
    r => new Data(r), row => row.id, row => row.facilityType, row => row.level, unique: true)
{
    protected override IEnumerable<Data> Tracked => _data;

    public Data? GetLevelData(int facilityType, int level) => GetData(facilityType, level);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int facilityType = r.Int("facilityType");
        public readonly int level = r.Int("level");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
    }
}
