namespace Brimoth;

/// <summary>What the battle shows of skills, played again and again.</summary>
public sealed class SkillEffectsPage : GalleryPage
{
    /// <summary>With the seconds after which each looks best: the picture is taken then.</summary>
    private static readonly (string Name, float Age)[] Effects =
    [
        ("Hit", 0.1f), ("HitSmall", 0.1f), ("HitHeavy", 0.1f), ("HitFire", 0.15f), ("HitIce", 0.3f), ("HitLightning", 0.06f),
        ("HitWind", 0.15f), ("HitThorns", 0.1f), ("Heal", 0.5f), ("Mana", 0.5f), ("Arrow", 0.5f), ("Spark", 0.5f), ("Lantern", 0.5f),
        ("Seed", 0.5f), ("Ember", 0.5f), ("CastFire", 0.25f), ("CastIce", 0.25f), ("CastLightning", 0.25f), ("CastWind", 0.25f),
        ("CastLight", 0.25f), ("CastSong", 0.6f), ("CoolDown", 0.25f), ("Circle", 1.2f), ("Gloom", 0.3f), ("Stun", 1.2f),
        ("Freeze", 1.2f), ("Burn", 1.2f), ("Poison", 1.2f), ("Shield", 1.2f), ("ShieldCount", 1.2f), ("Guard", 1.2f), ("Thorns", 1.2f),
    ];

    public override float Seconds => 1.3f;

    public override void Build(Node root)
    {
        const int Columns = 5;
        for (var i = 0; i < Effects.Length; i++)
        {
            var (name, age) = Effects[i];
            var cell = Add(root, $"""
                <Node>
                  <Sprite image="panel-inner" size="138 170"/>
                  <Label text="{name}" at="0 -70" font="16" color="FFF3D6" depth="1"/>
                  <Node name="Play" at="0 6" scale="0.6"><Use template="FxData/Skill/Skill_{name}"/></Node>
                </Node>
                """);
            cell.Position = new((i % Columns * 142) - 284, 530 - (i / Columns * 174), 0);
            foreach (var part in cell.Child("Play")!.AllBelow<Particles>())
            {
                part.Offset = 20;
            }

            cell.Child("Play")!.Add<Replay>().Begin(Seconds - age);
        }
    }
}
