/*
 * Places each level of an earning facility on the track of its facilityType, where type and level
 * together find one row.
 */
namespace Brimoth;

/// <summary>The levels of facilities that fill up with a currency.</summary>
public sealed class DesignFacilityProfit() : IdTrackTable<DesignFacilityProfit.Data>(
    r => new Data(r), row => row.id, row => row.facilityType, row => row.level, unique: true)
{
    protected override IEnumerable<Data> Tracked => _data;

    public Data? GetLevelData(int facilityType, int level) => GetData(facilityType, level);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int facilityType = r.Int("facilityType");
        public readonly int level = r.Int("level");

        /// <summary>Minutes of one period.</summary>
        public readonly int profitTime = r.Int("profitTime");

        /// <summary>
        /// The two neighbouring fields multiply to the filling time: a profitTime of 10 and a
        /// profitMaxCount of 6 make it full after 60 minutes.
        /// </summary>
        public readonly int profitItemType = r.Int("profitItemType");
        public readonly long profitItemValue = r.Long("profitItemValue");

        /// <summary>Periods until it is full.</summary>
        public readonly int profitMaxCount = r.Int("profitMaxCount");
    }
}
