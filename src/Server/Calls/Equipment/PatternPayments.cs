namespace Brimoth.GameServer;

/// <summary>What was paid for the levels of each pattern. The tables can't tell: a merge keeps the level but changes its prices.</summary>
public sealed class PatternPayments
{
    /// <summary>By the pattern's index, then by item.</summary>
    public Dictionary<long, Dictionary<int, long>> _paid = [];

    public void Add(Pattern pattern, IEnumerable<KeyValuePair<int, long>> cost)
    {
        if (!_paid.TryGetValue(pattern._idx, out var paid))
        {
            _paid[pattern._idx] = paid = [];
        }

        foreach (var (item, count) in cost)
        {
            paid[item] = Num.Add(paid.GetValueOrDefault(item), count);
        }
    }

    /// <summary>For whoever removes a pattern: its index may be given out again.</summary>
    public Dictionary<int, long> Take(Pattern pattern) => _paid.Remove(pattern._idx, out var paid) ? paid : [];
}
