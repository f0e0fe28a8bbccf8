namespace Brimoth;

/// <summary>One thing by which a hero grows, and how the pointer gets there.</summary>
/// <param name="Turn">Those of one turn come in the order of their lists.</param>
/// <param name="Find">
/// Gets the way to each button that can be pressed now without gems, the best first. A way is a list of <see cref="GuideStep"/>s.
/// </param>
internal sealed record GrowthWay(GrowthTurn Turn, Func<IEnumerable<List<string>>> Find)
{
    /// <summary>For a single button.</summary>
    /// <param name="find">Gets the way to it, or null while it can't be pressed.</param>
    public GrowthWay(GrowthTurn turn, Func<List<string>?> find)
        : this(turn, () => find() is { } way ? [way] : [])
    {
    }
}
