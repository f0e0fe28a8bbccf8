namespace Brimoth;

/// <summary>Groups of columns that many tables share.</summary>
public static class Cells
{
    private const string BonusType = "contentsFunctionType";
    private const string BonusCondition = "contentsFunctionCondition";
    private const string BonusValue = "contentsFunctionValue";
    private const string BonusGrowth = "contentsFunctionPlusValue";

    private static readonly string[] TutorialSteps = ["step1", "step2", "step3", "step4", "step5", "step6", "step7"];

    /// <summary>
    /// Item id to amount, in the order of the row: screens show a price in that order, its first item is the main currency.
    /// An item that is listed twice, and one without an amount or the other way round, stops the load.
    /// </summary>
    public static OrderedDictionary<int, long> Cost(
        this RowReader row, string items = "needItemType", string amounts = "needItemValue", Func<int, int, string>? mismatchMessage = null)
    {
        var (ids, counts) = (row.Ints(items), row.Longs(amounts));
        if (ids.Count != counts.Count)
        {
            throw mismatchMessage is null
                ? row.Error(amounts, $"has {counts.Count} entries and needs {ids.Count}.")
                : row.Error(items, mismatchMessage(ids.Count, counts.Count));
        }

        var cost = new OrderedDictionary<int, long>(ids.Count);
        for (var i = 0; i < ids.Count; i++)
        {
            if (!cost.TryAdd(ids[i], counts[i]))
            {
                throw row.Error(items, $"names item {ids[i]} twice.");
            }
        }

        return cost;
    }

    /// <summary>One line for each item; lists of unequal length stop the load.</summary>
    public static List<ItemReward> Rewards(this RowReader row, string items, string amounts, Func<int, int, string>? mismatchMessage = null)
    {
        var (ids, counts) = (row.Ints(items), row.Longs(amounts));
        if (ids.Count != counts.Count)
        {
            throw row.Error(items, mismatchMessage?.Invoke(ids.Count, counts.Count)
                ?? $"{items}.Count != {amounts}.Count - {ids.Count},{counts.Count}");
        }

        var rewards = new List<ItemReward>(ids.Count);
        for (var i = 0; i < ids.Count; i++)
        {
            rewards.Add(new(ids[i], counts[i]));
        }

        return rewards;
    }

    /// <summary>
    /// A list parallel to another column, read by <paramref name="read"/>; a shorter one stops the load.
    /// </summary>
    public static List<T> ParallelList<T>(this RowReader row, string leading, string column, Func<string, List<T>> read)
    {
        var (list, count) = (read(column), row.Texts(leading).Count);
        return list.Count >= count ? list : throw row.Error(column, $"has {list.Count} entries and needs {count}, as {leading}.");
    }

    public static CriteriaData Criteria(this RowReader row) => new()
    {
        _type = row.Int("criteriaType"),
        _conditionList = row.Ints("criteriaCondition"),
        _value = row.Long("criteriaValue"),
    };

    /// <summary>The texts of the columns "step1" to "step7" that are there.</summary>
    public static List<string> Steps(this RowReader row) =>
        [.. TutorialSteps.Select(row.Name).Where(text => text.Length > 0)];

    /// <summary>The bonuses in the columns of the usual names, some with a prefix.</summary>
    public static List<ContentsFunctionData> Bonuses(this RowReader row, string prefix = "") =>
        row.Bonuses(Column(prefix, BonusType), Column(prefix, BonusCondition), Column(prefix, BonusValue));

    /// <summary>As <see cref="Bonuses"/>, with what each gains per level.</summary>
    public static List<ContentsFunctionData> GrowingBonuses(this RowReader row, string prefix = "") =>
        row.Bonuses(Column(prefix, BonusType), Column(prefix, BonusCondition), Column(prefix, BonusValue), Column(prefix, BonusGrowth));

    /// <summary>As <see cref="Bonuses"/>, but lists that are absent or unequal silently give nothing.</summary>
    public static List<ContentsFunctionData> BonusesIfEqual(this RowReader row, string prefix = "") =>
        row.BonusesIfEqual(Column(prefix, BonusType), Column(prefix, BonusCondition), Column(prefix, BonusValue));

    /// <summary>The picture in the columns of the usual names, some with a prefix.</summary>
    public static SpriteData Sprite(this RowReader row, string prefix = "") =>
        row.Sprite(Column(prefix, "folder"), Column(prefix, "atlas"), Column(prefix, "image"));

    /// <summary>In camel case: "mark" and "atlas" give "markAtlas".</summary>
    private static string Column(string prefix, string name) =>
        prefix.Length == 0 ? name : $"{prefix}{char.ToUpperInvariant(name[0])}{name.AsSpan(1)}";
}
