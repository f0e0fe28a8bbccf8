/*
 * Fills a screen with 1,000 sprites, each with a label, and compares a step in which nothing
 * changes with one in which every widget has a new colour.
 */
using System.Numerics;
using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>A screen of 2,000 widgets at rest, against building its draw list anew.</summary>
public sealed class StillMeasure : IMeasure
{
    public string Name => "still";

    public double Allowed => 0.02;

    public (double Ours, double Yardstick) Run()
    {
        using var app = new BareApp();
        for (var i = 0; i < 1000; i++)
        {
            var sprite = app.AddSprite(app.Root, "card-gold");
            // Spreads x over -350 to 349 and y over -600 to 599: sprite 100 lands at -350, -500.
            sprite.Node.Position = new Vector3((i * 7 % 700) - 350, (i * 13 % 1200) - 600, 0);
            BareApp.AddLabel(sprite.Node, $"Lv {i}");
        }

        app.Step();
        app.StepWithoutAllocation("at rest");

        const int Frames = 1000;
        // One resting frame is very short, so a thousand are timed together and divided.
        var ours = Timing.Best(10, () =>
        {
            for (var i = 0; i < Frames; i++)
            {
                app.Step();
            }
        }) / Frames;
        var widgets = app.Root.AllBelow<UIWidget>().ToArray();
        var bright = true;
        var yardstick = Timing.Best(10, () =>
        {
            // Flips in every run, so that each widget gets a colour other than its last one.
            bright = !bright;
            foreach (var widget in widgets)
            {
                widget.Color = bright ? Color.White : Color.Black;
            }

            app.Step();
        });
        return (ours, yardstick);
    }
}
