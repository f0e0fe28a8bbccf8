/*
 * Groups the fame steps into one track per fameUpType, with a price for each row, and has the base
 * accumulate their bonuses after indexing.
 */
namespace Brimoth;

/// <summary>Price and bonus of each fame step.</summary>
public sealed class DesignLegendFameUp()
    : IdTrackTable<DesignLegendFameUp.Data>(r => new Data(r), row => row._id, row => row._fameUpType, row => row._fame)
{
    /// <summary>The number of steps; 1 for a type without rows.</summary>
    public int MaxFameUp(int fameUpType) => GetTrack(fameUpType)?.Count ?? 1;

    public override void CalcData()
    {
        base.CalcData();
        // The first entry decides for the whole row: design ids 0 and 5 contribute nothing, 5 and
        // 0 contribute both.
        AccumulateBonuses(static row => row._contentsFunctionData is [{ _designId: not 0 }, ..] entries ? entries : []);
    }

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        public readonly int _fameUpType = r.Int("fameUpType");
        public readonly int _fame = r.Int("fame");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
    }
}
