namespace Brimoth;

/// <summary>One line of a reward: an item or a pattern, and how many.</summary>
public sealed class ItemReward
{
    public int _type;
    public int _itemId;
    public long _count;

    public ItemReward() { }

    public ItemReward(int itemId, long count, int type = (int)eType.DesignItem) =>
        (_itemId, _count, _type) = (itemId, count, type);

    public enum eType
    {
        DesignItem = 0,
        DesignPattern = 1,
    }

    /// <summary>How lines of one kind of item are shown.</summary>
    public enum eRewardListType
    {
        invisible = 0,
        each = 1,
        sum = 2,
    }

    public override string ToString() => $"{_itemId},{_count},{_type}";

    public DesignItem.Data? GetDesignItem() => TableManager.Get<DesignItem>()?.GetData(_itemId);

    public string GetName() =>
        Texts.Get((_type == (int)eType.DesignPattern ? TableManager.Get<DesignPattern>()?.GetData(_itemId)?.name : GetDesignItem()?._name) ?? 0);

    /// <summary>Null for a pattern.</summary>
    public Item? GetItem()
    {
        if (_type > (int)eType.DesignItem)
        {
            return null;
        }

        if (GetDesignItem() is not { } row)
        {
            Log.Warning($"ItemReward not exist item id {_itemId}");
            return new Item();
        }

        var item = row.MakeItem();
        item._count = _count;
        return item;
    }

    /// <summary>The modes by type of item.</summary>
    public static eRewardListType[] GetListType(eRewardListType Currency, eRewardListType Normal) =>
        [eRewardListType.invisible, Currency, Normal, eRewardListType.invisible];

    /// <summary>One line for each currency and item.</summary>
    public static List<ItemReward> Summed(List<ItemReward> list) => GetList(list, GetListType(eRewardListType.sum, eRewardListType.sum));

    /// <summary>The lines to show, sorted by item. What the tables don't have is left out.</summary>
    public static List<ItemReward> GetList(List<ItemReward> list, eRewardListType[] listType)
    {
        var byMode = list.ToLookup(line => line.GetMode(listType));
        var sums = byMode[eRewardListType.sum].GroupBy(static line => line._itemId)
            .Select(static lines => new ItemReward(lines.Key, lines.Aggregate(0L, static (sum, line) => Num.Add(sum, line._count))));
        return [.. byMode[eRewardListType.each].Concat(sums).OrderBy(static line => line._itemId)];
    }

    private eRewardListType GetMode(eRewardListType[] listType) => (eType)_type switch
    {
        eType.DesignPattern when TableManager.Get<DesignPattern>()?.GetData(_itemId) is not null => eRewardListType.each,
        eType.DesignItem when GetDesignItem() is { } row => listType.ElementAtOrDefault((int)row._type),
        _ => eRewardListType.invisible,
    };
}
