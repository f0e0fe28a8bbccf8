/*
 * Keeps the shared skill bonus levels on a single track, numbered 0, so callers look rows up by
 * level or experience alone.
 */
namespace Brimoth;

/// <summary>The bonus level that the fame of all owned skills together reaches.</summary>
public sealed class DesignSkillBonusLevel() : TrackTable<DesignSkillBonusLevel.Data>(r => new Data(r), _ => 0, row => row.level)
{
    public Data? GetData(int level) => GetData(0, level);

    public Data? GetLevel(int exp) => FindStepInProgress(0, row => row.needEXP, exp);

    /// <summary>
    /// Uses the row count as a level, so levels must run from 1 without gaps: five rows give level
    /// 5.
    /// </summary>
    public Data? GetMaxLevel() => GetData(Count(0));

    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int level = r.Int("level");
        public readonly int needEXP = r.Int("needEXP");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();

        public Data? PrevLevel() => Before();

        public Data? NextLevel() => Next();
    }
}
