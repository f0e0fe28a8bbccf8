/*
 * Shows movement that keeps running without input: a knob for each easing, a looping clip, a
 * turning and a fading icon, and coins that fly to a purse. Each section is created first and its
 * nodes are then found by name, so names must be unique on the page. Tweens and the clip repeat
 * through their wrap mode, while the coins repeat through a callback that starts the next burst.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Tweens in all easings and a clip, again and again.</summary>
public sealed class MotionPage : KitPage
{
    /// <summary>
    /// Seconds for one way of a knob or the fade, and for one round of the clip. The last scale key
    /// uses it too, so the clip and its keys stay equally long.
    /// </summary>
    private const float Pass = 1.4f;

    public override float Seconds => 0.6f;

    protected override void Fill(Node root)
    {
        var easings = Enum.GetValues<Easing>();
        // The easing's name is also the name of its knob, which the loop below uses to find it.
        Section(root, "Tweens", easings.Length * 56, string.Concat(easings.Select((easing, i) => $"""
            <Label look="note" text="{easing}" align="left" at="-332 {Row(i)}"/>
            <Sprite image="slider-track" size="440 20" at="100 {Row(i)}"/>
            <Sprite name="{easing}" image="slider-knob" at="-100 {Row(i)}" depth="1"/>
            """)));
        foreach (var easing in easings)
        {
            var knob = root.RequireBelow($"{easing}");
            // The track reaches from -120 to 320, so the knob stops 20 short of either end. Only X
            // changes; Y keeps the row.
            var tween = TweenPosition.Begin(knob, Pass, knob.Position with { X = -100 }, knob.Position with { X = 300 }, easing);
            tween.Wrap = Wrap.PingPong;
        }

        Section(root, "Clip, turn, fade", 240, """
            <Node name="Clip" at="-220 0">
              <Sprite name="Card" image="card-gold" size="120"><Sprite image="icon-trophy" size="88" depth="1"/></Sprite>
            </Node>
            <Sprite name="Turn" image="icon-gear" size="120" at="0 0"/>
            <Sprite name="Fade" image="icon-lantern" size="120" at="220 0"/>
            """);
        var clips = root.RequireBelow("Clip").Add<ClipPlayer>();
        // Each key starts with its time, followed by the value. Scale ends at 0.2 as it began, so
        // the loop does not jump in size.
        clips.Add("Pop", new ClipFile
        {
            Seconds = Pass,
            Wrap = "loop",
            Tracks =
            [
                new() { Path = "Card", What = "scale", Ease = "back", Keys = [[0, 0.2f], [0.35f, 1], [1.2f, 1], [Pass, 0.2f]] },
                new() { Path = "Card", What = "rotation", Keys = [[0, 0, 0, -40], [0.35f, 0, 0, 0]] },
            ],
        });
        clips.Play("Pop");
        // A full turn ends where it began, so the loop shows no seam.
        TweenAxisRotation.Begin(root.RequireBelow("Turn"), 4, Vector3.Zero, new Vector3(0, 0, -360)).Wrap = Wrap.Loop;
        TweenAlpha.Begin(root.RequireBelow("Fade"), Pass, 1, 0.1f).Wrap = Wrap.PingPong;

        Section(root, "Coins", 220, """
            <Sprite name="Purse" image="icon-coin" size="64" at="280 60"/>
            <Node name="Burst" at="-120 -40"/>
            """);
        var burst = root.RequireBelow("Burst").Add<BulletEffect>();
        for (var i = 0; i < 8; i++)
        {
            burst._bulletList.Add(Add(burst.Node, """<Sprite image="icon-coin" size="40"/>"""));
        }

        (burst._appearRangeStart, burst._appearRangeEnd) = (new(-120, -30), new(120, 20));
        (burst._appearHeight, burst._targetHeight) = (60, 0.15f);
        // The first burst may start only now, when the coins, ranges and heights are set.
        Again();

        // Passes itself as the callback, so that a finished burst starts another.
        void Again() => burst.Play(root.Below("Purse"), Again);

        // Centres the rows on the section, 56 apart: five easings would give 112, 56, 0, -56 and
        // -112.
        int Row(int i) => ((easings.Length - 1) * 28) - (i * 56);
    }
}
