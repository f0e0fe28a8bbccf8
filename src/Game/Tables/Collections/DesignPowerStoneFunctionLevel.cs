/*
 * Gives the value of a power stone function for a function type and a level, mainly to
 * DesignPowerStoneFunction.Data, which combines it with its own bonus id and condition.
 */
namespace Brimoth;

/// <summary>The value of a power stone's function at each level.</summary>
public sealed class DesignPowerStoneFunctionLevel() : IdTrackTable<DesignPowerStoneFunctionLevel.Data>(
    r => new Data(r), row => row._id, row => row._powerStoneFunctionType, row => row._functionLevel, unique: true)
{
    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int _id = r.Int("id");
        /// <summary>
        /// Has to match the _id of a DesignPowerStoneFunction row, since that is the first key of
        /// the lookup.
        /// </summary>
        public readonly int _powerStoneFunctionType = r.Int("powerStoneFunctionType");
        public readonly int _functionLevel = r.Int("functionLevel");
        public readonly int _seed = r.Int("seed");
        public readonly double _contentsFunctionValue = r.Double("contentsFunctionValue");

        public Data? GetNext() => Next();
    }
}
