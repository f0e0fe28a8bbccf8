/*
 * Builds a card from the treasure's table row and leaves its marks to the caller: Add sets the
 * pictures and the level, and the setters can then change a single node of the same card.
 */
namespace Brimoth;

/// <summary>A treasure with its level.</summary>
public sealed class TreasureCard : Card
{
    /// <param name="level">0 shows none.</param>
    public static TreasureCard Add(Node parent, int treasureId, int level = 0)
    {
        var card = Create<TreasureCard>(parent, "Prefab_TreasureCard");
        var row = TableManager.Require<DesignTreasure>().Require(treasureId);
        card.Node.Name = $"{treasureId}";
        card.Node.SetIcon("Icon", row._sprite);
        card.Node.SetIcon("Background", row._background);
        card.SetLevel(level);
        return card;
    }

    public void SetLevel(int level)
    {
        // At level 0 the label is hidden, so its text "Lv. 0" is not seen.
        Node.SetActive("Lv", level > 0);
        Node.SetText("Lv", $"Lv. {level}");
    }

    public void SetOwned(bool isOwned) => Node.SetColor("Icon", Silhouette.ColorOf(isOwned));

    public void SetNew(bool isNew) => Node.SetActive("New", isNew);

    public void Select(bool isSelect) => Node.SetActive("Select", isSelect);
}
