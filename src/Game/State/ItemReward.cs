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

    public override string ToString() => $"{_itemId},{_count},{_type}";
}
