namespace Brimoth;

/// <summary>What each level of a skill costs and grants.</summary>
public sealed class DesignSkillLevel()
    : IdTrackTable<DesignSkillLevel.Data>(r => new Data(r), row => row._id, row => row._levelUpType, row => row._level)
{
    /// <summary>Every item that some level costs; screens show the player's stock of them.</summary>
    public List<int> _needTypeList = [];

    public override void CalcData()
    {
        base.CalcData();
        _needTypeList = [.. Tracked.SelectMany(row => row._needItem.Keys).Distinct()];
    }

    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int _id = r.Int("id");
        public readonly int _levelUpType = r.Int("levelUpType");
        public readonly int _level = r.Int("level");
        public readonly OrderedDictionary<int, long> _needItem = r.Cost();
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
    }
}

/// <summary>The levels that a skill gains beyond its cap after a limit break.</summary>
public sealed class DesignSkillLimitBreakLevel()
    : IdTrackTable<DesignSkillLimitBreakLevel.Data>(r => new Data(r), row => row._id, row => row._levelUpType, row => row._level)
{
    /// <inheritdoc cref="DesignSkillLevel._needTypeList"/>
    public List<int> _needTypeList = [];

    public override void CalcData()
    {
        base.CalcData();
        _needTypeList = [.. Tracked.SelectMany(row => row._needItem.Keys).Distinct()];
    }

    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int _id = r.Int("id");
        public readonly int _levelUpType = r.Int("levelUpType");
        public readonly int _level = r.Int("level");
        public readonly OrderedDictionary<int, long> _needItem = r.Cost();
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
    }
}
