namespace Brimoth;

/// <summary>A table with rows of one class, and helpers to index them.</summary>
public abstract class Table<TRow> : TableBase where TRow : class
{
    /// <summary>In the order of the document.</summary>
    public readonly List<TRow> _data = [];

    public sealed override void LoadXml(RowReader rows)
    {
        _data.Clear();
        while (rows.Read())
        {
            try
            {
                if (Read(rows) is { } row)
                {
                    _data.Add(row);
                }
            }
            catch (Exception e) when (e is not TableException)
            {
                throw rows.Error("", e.Message, e);
            }
        }
    }

    /// <summary>The current row; null leaves it out.</summary>
    protected abstract TRow? Read(RowReader row);

    /// <summary>An index in which the first row of a key wins; later ones are logged when asked for.</summary>
    protected Dictionary<TKey, TRow> IndexBy<TKey>(Func<TRow, TKey> key, bool log = false, IEnumerable<TRow>? rows = null)
        where TKey : notnull
    {
        var index = new Dictionary<TKey, TRow>(rows is null ? _data.Count : 0);
        foreach (var row in rows ?? _data)
        {
            if (!index.TryAdd(key(row), row) && log)
            {
                Log.Normal($"{GetType().Name} - CalcData duplicate id: {key(row)}");
            }
        }

        return index;
    }

    /// <summary>An index in which a second row of a key stops the load.</summary>
    protected Dictionary<TKey, TRow> IndexByUnique<TKey>(Func<TRow, TKey> key, IEnumerable<TRow>? rows = null) where TKey : notnull
    {
        var index = new Dictionary<TKey, TRow>(rows is null ? _data.Count : 0);
        foreach (var row in rows ?? _data)
        {
            if (!index.TryAdd(key(row), row))
            {
                throw new TableException(GetType().Name, _data.IndexOf(row) + 1, "", $"the key {key(row)} is duplicated.");
            }
        }

        return index;
    }

    /// <summary>All rows of a key, in the order of the document.</summary>
    protected Dictionary<TKey, List<TRow>> GroupRows<TKey>(Func<TRow, TKey> key, IEnumerable<TRow>? rows = null)
        where TKey : notnull
    {
        var index = new Dictionary<TKey, List<TRow>>();
        foreach (var row in rows ?? _data)
        {
            GetOrAddList(index, key(row)).Add(row);
        }

        return index;
    }

    protected static List<TItem> GetOrAddList<TKey, TItem>(Dictionary<TKey, List<TItem>> index, TKey key) where TKey : notnull =>
        index.TryGetValue(key, out var list) ? list : index[key] = [];
}
