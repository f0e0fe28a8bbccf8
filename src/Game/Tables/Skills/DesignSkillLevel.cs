/*
 * Finds what a skill level costs and grants by level-up type and level together, because the same
 * level number can occur in several types.
 */
namespace Brimoth;

/// <summary>What each level of a skill costs and grants.</summary>
public sealed class DesignSkillLevel()
    : IdTrackTable<DesignSkillLevel.Data>(r => new Data(r), row => row._id, row => row._levelUpType, row => row._level)
{
    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        public readonly int _levelUpType = r.Int("levelUpType");
        public readonly int _level = r.Int("level");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
    }
}
