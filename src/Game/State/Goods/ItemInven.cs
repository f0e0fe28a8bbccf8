/*
 * Adds to Inven a kind tag, which stays Max until set.
 */
namespace Brimoth;

/// <summary>Pieces, or currencies.</summary>
public sealed class ItemInven : Inven<Item>
{
    public ItemInvenType _itemInvenType = ItemInvenType.Max;

    public enum ItemInvenType
    {
        Piece = 0,
        Money = 1,
        Max = 2,
    }
}
