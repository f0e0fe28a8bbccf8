using System.Numerics;

namespace Brimoth;

/// <summary>Reward cards side by side ("Common/Rewards"); a tap shows an item's details. More than fit are drawn smaller.</summary>
public sealed class RewardRow : Component
{
    private const float CardSize = 120;
    private const float CardStep = 130;
    private const float PopSeconds = 0.18f;

    /// <summary>On cards below this scale the count keeps its size, so that it can be read.</summary>
    private const float LegibleScale = 0.74f;

    /// <summary>Below this scale a legible count would cover the picture: a tap shows it.</summary>
    private const float SmallestWithCount = 0.45f;

    public int _width = 640;
    public int _cardSize = 120;

    /// <summary>The item cards, in their order, for further marks.</summary>
    public List<ItemCard> Cards => Node.AllBelow<ItemCard>();

    public void Show(int itemId, long count, bool isObtained = false) => Show([new ItemReward(itemId, count)], isObtained);

    /// <summary>From the two lists of a table's row.</summary>
    public void Show(IEnumerable<int> itemIds, IEnumerable<long> counts, bool isObtained = false) =>
        Show(itemIds.Zip(counts, (itemId, count) => new ItemReward(itemId, count)), isObtained);

    /// <summary>Lines that name no item of the table are left out.</summary>
    public void Show(IEnumerable<ItemReward> rewards, bool isObtained = false)
    {
        Node.RemoveChildren();
        AddCards(rewards);
        Cards.ForEach(card => card.IsGet(isObtained));
        Layout();
    }

    /// <summary>What only the first clear pays, marked so, before what every clear pays.</summary>
    public void ShowWithFirstClear(IEnumerable<ItemReward> firstClear, IEnumerable<ItemReward> rewards)
    {
        Node.RemoveChildren();
        AddCards(firstClear);
        Cards.ForEach(card => card.FirstReward(true));
        AddCards(rewards);
        Layout();
    }

    /// <summary>What is certain, and behind it, marked so, what luck has added.</summary>
    public void ShowWithRandom(IEnumerable<ItemReward> rewards, IEnumerable<ItemReward> random)
    {
        Node.RemoveChildren();
        AddCards(rewards);
        AddCards(random, isRandom: true);
        Layout();
    }

    /// <summary>Lets the cards that are shown pop up one after another, and returns the seconds that this takes.</summary>
    public float Reveal(float interval = 0.1f, float delay = 0)
    {
        foreach (var card in Node.Children)
        {
            TweenScale.Begin(card, PopSeconds, Vector3.Zero, card.Scale, Easing.EaseOut, delay);
            card.Scale = Vector3.Zero;
            delay += interval;
        }

        return delay + PopSeconds;
    }

    private void AddCards(IEnumerable<ItemReward> rewards, bool isRandom = false)
    {
        foreach (var reward in rewards.Where(line => line._type == (int)ItemReward.eType.DesignPattern || line.GetDesignItem() is not null))
        {
            RewardCards.Add(Node, reward, isRandom);
        }
    }

    private void Layout()
    {
        var grid = Node.Require<UIGrid>();
        var columns = grid.PerLine > 0 ? Math.Min(grid.PerLine, Node.ChildCount) : Node.ChildCount;
        var scale = Math.Min(_cardSize / CardSize, _width / (Math.Max(1, columns) * CardStep));
        grid.CellWidth = grid.CellHeight = CardStep * scale;
        foreach (var card in Node.Children)
        {
            card.Scale = new Vector3(scale, scale, 1);
        }

        Cards.ForEach(card => FitCount(card, scale));
        grid.Reposition();
    }

    private static void FitCount(ItemCard card, float cardScale)
    {
        if (cardScale < SmallestWithCount)
        {
            card.ShowCount(false);
        }
        else if (cardScale < LegibleScale)
        {
            card.ScaleCount(LegibleScale / cardScale);
        }
    }
}
