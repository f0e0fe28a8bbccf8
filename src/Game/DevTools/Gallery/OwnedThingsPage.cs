/*
 * Shows heroes and items from the design tables as cards in one shared grid. Both kinds are
 * collected in one list first, so that the items follow the heroes without a gap.
 */
namespace Brimoth;

/// <summary>Heroes and items as the tables have them.</summary>
public sealed class OwnedThingsPage : GalleryPage
{
    /// <summary>
    /// Twelve heroes fill two rows of six and 48 items eight more; other multiples of six also keep
    /// the kinds on separate rows.
    /// </summary>
    private const int Heroes = 12;
    private const int Items = 48;

    public override void Build(Node root)
    {
        var cards = new List<Node>();
        foreach (var hero in TableManager.Require<DesignCharacter>()._data.Take(Heroes))
        {
            cards.Add(ItemCharacterCard.Add(root, hero._id).Node);
        }

        foreach (var (_, item) in Spread(TableManager.Require<DesignItem>()._data, Items))
        {
            cards.Add(ItemCard.Add(root, new Item { _designId = item._id, _count = 12 }, baseTouch: true, isCondtion: false).Node);
        }

        for (var i = 0; i < cards.Count; i++)
        {
            cards[i].Scale = new(0.85f);
            cards[i].Position = CellPosition(i, columns: 6, new(116, 122), top: 560);
        }
    }
}
