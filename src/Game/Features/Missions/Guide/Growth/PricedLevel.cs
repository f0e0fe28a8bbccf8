namespace Brimoth;

/// <summary>The next level of something, which competes with others for the same goods.</summary>
/// <param name="Worth">What it brings, in thousandths of all combat power.</param>
/// <param name="FindSteps">Gets the way to its button.</param>
internal sealed record PricedLevel(double Worth, long Price, bool CanPay, Func<List<string>> FindSteps)
{
    /// <summary>The pointer stays with something until it has become so many times as dear as the rest.</summary>
    private const double SwitchFactor = 4;

    /// <summary>The guide's goal asks for it. The goods are kept for it, unless others are cheaper.</summary>
    public bool IsAsked { get; init; }

    /// <summary>The price of a thousandth, in steps by which the pointer may turn to something else.</summary>
    private int PriceBand => (int)Math.Floor(Math.Log(Price / Worth, SwitchFactor));

    /// <summary>Null at the last level, which has no price.</summary>
    public static PricedLevel? Of(double worth, OrderedDictionary<int, long>? price, Func<List<string>> findSteps) =>
        price is { Count: > 0 } ? new(worth, price.GetAt(0).Value, CheckConsume.CheckConsumeResult(price), findSteps) : null;

    /// <summary>
    /// The ways to those that can be paid. The first level is the measure: what is cheaper has its turn until it is as dear, one after the
    /// other. So the pointer needn't hurry to and fro.
    /// </summary>
    public static IEnumerable<List<string>> Rank(IEnumerable<PricedLevel?> candidates)
    {
        var levels = candidates.OfType<PricedLevel>().ToList();
        if (levels is not [var first, ..])
        {
            return [];
        }

        return levels.Where(level => level.CanPay && (level.PriceBand <= first.PriceBand || !first.IsAsked))
            .OrderBy(level => Math.Max(level.PriceBand, first.PriceBand - 1))
            .Select(static level => level.FindSteps());
    }
}
