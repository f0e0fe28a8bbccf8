/*
 * Holds heroes, pieces and currencies in three stores and works out how much of an item can be
 * spent. Records enter through the Add overloads, which pick the store; the list versions for
 * items also tell the town and the missions. Costs booked ahead gather in one dictionary, move to
 * the sent ones when a request takes them, and leave when that same dictionary is handed back.
 * GetCount subtracts both from the stored counts, whereas tickets are worked out from their record
 * and the current time. Item locks are a separate table that fills itself with defaults when
 * asked.
 */
namespace Brimoth;

/// <summary>
/// What the player owns, and how much of it is still free: steps that the client has taken and the server has not yet
/// confirmed are booked against the counts.
/// </summary>
public sealed class Inventory
{
    public readonly CharInven _char = new();

    /// <summary>Pieces.</summary>
    public readonly ItemInven _item = new();

    /// <summary>Currencies, tickets and equipment.</summary>
    public readonly ItemInven _itemMoney = new();

    private readonly Dictionary<(ItemLock.Type, int ItemId), ItemLock> _itemLockData = [];
    /// <summary>
    /// One dictionary per request under way. Removal compares references, so the caller has to hand
    /// back the very dictionary it took, not an equal copy.
    /// </summary>
    private readonly List<Dictionary<int, long>> _sentConsumeData = [];
    private Dictionary<int, long> _consumeTempData = [];

    public void Init()
    {
        _char.Init();
        _item.Init();
        _itemMoney.Init();
        _itemMoney._itemInvenType = ItemInven.ItemInvenType.Money;
        // Bookings go together with the counts they were made against; left behind, they would be
        // subtracted from the next counts.
        ClearConsumeTempData();
    }

    // ---- What answers bring. Each record takes the place of the old one.

    public void Add(List<Character>? heroes) => heroes?.ForEach(Add);

    public void Add(Character hero)
    {
        // Heroes are dropped until IsLoaded is set on their store, so the flag has to be set
        // before the list is added.
        if (hero._level >= 0 && _char.IsLoaded)
        {
            _char.Add(hero._idx, hero);
        }
    }

    public void Add(Item? item)
    {
        // Both stores use the design id as the number, so a new record replaces the old one of
        // that item. Currencies are taken at any time, pieces once their store is loaded.
        if (item is ItemMoney)
        {
            _itemMoney.Add(item._designId, item);
        }
        else if (item is not null && _item.IsLoaded)
        {
            _item.Add(item._designId, item);
        }
    }

    public void Add(List<Item>? items) => AddAll(items);

    public void Add(List<ItemMoney>? items) => AddAll(items);

    private void AddAll<T>(List<T>? items) where T : Item
    {
        foreach (var item in items ?? [])
        {
            // Has to be read before Add replaces the record. Both readings subtract the same
            // bookings, so these cancel out: 10 stored with 4 booked gives 6, a record of 13 then
            // gives 9, and the difference is 3.
            var before = GetCount(item._designId);
            Add(item);
            TownManager.Instance.ItemChanged(item._designId);
            // Until both lists are loaded, a record changes the store and reaches the town but
            // doesn't count as mission progress.
            if (_item.IsLoaded && MissionListManager.Instance.IsLoaded)
            {
                ReportChange(item, GetCount(item._designId) - before);
            }
        }
    }

    private static void ReportChange(Item item, long diffCount)
    {
        var missions = MissionProgressManager.Instance;
        // This kind of mission gets the record's whole count, while the two updates below get the
        // difference, which is negative after spending.
        if (MissionListManager.Instance.CheckItemMission(item._designId))
        {
            missions.AddFixMissionProgress(DesignCriteria.Data.TYPE.Have_Item_Target, item._count, item._designId);
        }

        missions.UpdateEquipItemMission(item._designId, diffCount);
        missions.UpdateItemMission(item._designId, diffCount);
    }

    /// <summary>Whether it is listed, even with a count of 0.</summary>
    public bool CheckItem(int itemId) => Row(itemId)?._type switch
    {
        DesignItem.Data.Type.Normal => _item.Get(itemId) is not null,
        DesignItem.Data.Type.Currency => _itemMoney.Get(itemId) is not null,
        _ => false,
    };

    // ---- Counts

    /// <summary>What the player can spend. -1 for a piece as long as the pieces are not loaded.</summary>
    public long GetCount(int itemId)
    {
        // An id without a row counts as 0, so callers needn't check it first.
        if (Row(itemId) is not { } row)
        {
            return 0;
        }

        // A ticket refills with time, so its stored count alone doesn't tell how many there are
        // now.
        if (Tickets.IsTicket(row))
        {
            return GetTickets(row).Count;
        }

        var count = row._type switch
        {
            DesignItem.Data.Type.Normal => _item.IsLoaded ? _item.Get(itemId)?._count ?? 0 : -1,
            DesignItem.Data.Type.Currency => Num.Add(Stored(itemId),
                DesignItem.GetPartner(itemId) is { } partner ? Stored(partner) : 0),
            _ => 0,
        };
        // With 30 of a currency, 20 of its partner, 5 booked and 10 sent, 35 remain. The result
        // isn't clamped: 3 stored with 5 booked gives -2, so callers must allow for negative
        // counts.
        count -= _consumeTempData.GetValueOrDefault(itemId);
        foreach (var sent in _sentConsumeData)
        {
            count -= sent.GetValueOrDefault(itemId);
        }

        return count;
    }

