/*
 * Plays thirteen effects in a grid of three columns, each timed so that its best moment falls on
 * the picture.
 */
namespace Brimoth;

/// <summary>The particle effects that screens share, played again and again.</summary>
public sealed class EffectsPage : GalleryPage
{
    /// <summary>With the seconds after which each looks best: the picture is taken then.</summary>
    private static readonly (string Name, float Age)[] Effects =
    [
        ("Flash", 0.15f), ("Glow", 1.2f), ("Rise", 0.3f), ("LevelUp", 0.4f), ("Gain", 0.25f), ("Equip", 0.25f), ("Merge", 0.15f),
        ("Forge", 0.12f), ("Fail", 0.3f), ("Coins", 0.45f), ("Smoke", 0.25f), ("Sparkle", 1.2f), ("Confetti", 0.7f),
    ];

    public override float Seconds => 1.3f;

    public override void Build(Node root)
    {
        for (var i = 0; i < Effects.Length; i++)
        {
            var cell = Add(root, $"""
                <Node size="220 240">
                  <Sprite image="panel-inner" size="216 236"/>
                  <Label text="{Effects[i].Name}" at="0 -98" font="20" color="FFF3D6" depth="1"/>
                  <Node name="Play" at="0 -50"><Effect effect="FxData/Fx_{Effects[i].Name}" offset="20"/></Node>
                </Node>
                """);
            cell.Position = CellPosition(i, columns: 3, new(232, 250), top: 500);
            // Flash gets 1.3 - 0.15 = 1.15, so a play that starts then is 0.15 seconds old when
            // the picture is taken.
            cell.Require("Play").Add<Replay>().Begin(Seconds - Effects[i].Age);
        }
    }
}
