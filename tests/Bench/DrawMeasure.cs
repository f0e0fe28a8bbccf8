using System.Numerics;
using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>
/// 5,000 moving sprites and 300 changing labels, against the same pictures and letters through a bare sprite batch. No
/// GPU takes part: the batch does what such batches do on the processor, one item a picture, then four vertices each, and
/// both hand their vertices over by a copy, as a GPU's driver takes them.
/// </summary>
public sealed class DrawMeasure : IMeasure
{
    private const int Sprites = 5000;
    private const int Labels = 300;

    public string Name => "draw";

    public double Allowed => 1.5;

    public (double Ours, double Yardstick) Run()
    {
        using var app = new BareApp();
        var sprites = Enumerable.Range(0, Sprites).Select(_ => app.AddSprite(app.Root, "icon-coin").Node).ToArray();
        var labels = Enumerable.Range(0, Labels).Select(_ => BareApp.AddLabel(app.Root, "0")).ToArray();
        var texts = Enumerable.Range(0, 1000).Select(i => $"{i + 1000}").ToArray();
        var driver = new Vertex[100_000];
        var image = app.Atlas.Find("icon-coin")!;
        var page = app.Atlas.Pages[image.Page];
        var batch = new BareBatch();
        var letters = new BareFont(new Texture("letters", 1024, 1024, null));
        var frame = 0;
        return Timing.BestOfBoth(Ours, Yardstick);

        void Ours()
        {
            frame++;
            for (var i = 0; i < Sprites; i++)
            {
                sprites[i].Position = Place(i, frame);
            }

            for (var i = 0; i < Labels; i++)
            {
                labels[i].Text = texts[(frame + i) % texts.Length];
            }

            app.Step();
            app.App.DrawList.Vertices.CopyTo(driver);
        }

        void Yardstick()
        {
            frame++;
            for (var i = 0; i < Sprites; i++)
            {
                var place = Place(i, frame);
                batch.Draw(
                    page, new Vector2(place.X + 360, 640 - place.Y), new Rect(image.X, image.Y, image.Width, image.Height),
                    Color.White, 0, image.Size / 2, Vector2.One);
            }

            for (var i = 0; i < Labels; i++)
            {
                letters.Draw(batch, texts[(frame + i) % texts.Length], new Vector2(360, 640), outline: true);
                letters.Draw(batch, texts[(frame + i) % texts.Length], new Vector2(360, 640), outline: false);
            }

            batch.End().CopyTo(driver);
        }
    }

    private static Vector3 Place(int sprite, int frame) => new((sprite * 7 % 700) - 350 + (frame % 10), (sprite * 13 % 1200) - 600, 0);
}
