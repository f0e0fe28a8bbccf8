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
        list?.ForEach(record => _list[KeyOf(record)] = record);
        if (contentsFunctionDataUpdate)
        {
            UpdateContentsFunction();
        }
    }

    protected void Put(TRecord record, bool contentsFunctionDataUpdate)
    {
        _list[KeyOf(record)] = record;
        if (contentsFunctionDataUpdate)
        {
            UpdateContentsFunction();
        }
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

    public static OrderedDictionary<int, long> Sum(IEnumerable<OrderedDictionary<int, long>> lists)
    {
        var sum = new OrderedDictionary<int, long>();
        foreach (var (itemId, count) in lists.SelectMany(static list => list))
        {
            sum[itemId] = Num.Add(sum.GetValueOrDefault(itemId), count);
        }

        return sum;
    }
}
