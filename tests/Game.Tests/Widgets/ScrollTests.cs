/*
 * Feeds touches and scroll calls to small layouts written as markup and checks where nodes come to
 * rest. The constructor starts a game and enters a scene, whose root carries the widgets that
 * listen to the whole screen. Touch pushes an input event, and Step or Wait then runs the frames
 * in which widgets react, so a test has to step between a touch and its check. Two steps are
 * common where one widget follows what another has moved. Expected positions follow from the sizes
 * given in the markup.
 */
using System.Numerics;

namespace Brimoth.Game.Tests;

/// <summary>What is dragged, pinched and swiped.</summary>
public sealed class ScrollTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Node _root;

    public ScrollTests() => _root = _game.Enter<OpenScene>()._root;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The touch number tells fingers apart. The default height keeps a drag level unless a test
    /// gives its own.
    /// </summary>
    private void Touch(InputKind kind, int touch, float x, float y = 640) =>
        _game.App.Input.Push(new InputEvent(kind, touch, new Vector2(x, y)));

    [Fact]
    public void The_middle_of_a_carousel_stands_out()
    {
        var cells = string.Concat(Enumerable.Range(0, 5)
            .Select(i => $"<Node name='{i}'><Node name='Card'><Sprite name='Focus' size='150 100'/></Node></Node>"));
        var view = _game.Show($"<Panel><Scroll name='View' size='400 300' movement='horizontal'>"
                + $"<Grid name='Grid' direction='horizontal' cell='200 100'>{cells}</Grid></Scroll></Panel>")
            .Require<UIScrollView>("View");
        var grid = view.Node.Child("Grid")!;
        grid.Get<UIGrid>()!.Reposition();
        var carousel = grid.Add<ScaleOnCenter>();
        (carousel._scaleIncreaseBy, carousel._fixedSize, carousel._focusObject) = (new Vector3(0.2f, 0.2f, 0), 100, "Focus");
        // Called by hand after the grid is laid out, as the cells need their places before one can
        // be the middle.
        ScaleOnCenter.UpdateScaleOnCenter(grid, isFirstFocus: true);
        // Goes to 3 and then back to 1, so the former middle must also lose its focus, scale and
        // depth.
        foreach (var middle in (int[])[3, 1])
        {
            Util.MoveScrollView(view, grid.Child(middle)!, ignoreCalculateConstrain: true, isSpring: false);
            _game.Step(2);
            Assert.Equal([middle], Enumerable.Range(0, 5).Where(i => grid.Child(i)!.Path("Card/Focus")!.ActiveSelf));
            // The middle grows by 0.2 to about 1.2; the limit of 1.19 leaves room for a small
            // offset.
            Assert.Equal([middle], Enumerable.Range(0, 5).Where(i => grid.Child(i)!.Scale.X > 1.19f));
            Assert.Equal(middle, Enumerable.Range(0, 5).MaxBy(i => grid.Child(i)!.Get<UIPanel>()!.Depth));
            // The middle is raised by 10, which is half of what a size of 100 gains at a scale of
            // 1.2; its neighbour stays level.
            Assert.Equal(10, grid.Child(middle)!.Position.Y, 0.1f);
            Assert.Equal(0, grid.Child(middle + 1)!.Position.Y, 0.1f);
        }

        // Moved 5000 aside without constraint, no entry is near the middle, and none may keep the
        // focus.
        Util.MoveScrollView(view, view.Node.Position, new Vector3(5000, 0, 0), ignoreCalculateConstrain: true, isSpring: false);
        _game.Step(2);
        Assert.DoesNotContain(grid.Children, static entry => entry.Path("Card/Focus")!.ActiveSelf);
    }

    /// <summary>
    /// Entry i is centred at 100 * i. With 20 rows the lowest edge is at -1950 and that of the
    /// window at -250, so a constrained move ends at 1700 instead of 1900. With 3 rows the lowest
    /// edge is at -250 from the start, and the list stays at 0.
    /// </summary>
    [Theory]
    [InlineData(20, 10, false, false, 1000)]
    [InlineData(20, 10, true, false, 1000)]
    [InlineData(20, 19, false, false, 1900)]
    [InlineData(20, 19, true, false, 1700)]
    [InlineData(20, 19, true, true, 1700)]
    [InlineData(3, 2, true, false, 0)]
    public void A_list_scrolls_to_an_entry_and_not_beyond_its_end(int rows, int target, bool isInside, bool isSpring, float expected)
    {
        var cells = string.Concat(Enumerable.Range(0, rows).Select(i => $"<Sprite name='{i}' size='300 100' at='0 {-100 * i}'/>"));
        var view = _game.Show($"<Panel><Scroll name='View' size='300 500'>{cells}</Scroll></Panel>").Require<UIScrollView>("View");
        Util.MoveScrollView(view, view.Node.Child(target)!, !isInside, isSpring);
        _game.Step(2);
        // Two steps tell the ways apart: a direct move has arrived, a spring is still under way.
        Assert.Equal(!isSpring, MathF.Abs(view.Node.Position.Y - expected) < 1);
        _game.Wait(3);
        Assert.Equal(expected, view.Node.Position.Y, 1f);
    }

    [Fact]
    public void A_map_lower_than_its_window_goes_no_further_than_to_the_edge()
    {
        var view = _game.Show("<Panel><Scroll name='View' size='300 500' movement='free'><Sprite name='Map' size='900 100'/></Scroll></Panel>")
            .Require<UIScrollView>("View");
        // The map is 100 high in a window of 500, so it can move (500 - 100) / 2 = 200 before its
        // edge meets that of the window. 120 is within that and kept, 900 is cut to 200.
        foreach (var (goal, expected) in ((float, float)[])[(120, 120), (900, 200)])
        {
            Util.MoveScrollView(view, view.Node.Position, new Vector3(0, goal, 0), ignoreCalculateConstrain: false, isSpring: false);
            _game.Step(2);
            Assert.Equal(expected, view.Node.Position.Y, 1f);
        }
    }

    [Fact]
    public void A_zoomed_picture_keeps_to_the_finger_and_its_layers_to_the_axis()
    {
        const float zoom = 0.5f;
        var map = _game.Show($"<Panel><Node name='Zoom' scale='{zoom}'><Sprite name='Map' size='1200 400' hit='1200 400'>"
            + "<Sprite name='Clouds' size='600 400'/></Sprite></Node></Panel>").Require("Zoom/Map").Add<ScrollItem>();
        map.target = map.Node;
        map.dragMovement = new Vector3(1, 0, 0);
        var clouds = map.Node.Require("Clouds").Add<ScrollItemLayers>();
        Touch(InputKind.Down, 0, 360);
        _game.Step();
        Touch(InputKind.Move, 0, 460);
        _game.Step(2);
        // The parent is scaled by 0.5, so 100 on the screen are 200 in the map's own units;
        // without the division the picture would lag behind the finger.
        Assert.Equal(100 / zoom, map.Node.Position.X, 0.1f);
        // The layer goes 200 * 0.5 * 1.1 = 110, a fixed share of the map's way.
        Assert.Equal(100 / zoom * 0.5f * 1.1f, clouds.Node.Position.X, 0.1f);

        // With no axis left to drag along, the map's jump back to zero must not take the layer
        // with it.
        map.dragMovement = Vector3.Zero;
        map.Node.Position = Vector3.Zero;
        _game.Step();
        Assert.Equal(100 / zoom * 0.5f * 1.1f, clouds.Node.Position.X, 0.1f);
    }

    [Fact]
    public void A_dragged_picture_glides_on_and_stays_in_its_window()
    {
        var window = _game.Show("<Panel clip='0 0 400 400'><Sprite name='Map' image='white' size='1200 400' hit='1200 400'/></Panel>");
        var map = window.Child("Map")!.Add<ScrollItem>();
        map.restrictWithinPanel = true;
        map.dragMovement = new Vector3(1, 0, 0);
        Drag(-150, 80);
        var released = map.Node.Position.X;
        // The map may already run a little past the 150 of the finger; the 80 upwards are lost,
        // since dragMovement has only x.
        Assert.InRange(released, -250, -140);
        _game.Wait(2);
        var rest = map.Node.Position;
        Assert.True(rest.X < released - 5);
        // The glide ends on a whole unit, and y has not moved.
        Assert.Equal((MathF.Round(rest.X), 0f), (rest.X, rest.Y));

        // Pulled beyond the edge it comes back.
        for (var i = 0; i < 5; i++)
        {
            Drag(190, 0);
        }

        Assert.True(map.Node.Position.X > 410);
        _game.Wait(3);
        // The map is 1200 wide in a window of 400, so its edge meets the window's at (1200 - 400)
        // / 2 = 400.
        Assert.Equal(400, map.Node.Position.X, 1f);

        // Spreads the way over ten equal parts with a frame before each move, so that the widget
        // sees a speed and not one jump. The step before Up lets the last move count while the
        // finger is still down.
        void Drag(float x, float y)
        {
            Touch(InputKind.Down, 0, 360);
            for (var i = 0; i <= 10; i++)
            {
                _game.Step();
                Touch(InputKind.Move, 0, 360 + (x * i / 10), 640 - (y * i / 10));
            }

            _game.Step();
            Touch(InputKind.Up, 0, 360 + x, 640 - y);
            _game.Step();
        }
    }

    [Fact]
    public void Two_fingers_zoom_and_hold_the_list_still()
    {
        var view = _game.Show("<Panel><Scroll name='View' size='300 500'/></Panel>").Require<UIScrollView>("View");
        var zoom = _root.Add<PinchZoom>();
        zoom.InitPinchZoom(0.6f, 0.5f, 1, view);
        Touch(InputKind.Down, 0, 300);
        Touch(InputKind.Down, 1, 400);
        _game.Step();
        Touch(InputKind.Move, 0, 295);
        Touch(InputKind.Move, 1, 405);
        _game.Step();
        // The fingers part from 100 to 110, and these 10 bring the scale to 0.8. Parting to 500
        // would lead far beyond 1, the upper limit, where it stops.
        Assert.Equal(0.8f, zoom._curScale, 0.001f);
        // The list is switched off during the gesture, or the same fingers would scroll it as
        // well.
        Assert.True(zoom.IsScaling() && !view.Enabled);
        Touch(InputKind.Move, 0, 100);
        Touch(InputKind.Move, 1, 600);
        _game.Step();
        Assert.Equal(1, zoom._curScale);

        // A third finger cuts the gesture short; the list must move again.
        Touch(InputKind.Down, 2, 500);
        _game.Step();
        Assert.True(!zoom.IsScaling() && view.Enabled);
    }

    [Fact]
    public void A_swipe_counts_once()
    {
        var swipes = new List<SlideTouchInput.Direction>();
        SlideTouchInput.Add(_root).SetDelegate((_, direction) => swipes.Add(direction));
        Touch(InputKind.Down, 0, 400);
        // From 400 a way of 144 to the left is not yet a swipe, 145 is. Going on to 200 or back to
        // 600 adds nothing while the same finger is down.
        foreach (var x in (float[])[300, 256, 255, 200, 600])
        {
            _game.Step();
            Touch(InputKind.Move, 0, x);
            _game.Step();
            Assert.Equal(x is 300 or 256 ? 0 : 1, swipes.Count);
        }

        Touch(InputKind.Up, 0, 600);
        _game.Step();
        Assert.Equal([SlideTouchInput.Direction.Left], swipes);
    }

    [Fact]
    public void A_gauge_fills_stretch_by_stretch()
    {
        var marks = new List<string>();
        var slider = _game.Show("<Panel><Slider name='Gauge' value='0'><Sprite name='Foreground' size='200 20'/></Slider></Panel>")
            .Require("Gauge");
        var gauge = IncreaseGauge.Add(slider);
        gauge.SetCallback(() => marks.Add("end"));
        gauge.SetMaxCallback(value => marks.Add($"full {value}"));
        gauge.StartIncrease();
        // Without data there is nothing to fill, and the end is told at once.
        Assert.Equal(["end"], marks);

        // The first stretch runs from 50 to 100 of 100, the second from the default 0 to 30 of
        // 120, which is 0.25. Only the first reaches its _max, so only its _value 7 is told as
        // full.
        gauge.AddData([new() { _start = 50, _end = 100, _max = 100, _value = 7 }, new() { _end = 30, _max = 120, _value = 8 }]);
        gauge.StartIncrease();
        _game.Wait(0.25f);
        // After a quarter of a second the bar is halfway between 0.5 and 1.
        Assert.Equal(0.75f, slider.Get<UISlider>()!.Value, 0.03f);
        _game.Wait(0.9f);
        Assert.Equal(0.25f, slider.Get<UISlider>()!.Value);
        // The end comes once after the last stretch, not after each.
        Assert.Equal(["end", "full 7", "end"], marks);
    }
}
