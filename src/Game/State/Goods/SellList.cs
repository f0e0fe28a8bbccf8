namespace Brimoth;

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
                && Global.Instance._inventory.GetCount(itemId) is > 0 and var count
                && !IsTakenElsewhere(itemId))
            {
                list.TryAdd(itemId, count);
            }
        }
    }

    /// <summary>The shop trades it for something better, or a sign of the zodiac still costs it.</summary>
    private static bool IsTakenElsewhere(int itemId) =>
        TableManager.Get<DesignShop>()?._data.Exists(product => product._sellType == itemId) == true
        || TableManager.Get<DesignZodiacSign>()?._data.Exists(sign =>
            sign._needItems.ContainsKey(itemId) && !ZodiacSignManager.Instance.IsGet(sign.id)) == true;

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

    /// <summary>What a sale of those lines brings, by currency.</summary>
    public static OrderedDictionary<int, long> Proceeds(IEnumerable<ItemReward> lines)
    {
        var proceeds = new OrderedDictionary<int, long>();
        foreach (var line in lines)
        {
            if (line.GetDesignItem() is { _sellItemType: > 0 } item)
            {
                proceeds.AddAmount(item._sellItemType, long.CreateSaturating((Int128)line._count * item._sellItemValue));
            }
        }

        return proceeds;
    }
}
