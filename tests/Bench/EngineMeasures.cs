/*
 * Times three kinds of UI work in the engine against plainer yardsticks: redrawing moving sprites
 * and changing labels, stepping a screen at rest, and adding a screen from a template. Each Run
 * builds its own Stage, fills it below Root, and returns two times in the same unit, because it is
 * their ratio that is held against Allowed. Building and warming up stay outside the timed parts,
 * or drop out because the best round counts. BareBatch and BareFont are the yardstick for drawing:
 * Draw collects quads until End turns them into one span of vertices and starts over.
 */
using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>A headless game that draws, with the packed content.</summary>
internal sealed class Stage : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-bench").FullName;
    private readonly Bundle _content = Bundle.Open(Content.File("builtin.zip"));

    public Stage()
    {
        App = new App(new AppOptions { DataFolder = _folder, Seed = 1 })
        {
            // Makes Step build the draw list too, which is the work being timed and the source of
            // the vertices that are copied.
            Draws = true,
            Resources = new BundleResources(_content),
            DefaultFont = _content.Load<Font>("Default_Bold"),
        };
        Root = App.Root.AddChild("UI Root");
        // Lets everything below the root be placed in design units, such as x = -350, while the
        // world itself stays in its own smaller units.
        Root.Scale = new Vector3(1 / Projection.DesignPerWorld);
        Root.Add<UIPanel>();
    }

    public App App { get; }

    public Node Root { get; }

    public Atlas Atlas => _content.Load<Atlas>("Common")!;

    public void Step() => App.Step(1 / 60f);

    public UISprite AddSprite(Node parent, string image)
    {
        var sprite = parent.AddChild("Sprite").Add<UISprite>();
        (sprite.Atlas, sprite.Image) = (Atlas, image);
        // Comes after the atlas and the image are set, since the natural size depends on the
        // picture.
        sprite.MakeNatural();
        return sprite;
    }

    public static UILabel AddLabel(Node parent, string text)
    {
        var label = parent.AddChild("Label").Add<UILabel>();
        (label.Fit, label.Outline, label.Depth, label.Text) = (TextFit.Resize, Color.Black, 1, text);
        return label;
    }

    public void Dispose()
    {
        // The app goes first, because it draws its resources from the bundle and keeps its data in
        // the folder.
        App.Dispose();
        _content.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}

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
        using var stage = new Stage();
        var sprites = Enumerable.Range(0, Sprites).Select(_ => stage.AddSprite(stage.Root, "icon-coin").Node).ToArray();
        var labels = Enumerable.Range(0, Labels).Select(_ => Stage.AddLabel(stage.Root, "0")).ToArray();
        // Made beforehand, so that neither side is charged for formatting numbers. Each has four
        // letters, "1000" to "1999".
        var texts = Enumerable.Range(0, 1000).Select(i => $"{i + 1000}").ToArray();
        // Must hold the larger of the two results, or CopyTo throws. The yardstick needs (5,000 +
        // 300 * 4 letters * 2 passes) * 4 = 29,600 vertices.
        var driver = new Vertex[100_000];
        var image = stage.Atlas.Find("icon-coin")!;
        var page = stage.Atlas.Pages[image.Page];
        var batch = new BareBatch();
        var letters = new BareFont(new Texture("letters", 1024, 1024, null));
        // Shared by both sides and raised by each call, so no call repeats the places and texts of
        // the one before.
        var frame = 0;
        return Stopclock.BestOfBoth(Ours, Yardstick);

        void Ours()
        {
            frame++;
            for (var i = 0; i < Sprites; i++)
            {
                sprites[i].Position = Place(i, frame);
            }

            for (var i = 0; i < Labels; i++)
            {
                // Neighbours show different texts, and each label changes with the frame: in frame
                // 1, label 0 gets "1001" and label 299 gets "1300".
                labels[i].Text = texts[(frame + i) % texts.Length];
            }

            stage.Step();
            stage.App.DrawList.Vertices.CopyTo(driver);
        }

        void Yardstick()
        {
            frame++;
            for (var i = 0; i < Sprites; i++)
            {
                var place = Place(i, frame);
                // Moves the origin from the middle of the screen to its top left corner and turns
                // y downwards: sprite 0 in frame 0 goes from (-350, -600) to (10, 1240).
                batch.Draw(
                    page, new Vector2(place.X + 360, 640 - place.Y), new Rect(image.X, image.Y, image.Width, image.Height),
                    Color.White, 0, image.Size / 2, Vector2.One);
            }

            for (var i = 0; i < Labels; i++)
            {
                // A black pass and then a white one, so an outlined text costs the yardstick twice
                // its letters.
                letters.Draw(batch, texts[(frame + i) % texts.Length], new Vector2(360, 640), outline: true);
                letters.Draw(batch, texts[(frame + i) % texts.Length], new Vector2(360, 640), outline: false);
            }

            batch.End().CopyTo(driver);
        }
    }

    /// <summary>
    /// Spreads the sprites over x from -350 to 349 and y from -600 to 599, then shifts them right
    /// by 0 to 9 with the frame. Sprite 1 in frame 12 stands at (-341, -587).
    /// </summary>
    private static Vector3 Place(int sprite, int frame) => new((sprite * 7 % 700) - 350 + (frame % 10), (sprite * 13 % 1200) - 600, 0);
}

