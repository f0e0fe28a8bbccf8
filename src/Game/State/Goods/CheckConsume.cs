/*
 * Holds a price as item counts and compares it with the inventory; if its node has a UIGrid, it
 * also builds one card per item. Init fills both lists, and GetResult, MarkMissing and
 * EnableTouchLock work on what it left there. The static checks need no component.
 */
namespace Brimoth;

/// <summary>The price of something: shown as cards where there is a grid for them, and compared with what the player has.</summary>
public sealed class CheckConsume : Component
{
    private readonly OrderedDictionary<int, long> _items = [];
    private readonly OrderedDictionary<int, ItemCard> _itemCardList = [];

    public enum ConsumeResult
    {
        Complete = 0,
        Fail = 1,
    }

    public static CheckConsume Add(Node target, IEnumerable<KeyValuePair<int, long>>? costs)
    {
        var price = target.GetOrAdd<CheckConsume>();
        price.Init(costs);
        return price;
    }

    public void Init(IEnumerable<KeyValuePair<int, long>>? costs)
    {
        // Add reuses a component that is already on the node, so the previous price has to go
        // first.
        _items.Clear();
        _itemCardList.Clear();
        if (costs is null)
        {
            return;
        }

        // Without a grid no cards are made, but GetResult still works from the counts.
        var grid = Node.Get<UIGrid>();
        if (grid is not null)
        {
            Node.RemoveChildren();
        }

        foreach (var (itemId, count) in costs)
        {
            // An item without a design row is skipped before either list is filled, so each card
            // has its count in _items, which MarkMissing relies on.
            if (TableManager.Get<DesignItem>()?.GetData(itemId) is not { } row)
            {
                continue;
            }

            _items[itemId] = count;
            if (grid is not null)
            {
                var item = row.MakeItem();
                item._count = count;
                var card = ItemCard.Add(Node, item, baseTouch: true, isCondtion: false);
                card.NeedCount();
                _itemCardList[itemId] = card;
            }
        }

        grid?.Reposition();
    }

    /// <param name="isMsg">Tells the player when it is too little.</param>
    public ConsumeResult GetResult(bool isMsg)
    {
        if (CheckConsumeResult(_items))
        {
            return ConsumeResult.Complete;
        }

        if (isMsg)
        {
            InstanceMsg.AddMsg(Texts.NotEnough);
        }

        return ConsumeResult.Fail;
    }

    public static bool CheckConsumeResult(IEnumerable<KeyValuePair<int, long>> costs)
    {
        // Stops at the first item that falls short; an empty price counts as paid.
        foreach (var (itemId, count) in costs)
        {
            if (!CheckConsumeResult(itemId, count))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>
    /// Having exactly the price is enough: 50 owned covers 50, but not 51.
    /// </summary>
    public static bool CheckConsumeResult(int itemId, long count) => Global.Instance._inventory.GetCount(itemId) >= count;

    public OrderedDictionary<int, ItemCard> GetItemCardList() => _itemCardList;

    /// <summary>Marks the card of each item of which the player has too little.</summary>
    public void MarkMissing()
    {
        foreach (var (itemId, card) in _itemCardList)
        {
            // Covered items are passed false, so a repeated call follows the current inventory.
            card.NeedMaterial(!CheckConsumeResult(itemId, _items[itemId]));
        }
    }

    public void EnableTouchLock(bool isLock)
    {
        foreach (var card in _itemCardList.Values)
        {
            card.EnableTouchLock(isLock);
        }
    }
}
