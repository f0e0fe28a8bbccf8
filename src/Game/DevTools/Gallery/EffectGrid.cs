namespace Brimoth;

/// <summary>Templates of effects, played again and again, each with the seconds after which it looks best: the picture is taken then.</summary>
public abstract class EffectGrid(string folder, params (string Name, float Age)[] effects) : GalleryPage
{
    public override float Seconds => 1.3f;

    public override void Build(Node root)
    {
        for (var i = 0; i < effects.Length; i++)
        {
            var (name, age) = effects[i];
            var cell = Add(root, $"""
                <Node>
                  <Sprite image="panel-inner" size="138 170"/>
                  <Label text="{name}" at="0 -70" size="134 20" font="16" color="FFF3D6" depth="1"/>
                  <Node name="Play" at="0 6" scale="0.6"><Use template="{folder}{name}"/></Node>
                </Node>
                """);
            cell.Position = CellPosition(i, columns: 5, new(142, 174), top: 530);
            var play = cell.Require("Play");
            play.AllBelow<Particles>().ForEach(part => part.Offset = 20);
            play.Add<Replay>().Begin(Seconds - age);
        }
    }
}
