namespace Brimoth;

/// <summary>Heroes and monsters as screens and the battle show them, up to their tombs.</summary>
public sealed class ModelsPage : GalleryPage
{
    private static readonly string[] Animations = ["idle", "run", "attack", "victory"];

    public override float Seconds => 0.8f;

    public override void Build(Node root)
    {
        var rows = TableManager.Get<DesignCharacter>()?._data ?? [];
        for (var i = 0; i < 16; i++)
        {
            var cell = Add(root, """<Node><Sprite name="Bg" image="panel-inner" size="174 290"/><Node name="Position" at="0 -100" scale="0.8"/></Node>""");
            cell.Position = new((i % 4 * 178) - 267, 480 - (i / 4 * 300), 0);
            var model = UIObjectCharacter.Add(
                cell.Child("Position")!, rows[i * rows.Count / 16]._id, isUIScale: true, cell.Child("Bg")!.Get<UIWidget>(), 2, Animations[i % 4]);
            if (i % 8 == 7)
            {
                model?.SetDeath();
            }
        }
    }
}
