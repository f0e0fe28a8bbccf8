namespace Brimoth;

/// <summary>Every particle effect, played again and again.</summary>
public sealed class EffectsPage : GalleryPage
{
    /// <summary>With the seconds after which each looks best: the picture is taken then.</summary>
    private static readonly (string Name, float Age)[] Effects =
    [
        ("Hit", 0.1f), ("Slash", 0.08f), ("Heal", 0.5f), ("LevelUp", 0.4f), ("Fire", 1.2f), ("Ice", 0.4f), ("Lightning", 0.06f),
        ("Poison", 1.2f), ("Coins", 0.45f), ("Smoke", 0.25f), ("Sparkle", 1.2f), ("Aura", 1.2f), ("Confetti", 0.7f),
    ];

    public override float Seconds => 1.3f;

    public override void Build(Node root)
    {
        const int Columns = 3;
        for (var i = 0; i < Effects.Length; i++)
        {
            var cell = Add(root, $"""
                <Node size="220 240">
                  <Sprite image="panel-inner" size="216 236"/>
                  <Label text="{Effects[i].Name}" at="0 -98" font="20" color="FFF3D6" depth="1"/>
                  <Node name="Play" at="0 -50"><Effect effect="FxData/Fx_{Effects[i].Name}" offset="20"/></Node>
                </Node>
                """);
            cell.Position = new((i % Columns * 232) - 232, 500 - (i / Columns * 250), 0);
            cell.Child("Play")!.Add<Replay>().Begin(Seconds - Effects[i].Age);
        }
    }
}