    public Character? FindCharacter(int designId) => _char.Find(designId);

    /// <summary>Whether it refills with time.</summary>
    public static bool IsApType(int itemId) => Tickets.IsTicket(Row(itemId));

    public static long ApMax(int itemId) => Row(itemId) is { } row && Tickets.IsTicket(row) ? row._apChargeMax : 0;

    public static long GetApCur(int itemId)
    {
        GetAp(itemId, out var ap, out _, out _, out _, out _);
        return ap;
    }

    public static TimeSpan GetApRemainTime(int itemId)
    {
        GetAp(itemId, out _, out _, out var remaining, out _, out _);
        return remaining;
    }

    /// <param name="apTime">The last charge.</param>
    /// <param name="apTimeSpan">Until the next one.</param>
    public static void GetAp(int itemId, out long ap, out DateTime apTime, out TimeSpan apTimeSpan, out long apMax, out long apPeriod)
    {
        // These values stand for an item that is no ticket or has no row.
        ap = 0;
        apTime = default;
        apTimeSpan = default;
        apMax = 0;
        apPeriod = 0;
        if (Row(itemId) is { } row && Tickets.IsTicket(row))
        {
            // Being static, this reads the signed-in player's inventory, whichever Inventory the
            // caller holds.
            var tickets = Global.Instance._inventory.GetTickets(row);
            ap = tickets.Count;
            apTime = tickets.Charged;
            apTimeSpan = tickets.Remaining;
            apMax = row._apChargeMax;
            apPeriod = row._apChargePeriod;
        }
    }

    /// <summary>
    /// The cast relies on Add, which puts nothing but ItemMoney into this store. A ticket without a
    /// record passes null.
    /// </summary>
    private Tickets GetTickets(DesignItem.Data row) =>
        Tickets.Of(row, Global.Instance._User._createTime, (ItemMoney?)_itemMoney.Get(row._id), Util.GetCurrentTime());

    private long Stored(int itemId) => _itemMoney.Get(itemId)?._count ?? 0;

    private static DesignItem.Data? Row(int itemId) => TableManager.Get<DesignItem>()?.GetData(itemId);

    // ---- Locks

    public void SetItemLock(List<ItemLock>? locks)
    {
        // The new list replaces the old one entirely; after null, locks fall back to their
        // defaults.
        _itemLockData.Clear();
        locks?.ForEach(AddItemLock);
    }

    public void AddItemLock(ItemLock itemLock) => _itemLockData[(itemLock._type, itemLock._itemId)] = itemLock;

    /// <summary>
    /// A query that may write: a missing lock is created and stored, so later calls return the same
    /// object.
    /// </summary>
    public ItemLock GetItemLock(ItemLock.Type type, int itemId) =>
        _itemLockData.GetValueOrDefault((type, itemId)) ?? AddDefaultItemLock(type, itemId);

    public ItemLock AddDefaultItemLock(ItemLock.Type type, int itemId)
    {
        var itemLock = new ItemLock { _type = type, _itemId = itemId, _isLock = ItemLock.IsLockedByDefault(type) };
        AddItemLock(itemLock);
        return itemLock;
    }

    public bool IsItemLock(ItemLock.Type type, int itemId) => GetItemLock(type, itemId)._isLock;

    // ---- Steps taken ahead of the server

    public void AddConsumeTempData(IEnumerable<KeyValuePair<int, long>> costs)
    {
        foreach (var (itemId, amount) in costs)
        {
            // Costs of the same item add up: 100 and then 50 are booked as 150.
            _consumeTempData[itemId] = _consumeTempData.GetValueOrDefault(itemId) + amount;
        }
    }

    /// <summary>What was booked since the last time: the request that reports it takes it along.</summary>
    public Dictionary<int, long> TakeConsumeTempData()
    {
        var taken = _consumeTempData;
        // A fresh dictionary instead of Clear, because the taken one lives on in the sent list and
        // with the caller.
        _consumeTempData = [];
        _sentConsumeData.Add(taken);
        return taken;
    }

    /// <summary>The request is answered: the server's counts have it, later steps stay booked.</summary>
    public void ClearConsumeTempData(Dictionary<int, long> taken) => _sentConsumeData.Remove(taken);

    public void ClearConsumeTempData()
    {
        _consumeTempData.Clear();
        _sentConsumeData.Clear();
    }

    // ---- Rewards

    /// <summary>What an answer's records have gained.</summary>
    public static List<ItemReward> GetReward(List<Item>? items, List<ItemMoney>? itemMoneys)
    {
        var gained = new OrderedDictionary<int, ItemReward>();
        foreach (var item in (items ?? []).Concat(itemMoneys ?? []))
        {
            // Losses and unchanged counts are left out. Records of the same item add up: 10 to 13
            // and then 13 to 15 make one line of 5.
            if (item._count - item._prevCount is >= 1 and var count)
            {
                gained.TryAdd(item._designId, new(item._designId, 0));
                gained[item._designId]._count += count;
            }
        }

        return [.. gained.Values];
    }
}
