namespace Brimoth;

/// <summary>A source of bonuses whose records have a key each. The latest record of a key counts and keeps its place.</summary>
public abstract class RecordManager<TManager, TRecord> : BonusManager<TManager>
    where TManager : RecordManager<TManager, TRecord>, new() where TRecord : class
{
    protected internal readonly OrderedDictionary<int, TRecord> _list = [];

    protected abstract int KeyOf(TRecord record);

    protected TRecord? Find(int key) => _list.TryGetValue(key, out var record) ? record : null;

    protected void Replace(List<TRecord>? list, bool contentsFunctionDataUpdate)
    {
        _list.Clear();
        PutAll(list ?? [], contentsFunctionDataUpdate);
    }

    /// <summary>A missing list changes nothing.</summary>
    protected void PutAll(List<TRecord>? list, bool contentsFunctionDataUpdate)
    {
        list?.ForEach(record => _list[KeyOf(record)] = record);
        UpdateContentsFunctionIf(contentsFunctionDataUpdate && list is not null);
    }

    protected void Put(TRecord record, bool contentsFunctionDataUpdate)
    {
        _list[KeyOf(record)] = record;
        UpdateContentsFunctionIf(contentsFunctionDataUpdate);
    }
}
