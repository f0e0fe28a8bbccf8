using Sort = Brimoth.EquipmentViewPattern.Sort;

namespace Brimoth;

/// <summary>The order of all lists of patterns, which the device remembers.</summary>
public static class PatternOrder
{
    /// <summary>The text that names each order, and what it compares.</summary>
    private static readonly Dictionary<Sort, (int Name, Func<Pattern, DesignPattern.Data, (int, int, int, int)> Key)> Orders = new()
    {
        [Sort.Grade] = (20624, static (pattern, row) => (row.grade, pattern._level, row.shape, row.pattern)),
        [Sort.Shape] = (20625, static (pattern, row) => (row.shape, pattern._level, row.grade, row.pattern)),
        [Sort.Pattern] = (20626, static (pattern, row) => (row.pattern, pattern._level, row.grade, row.shape)),
    };

    public static int Name => Orders[Current].Name;

    private static Sort Current => (Sort)Option.GetOption(Option.OptionType.PatternSort, 0);

    public static void TakeNext() => Option.SetOption(Option.OptionType.PatternSort, ((int)Current + 1) % (int)Sort.Max);

    /// <summary>New ones first, then the highest.</summary>
    public static IEnumerable<Pattern> Sorted(IEnumerable<Pattern> patterns)
    {
        var key = Orders[Current].Key;
        return patterns.OrderByDescending(pattern => PatternManager.Instance.IsNew(pattern._idx))
            .ThenByDescending(pattern => pattern.GetDesignPattern() is { } row ? key(pattern, row) : default);
    }
}
