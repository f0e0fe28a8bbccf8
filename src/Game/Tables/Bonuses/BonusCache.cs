namespace Brimoth;

/// <summary>
/// A row's bonus lists, cached by level. They are shared, also between threads, so callers
/// must not change them.
/// </summary>
public sealed class BonusCache
{
    private readonly Dictionary<int, List<ContentsFunctionData>> _lists = [];

    /// <summary>The last hit: most rows are asked for the same level repeatedly.</summary>
    private Entry? _last;

    public List<ContentsFunctionData>? Find(int level)
    {
        if (_last is { } last && last.Level == level)
        {
            return last.List;
        }

        lock (_lists)
        {
            if (_lists.TryGetValue(level, out var list))
            {
                _last = new(level, list);
            }

            return list;
        }
    }

    /// <summary>Returns the list that is cached then: another thread may have been faster.</summary>
    public List<ContentsFunctionData> Add(int level, List<ContentsFunctionData> list)
    {
        lock (_lists)
        {
            return _lists.TryAdd(level, list) ? list : _lists[level];
        }
    }

    /// <summary>For the usual growth: one step for each level above the first.</summary>
    public List<ContentsFunctionData> GetGrown(List<ContentsFunctionData> baseBonuses, int level) =>
        Find(level) ?? Add(level, baseBonuses.Grown(level - 1));

    private sealed record Entry(int Level, List<ContentsFunctionData> List);
}
