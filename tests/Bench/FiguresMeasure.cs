/*
 * Times a frame of 100 animated rigs against a BareBatch that turns the same number of quads. The
 * rigs are stepped first, so that the draw list is full when its quads are counted; that count
 * then sets both the work of the yardstick and the size of the buffer that both sides copy into.
 */
using System.Numerics;
using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>100 heroes that run, against as many turned pictures as they have parts through a bare sprite batch.</summary>
public sealed class FiguresMeasure : IMeasure
{
    private const int Figures = 100;

    public string Name => "figures";

    public double Allowed => 2.5;

    public (double Ours, double Yardstick) Run()
    {
        using var app = new BareApp();
        using var content = Bundle.Open(Path.Combine(BuiltContent.Bundles, "spine.zip"));
        for (var i = 0; i < Figures; i++)
        {
            var rig = app.Root.AddChild("Hero").Add<Rig>();
            rig.File = content.Load<RigFile>("Swordsman");
            // Ten to a row, 70 apart, with rows 120 apart: hero 37 stands at (170, -240).
            rig.Node.Position = new Vector3((i % 10 * 70) - 320, (i / 10 * 120) - 600, 0);
            rig.Play("run", loop: true);
        }

        app.Step();
        app.Step();
        app.StepWithoutAllocation("of running heroes");

        var parts = app.App.DrawList.QuadCount;
        // Has no room to spare: CopyTo throws if a later frame of the run shows more quads than
        // were counted here.
        var driver = new Vertex[parts * 4];
        var batch = new BareBatch();
        return Timing.BestOfBoth(
            () =>
            {
                app.Step();
                app.App.DrawList.Vertices.CopyTo(driver);
            },
            () =>
            {
                for (var i = 0; i < parts; i++)
                {
                    // The index serves as the angle in radians, so all but the first take the path
                    // through sine and cosine.
                    batch.Draw(Texture.White, new Vector2(i % 700, 600), new Rect(0, 0, 2, 2), Color.White, i, new Vector2(8, 8), Vector2.One);
                }

                batch.End().CopyTo(driver);
            });
    }
}
