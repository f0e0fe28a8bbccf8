/*
 * Builds a grid of sixteen framed cells, each with a name and a rig in motion, by filling one
 * template for each entry of Names.
 */
namespace Brimoth;

/// <summary>Heroes, monsters and bosses, each in another motion.</summary>
public sealed class ActorsPage : GalleryPage
{
    /// <summary>
    /// Each entry is both the label and the end of the rig's path, so it must match a rig under
    /// Spine/Character.
    /// </summary>
    private static readonly string[] Names =
    [
        "Swordsman", "Archer", "Mage", "Knight", "Healer", "Rogue",
        "Slime", "Mushroom", "Bat", "Goblin", "Wolf", "Ghost", "Plant", "Treant", "Golem", "Dragon",
    ];

    private static readonly string[] Motions = ["idle", "run", "attack", "victory"];

    public override float Seconds => 0.25f;

    public override void Build(Node root)
    {
        for (var i = 0; i < Names.Length; i++)
        {
            var scale = Names[i] is "Treant" or "Golem" or "Dragon" ? 0.5f : 0.8f;
            // Four motions over four columns give each column one motion: Archer (1) and Rogue (5)
            // both run.
            var cell = Add(root, $"""
                <Node size="170 300">
                  <Sprite image="panel-inner" size="174 290"/>
                  <Label text="{Names[i]}" at="0 -122" font="20" color="FFF3D6" depth="1"/>
                  <Rig rig="Spine/Character/{Names[i]}" play="{Motions[i % Motions.Length]}" at="0 -90" scale="{scale}" offset="2"/>
                </Node>
                """);
            cell.Position = CellPosition(i, columns: 4, new(178, 300), top: 480);
        }
    }
}
