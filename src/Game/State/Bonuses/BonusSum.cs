namespace Brimoth;

/// <summary>All bonuses of an account, merged and found by the stat that they change.</summary>
public sealed class BonusSum
{
    private static int _lastVersion;

    public readonly List<ContentsFunctionData> _contentsFunctionSum = [];
    private readonly Dictionary<int, List<ContentsFunctionData>> _dicContentsFunctionSum = [];
    private readonly CalcContentsFunction _calcContentsFunction = new();

    /// <summary>Unique across all sums and changes: cached results are valid as long as it stays the same.</summary>
    public int Version { get; private set; } = Interlocked.Increment(ref _lastVersion);

    /// <summary>The cache of evaluations without a hero.</summary>
    internal FactorCache Cache { get; } = new();

    public void Calc(IEnumerable<List<ContentsFunctionData>> sources)
    {
        _calcContentsFunction.Calc(sources, _contentsFunctionSum);
        Group(_contentsFunctionSum, _dicContentsFunctionSum);
        Version = Interlocked.Increment(ref _lastVersion);
    }

    /// <summary>Null when nothing changes that stat.</summary>
    public List<ContentsFunctionData>? Find(int functionType) =>
        _dicContentsFunctionSum.TryGetValue(functionType, out var found) && found.Count > 0 ? found : null;

    /// <summary>Sorts bonuses by the stat that they change; the groups' lists are used again.</summary>
    internal static void Group(List<ContentsFunctionData> entries, Dictionary<int, List<ContentsFunctionData>> groups)
    {
        foreach (var group in groups.Values)
        {
            group.Clear();
        }

        foreach (var entry in entries)
        {
            if (entry.GetDesign() is not { } row)
            {
                continue;
            }

            var type = (int)row._functionType;
            if (!groups.TryGetValue(type, out var group))
            {
                groups[type] = group = [];
            }

            group.Add(entry);
        }
    }
}
