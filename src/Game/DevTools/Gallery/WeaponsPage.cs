/*
 * Shows equipment and legends that have a texture as a grid, each in the hand of a hero. Both
 * tables are turned into pairs in which the id of the other kind is 0, so that one loop can place
 * them all, equipment first.
 */
namespace Brimoth;

/// <summary>Every weapon of the tables in the hand of a hero.</summary>
public sealed class WeaponsPage : GalleryPage
{
    private const int Columns = 4;

    public override float Seconds => 0.2f;

    public override void Build(Node root)
    {
        var items = TableManager.Require<DesignEquipment>()._data
            .Where(row => row._textureData._texture.Length > 0).Select(row => (Item: row._itemId, Legend: 0));
        var legends = TableManager.Require<DesignLegend>()._data
            .Where(row => row._textureData._texture.Length > 0).Select(row => (Item: 0, Legend: row._id));
        int[] heroes = [1, 3, 5, 6];
        foreach (var (i, weapon) in items.Concat(legends).Index())
        {
            var cell = Add(root, """<Sprite image="panel-inner" size="174 220"><Node name="Position" at="-20 -90" scale="0.85"/></Sprite>""");
            cell.Position = CellPosition(i, Columns, new(178, 224), top: 460);
            // The hero changes with each grid row: cells 0 to 3 take hero 1, cells 4 to 7 hero 3,
            // and cell 16 starts again with hero 1. If no character is made, the cell stays
            // without a weapon.
            UIObjectCharacter.Add(cell.Require("Position"), heroes[i / Columns % heroes.Length], isUIScale: true, cell.Require<UIWidget>())
                ?.SetWeapon(weapon.Item, weapon.Legend);
        }
    }
}
