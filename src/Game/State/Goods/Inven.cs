/*
 * Keeps owned objects in two views at once: by their own number, in the order they were first
 * added, and by design id for direct lookup. Add and Remove update both views together, so changes
 * should go through them. The design view holds one object per design, while the queries that scan
 * the list find several of the same design. The loading flags are merely stored here; callers set
 * them, and Clear resets them with the contents.
 */
namespace Brimoth;

/// <summary>Owned objects by their own number and by their design.</summary>
public abstract class Inven<T> where T : BaseObject
{
    public readonly OrderedDictionary<long, T> _list = [];
    public readonly Dictionary<int, T> _listForDesignId = [];

    public bool IsLoading { get; set; }

    /// <summary>The server's list is there.</summary>
    public bool IsLoaded { get; set; }

    public virtual void Init() => Clear();

    public void Clear()
    {
        (IsLoading, IsLoaded) = (false, false);
        _list.Clear();
        _listForDesignId.Clear();
    }

    /// <summary>
    /// Zeroes the counts in place and leaves the objects listed, so Count() stays the same.
    /// </summary>
    public void ClearCount()
    {
        foreach (var owned in _list.Values)
        {
            owned._count = 0;
        }
    }

    public virtual int Count() => _list.Count;

    /// <summary>Replaces the object of the same number. An item with a count of 0 is removed; a currency stays.</summary>
    public virtual void Add(long idx, T data)
    {
        if (data._count < 1 && data is not ItemMoney)
        {
            Remove(idx);
            return;
        }

        // An object that changes its design under the same number would otherwise stay findable
        // under the old design id.
        if (_list.TryGetValue(idx, out var old) && old._designId != data._designId)
        {
            _listForDesignId.Remove(old._designId);
        }

        _list[idx] = data;
        _listForDesignId[data._designId] = data;
    }

    public void Remove(long idx)
    {
        if (_list.Remove(idx, out var old))
        {
            _listForDesignId.Remove(old._designId);
        }
    }

    public T? Get(long idx) => _list.TryGetValue(idx, out var owned) ? owned : null;

    /// <summary>
    /// A new list, so callers can add or remove while walking it; the objects in it are shared.
    /// </summary>
    public List<T> GetList() => [.. _list.Values];

    public List<T> GetList(int designId) => [.. _list.Values.Where(owned => owned._designId == designId)];

    public void ClearNew()
    {
        foreach (var owned in _list.Values)
        {
            owned._isNew = false;
        }
    }

    public bool CheckNew() => _list.Values.Any(static owned => owned._isNew);

    public bool ExistItem(int designId) => _list.Values.Any(owned => owned._designId == designId);

    /// <summary>The latest of that design.</summary>
    public T? Find(int designId) => _listForDesignId.TryGetValue(designId, out var owned) ? owned : null;
}
