namespace Brimoth;

/// <summary>The levels of a node. Only the row of the current level counts, not the sum of those below.</summary>
public sealed class DesignCharacteristicLevel()
    : TrackTable<DesignCharacteristicLevel.Data>(r => new Data(r), row => row.type, row => row.level)
{
    public Dictionary<int, Data>? GetData(int type) => GetTrack(type);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int type = r.Int("type");
        public readonly int level = r.Int("level");
        public readonly int needCharacteristicType = r.Int("needCharacteristicType");
        public readonly int needCharacteristicLevel = r.Int("needCharacteristicLevel");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
    }
}
