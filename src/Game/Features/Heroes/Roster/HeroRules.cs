namespace Brimoth;

/// <summary>What heroes cost and how far they grow. Shared by client and server.</summary>
public static class HeroRules
{
    /// <summary>All who can be collected.</summary>
    public static List<DesignCharacter.Data> Heroes =>
    [
        .. (TableManager.Get<DesignItem>()?._data ?? [])
            .Where(static item => item._useFunctionType == DesignItem.Data.UseFunctionType.Character_Summon)
            .Select(static item => TableManager.Get<DesignCharacter>()?.GetData(item._useFunctionValue))
            .OfType<DesignCharacter.Data>()
            .DistinctBy(static hero => hero._id)
            .OrderBy(static hero => hero._id),
    ];

    /// <summary>The item that a hero who is owned already leaves instead.</summary>
    public static int KeepsakeOf(int heroId) => ItemIds.Keepsakes + heroId;

    /// <summary>The text that his keepsake tells too.</summary>
    public static int StoryOf(int heroId) => TableManager.Require<DesignItem>().Require(KeepsakeOf(heroId))._description;

    /// <summary>The keepsakes that summon the hero.</summary>
    public static long SummonPrice(int heroId) =>
        Math.Max(1, TableManager.Get<DesignItem>()?.GetData(KeepsakeOf(heroId))?._useFunctionCondition ?? 1);

    /// <summary>The level at which only a higher grade helps on.</summary>
    public static int LevelCap(Character hero) => hero.GetDesignCharacterUpgrade()?._maxLevel ?? 1;

    /// <summary>Null at the level cap.</summary>
    public static OrderedDictionary<int, long>? NextLevelPrice(Character hero) =>
        hero._level < LevelCap(hero) ? hero.GetDesignCharacterLevel()?._needItem : null;

    /// <summary>Null at the last grade. Until the hero has reached its level cap, the price can't be paid yet.</summary>
    public static OrderedDictionary<int, long>? NextGradePrice(Character hero) => hero.GetDesignCharacterUpgrade()?.Next()?._needItem;

    public static bool IsReadyForGrade(Character hero) => NextGradePrice(hero) is not null && hero._level >= LevelCap(hero);
}
