namespace Brimoth;

/// <summary>The level curves of upgrades: factor, price, and what a reset gives back.</summary>
public sealed class DesignUpgradeLevel() : IdTrackTable<DesignUpgradeLevel.Data>(
    r => new Data(r), row => row._id, row => row._levelupType, row => row._level)
{
    /// <summary>The curve's last row; null for an unknown curve.</summary>
    public Data? FindMaxLevel(int levelupType) => GetData(levelupType, Count(levelupType));

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        public readonly int _levelupType = r.Int("levelupType");
        public readonly int _level = r.Int("level");
        public readonly float _multiplyValue = r.Float("multiplyValue");

        /// <summary>What a reset at this level refunds: the price of all levels so far.</summary>
        public readonly long _refundValue = r.Long("refundValue");

        public readonly int _needItemType = r.Int("needItemType");
        public readonly long _needItemValue = r.Long("needItemValue");
    }
}
