namespace Brimoth;

/// <summary>Merges bonuses of the same kind and condition into one.</summary>
public sealed class CalcContentsFunction
{
    /// <summary>By the place of the kind's row: the merged bonus of its first condition, which leads to the next.</summary>
    private Merged?[] _data = [];

    /// <summary>The first of each kind, in the order in which the kinds came.</summary>
    private readonly List<Merged> _kinds = [];

    /// <summary>The merged bonuses take the place of the list's own. Kinds without a row are left out.</summary>
    public void Calc(List<ContentsFunctionData> list) => Calc([list], list);

    /// <summary>Merges several lists into another.</summary>
    public void Calc(IEnumerable<List<ContentsFunctionData>> sources, List<ContentsFunctionData> merged)
    {
        ClearData();
        var rows = TableManager.Get<DesignContentsFunction>()?._data.Count ?? 0;
        if (_data.Length < rows)
        {
            _data = new Merged?[rows];
        }

        foreach (var source in sources)
        {
            foreach (var entry in source)
            {
                if (entry.GetDesign() is { } row)
                {
                    Add(Find(row._index, entry), entry, row._formatType);
                }
                else
                {
                    Unknown.Report("kind of bonus", entry._designId);
                }
            }
        }

        merged.Clear();
        foreach (var kind in _kinds)
        {
            for (var next = kind; next is not null; next = next.Next)
            {
                merged.Add(next.Sum);
            }
        }
    }

    public void ClearData()
    {
        Array.Clear(_data);
        _kinds.Clear();
    }

    private static void Add(ContentsFunctionData sum, ContentsFunctionData entry, DesignContentsFunction.Data.FormatType format)
    {
        if (format == DesignContentsFunction.Data.FormatType.MultiplyMultiply)
        {
            sum._value = sum._value == 0 ? entry._value : sum._value * entry._value;
            sum._valuePlus = sum._valuePlus == 0 ? entry._valuePlus : sum._valuePlus * entry._valuePlus;
        }
        else
        {
            sum._value += entry._value;
            sum._valuePlus += entry._valuePlus;
        }
    }

    private ContentsFunctionData Find(int kind, ContentsFunctionData entry)
    {
        Merged? last = null;
        for (var merged = _data[kind]; merged is not null; merged = merged.Next)
        {
            if (merged.Sum._condition == entry._condition)
            {
                return merged.Sum;
            }

            last = merged;
        }

        var added = new Merged(new(entry));
        if (last is null)
        {
            _kinds.Add(_data[kind] = added);
        }
        else
        {
            last.Next = added;
        }

        return added.Sum;
    }

    private sealed class Merged(ContentsFunctionData sum)
    {
        public readonly ContentsFunctionData Sum = sum;
        public Merged? Next;
    }
}
