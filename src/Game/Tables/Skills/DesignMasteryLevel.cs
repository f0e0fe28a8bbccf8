/*
 * Finds a cost row by levelupType and then by level; nodes of DesignMastery with the same
 * levelupType therefore share one series of costs.
 */
namespace Brimoth;

/// <summary>What each level of a node costs.</summary>
public sealed class DesignMasteryLevel()
    : IdTrackTable<DesignMasteryLevel.Data>(r => new Data(r), row => row.id, row => row.levelupType, row => row.level)
{
    protected override IEnumerable<Data> Tracked => _data;

    public Data? GetLevelData(int levelupType, int level) => GetData(levelupType, level);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int levelupType = r.Int("levelupType");
        public readonly int level = r.Int("level");
    }
}
