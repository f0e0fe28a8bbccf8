namespace Brimoth.GameServer;

/// <summary>
/// What the account owns in countable form. All changes of a call go through it, and it remembers them: the answer must
/// carry the new record of everything that was spent or gained.
/// </summary>
public sealed class Purse(Account account, DateTime now)
{
    private static readonly DesignItem None = new();
    private readonly DesignItem _items = TableManager.Get<DesignItem>() ?? None;

    /// <summary>The changed goods. One that is used up stays in here, with a count of 0.</summary>
    public List<Item> Items { get; } = [];

    /// <summary>The changed currencies, tickets and pieces of equipment.</summary>
    public List<ItemMoney> Moneys { get; } = [];

    /// <summary>What the player may spend: the two currencies of a pair count together.</summary>
    public long Count(int itemId)
    {
        var count = Stored(itemId);
        return DesignItem.GetPartner(itemId) is { } partner ? Num.Add(count, Stored(partner)) : count;
    }

    public bool Has(int itemId, long count) => Count(itemId) >= count;

    public bool Has(IEnumerable<KeyValuePair<int, long>> cost, long times = 1) =>
        cost.All(line => Has(line.Key, Num.Multiply(line.Value, times)));

    /// <summary>Refuses the call when there is not enough.</summary>
    public void Pay(int itemId, long count)
    {
        if (count < 0 || !Has(itemId, count))
        {
            throw new Refusal(Texts.NotEnough);
        }

        var own = Math.Min(count, Stored(itemId));
        Change(itemId, -own);
        if (DesignItem.GetPartner(itemId) is { } partner)
        {
            // Both records go out: the client counts them together.
            Change(partner, own - count);
        }
    }

    public void Pay(IEnumerable<KeyValuePair<int, long>> cost, long times = 1)
    {
        foreach (var (itemId, count) in cost)
        {
            Pay(itemId, Num.Multiply(count, times));
        }
    }

    /// <summary>Pays a step that the client has taken already. If it cannot be paid, the client is out of step and reloads.</summary>
    public void PayStep(IEnumerable<KeyValuePair<int, long>> cost)
    {
        foreach (var (itemId, count) in cost)
        {
            PayStep(itemId, count);
        }
    }

    /// <inheritdoc cref="PayStep(IEnumerable{KeyValuePair{int, long}})"/>
    public void PayStep(int itemId, long count)
    {
        if (!Has(itemId, count))
        {
            throw Refusal.OutOfStep;
        }

        Pay(itemId, count);
    }

    /// <summary>Gems pay for what is missing, at a rate for each piece; without a rate nothing may be missing.</summary>
    public void Pay(IEnumerable<KeyValuePair<int, long>> cost, float? gemsForEach)
    {
        var gems = Prices.GetRubyCost(cost, gemsForEach ?? 0, account.User._level, Count);
        foreach (var (itemId, count) in cost)
        {
            Pay(itemId, gemsForEach is null ? count : Math.Min(count, Count(itemId)));
        }

        if (gems > 0)
        {
            Pay(ItemIds.PaidGems, gems);
        }
    }

    public void Gain(int itemId, long count)
    {
        if (count > 0)
        {
            Change(itemId, count);
        }
    }

    public void Gain(IEnumerable<KeyValuePair<int, long>> amounts)
    {
        foreach (var (itemId, count) in amounts)
        {
            Gain(itemId, count);
        }
    }

    public void Gain(IEnumerable<ItemReward> rewards)
    {
        foreach (var reward in rewards)
        {
            Gain(reward._itemId, reward._count);
        }
    }

    /// <summary>Sets the stored count, whatever it was.</summary>
    public void Set(int itemId, long count) => Change(itemId, count - Stored(itemId));

    private long Stored(int itemId) => _items.GetData(itemId) switch
    {
        { _type: DesignItem.Data.Type.Normal } => FindItem(itemId)?._count ?? 0,
        { _type: DesignItem.Data.Type.Currency } item =>
            Tickets.IsTicket(item) ? Tickets.Of(item, account.User._createTime, FindMoney(itemId), now).Count
                : FindMoney(itemId)?._count ?? 0,
        _ => 0,
    };

    private Item? FindItem(int itemId) => account.Get<GetItemsAck>()._items.Find(item => item._designId == itemId);

    private ItemMoney? FindMoney(int itemId) => account.Get<GetItemMoneysAck>()._list.Find(item => item._designId == itemId);

    private void Change(int itemId, long difference)
    {
        switch (_items.GetData(itemId))
        {
            case { _type: DesignItem.Data.Type.Normal }:
                ChangeItem(itemId, difference);
                break;
            case { _type: DesignItem.Data.Type.Currency } item:
                ChangeMoney(item, difference);
                break;
            default:
                ServerLog.Once($"Item {itemId} is in no store: nothing is given or taken.");
                break;
        }
    }

    private void ChangeItem(int itemId, long difference)
    {
        var store = account.Get<GetItemsAck>()._items;
        var item = FindItem(itemId) ?? Items.Find(item => item._designId == itemId) ?? new() { _idx = itemId, _designId = itemId };
        if (!Items.Contains(item))
        {
            item._prevCount = item._count;
            Items.Add(item);
        }

        item._count = Num.Add(item._count, difference);
        store.Remove(item);
        if (item._count > 0)
        {
            store.Add(item);
        }
    }

    private void ChangeMoney(DesignItem.Data item, long difference)
    {
        var money = FindMoney(item._id);
        var tickets = Tickets.IsTicket(item) ? Tickets.Of(item, account.User._createTime, money, now) : default;
        if (money is null)
        {
            money = new() { _idx = item._id, _designId = item._id };
            account.Get<GetItemMoneysAck>()._list.Add(money);
        }

        if (Tickets.IsTicket(item))
        {
            money._count = tickets.Count;

            // A full stack has not been refilling: its time starts now.
            money._time = tickets.Count >= item._apChargeMax ? now : tickets.Charged;
        }

        if (!Moneys.Contains(money))
        {
            money._prevCount = money._count;
            Moneys.Add(money);
        }

        money._count = Num.Add(money._count, difference);
    }
}
