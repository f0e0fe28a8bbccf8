namespace Brimoth;

/// <summary>Heroes and monsters as screens and the battle show them, up to their tombs.</summary>
public sealed class ModelsPage : GalleryPage
{
    private static readonly string[] Animations = ["idle", "run", "attack", "victory"];

    public override float Seconds => 0.8f;

    public override void Build(Node root)
    {
        foreach (var (i, row) in Spread(TableManager.Require<DesignCharacter>()._data, count: 16))
        {
            var cell = Add(root, """<Node><Sprite name="Bg" image="panel-inner" size="174 290"/><Node name="Position" at="0 -100" scale="0.8"/></Node>""");
            cell.Position = CellPosition(i, columns: 4, new(178, 300), top: 480);
            var model = UIObjectCharacter.Add(
                cell.Require("Position"), row._id, isUIScale: true, cell.Require<UIWidget>("Bg"), 2, Animations[i % 4]);
            if (i % 8 == 7)
            {
                model?.SetDeath();
            }
        }
    }
}
