namespace Brimoth;

/// <summary>Price, chance and factor of each level.</summary>
public sealed class DesignKeepMarkEnchant()
    : TrackTable<DesignKeepMarkEnchant.Data>(r => new Data(r), row => row.keepMarkType, row => row.level)
{
    public Dictionary<int, Data>? GetData(int type) => GetTrack(type);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int keepMarkType = r.Int("keepMarkType");
        public readonly int level = r.Int("level");

        /// <summary>Out of 10000.</summary>
        public readonly int successRate = r.Int("successRate");

        /// <summary>What each failure since the last success adds to the chance.</summary>
        public readonly int plusSuccessRate = r.Int("plusSuccessRate");

        public readonly float multiplyValue = r.Float("multiplyValue");
    }
}
