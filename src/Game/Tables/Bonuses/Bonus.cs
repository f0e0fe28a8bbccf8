namespace Brimoth;

/// <summary>How the bonuses of a row grow.</summary>
public static class Bonus
{
    /// <summary>A new entry of the value after so many steps above its base, times a factor.</summary>
    public static ContentsFunctionData Grown(this ContentsFunctionData entry, double steps, double factor = 1) => new()
    {
        _designId = entry._designId,
        _condition = entry._condition,
        _value = factor * (entry._value + (entry._valuePlus * steps)),
    };

    /// <inheritdoc cref="Grown(ContentsFunctionData, double, double)"/>
    public static List<ContentsFunctionData> Grown(this List<ContentsFunctionData> entries, double steps, double factor = 1) =>
        entries.ConvertAll(entry => entry.Grown(steps, factor));
}
