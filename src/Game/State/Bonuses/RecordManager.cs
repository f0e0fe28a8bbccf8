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

/// <summary>Materials that have no more use: each with all that the player has of it.</summary>
public static class SellList
{
    /// <summary>Adds the materials of a price, unless they are kept or are equipment.</summary>
    public static void AddLeftovers(this OrderedDictionary<int, long> list, IEnumerable<int> itemIds, bool checksIgnored = true)
    {
        foreach (var itemId in itemIds)
        {
            if (!(checksIgnored && TableManager.Get<DesignGameConfig>()?.IsIgnoreSellList(itemId) == true)
                && TableManager.Get<DesignEquipment>()?.FindDataFromItemId(itemId) is null
                && Global.Instance._inventory.GetCount(itemId) is > 0 and var count)
            {
                list.TryAdd(itemId, count);
            }
        }
    }

    /// <summary>The materials of all steps, from the last down to the first that counts.</summary>
    public static OrderedDictionary<int, long> OfSteps<T>(
        T last, int step, int first, Func<T, T?> before, Func<T, OrderedDictionary<int, long>> price) where T : class
    {
        var list = new OrderedDictionary<int, long>();
        for (var row = last; row is not null && step >= first; row = before(row), step--)
        {
            list.AddLeftovers(price(row).Keys);
        }

        return list;
    }

    /// <summary>Each material once: the player has no more of it when several things were made of the same.</summary>
    public static OrderedDictionary<int, long> Merge(IEnumerable<OrderedDictionary<int, long>> lists)
    {
        var all = new OrderedDictionary<int, long>();
        foreach (var (itemId, count) in lists.SelectMany(static list => list))
        {
            all.TryAdd(itemId, count);
        }

        return all;
    }
}
