namespace Brimoth;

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
