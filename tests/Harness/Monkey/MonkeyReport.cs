namespace Brimoth.Harness;

/// <summary>What monkeys have found and seen.</summary>
public sealed class MonkeyReport
{
    private readonly Dictionary<string, (int Count, string First)> _faults = [];

    public HashSet<Type> Reached { get; } = [];

    /// <summary>Each kind once, with how often it came and the way to its first time.</summary>
    public IEnumerable<string> Faults => _faults.Values.Select(fault => $"{fault.Count} times: {fault.First}");

    public IEnumerable<string> NeverReached => typeof(PopupBase).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(PopupBase)) && !type.IsAbstract && !Reached.Contains(type))
        .Select(type => type.Name)
        .Order(StringComparer.Ordinal);

    /// <param name="kind">Equal for faults that are the same but for their numbers.</param>
    internal void Add(string kind, string text)
    {
        kind = string.Concat(kind.Where(letter => !char.IsDigit(letter)));
        _faults[kind] = _faults.TryGetValue(kind, out var known) ? known with { Count = known.Count + 1 } : (1, text);
    }
}
