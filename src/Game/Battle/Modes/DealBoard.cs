namespace Brimoth;

/// <summary>Ranks damage totals, and compresses them so that the bars of weak players stay visible beside those of strong ones.</summary>
public static class DealBoard
{
    private const float ShortestBar = 0.01f;

    /// <summary>The standing of each deal, in the order given. Of equal deals the earlier is ahead.</summary>
    public static Standing[] Rank(IReadOnlyList<double> deals, double progressValue, double minExponent, double maxExponent)
    {
        var highest = deals.Max();
        var evenness = highest > 0 ? deals.Min() / highest : 0;
        var exponent = Math.Min(Math.Max(evenness * progressValue, minExponent), maxExponent);
        var standings = new Standing[deals.Count];
        foreach (var (place, (index, deal)) in deals.Index().OrderByDescending(entry => entry.Item).Index())
        {
            var bar = deal > 0 ? Math.Pow(deal, exponent) / Math.Pow(highest, exponent) : 0;
            standings[index] = new Standing(place, Math.Max((float)bar, ShortestBar));
        }

        return standings;
    }

    /// <param name="Place">0 is the leader.</param>
    /// <param name="Bar">The leader's is 1.</param>
    public readonly record struct Standing(int Place, float Bar);
}
