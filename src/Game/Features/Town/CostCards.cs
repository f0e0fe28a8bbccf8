namespace Brimoth;

/// <summary>A price in the town, as item cards.</summary>
public static class CostCards
{
    /// <summary>The first card shows its amount alone, since a currency pill says what is owned of it; the others show both.</summary>
    public static void Show(Node grid, OrderedDictionary<int, long> cost) => grid.FillGrid("", cost, (parent, line) =>
    {
        var card = ItemCard.Add(parent, new ItemReward(line.Key, line.Value).GetItem(), baseTouch: true, isCondtion: false);
        if (cost.IndexOf(line.Key) == 0)
        {
            card.NeedCountValue();
        }
        else
        {
            card.NeedCount();
        }
    });
}
