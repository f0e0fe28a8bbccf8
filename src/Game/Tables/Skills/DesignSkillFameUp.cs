namespace Brimoth;

/// <summary>The fame steps of a skill, counted from 0: price, bonus and level cap.</summary>
public sealed class DesignSkillFameUp()
    : IdTrackTable<DesignSkillFameUp.Data>(r => new Data(r), row => row._id, row => row._fameUpType, row => row._fame)
{
    /// <summary>The highest fame; 0 for a type without rows.</summary>
    public int MaxFameUp(int fameUpType) => Math.Max(Count(fameUpType) - 1, 0);

    public int MaxLevel(int fameUpType, int fame) => GetData(fameUpType, fame)?._maxLevel ?? 0;

    public override void CalcData()
    {
        base.CalcData();
        AccumulateBonuses(static row => row._contentsFunctionData.Where(static entry => entry._designId > 0));
    }

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int _id = r.Int("id");
        public readonly int _fameUpType = r.Int("fameUpType");
        public readonly int _fame = r.Int("fame");

        /// <summary>Raises the skill's price in a battle.</summary>
        public readonly int _plusNeedMp = r.Int("plusNeedMp");

        public readonly int _maxLevel = r.Int("maxLevel");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
    }
}