/// <summary>A screen of 2,000 widgets at rest, against building its draw list anew.</summary>
public sealed class StillMeasure : IMeasure
{
    public string Name => "still";

    public double Allowed => 0.02;

    public (double Ours, double Yardstick) Run()
    {
        using var stage = new Stage();
        for (var i = 0; i < 1000; i++)
        {
            var sprite = stage.AddSprite(stage.Root, "card-gold");
            sprite.Node.Position = new Vector3((i * 7 % 700) - 350, (i * 13 % 1200) - 600, 0);
            Stage.AddLabel(sprite.Node, $"Lv {i}");
        }

        // The first step builds the draw list and may allocate; the second has nothing left to
        // change and must not. The counter covers this thread alone.
        stage.Step();
        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Step();
        if (GC.GetAllocatedBytesForCurrentThread() - before is not 0 and var bytes)
        {
            throw new InvalidOperationException($"A frame at rest allocates {bytes} bytes.");
        }

        const int Frames = 1000;
        // A frame at rest is too short to time singly, so each round runs 1,000 and the best round
        // is divided by that number.
        var ours = Stopclock.Best(10, () =>
        {
            for (var i = 0; i < Frames; i++)
            {
                stage.Step();
            }
        }) / Frames;
        // Gathered once, so that the yardstick does not pay for searching the tree.
        var widgets = stage.Root.AllBelow<UIWidget>().ToArray();
        var bright = true;
        var yardstick = Stopclock.Best(10, () =>
        {
            // Flips on each run, so every widget gets a colour other than its last and the list
            // has to be built again. Setting the colours is timed as well.
            bright = !bright;
            foreach (var widget in widgets)
            {
                widget.Color = bright ? Color.White : Color.Black;
            }

            stage.Step();
        });
        return (ours, yardstick);
    }
}

/// <summary>A screen of 500 nodes from its template, after the first time, against 500 bare objects with their lists.</summary>
public sealed class OpenMeasure : IMeasure
{
    public string Name => "open";

    public double Allowed => 20;

    public (double Ours, double Yardstick) Run()
    {
        using var stage = new Stage();
        var template = new Node("Screen");
        // Each card has four nodes: itself, its label, its coin and the hidden one. 125 cards thus
        // make the 500, not counting the screen node above them.
        for (var i = 0; i < 125; i++)
        {
            var card = template.AddChild("Card");
            var sprite = card.Add<UISprite>();
            (sprite.Atlas, sprite.Image) = (stage.Atlas, "card-gold");
            card.Add<Collider>();
            card.Add<UIButton>();
            Stage.AddLabel(card, "Lv 12");
            stage.AddSprite(card, "icon-coin");
            card.AddChild("Hidden").SetActive(false);
        }

        const int Times = 20;
        var ours = double.MaxValue;
        // The best of 40 rounds counts, which leaves out the slow first ones. Clearing the root
        // and stepping come after the clock is read, so only adding the 20 screens is timed.
        for (var round = 0; round < 40; round++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < Times; i++)
            {
                stage.Root.AddChild(template);
            }

            ours = Math.Min(ours, Stopwatch.GetElapsedTime(start).TotalMilliseconds / Times);
            stage.Root.RemoveChildren();
            stage.Step();
        }

        // Holds on to the objects, so that they are really allocated and the last 500 stay
        // reachable, as the nodes of a screen would.
        var kept = new Bare[500];
        var yardstick = Stopclock.Best(20, () =>
        {
            for (var i = 0; i < Times; i++)
            {
                for (var k = 0; k < kept.Length; k++)
                {
                    kept[k] = new Bare();
                }
            }
        }) / Times;
        return (ours, yardstick);
    }

    private sealed class Bare
    {
        public readonly List<object> Children = [];
        public readonly List<object> Components = [];
    }
}

