namespace Brimoth;

/// <summary>The levels of treasures; the price of a row is that of reaching it.</summary>
public sealed class DesignTreasureLevel()
    : TrackTable<DesignTreasureLevel.Data>(r => new Data(r), row => row.type, row => row.level)
{
    public Dictionary<int, Data>? GetData(int type) => GetTrack(type);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int type = r.Int("type");
        public readonly int level = r.Int("level");
        public readonly int needUserLevel = r.Int("needUserLevel");

        /// <summary>Rubies for one missing unit of the price.</summary>
        public readonly float needItemRubyValue = r.Float("needItemRubyValue");

        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
    }
}
