namespace Brimoth;

/// <summary>The client's copy of one mailbox, in the server's order.</summary>
public sealed class StorageInven
{
    private readonly List<Storage> _list = [];
    private long _lastIdx;

    public void SetList(List<Storage> list)
    {
        Remove();
        list.ForEach(Set);
    }

    public void Set(Storage mail)
    {
        SetLastIndex(mail._idx);
        _list.Add(mail);
    }

    public IReadOnlyList<Storage> GetList() => _list;

    public int GetCount() => _list.Count;

    public bool Contains(long idx) => _list.Exists(mail => mail._idx == idx);

    /// <summary>By index: the list may have been read anew since the caller took its records.</summary>
    public void Remove(List<Storage> mails) => _list.RemoveAll(held => mails.Exists(mail => mail._idx == held._idx));

    public void Remove() => _list.Clear();

    /// <summary>The newest mail that the server has reported, listed or not. It never decreases.</summary>
    public void SetLastIndex(long index) => _lastIdx = Math.Max(_lastIdx, index);

    public long GetLastIndex() => _lastIdx;
}
