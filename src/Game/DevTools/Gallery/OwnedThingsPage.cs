namespace Brimoth;

/// <summary>Heroes and items as the tables have them.</summary>
public sealed class OwnedThingsPage : GalleryPage
{
    private const int Columns = 6;
    private const int Step = 116;
    private const int Heroes = 12;
    private const int Items = 48;

    public override void Build(Node root)
    {
        var cards = new List<Node>();
        foreach (var hero in TableManager.Get<DesignCharacter>()?._data.Take(Heroes) ?? [])
        {
            cards.Add(ItemCharacterCard.Add(root, hero._id).Node);
        }

        foreach (var item in Spread(TableManager.Get<DesignItem>()?._data ?? []))
        {
            cards.Add(ItemCard.Add(root, new Item { _designId = item._id, _count = 12 }, baseTouch: true, isCondtion: false).Node);
        }

        for (var i = 0; i < cards.Count; i++)
        {
            cards[i].Scale = new(0.85f);
            cards[i].Position = new((i % Columns * Step) - (2.5f * Step), 560 - (i / Columns * (Step + 6)), 0);
        }
    }

    /// <summary>From the whole table, not just its beginning.</summary>
    private static IEnumerable<DesignItem.Data> Spread(List<DesignItem.Data> rows) =>
        Enumerable.Range(0, Math.Min(Items, rows.Count)).Select(i => rows[i * rows.Count / Math.Min(Items, rows.Count)]);
}
