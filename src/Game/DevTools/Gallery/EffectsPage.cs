namespace Brimoth;

/// <summary>Every particle effect, played again and again.</summary>
public sealed class EffectsPage : GalleryPage
{
    private static readonly string[] Names =
    [
        "Hit", "Slash", "Heal", "LevelUp", "Fire", "Ice", "Lightning", "Poison", "Coins", "Smoke", "Sparkle", "Aura", "Confetti",
    ];

    public override float Seconds => 0.3f;

    public override void Build(Node root)
    {
        const int Columns = 3;
        for (var i = 0; i < Names.Length; i++)
        {
            var cell = Add(root, $"""
                <Node size="220 240">
                  <Sprite image="panel-inner" size="216 236"/>
                  <Label text="{Names[i]}" at="0 -98" font="20" color="FFF3D6" depth="1"/>
                  <Node name="Play" at="0 -50"><Effect effect="FxData/Fx_{Names[i]}" offset="20"/></Node>
                </Node>
                """);
            cell.Position = new((i % Columns * 232) - 232, 500 - (i / Columns * 250), 0);
            cell.Child("Play")!.Add<Replay>();
        }
    }

    /// <summary>Hides and shows its node, as screens do to play an effect again.</summary>
    private sealed class Replay : Component
    {
        protected override void OnCreate() => InvokeRepeating(nameof(Again), 1.6f, 1.6f);

        private void Again()
        {
            Node.SetActive(false);
            Node.SetActive(true);
        }
    }
}
