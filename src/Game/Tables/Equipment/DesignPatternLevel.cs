/*
 * Files the cost rows by levelUpType and then by level; DesignPattern rows carry a levelUpType
 * column of the same name.
 */
namespace Brimoth;

/// <summary>What each level of a pattern costs.</summary>
public sealed class DesignPatternLevel()
    : TrackTable<DesignPatternLevel.Data>(r => new Data(r), row => row.levelUpType, row => row.level)
{
    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int levelUpType = r.Int("levelUpType");
        public readonly int level = r.Int("level");
    }
}
