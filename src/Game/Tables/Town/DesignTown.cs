/*
 * Puts all town levels on one track, numbered 0, so that the level alone finds a row. GetLevelData
 * must ask for the same 0 that the constructor gives.
 */
namespace Brimoth;

/// <summary>The levels of the town.</summary>
public sealed class DesignTown()
    : IdTrackTable<DesignTown.Data>(r => new Data(r), row => row.id, _ => 0, row => row.level)
{
    protected override IEnumerable<Data> Tracked => _data;

    public Data? GetLevelData(int level) => GetData(0, level);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly int level = r.Int("level");
        public readonly SpriteData _sprite = r.Sprite();
    }
}
