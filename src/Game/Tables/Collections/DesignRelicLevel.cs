/*
 * Holds price and factor for each relic and level; DesignRelic.Data takes the factor to grow its
 * bonuses and the maximum as its last level.
 */
namespace Brimoth;

/// <summary>The levels of each relic: price and factor.</summary>
public sealed class DesignRelicLevel() : IdTrackTable<DesignRelicLevel.Data>(
    r => new Data(r), row => row._id, row => row._relicId, row => row._level, unique: true)
{
    /// <summary>
    /// The row count equals the top level only while levels run from 1 without gaps.
    /// </summary>
    public int GetMaxLevel(int relicId) => Count(relicId);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        public readonly int _relicId = r.Int("relicId");
        public readonly int _level = r.Int("level");
        public readonly double _multiplyValue = r.Double("multiplyValue");

        /// <inheritdoc cref="DesignRelic.Data._needItemRubyValue"/>
        public readonly float _needItemRubyValue = r.Float("needItemRubyValue");
    }
}
