/*
 * Checks the draw list that the app builds from panels, widgets and free renderers: order, joining
 * into batches, clipping, hiding of covered pictures, and reuse between frames. Each test sets up
 * a small tree with the helpers at the end, calls Step to have the list built, and reads its
 * batches, vertices or Version. Version is how the tests tell a frame that was reused from one
 * that was made anew. Two atlases, One and Two, stand for different sources, since just neighbours
 * of one source can share a batch.
 */
using System.Numerics;

namespace Brimoth.Engine.Tests;

public sealed class DrawTests : IDisposable
{
    private readonly TestApp _test = new();
    private readonly Atlas _atlas;
    private readonly Atlas _other;

    public DrawTests()
    {
        // Has to be on before the first Step, as the tests read the list which that frame builds.
        _test.App.Draws = true;
        _test.UseFont();
        _test.WriteAtlas("One");
        _test.WriteAtlas("Two");
        _atlas = _test.App.Resources!.Find<Atlas>("", "One")!;
        _other = _test.App.Resources!.Find<Atlas>("", "Two")!;
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Neighbours_of_one_source_share_a_number()
    {
        var high = Panel("High", 10);
        var low = Panel("Low", 1);
        var a = Sprite(low, _atlas, 0);
        var b = Sprite(low, _other, 2);
        var c = Sprite(low, _atlas, 1);
        var clear = Sprite(low, _atlas, 3);
        clear.Alpha = 0;
        var faint = Sprite(low, _atlas, 3);
        // The smallest alpha that still shows in eight bits: it gets a number, where alpha 0 gets
        // none.
        faint.Alpha = 1 / 255f;
        var top = Sprite(high, _atlas, 0);
        _test.Step();
        // By depth the low panel draws a, c, b, faint. So a and c share 3000, b takes 3001 and
        // faint 3002. The top sprite has the same atlas as faint, but lies in another panel and so
        // begins a new number.
        Assert.Equal([3000, 3001, 3000, null, 3002, 3003], Numbers());

        // Now as deep as a, but created later, so it comes between a and c and parts them. Changed
        // together with hiding the panel, it must still take effect when the panel is shown again.
        b.Depth = 0;
        low.SetActive(false);
        _test.Step();
        Assert.Equal([null, null, null, null, null, 3000], Numbers());
        low.SetActive(true);
        // Above the high panel's 10, so the top sprite is drawn first and the others count on from
        // 3001.
        low.Get<UIPanel>()!.Depth = 11;
        _test.Step();
        // With b out of the way, c and faint are neighbours of one source and share 3003.
        Assert.Equal([3001, 3002, 3003, null, 3003, 3000], Numbers());

        // A panel that is off draws nothing.
        high.Get<UIPanel>()!.Enabled = false;
        _test.Step();
        Assert.Null(top.DrawNumber);

        int?[] Numbers() => [.. new[] { a, b, c, clear, faint, top }.Select(w => w.DrawNumber)];
    }

    [Fact]
    public void Free_renderers_stand_by_their_target_and_stay_in_their_screen()
    {
        var field = Panel("Field", 0);
        var ground = Sprite(field, _atlas, 0);
        Sprite(field, _other, 1);
        // Uses the first atlas again, but Two lies between, so it can't join the batch of the
        // ground.
        Sprite(field, _atlas, 2);
        Sprite(Panel("Popup", 10), _other, 0);
        Free(field, "after all", ground, 20);
        Free(field, "effect", ground, 1);
        // Near, far and shadow are created in the reverse of the order expected, so creation order
        // can't explain the result.
        Free(field, "near", ground, 0, z: 0.1f);
        Free(field, "far", ground, 0, z: 0.2f);
        Free(field, "shadow", ground, 0).IsShadow = true;
        Free(field, "fixed", null, 0);
        Free(field, "one more", ground, 2);
        // Its target is hidden and has no place in the order, so it is drawn first in its screen.
        Free(field, "lost", Sprite(field, _atlas, 0, isShown: false), 1);
        _test.Step();

        // At offset 0 the shadow follows its target, then the others from far to near. Offset 1
        // comes ahead of Two and offset 2 ahead of the second One. Offset 20 goes past them all,
        // as does the renderer without a target, but neither gets past the popup's Two.
        Assert.Equal(
            ["lost", "One", "shadow", "far", "near", "effect", "Two", "one more", "One", "after all", "fixed", "Two"],
            _test.App.DrawList.Batches.Select(b => b.Texture.Name.Split('-')[0]));
    }

    [Fact]
    public void A_still_screen_costs_nothing()
    {
        var panel = Panel("Screen", 0);
        for (var i = 0; i < 200; i++)
        {
            Sprite(panel, _atlas, 0).Node.AddChild("Label").Add<UILabel>().Text = $"{i}";
        }

        var hidden = panel.Children[^1].Child("Label")!.Get<UILabel>()!;
        // Lets the first frames build the meshes and grow the buffers, so that the measured frames
        // start from a settled state.
        _test.Step(3);
        hidden.Node.SetActive(false);
        _test.Step(3);
        var version = _test.App.DrawList.Version;
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
        {
            // Sets the value it already has, which must not count as a change.
            panel.Children[i].Get<UISprite>()!.Image = "dot";
            // Both texts are constants, so the loop itself allocates nothing that would spoil the
            // measurement.
            hidden.Text = i % 2 == 0 ? "even" : "odd";
            hidden.Node.Position = new Vector3(i, 0, 0);
            _test.App.Step(1 / 60f);
        }

        // The actual values are read before Assert gets to work, so its own allocations are not
        // counted.
        Assert.Equal((0L, version), (GC.GetAllocatedBytesForCurrentThread() - before, _test.App.DrawList.Version));
        panel.Position = new Vector3(1, 0, 0);
        _test.Step();
        // A visible move must raise the version; otherwise a list that never changes would pass
        // the check above.
        Assert.NotEqual(version, _test.App.DrawList.Version);
    }

    [Fact]
    public void What_opaque_pictures_cover_is_neither_drawn_nor_makes_a_new_frame()
    {
        var field = Panel("Field", 0);
        var sky = Picture(field, "sky", height: 1280);
        var hero = Sprite(field, _atlas, 1);
        var body = Picture(Panel("Screen", 10), "body", height: 900);
        // With a height of 900 its top edge is at -190 + 450 = 260. That is 640 - 260 = 380 below
        // the top of the frame, and its lower edge meets the bottom.
        body.Node.Position = new Vector3(0, -190, 0);
        Sprite(Panel("Menu", 20), _other, 0);
        _test.Step();
        // The hero at the centre lies wholly behind the body, so its batch is gone.
        Assert.Equal(["sky", "body", "Two"], Drawn());
        // The last corner of the sky's quad: just the 380 rows above the body are drawn, with the
        // texture coordinate cut in the same ratio.
        Assert.Equal((380, 380 / 1280f), (_test.App.DrawList.Vertices[3].Position.Y, _test.App.DrawList.Vertices[3].Uv.Y));

        var version = _test.App.DrawList.Version;
        hero.Node.Position = new Vector3(5, 0, 0);
        _test.Step();
        // Moving what is covered must not make a new frame.
        Assert.Equal(version, _test.App.DrawList.Version);

        // While the screen still fades in, all is seen.
        body.Alpha = 0.9f;
        _test.Step();
        Assert.Equal(["sky", "One", "body", "Two"], Drawn());
        Assert.NotEqual(version, _test.App.DrawList.Version);

        (body.Alpha, body.Height, body.Node.Position) = (1, 1280, default);
        _test.Step();
        // The body now fills the frame, so the sky goes too.
        Assert.Equal(["body", "Two"], Drawn());

        IEnumerable<string> Drawn() => _test.App.DrawList.Batches.Select(b => b.Texture.Name.Split('-')[0]);
    }

    /// <summary>Caching must be invisible: after random changes the draw list equals one built from scratch.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Nothing_stale_is_ever_drawn(int seed)
    {
        // Seeded, so a failing round can be played again.
        var random = new Random(seed);
        var nodes = new List<Node>();
        for (var i = 0; i < 40; i++)
        {
            Add();
        }

        for (var round = 0; round < 1500; round++)
        {
            // Zero to two changes, so that some frames follow without any and must reuse what is
            // there.
            for (var changes = random.Next(3); changes > 0; changes--)
            {
                Change(nodes[random.Next(nodes.Count)]);
            }

            _test.Step();
            // Compares in every sixth round, as the comparison empties the caches and mistakes
            // need some frames to gather.
            if (round % 6 > 0)
            {
                continue;
            }

            var kept = List();
            // Throws away what widgets, panels and the painter have kept, so the next Step has to
            // build the list from nothing but the present state.
            foreach (var widget in _test.Root.AllBelow<UIWidget>())
            {
                widget.Invalidate();
            }

            foreach (var panel in _test.Root.AllBelow<UIPanel>())
            {
                panel.Drawing = null;
            }

            _test.App.Painter.StructureChanged();
            _test.Step();
            Assert.True(kept == List(), $"Round {round}: kept\n{kept}\nnew\n{List()}");
        }

        string List()
        {
            var list = _test.App.DrawList;
            var batches = list.Batches.Select(b => $"{b.Texture.Name} {b.Clip} {b.QuadCount}");
            // Rounded to a few digits, so tiny differences in floating point arithmetic don't
            // count as stale.
            return string.Join('\n', [.. batches, .. list.Vertices.ToArray().Select(v => $"{v.Position:F2} {v.Uv:F4} {v.Color:X}")]);
        }

        void Add()
        {
            // Two in three nodes go below an earlier one, which gives a tree several levels deep;
            // the very first can go just to the root.
            var parent = nodes.Count > 0 && random.Next(3) > 0 ? nodes[random.Next(nodes.Count)] : _test.Root;
            var node = parent.AddChild($"{nodes.Count}");
            nodes.Add(node);
            switch (random.Next(4))
            {
                case 0:
                    node.Add<UIPanel>().Depth = random.Next(3);
                    break;
                case 1:
                    node.Add<UILabel>().Text = $"{random.Next(100)}";
                    break;
                default:
                    var sprite = node.Add<UISprite>();
                    (sprite.Atlas, sprite.Image) = (random.Next(2) == 0 ? _atlas : _other, "box");
                    break;
            }
        }

        void Change(Node node)
        {
            var number = random.Next(100);
            // A kind of change that doesn't suit the node does nothing. Moves have four of the
            // fourteen numbers, so they are the commonest.
            switch (random.Next(14))
            {
                case < 4:
                    node.Position = new Vector3(number, random.Next(100), 0);
                    break;
                case 4:
                    // A scale of 0 is among them, which leaves a widget without any area.
                    node.Scale = new Vector3(random.Next(3), 1, 1);
                    break;
                case 5:
                    node.Rotation = new Vector3(0, 0, random.Next(2) * 30);
                    break;
                case 6:
                    node.SetActive(!node.ActiveSelf);
                    break;
                case 7:
                    node.SiblingIndex = random.Next(5);
                    break;
                // The condition keeps a node from being put below itself or one of its own
                // descendants.
                case 8 when !node.Contains(nodes[number % nodes.Count]):
                    node.SetParent(nodes[number % nodes.Count]);
                    break;
                case 9 when node.Get<UIPanel>() is { } panel:
                    (panel.Depth, panel.ClipRegion) = (random.Next(3), random.Next(2) == 0 ? null : new Vector4(0, 0, 150, 150));
                    break;
                case 10 when node.Get<UIPanel>() is { } panel:
                    (panel.Alpha, panel.Enabled) = (random.Next(3) / 2f, random.Next(4) > 0);
                    break;
                case 11 when node.Get<UILabel>() is { } label:
                    // In one case of five the text is empty, so a label that had letters must lose
                    // them.
                    label.Text = number < 20 ? "" : $"{number}";
                    break;
                case 12 when node.Get<UISprite>() is { } sprite:
                    (sprite.Image, sprite.Type, sprite.Fill) = (number < 20 ? "" : "dot", (SpriteType)random.Next(5), number / 100f);
                    break;
                case 13 when node.Get<UIWidget>() is { } widget:
                    (widget.Depth, widget.Alpha, widget.Width) = (random.Next(3), random.Next(3) / 2f, number);
                    break;
            }
        }
    }

    [Fact]
    public void Pictures_fill_fade_turn_and_are_cut_off()
    {
        var panel = Panel("Screen", 0);
        panel.Get<UIPanel>()!.Alpha = 0.5f;

        // The right half of a picture of 100 × 100 at the upper left corner of the frame, cut off below the middle.
        var sprite = Sprite(panel, _atlas, 0);
        // The frame is 720 × 1280 with its origin in the middle, so this centre lies 360 - 310 =
        // 50 from the left and 640 - 590 = 50 from the top.
        sprite.Node.Position = new Vector3(-310, 590, 0);
        sprite.Type = SpriteType.FilledRadial;
        sprite.Fill = 0.5f;
        // Centre and size: the region reaches from 690 - 100 = 590 upwards, so it cuts the sprite
        // through its middle.
        panel.Get<UIPanel>()!.ClipRegion = new Vector4(0, 690, 720, 200);
        _test.Step();
        var raster = new Raster(100, 100, 1);
        raster.Draw(_test.App.DrawList);
        // One point left of the filled half, one inside it with the panel's alpha of 0.5, and one
        // in the filled half but below the clip.
        Assert.Equal((0f, 0.5f, 0f), (raster[25, 25].W, MathF.Round(raster[75, 25].W, 1), raster[75, 75].W));
    }

    [Fact]
    public void A_screen_wide_tint_comes_last_and_goes_again()
    {
        Sprite(Panel("Screen", 0), _atlas, 0);
        var fade = _test.Root.AddChild("Fade").Add<Fade>();
        // Switched off for the first frame, to have a version to compare with.
        fade.Enabled = false;
        _test.Step();
        var version = _test.App.DrawList.Version;
        fade.Enabled = true;
        _test.Step();
        // The sprite, the plain white texture for the fill, and the letters.
        Assert.Equal((3, Texture.White), (_test.App.DrawList.Batches.Count, _test.App.DrawList.Batches[1].Texture));
        // Text placed at 20 with a size of 20 ends a little below 40, measured downwards from the
        // top of the frame.
        Assert.InRange(_test.App.DrawList.Vertices[^1].Position.Y, 40, 45);
        fade.Enabled = false;
        _test.Step();
        Assert.Single(_test.App.DrawList.Batches);
        // Coming and going must each raise the version, so it has grown by two at least.
        Assert.True(_test.App.DrawList.Version > version + 1);
    }

    private Node Panel(string name, int depth)
    {
        var node = _test.Root.AddChild(name);
        node.Add<UIPanel>().Depth = depth;
        return node;
    }

    private static UISprite Sprite(Node parent, Atlas atlas, int depth, bool isShown = true)
    {
        var sprite = parent.AddChild("Sprite").Add<UISprite>();
        (sprite.Atlas, sprite.Image, sprite.Depth) = (atlas, "dot", depth);
        sprite.Node.SetActive(isShown);
        return sprite;
    }

    /// <summary>As wide as the frame, and opaque.</summary>
    private static UITexture Picture(Node parent, string name, int height)
    {
        var picture = parent.AddChild(name).Add<UITexture>();
        // The opaque area is given in shares of the picture, so this one covers all of it. Without
        // it the picture would not hide what lies behind.
        picture.Texture = new Texture(name, 8, 8, null) { OpaqueAreas = [new(0, 0, 1, 1)] };
        (picture.Width, picture.Height) = (720, height);
        return picture;
    }

    /// <summary>
    /// A null target leaves the renderer without a widget to stand by; z decides among those with
    /// the same target and offset.
    /// </summary>
    private static Marker Free(Node parent, string name, UIWidget? target, int offset, float z = 0)
    {
        var marker = parent.AddChild(name).Add<Marker>();
        (marker.Target, marker.Offset) = (target, offset);
        marker.Node.Position = new Vector3(0, 0, z);
        return marker;
    }

    private sealed class Marker : FreeRenderer
    {
        /// <summary>
        /// Names the texture after the node and makes a new one each time, so each marker has a
        /// batch of its own that a test can find by name.
        /// </summary>
        protected internal override void Draw(DrawList list, Projection projection, Rect? clip, float alpha) =>
            new PlainQuad(null, new(100), new(200), default, default, uint.MaxValue)
                .CopyTo(list.Add(new Texture(Node.Name, 1, 1, null), 1, clip: clip));
    }

    private sealed class Fade : Component
    {
        protected internal override void OnGui(Gui gui)
        {
            gui.Fill(Color.Black);
            gui.Text("60", new Vector2(10, 20), 20, Color.White);
        }
    }
}
