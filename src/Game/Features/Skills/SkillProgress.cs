namespace Brimoth;

/// <summary>
/// A skill's progress, taken apart: its record packs the level with the limit-break level, and the fame with the number of
/// limit breaks. Each second part only begins when the first has reached its end.
/// </summary>
public readonly record struct SkillProgress(DesignCharacterSkill.Data Row, int Level, int LimitBreakLevel, int Fame, int Evolution)
{
    public static SkillProgress Of(DesignCharacterSkill.Data row, int level, int fame)
    {
        var plainFame = Math.Min(row._maxFame, fame);
        var cap = TableManager.Get<DesignSkillFameUp>()?.GetData(row._fameUpType, plainFame)?._maxLevel;
        var plainLevel = Math.Min(cap ?? 0, level);
        return new(row, plainLevel, cap is null ? 0 : level - plainLevel, plainFame, fame - plainFame);
    }

    /// <summary>The highest packed level at this fame.</summary>
    public int MaxLevel =>
        LevelCapOfFame + (Evolution > 0 ? TableManager.Get<DesignSkillLimitBreakUp>()?.MaxLevel(Row._limitBreakUpType, Evolution) ?? 0 : 0);

    /// <summary>What the next packed level costs; null after the last.</summary>
    public OrderedDictionary<int, long>? NextLevelPrice
    {
        get
        {
            if (Level + LimitBreakLevel >= MaxLevel)
            {
                return null;
            }

            return Level < LevelCapOfFame
                ? TableManager.Get<DesignSkillLevel>()?.GetData(Row._levelUpType, Level + 1)?._needItem
                : TableManager.Get<DesignSkillLimitBreakLevel>()?.GetData(Row._limitBreakLevelType, LimitBreakLevel + 1)?._needItem;
        }
    }

    /// <summary>What the next fame costs, or the next limit break behind the last fame; null when there is neither.</summary>
    public OrderedDictionary<int, long>? NextFamePrice => Fame < Row._maxFame
        ? TableManager.Get<DesignSkillFameUp>()?.GetData(Row._fameUpType, Fame + 1)?._needItem
        : TableManager.Get<DesignSkillLimitBreakUp>()?.GetData(Row._limitBreakUpType, Evolution + 1)?._needItem;

    private int LevelCapOfFame => TableManager.Get<DesignSkillFameUp>()?.MaxLevel(Row._fameUpType, Fame) ?? 0;
}
