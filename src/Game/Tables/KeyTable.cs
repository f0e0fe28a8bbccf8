namespace Brimoth;

/// <summary>A table whose rows are found by one key. The first row of a key wins.</summary>
public abstract class KeyTable<TKey, TRow>(Func<RowReader, TRow?> read, Func<TRow, TKey> key, bool logDuplicates = false)
    : Table<TRow> where TRow : class where TKey : notnull
{
    public Dictionary<TKey, TRow> _dicData = [];

    /// <summary>The rows that lookups find, in the order of the document.</summary>
    protected Dictionary<TKey, TRow>.ValueCollection Indexed => _dicData.Values;

    // Not GetValueOrDefault: that goes through an interface, which costs more than the lookup.
    public TRow? GetData(TKey key) => _dicData.TryGetValue(key, out var row) ? row : null;

    /// <summary>A row that must exist, such as one that another table names.</summary>
    public TRow Require(TKey key) => GetData(key) ?? throw new KeyNotFoundException($"{GetType().Name} has no row {key}.");

    public override void CalcData() => _dicData = IndexBy(key, logDuplicates);

    protected override TRow? Read(RowReader row) => read(row);
}
