namespace Brimoth;

/// <summary>The cards of a reward line. A tap on an item opens its details.</summary>
public static class RewardCards
{
    /// <summary>One card for an item; patterns don't stack, so each gets its own.</summary>
    public static void Add(Node parent, ItemReward line, bool isRandom = false)
    {
        var cards = line._type == (int)ItemReward.eType.DesignPattern ? line._count : 1;
        for (var i = 0; i < cards; i++)
        {
            AddOne(parent, line, isRandom);
        }
    }

    public static void AddOne(Node parent, ItemReward line, bool isRandom = false)
    {
        if (line.GetItem() is { } item)
        {
            ItemCard.Add(parent, item, baseTouch: true, isCondtion: false).RandomReward(isRandom);
        }
        else
        {
            PatternCard.AddReward(parent, line._itemId).RandomReward(isRandom);
        }
    }
}