/// <summary>What a plain sprite batch does on the processor: collects items, then writes their vertices for the GPU.</summary>
internal sealed class BareBatch
{
    /// <summary>
    /// Items are kept from one frame to the next, so that a batch stops allocating once it has
    /// grown. The first 256 slots are filled on first use, later ones as soon as the array doubles.
    /// </summary>
    private Item[] _items = new Item[256];
    private Vertex[] _vertices = new Vertex[1024];
    private int _count;

    public int Batches { get; private set; }

    public void Draw(Texture texture, Vector2 position, Rect source, Color color, float angle, Vector2 origin, Vector2 scale)
    {
        if (_count == _items.Length)
        {
            Array.Resize(ref _items, _count * 2);
            for (var i = _count; i < _items.Length; i++)
            {
                _items[i] = new Item();
            }
        }

        var item = _items[_count++] ??= new Item();
        var size = new Vector2(source.Width, source.Height) * scale;
        // Puts the origin at zero before turning, so that the picture turns about it and the
        // origin lands on the position.
        var offset = -origin * scale;
        var (sin, cos) = angle == 0 ? (0f, 1f) : MathF.SinCos(angle);
        var from = new Vector2(source.X / texture.Width, source.Y / texture.Height);
        var to = new Vector2(source.Right / texture.Width, source.Bottom / texture.Height);
        var packed = color.Pack();
        item.Texture = texture;
        // The corners run in rows, not round the edge: B lies along the width from A, C along the
        // height, and D opposite A.
        item.A = new Vertex(Turn(offset), from, packed);
        item.B = new Vertex(Turn(offset + new Vector2(size.X, 0)), new(to.X, from.Y), packed);
        item.C = new Vertex(Turn(offset + new Vector2(0, size.Y)), new(from.X, to.Y), packed);
        item.D = new Vertex(Turn(offset + size), to, packed);

        Vector2 Turn(Vector2 v) => position + new Vector2((v.X * cos) - (v.Y * sin), (v.X * sin) + (v.Y * cos));
    }

    public ReadOnlySpan<Vertex> End()
    {
        // Sized by the room for items rather than their count, so it grows as seldom as they do:
        // 7,400 items in 8,192 slots give 32,768 vertices. Nothing is copied over, as all that is
        // returned gets written below.
        if (_vertices.Length < _count * 4)
        {
            _vertices = new Vertex[_items.Length * 4];
        }

        Texture? texture = null;
        Batches = 0;
        for (var i = 0; i < _count; i++)
        {
            var item = _items[i];
            // A new batch begins wherever the texture changes, even back to an earlier one: A, A,
            // B, A makes three.
            if (item.Texture != texture)
            {
                texture = item.Texture;
                Batches++;
            }

            _vertices[i * 4] = item.A;
            _vertices[(i * 4) + 1] = item.B;
            _vertices[(i * 4) + 2] = item.C;
            _vertices[(i * 4) + 3] = item.D;
        }

        // A view of the batch's own array, not a copy: use it before the next End writes over it.
        var vertices = _vertices.AsSpan(0, _count * 4);
        _count = 0;
        return vertices;
    }

    private sealed class Item
    {
        public Texture? Texture;
        public Vertex A;
        public Vertex B;
        public Vertex C;
        public Vertex D;
    }
}

/// <summary>Letters by a table, one after another, as sprite fonts do it.</summary>
internal sealed class BareFont(Texture page)
{
    private readonly Dictionary<char, (Rect Source, Vector2 Offset, float Advance)> _glyphs =
        Enumerable.Range(32, 96).ToDictionary(c => (char)c, c => (new Rect(c * 8, 0, 12, 20), new Vector2(0, 2), 12.5f));

    public void Draw(BareBatch batch, string text, Vector2 position, bool outline)
    {
        var at = Vector2.Zero;
        foreach (var letter in text)
        {
            // Avoids copying the entry. A letter outside codes 32 to 127 yields a null reference,
            // and reading it throws, so texts must keep to that range.
            ref readonly var glyph = ref CollectionsMarshal.GetValueRefOrNullRef(_glyphs, letter);
            batch.Draw(page, position + at + glyph.Offset, glyph.Source, outline ? Color.Black : Color.White, 0, Vector2.Zero, Vector2.One);
            at.X += glyph.Advance;
        }
    }
}
