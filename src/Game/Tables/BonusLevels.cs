namespace Brimoth;

/// <summary>
/// A row's bonus lists, cached by level. They are shared, also between threads, so callers
/// must not change them.
/// </summary>
public sealed class BonusLevels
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

    public List<ContentsFunctionData> Keep(int level, List<ContentsFunctionData> made)
    {
        lock (_lists)
        {
            return _lists.TryAdd(level, made) ? made : _lists[level];
        }
    }

    private sealed record Entry(int Level, List<ContentsFunctionData> List);
}
