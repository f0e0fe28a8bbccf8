/*
 * Times adding a prepared tree of nodes to a running app, against allocating plain objects that
 * hold two empty lists each. The template is built once, outside the clock, and then added again
 * and again. Both sides repeat their work 20 times a round, keep the best round and divide by 20,
 * which gives the time for one screen.
 */
using System.Diagnostics;
using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>A screen of 500 nodes from its template, after the first time, against 500 bare objects with their lists.</summary>
public sealed class OpenMeasure : IMeasure
{
    public string Name => "open";

    public double Allowed => 20;

    public (double Ours, double Yardstick) Run()
    {
        using var app = new BareApp();
        var template = new Node("Screen");
        for (var i = 0; i < 125; i++)
        {
            var card = template.AddChild("Card");
            var sprite = card.Add<UISprite>();
            (sprite.Atlas, sprite.Image) = (app.Atlas, "card-gold");
            card.Add<Collider>();
            card.Add<UIButton>();
            BareApp.AddLabel(card, "Lv 12");
            app.AddSprite(card, "icon-coin");
            card.AddChild("Hidden").SetActive(false);
        }

        const int Times = 20;
        var ours = double.MaxValue;
        // Up to 20 screens hang below the root before each clean-up, which is left out of the time
        // together with the step after it.
        for (var round = 0; round < 40; round++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < Times; i++)
            {
                app.Root.AddChild(template);
            }

            ours = Math.Min(ours, Stopwatch.GetElapsedTime(start).TotalMilliseconds / Times);
            app.Root.RemoveChildren();
            app.Step();
        }

        var kept = new Bare[500];
        var yardstick = Timing.Best(20, () =>
        {
            for (var i = 0; i < Times; i++)
            {
                for (var k = 0; k < kept.Length; k++)
                {
                    kept[k] = new Bare();
                }
            }
        }) / Times;
        // The first is in milliseconds, so Timing.Best has to return milliseconds too for the
        // ratio to mean anything.
        return (ours, yardstick);
    }

    private sealed class Bare
    {
        public readonly List<object> Children = [];
        public readonly List<object> Components = [];
    }
}
