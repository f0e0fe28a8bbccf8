namespace Brimoth;

/// <summary>
/// What the pointer leads to when the hero lacks combat power: one <see cref="GrowthWay"/> after another, until nothing can be paid. To add
/// one, add it to the list of what it is about.
/// </summary>
public static class GrowthAdvice
{
    /// <summary>What has failed steps aside for so long, so that it can't hold the others up.</summary>
    private const double StepAsideSeconds = 60;

    private static readonly GrowthWay[] Ways =
    [
        .. new[] { GearWays.All, CollectionWays.All, SkillWays.All, HeroWays.All, LevelWays.All, TownWays.All, SupplyWays.All }
            .SelectMany(static ways => ways).OrderBy(static way => way.Turn),
    ];

    /// <summary>Until when, by the whole way to a button.</summary>
    private static readonly Dictionary<string, double> _brokenUntil = [];

    /// <summary>Until when, by the way to the place of its last button: those of one list are alike in what they bring.</summary>
    private static readonly Dictionary<string, double> _fruitlessUntil = [];

    /// <summary>All that can be paid now without gems, from the best to the least. Each step is a <see cref="GuideStep"/>.</summary>
    public static IEnumerable<List<string>> FindWays() =>
        from way in Ways
        from steps in way.Find()
        where IsWhole(steps)
            && (way.Turn == GrowthTurn.Supplies || Time.Now >= _fruitlessUntil.GetValueOrDefault(Join(steps.SkipLast(1))))
        select steps;

    /// <summary>The ways to rewards that bring some of what is missing.</summary>
    public static IEnumerable<List<string>> FindRewards(ItemReward missing) => RewardWays.Find(missing).Where(IsWhole);

    /// <summary>The way to take; empty when nothing can be paid.</summary>
    public static List<string> FindSteps() => FindWays().FirstOrDefault() ?? [];

    /// <summary>The pointer has led that way to its end, and the combat power is as before.</summary>
    public static void NoteFruitless(List<string> steps) => _fruitlessUntil[Join(steps.SkipLast(1))] = Time.Now + StepAsideSeconds;

    /// <summary>A button of that way can't be found.</summary>
    public static void NoteBroken(List<string> steps) => _brokenUntil[Join(steps)] = Time.Now + StepAsideSeconds;

    private static bool IsWhole(List<string> steps) => Time.Now >= _brokenUntil.GetValueOrDefault(Join(steps));

    private static string Join(IEnumerable<string> steps) => string.Join(' ', steps);
}
