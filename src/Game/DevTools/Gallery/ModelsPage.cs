/*
 * Shows up to sixteen figures from the character table in four columns, each on its own panel and
 * playing one of four animations. The panel is handed to the model as its widget, so it has to be
 * in the cell before the model is added.
 */
namespace Brimoth;

/// <summary>Heroes and monsters as screens and the battle show them, up to their tombs.</summary>
public sealed class ModelsPage : GalleryPage
{
    /// <summary>
    /// Rows with this type are drawn at 0.4 instead of 0.8, to fit the same cell.
    /// </summary>
    private const int BossType = 2;

    private static readonly string[] Animations = ["idle", "run", "attack", "victory"];

    public override float Seconds => 0.8f;

    public override void Build(Node root)
    {
        // Several rows can share an actor; only the first of each is kept, so no figure appears
        // twice.
        var figures = TableManager.Require<DesignCharacter>()._data.DistinctBy(row => row._actorId).ToList();
        foreach (var (i, row) in Spread(figures, count: 16))
        {
            var cell = Add(root, $"""
                <Node>
                  <Sprite name="Bg" image="panel-inner" size="174 290"/>
                  <Node name="Position" at="0 -100" scale="{(row._type == BossType ? 0.4f : 0.8f)}"/>
                </Node>
                """);
            cell.Position = CellPosition(i, columns: 4, new(178, 300), top: 480);
            var model = UIObjectCharacter.Add(
                cell.Require("Position"), row._id, isUIScale: true, cell.Require<UIWidget>("Bg"), 2, Animations[i % 4]);
            // Cells 7 and 15, the last of the second and fourth rows, show the dead state.
            if (i % 8 == 7)
            {
                model?.SetDeath();
            }
        }
    }
}
