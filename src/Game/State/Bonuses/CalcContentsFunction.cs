using System.Runtime.InteropServices;

namespace Brimoth;

/// <summary>Merges bonuses of the same kind and condition into one.</summary>
public sealed class CalcContentsFunction
{
    /// <summary>By the index of the kind's row: the merged bonus of its first condition, which leads to the next.</summary>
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
            foreach (var entry in CollectionsMarshal.AsSpan(source))
            {
                if (entry.GetDesign() is { } row)
                {
                    Find(row, entry).Add(entry);
                }
                else
                {
                    MissingRows.Report("kind of bonus", entry._designId);
                }
            }
        }

        merged.Clear();
        foreach (var kind in _kinds)
        {
            for (var next = kind; next is not null; next = next.Next)
            {
                merged.Add(next.Make());
            }
        }
    }

    public void ClearData()
    {
        Array.Clear(_data);
        _kinds.Clear();
    }

    private Merged Find(DesignContentsFunction.Data row, ContentsFunctionData entry)
    {
        ref var first = ref _data[row._index];
        if (first is null)
        {
            _kinds.Add(first = new(entry, row));
            return first;
        }

        var merged = first;
        while (merged.Condition != entry._condition)
        {
            merged = merged.Next ??= new(entry, row);
        }

        return merged;
    }

    private sealed class Merged(ContentsFunctionData first, DesignContentsFunction.Data row)
    {
        public readonly int Condition = first._condition;
        public Merged? Next;
        private readonly bool _isProduct = row._formatType == DesignContentsFunction.Data.FormatType.MultiplyMultiply;
        private double _value;
        private double _valuePlus;

        public void Add(ContentsFunctionData entry)
        {
            if (_isProduct)
            {
                _value = _value == 0 ? entry._value : _value * entry._value;
                _valuePlus = _valuePlus == 0 ? entry._valuePlus : _valuePlus * entry._valuePlus;
            }
            else
            {
                _value += entry._value;
                _valuePlus += entry._valuePlus;
            }
        }

        public ContentsFunctionData Make() => new(first) { _value = _value, _valuePlus = _valuePlus };
    }
}
