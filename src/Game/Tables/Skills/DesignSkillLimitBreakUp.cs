/*
 * Keeps the limit break rows by type and step, and adds up their bonuses once loaded.
 */
namespace Brimoth;

/// <summary>The limit breaks of a skill, counted from 1: price, bonus and level cap.</summary>
public sealed class DesignSkillLimitBreakUp()
    : IdTrackTable<DesignSkillLimitBreakUp.Data>(r => new Data(r), row => row._id, row => row._fameUpType, row => row._fame)
{
    /// <summary>
    /// Steps count from 1, so the row count is also the highest step: three rows give 3.
    /// </summary>
    public int MaxLimitBreakUp(int limitBreakUpType) => Count(limitBreakUpType);

    public int MaxLevel(int limitBreakUpType, int fame) => GetData(limitBreakUpType, fame)?._maxLevel ?? 0;

    public override void CalcData()
    {
        base.CalcData();
        // Entries with a design id of 0 or less are left out.
        AccumulateBonuses(static row => row._contentsFunctionData.Where(static entry => entry._designId > 0));
    }

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        /// <summary>
        /// The fame names hold limit break columns here.
        /// </summary>
        public readonly int _fameUpType = r.Int("limitBreakUpType");
        public readonly int _fame = r.Int("limitBreak");
        public readonly int _maxLevel = r.Int("maxLevel");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
    }
}
