using Sort = Brimoth.EquipmentViewPattern.Sort;

namespace Brimoth;

/// <summary>The order of all lists of patterns, which the device remembers.</summary>
public static class PatternOrder
{
    public static Sort Current => (Sort)Option.GetOption(Option.OptionType.PatternSort, 0);

    public static void TakeNext() => Option.SetOption(Option.OptionType.PatternSort, ((int)Current + 1) % (int)Sort.Max);

    /// <summary>New ones first, then the highest.</summary>
    public static IEnumerable<Pattern> Sorted(IEnumerable<Pattern> patterns)
    {
        var sort = Current;
        return patterns.OrderByDescending(pattern => PatternManager.Instance.IsNew(pattern._idx))
            .ThenByDescending(pattern => KeyOf(pattern, sort));
    }

    private static (int, int, int, int) KeyOf(Pattern pattern, Sort sort) => (pattern.GetDesignPattern(), sort) switch
    {
        ({ } row, Sort.Grade) => (row.grade, pattern._level, row.shape, row.pattern),
        ({ } row, Sort.Shape) => (row.shape, pattern._level, row.grade, row.pattern),
        ({ } row, Sort.Pattern) => (row.pattern, pattern._level, row.grade, row.shape),
        _ => default,
    };
}
