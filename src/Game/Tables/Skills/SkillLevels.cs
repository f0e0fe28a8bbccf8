/*
 * Holds the tables by which skills grow: levels, levels beyond the cap, fame, limit breaks and the
 * common bonus level. The first four find a row by a type and a step within it, while the bonus
 * level has one track for all rows. After loading, CalcData prepares the lookups, and for fame and
 * limit breaks it also adds up bonuses. Fame starts at 0 and limit breaks at 1, so their highest
 * steps are worked out differently from the row count.
 */
namespace Brimoth;

/// <summary>What each level of a skill costs and grants.</summary>
public sealed class DesignSkillLevel()
    : IdTrackTable<DesignSkillLevel.Data>(r => new Data(r), row => row._id, row => row._levelUpType, row => row._level)
{
    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        /// <summary>
        /// Names the run of levels that the row belongs to; a level number alone doesn't identify a
        /// row.
        /// </summary>
        public readonly int _levelUpType = r.Int("levelUpType");
        public readonly int _level = r.Int("level");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
    }
}

/// <summary>The levels that a skill gains beyond its cap after a limit break.</summary>
public sealed class DesignSkillLimitBreakLevel()
    : IdTrackTable<DesignSkillLimitBreakLevel.Data>(r => new Data(r), row => row._id, row => row._levelUpType, row => row._level)
{
    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        public readonly int _levelUpType = r.Int("levelUpType");
        /// <summary>
        /// The position within the type, as in DesignSkillLevel, but in a table of its own, so the
        /// two can use the same numbers without clashing.
        /// </summary>
        public readonly int _level = r.Int("level");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
    }
}

/// <summary>The fame steps of a skill, counted from 0: price, bonus and level cap.</summary>
public sealed class DesignSkillFameUp()
    : IdTrackTable<DesignSkillFameUp.Data>(r => new Data(r), row => row._id, row => row._fameUpType, row => row._fame)
{
    /// <summary>The highest fame; 0 for a type without rows.</summary>
    public int MaxFameUp(int fameUpType) => Math.Max(Count(fameUpType) - 1, 0);

    /// <summary>
    /// A type or fame without a row gives 0, which looks the same as a cap of 0.
    /// </summary>
    public int MaxLevel(int fameUpType, int fame) => GetData(fameUpType, fame)?._maxLevel ?? 0;

    public override void CalcData()
    {
        base.CalcData();
        // Only entries with a design id above 0 are added up.
        AddUp(static row => row._contentsFunctionData.Where(static entry => entry._designId > 0));
    }

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        public readonly int _fameUpType = r.Int("fameUpType");
        /// <summary>
        /// Must run from 0 without gaps for MaxFameUp to hold: rows 0 to 5 are six rows, and the
        /// highest fame is 5.
        /// </summary>
        public readonly int _fame = r.Int("fame");

        /// <summary>Raises the skill's price in a battle.</summary>
        public readonly int _plusNeedMp = r.Int("plusNeedMp");

        public readonly int _maxLevel = r.Int("maxLevel");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
    }
}

/// <summary>The limit breaks of a skill, counted from 1: price, bonus and level cap.</summary>
public sealed class DesignSkillLimitBreakUp()
    : IdTrackTable<DesignSkillLimitBreakUp.Data>(r => new Data(r), row => row._id, row => row._fameUpType, row => row._fame)
{
    /// <summary>
    /// Needs no correction by 1, unlike fame: steps 1 to 4 are four rows.
    /// </summary>
    public int MaxLimitBreakUp(int limitBreakUpType) => Count(limitBreakUpType);

    /// <summary>
    /// As with fame, a missing row gives a cap of 0.
    /// </summary>
    public int MaxLevel(int limitBreakUpType, int fame) => GetData(limitBreakUpType, fame)?._maxLevel ?? 0;

    public override void CalcData()
    {
        base.CalcData();
        AddUp(static row => row._contentsFunctionData.Where(static entry => entry._designId > 0));
    }

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        /// <summary>
        /// Filled from the limit break columns despite the fame in its name, as is the field below.
        /// </summary>
        public readonly int _fameUpType = r.Int("limitBreakUpType");
        public readonly int _fame = r.Int("limitBreak");
        public readonly int _maxLevel = r.Int("maxLevel");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
    }
}

/// <summary>The bonus level that the fame of all owned skills together reaches.</summary>
public sealed class DesignSkillBonusLevel() : TrackTable<DesignSkillBonusLevel.Data>(r => new Data(r), _ => 0, row => row.level)
{
    /// <summary>
    /// Track 0 is the one that the constructor gives each row.
    /// </summary>
    public Data? GetData(int level) => GetData(0, level);

    /// <summary>
    /// Searches by needEXP rather than by level, so it takes an amount of experience.
    /// </summary>
    public Data? GetLevel(int exp) => Reached(0, row => row.needEXP, exp);

    /// <summary>
    /// Holds only while levels run from 1 without gaps, since the row count serves as the level.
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
