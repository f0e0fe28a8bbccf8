/*
 * Drives a whole test app with made-up pointer, key and composition events and checks what
 * buttons, scroll views, text inputs and sliders make of them. Events are pushed into the app's
 * input queue, directly or through the driver, and take effect when the app is stepped. Most
 * timing tests put their buttons in the middle of the frame and tap there at set times with TapAt,
 * so depth, age and the previous tap decide who gets the press. Nodes come from the small builders
 * at the end, which leave them at their parent's origin unless a test moves them.
 */
using System.Numerics;

namespace Brimoth.Engine.Tests;

public sealed class InputTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no case sees the nodes, clock
    /// or log of another.
    /// </summary>
    private readonly TestApp _test = new();
    private readonly Driver _driver;

    public InputTests() => _driver = new Driver(_test.App);

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_press_goes_down_up_and_clicks_unless_something_spoke_against_it()
    {
        // The one button serves all steps below, so each step inherits the handlers and the
        // enabled state that the last one left.
        var button = Button(_test.Root, "A");
        var marks = new List<string>();
        button.Press = (_, down) => marks.Add(down ? "down" : "up");
        button.Click = _ => marks.Add("click");

        _driver.Press("A");
        Assert.Equal(["down", "up", "click"], marks);

        // Moving off the button and a little on it.
        marks.Clear();
        // The area is 100 wide, so 300 ends outside it and yields only down and up, while 5 stays
        // inside and still clicks.
        _driver.Drag("A", new Vector2(300, 0));
        _driver.Drag("A", new Vector2(5, 0));
        Assert.Equal(["down", "up", "down", "up", "click"], marks);

        // The release sends the request that disables the button: no click.
        marks.Clear();
        // Press runs with false on release, before the click is decided. The handler sets
        // IsEnabled to false at that moment, which takes the click away. It also replaces the
        // handler that wrote marks, so only a click could add one.
        button.Press = (b, down) => b.IsEnabled = down;
        _driver.Press("A");
        Assert.Empty(marks);

        // A disabled button gets no events but still blocks what lies behind it.
        button.Press = (_, _) => marks.Add("press");
        // The button is still disabled from the step before. Depth -1 puts B behind it, and a
        // press that fell through would leave "behind".
        Button(_test.Root, "B", depth: -1).Click = _ => marks.Add("behind");
        _driver.Press("A");
        Assert.Empty(marks);

        // What became a hold drops its click; a handler that fails does not stop the next one.
        button.IsEnabled = true;
        // The click is dropped on release only while marks is empty. The first press therefore
        // leaves nothing, and after "now" is added the second one gets through to both click
        // handlers.
        button.Press = (_, down) => Touch.Current.IsClickDropped |= !down && marks.Count == 0;
        button.Click = _ => throw new InvalidOperationException("oh");
        button.Click += _ => marks.Add("second");
        _driver.Press("A");
        Assert.Empty(marks);
        marks.Add("now");
        _driver.Press("A");
        Assert.Equal(["now", "second"], marks);
        // Only one of the two presses reached the failing handler, so there must be exactly one
        // line in the log.
        Assert.Contains("oh", Assert.Single(_test.Log.Lines), StringComparison.Ordinal);
    }

    /// <summary>
    /// Hit testing, clipping and dragging have to go through the world camera here, since a tilted
    /// view no longer maps frame positions to the ground by a plain shift. Far is turned by the
    /// same -45 degrees as the camera and so faces it.
    /// </summary>
    [Fact]
    public void A_world_seen_in_perspective_is_pressed_and_dragged_where_it_is_seen()
    {
        var camera = _test.Root.AddChild("Camera").Add<PerspectiveCamera>();
        camera.Node.Rotation = new Vector3(-45, 0, 0);
        var ground = _test.Root.AddChild("Ground").Add<UIScrollView>();
        ground.Node.Layer = Layers.World;
        (ground.Movement, ground.ClipRegion) = (Movement.Free, new Vector4(0, 0, 1000, 1200));
        var far = Button(ground.Node, "Far");
        far.Node.Position = new Vector3(600, 900, 0);
        far.Node.Rotation = new Vector3(-45, 0, 0);
        far.Node.Add<UIDragScrollView>();
        // Left at the origin and Near at the other end make the content larger than the 1000 ×
        // 1200 window both ways, so the view has room to move in either direction.
        Button(ground.Node, "Left");
        Button(ground.Node, "Near").Node.Position = new Vector3(1800, -900, 0);
        // Brings Far from (600, 900) to (0, 570), just inside the window, whose upper edge lies at
        // 600.
        ground.MoveBy(new Vector2(-600, -330));
        var place = Place();
        Assert.Equal((true, true), (place.Y < 640, _test.App.Input.NodeAt(place) == far.Node));

        _test.App.Input.Push(new InputEvent(InputKind.Down, Position: place));
        _test.Step();
        for (var i = 1; i <= 6; i++)
        {
            // Each position is measured from the starting place, not from the last move, so the
            // finger has gone (-60, -90) after six frames.
            _test.App.Input.Push(new InputEvent(InputKind.Move, Position: place + new Vector2(-10 * i, -15 * i)));
            _test.Step();
        }

        // Far must stay under the finger as seen in the frame, give or take 2. A drag that took
        // frame distances for world distances would miss this.
        Assert.InRange(Vector2.Distance(Place(), place + new Vector2(-60, -90)), 0, 2);

        (camera.FieldOfView, ground.ClipRegion) = (15, null);
        // The new field of view shows Far elsewhere. The old place must miss it and the newly
        // computed one must hit, so nothing may be kept from the earlier projection.
        Assert.NotSame(far.Node, _test.App.Input.NodeAt(place));
        Assert.Same(far.Node, _test.App.Input.NodeAt(Place()));

        Vector2 Place() => _test.App.Cameras.World.ToFrame(far.Node.WorldPosition);
    }

    [Fact]
    public void A_tap_within_one_frame_is_seen_by_all()
    {
        var button = Button(_test.Root, "A");
        var clicks = 0;
        button.Click = _ => clicks++;
        // All four events wait in the queue before the first step. That step takes only the first
        // Down, so code that polls once a frame still sees the touch begin; the four steps after
        // it work off the rest.
        for (var i = 0; i < 2; i++)
        {
            _test.App.Input.Push(new InputEvent(InputKind.Down, Position: new(360, 640)));
            _test.App.Input.Push(new InputEvent(InputKind.Up, Position: new(360, 640)));
        }

        _test.Step();
        Assert.Equal((true, TouchPhase.Began), (button.IsPressed, Assert.Single(_test.App.Input.Touches).Phase));
        _test.Step(4);
        Assert.Equal((2, 0), (clicks, _test.App.Input.Touches.Count));
    }

    /// <summary>The first button opens the other one above itself, which is pressed that often in the times after.</summary>
    [Theory]
    [InlineData(0, 0.1)]
    [InlineData(0, 0.35, 0.7, 1.05, 1.4)]
    [InlineData(1, 0.55)]
    [InlineData(1, 0.3, 0.9)]
    [InlineData(1, 0.35, 0.7, 1.05, 1.4, 1.75)]
    public void A_button_that_has_just_come_up_takes_no_press_meant_for_the_one_below(int clicks, params double[] presses)
    {
        // Other lies above First at the same spot but stays inactive until the tap at 0 opens it.
        // A single press at 0.55 counts, while presses 0.35 apart are still refused at 1.4. Each
        // hasty press thus prolongs the wait, yet not without end, as the one at 1.75 gets
        // through.
        var other = Button(_test.Root, "Other", depth: 1);
        other.Node.SetActive(false);
        var marks = new List<string>();
        Button(_test.Root, "First").Click = _ => other.Node.SetActive(true);
        other.Click = _ => marks.Add("click");
        other.Press = (_, isDown) => marks.Add(isDown ? "down" : "up");
        TapAt(0);
        foreach (var time in presses)
        {
            TapAt(time);
        }

        // Comparing the whole list also shows that a refused press leaves no lone "down" or "up".
        Assert.Equal(Enumerable.Repeat<string[]>(["down", "up", "click"], clicks).SelectMany(mark => mark), marks);
    }

    [Fact]
    public void A_press_on_what_lay_below_the_last_one_is_not_meant_either()
    {
        var (below, isPressed) = (Button(_test.Root, "Below"), false);
        below.Click = _ => isPressed = true;
        Button(_test.Root, "Close", depth: 1).Click = close => close.Node.Destroy();
        // Lets both buttons stand for a second, so that the refusal below cannot come from their
        // having just appeared.
        _test.Step(60);
        TapAt(1);
        // Close is gone and Below is hit, though the player was still tapping at Close 0.2 seconds
        // ago. Below has been there all along, so its age alone would not have stopped this press.
        TapAt(1.2);
        Assert.False(isPressed);
        TapAt(2);
        Assert.True(isPressed);
    }

    /// <summary>A second question asks for something else than the first, though its button has the same path.</summary>
    [Fact]
    public void The_next_question_is_not_answered_with_the_last_one()
    {
        var answers = 0;
        Ask();
        TapAt(0.5);
        // The new box has a panel of its own, so its button counts as new in spite of the equal
        // path. Had it passed for the old one, answers would be 2.
        TapAt(0.7);
        Assert.Equal(1, answers);

        void Ask()
        {
            var box = _test.Root.AddChild("Box");
            box.Add<UIPanel>();
            Button(box, "Yes").Click = _ =>
            {
                answers++;
                box.Destroy();
                Ask();
            };
        }
    }

    [Fact]
    public void A_button_that_means_something_else_now_counts_as_another()
    {
        var clicks = 0;
        Button(_test.Root, "Claim").Click = button =>
        {
            clicks++;
            // Renew makes the collider count as one that has just come up, although node and
            // handler stay the same. The tap 0.2 seconds later is refused and the one at 0.7 is
            // taken.
            button.Node.Get<Collider>()!.Renew();
        };
        TapAt(0);
        TapAt(0.2);
        Assert.Equal(1, clicks);
        TapAt(0.7);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void The_same_button_and_harmless_ones_may_be_pressed_one_after_another()
    {
        var marks = new List<string>();
        Add();
        // Seven taps leave six marks. The one at 0.3 is lost, because the third press has just put
        // Close in place of Level up; at 0.5 Close, being harmless, is already accepted.
        foreach (var time in (double[])[0, 0.1, 0.2, 0.3, 0.5, 0.6, 0.7])
        {
            TapAt(time);
        }

        Assert.Equal(["Level up", "Level up", "Level up", "Close", "Close", "Close"], marks);

        // Made anew by each press, as the rows of a list are.
        void Add()
        {
            // The name is chosen when the button is made. The handler must therefore add its mark
            // before it calls Add, so that the third press finds a count of 3 and makes Close.
            var name = marks.Count < 3 ? "Level up" : "Close";
            Button(_test.Root, name, isHarmless: name == "Close").Click = button =>
            {
                marks.Add(name);
                button.Node.Destroy();
                Add();
            };
        }
    }

    [Fact]
    public void A_double_click_counts_once_whatever_it_opens_or_closes()
    {
        var marks = new List<string>();
        Button(_test.Root, "Claim", isHarmless: true).Click = _ =>
        {
            marks.Add("claimed");
            var window = _test.Root.AddChild("Rewards");
            window.Add<UIPanel>();
            Button(window, "Close", isHarmless: true).Click = _ =>
            {
                marks.Add("closed");
                window.Destroy();
            };
        };
        TapAt(0);
        // This tap lands on Close, which opened 0.15 seconds before. Being harmless shortens the
        // wait but does not remove it.
        TapAt(0.15);
        Assert.Equal(["claimed"], marks);

        // Nor does it press what lies below.
        TapAt(0.3);
        // The window closed at 0.3, so this tap finds Claim again and is refused as the second
        // half of a double click. At 0.6 Claim answers once more.
        TapAt(0.4);
        Assert.Equal(["claimed", "closed"], marks);
        TapAt(0.6);
        Assert.Equal(["claimed", "closed", "claimed"], marks);
    }

    /// <summary>There is no place where a hasty press would miss it.</summary>
    [Fact]
    public void What_closes_at_a_press_anywhere_can_be_seen_first()
    {
        var closed = 0;
        var surface = Button(_test.Root, "Close", isHarmless: true);
        // The collider covers the whole frame. Harmless or not, such a surface waits longer than a
        // small button: a tap at 0.55 is still refused here.
        surface.Node.Get<Collider>()!.Size = new(Projection.Width, Projection.Height, 0);
        surface.Click = _ => closed++;
        TapAt(0.35);
        TapAt(0.55);
        Assert.Equal(0, closed);
        TapAt(0.7);
        Assert.Equal(1, closed);
    }

    [Fact]
    public void What_opens_unasked_with_a_price_takes_no_press_until_it_can_be_read()
    {
        var clicks = 0;
        var offer = Button(_test.Root, "Offer");
        offer.Click = _ => clicks++;
        // The component sits on the parent and holds for the button below it. Without it a series
        // of taps 0.35 apart ends at a button that gives way in time; here they are followed by a
        // pause until 2, after which even quick taps count.
        offer.Node.Parent!.Add<ReadingTime>();
        foreach (var time in (double[])[0.5, 0.85, 1.2, 1.55])
        {
            TapAt(time);
        }

        Assert.Equal(0, clicks);
        TapAt(2);
        TapAt(2.1);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_press_on_an_old_picture_is_dropped()
    {
        var marks = new List<string>();
        var button = Button(_test.Root, "A");
        button.Press = (_, isDown) => marks.Add(isDown ? "down" : "up");
        button.Click = _ => marks.Add("click");

        // With IsBehind set, a button that the player cannot have seen yet gets neither press nor
        // click.
        _test.App.Input.IsBehind = true;
        TapAt(0);
        Assert.Empty(marks);

        // A press that began before ends as usual.
        _test.App.Input.IsBehind = false;
        _test.App.Input.Push(new InputEvent(InputKind.Down, Position: new(360, 640)));
        _test.Step();
        // Only the start of a press is judged. If the release were dropped too, the button would
        // stay pressed.
        _test.App.Input.IsBehind = true;
        _test.App.Input.Push(new InputEvent(InputKind.Up, Position: new(360, 640)));
        _test.Step();
        Assert.Equal(["down", "up", "click"], marks);

        // The same button is known, unless a cover hides it.
        TapAt(0.5);
        Assert.Equal(6, marks.Count);
        _test.App.Input.IsCovered = true;
        TapAt(0.7);
        Assert.Equal(6, marks.Count);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void A_cancelled_press_is_released_without_a_click(int framesHeld)
    {
        var button = Button(_test.Root, "A");
        var marks = new List<string>();
        button.Press = (_, down) => marks.Add(down ? "down" : "up");
        button.Click = _ => marks.Add("click");

        _test.App.Input.Push(new InputEvent(InputKind.Down, Position: new(360, 640)));
        // With 0 frames the cancel joins the queue before the press has been handled at all. Down
        // must still be followed by up, so that whatever began with the press is also ended.
        _test.Step(framesHeld);
        _test.App.Input.Push(new InputEvent(InputKind.Cancel));
        _test.Step(3);

        Assert.Equal(["down", "up"], marks);
        Assert.Empty(_test.App.Input.Touches);
    }

    [Fact]
    public void Looks_follow_the_pointer()
    {
        _test.WriteAtlas("Common");
        // The pressed and disabled looks share the image "box" with hover, so the state and the
        // child's position tell them apart. A sink of 4 shows as -4 in the child's Y while the
        // button is held.
        _test.Write("Go.node", """
            <Button atlas="Common" image="dot" size="100" hover="box" pressed="box" disabled="box" sink="4"><Node name="Child"/></Button>
            """);
        var button = _test.Open("Go").Get<UIButton>()!;
        var sprite = button.Node.Get<UISprite>()!;
        _test.App.Input.Push(new InputEvent(InputKind.Move, Position: new(360, 640)));
        _test.Step();
        Assert.Equal((ButtonState.Hover, "box"), (button.State, sprite.Image));
        _test.App.Input.Push(new InputEvent(InputKind.Down, Position: new(360, 640)));
        _test.Step();
        Assert.Equal((ButtonState.Pressed, -4f), (button.State, button.Node.Child("Child")!.Position.Y));
        // Released outside, the button must go back to Normal rather than Hover, and the child
        // must return to 0.
        _test.App.Input.Push(new InputEvent(InputKind.Up, Position: new(0, 0)));
        _test.Step();
        Assert.Equal((ButtonState.Normal, "dot", 0f), (button.State, sprite.Image, button.Node.Child("Child")!.Position.Y));
        button.IsEnabled = false;
        Assert.Equal("box", sprite.Image);
        Assert.Empty(_test.Log.Lines);
    }

    [Fact]
    public void The_topmost_area_gets_the_press()
    {
        var low = _test.Root.AddChild("Low");
        low.Add<UIPanel>().Depth = 1;
        var high = _test.Root.AddChild("High");
        // Puts the high panel first among its siblings, so that only its depth can lift it above
        // the low one. Above has widget depth 0 and still beats 5, because panels are compared
        // before widgets.
        high.SetFirst();
        high.Add<UIPanel>().Depth = 2;
        var first = Button(low, "First", depth: 5).Node;
        var second = Button(low, "Second", depth: 5).Node;
        var under = Button(low, "Under", depth: 4).Node;
        var above = Button(high, "Above").Node;
        Assert.Equal(above, Hit());

        // The clip region is centre and size. It spans 150 to 250 in X and leaves out the middle
        // of the frame, so the press falls to the low panel, where Second wins over First as the
        // later of two equals. The offset of -200 then brings the region back.
        high.Get<UIPanel>()!.ClipRegion = new Vector4(200, 0, 100, 100);
        Assert.Equal(second, Hit());
        high.Get<UIPanel>()!.ClipOffset = new Vector2(-200, 0);
        Assert.Equal(above, Hit());
        high.Layer = Layers.SleepMode;
        Assert.Equal(second, Hit());
        second.SetActive(false);
        Assert.Equal(first, Hit());
        first.Get<UIWidget>()!.Depth = 3;
        Assert.Equal(under, Hit());

        // A node without a widget lies as low as the lowest widget below it.
        var group = low.AddChild("Group");
        group.Add<Collider>().Size = new Vector3(50, 50, 0);
        group.AddChild("Picture").Add<UISprite>().Depth = 9;
        Assert.Equal(group, Hit());
        // Back lowers the group from 9 to 2, which is below Under at 4.
        group.AddChild("Back").Add<UISprite>().Depth = 2;
        Assert.Equal(under, Hit());

        // Of panels of one depth the later one is drawn above all of the other.
        var list = low.AddChild("List");
        list.Add<UIPanel>().Depth = 1;
        Assert.Equal(Button(list, "Row", depth: -5).Node, Hit());

        Node? Hit() => _test.App.Input.NodeAt(new(360, 640));
    }

    [Fact]
    public void A_list_moves_with_the_finger_runs_on_and_springs_back()
    {
        var view = List(rows: 10);
        var clicks = 0;
        view.Node.Path("Row 3")!.Get<UIButton>()!.Click = _ => clicks++;

        _driver.Drag("Row 3", new Vector2(0, 100));
        // Moving the list used up the press, so Row 3 must not click.
        Assert.Equal(0, clicks);
        Assert.True(view.Node.Position.Y > 105, $"{view.Node.Position}");
        // The clip offset runs against the node's position, which keeps the window in place while
        // the content moves.
        Assert.Equal(view.Node.Position.Y, -view.ClipOffset.Y, 3);

        var stopped = 0;
        view.Stopped = _ => stopped++;
        _driver.StepUntil(() => stopped > 0, "at rest", 3);
        Assert.Equal(view.Node.Position.Y, MathF.Round(view.Node.Position.Y));

        // Back beyond the beginning: half as fast there, and pulled back in the end.
        view.ResetPosition();
        // Bottom holds the larger Y of the content. Row 1 is centred at 100 and is 100 high, so
        // this edge is at 150, the upper edge of the 300 high window.
        Assert.Equal(150, view.ContentBounds.Bottom + view.Node.Position.Y);
        _driver.Drag("Row 1", new Vector2(0, -80));
        Assert.InRange(view.Node.Position.Y, -79, -20);
        _driver.StepUntil(() => view.Node.Position.Y == 0, "pulled back", 3);

        _driver.Press("Row 3");
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Content_that_fits_stays_and_keeps_its_clicks()
    {
        var view = List(rows: 2);
        var clicks = 0;
        view.Node.Path("Row 1")!.Get<UIButton>()!.Click = _ => clicks++;
        // Two rows take up 200 of 300, so there is nothing to scroll and the 20 moved must not
        // cost the click.
        _driver.Drag("Row 1", new Vector2(0, 20));
        Assert.Equal((1, 0f), (clicks, view.Node.Position.Y));
    }

    [Fact]
    public void A_text_input_takes_all_keys_while_it_has_the_focus()
    {
        var input = Area(_test.Root, "Name").Add<UIInput>();
        input.Label = input.Node.AddChild("Label").Add<UILabel>();
        input.Hint = "Your name";
        input.CharacterLimit = 5;
        var submitted = "";
        input.Submit = i => submitted = i.Value;
        Assert.Equal("Your name", input.Label.Text);

        _driver.Press("Name");
        // The typed line break is dropped. Left and Backspace then turn "Mary" into "May" with the
        // caret before the y, and of "gooood" only "go" fits into five characters: "Magoy".
        _driver.Type("Mary\n");
        _driver.Press(Key.Left);
        _driver.Press(Key.Backspace);
        _driver.Type("gooood");
        Assert.Equal("Magoy", input.Value);
        _driver.Press(Key.Enter);
        Assert.Equal(("Magoy", false), (submitted, input.HasFocus));

        _driver.Press("Name");
        // Escape leaves the field and is used up by that, so its release must not also count as
        // going back. The next release finds no focus and does.
        _test.App.Input.Push(new InputEvent(InputKind.KeyDown, Key: Key.Escape));
        _test.App.Input.Push(new InputEvent(InputKind.KeyUp, Key: Key.Escape));
        _test.Step();
        Assert.Equal((false, false), (input.HasFocus, _test.App.Input.BackReleased));
        _test.App.Input.Push(new InputEvent(InputKind.KeyUp, Key: Key.Escape));
        _test.Step();
        Assert.True(_test.App.Input.BackReleased);
    }

    [Fact]
    public void A_syllable_counts_while_it_is_being_composed_and_only_once()
    {
        var input = Area(_test.Root, "Name").Add<UIInput>();
        input.Label = input.Node.AddChild("Label").Add<UILabel>();
        input.CharacterLimit = 3;
        input.Value = "Odo";
        _driver.Press("Name");
        _driver.Press(Key.A, held: Key.Control);
        // An empty composition must not replace the selected text; the first real one does.
        Compose("");
        Assert.Equal("Odo", input.Value);
        Compose("ㄱ", "기", "김");
        Assert.Equal(("김", "김|"), (input.Value, input.Label.Text));

        // The finished syllable takes the place of the composed one. Were it added instead, the
        // value would be "김김".
        _driver.Type("김");
        Compose("ㅁ", "미", "ㅁ", "");
        Assert.Equal("김", input.Value);
        Compose("민");
        _driver.Type("민");
        Compose("수");
        _driver.Type("수");
        // The limit of 3 is already reached, and starting and giving up another syllable must
        // leave the text whole.
        Compose("ㅎ", "");
        Assert.Equal("김민수", input.Value);
    }

    /// <summary>Some input methods forget it then, others still hand it over.</summary>
    [Theory]
    [InlineData(InputKind.Down, false)]
    [InlineData(InputKind.Down, true)]
    [InlineData(InputKind.Cancel, false)]
    [InlineData(InputKind.Cancel, true)]
    public void A_syllable_that_is_being_composed_stays_when_the_player_turns_elsewhere(InputKind turn, bool comesLate)
    {
        var input = Area(_test.Root, "Line").Add<UIInput>();
        _driver.Press("Line");
        Compose("녕");
        _test.App.Input.Push(new InputEvent(turn, Position: new(1, 1)));
        _test.Step();
        // Focus returns before the input method reports its end, so the field has to remember that
        // "녕" is already in its value. The empty composition must not remove it, and a late "녕"
        // must not add it again.
        input.SetFocus(true);
        Compose("");
        if (comesLate)
        {
            _driver.Type("녕");
        }

        Compose("하");
        Assert.Equal("녕하", input.Value);
    }

    /// <summary>Of one frame the system reports the keys first, and then the syllables that they ended.</summary>
    [Theory]
    [InlineData("안", " ", "안", "안 ")]
    [InlineData("수", "\n", "수", "수\n")]
    [InlineData("안", " ", "안녕", "안녕 ")]
    [InlineData("장", "\n", "자요", "자요\n")]
    [InlineData("", "a b", "", "a b")]
    public void A_syllable_comes_before_the_key_that_ended_it(string composed, string keys, string syllables, string expected)
    {
        var input = Area(_test.Root, "Line").Add<UIInput>();
        // Enter has to add a line break here instead of submitting.
        input.ReturnSubmits = false;
        _driver.Press("Line");
        var window = new InputBuffer(isTextLate: true);
        window.Add(new(InputKind.Composition, Text: composed));
        Send();
        foreach (var key in keys)
        {
            // Enter comes as a key without text, other characters as a key without a name followed
            // by their text. The syllables are added after these, and the buffer has to move them
            // forward: space, then "안", must arrive as "안 ".
            window.Add(new(InputKind.KeyDown, Key: key == '\n' ? Key.Enter : Key.None));
            Add(key == '\n' ? "" : $"{key}");
        }

        foreach (var syllable in syllables)
        {
            Add($"{syllable}");
        }

        Send();
        Assert.Equal(expected, input.Value);

        void Add(string text)
        {
            if (text.Length > 0)
            {
                window.Add(new(InputKind.Text, Text: text));
            }
        }

        void Send()
        {
            window.SendTo(_test.App.Input);
            _test.Step();
        }
    }

    [Fact]
    public void A_text_input_cuts_and_pastes()
    {
        var input = Area(_test.Root, "Code").Add<UIInput>();
        input.Value = "ABC";
        _driver.Press("Code");
        // Control is not released again, so it holds for each key press below.
        _test.App.Input.Push(new InputEvent(InputKind.KeyDown, Key: Key.Control));
        _driver.Press(Key.X);
        Assert.Equal(("", "ABC"), (input.Value, _test.App.Device.Clipboard));
        _driver.Press(Key.V);
        _driver.Press(Key.V);

        // A Russian keyboard types the letter too. AltGr is Ctrl and Alt on Windows, and types a Polish letter with A.
        _driver.Type("м");
        Assert.Equal("ABCABC", input.Value);
        _test.App.Input.Push(new InputEvent(InputKind.KeyDown, Key: Key.Alt));
        _driver.Press(Key.A);
        _driver.Type("ą");
        Assert.Equal("ABCABCą", input.Value);
    }

    [Fact]
    public void A_slider_tells_of_real_changes_only_and_follows_the_finger()
    {
        var slider = Area(_test.Root, "Slider", width: 200).Add<UISlider>();
        var bar = slider.Node.AddChild("Foreground").Add<UISprite>();
        (bar.Width, bar.Height) = (200, 20);
        slider.Foreground = bar;
        var seen = new List<float>();
        // The handler sets the value again from inside the change. This ends because a rounded
        // value rounds to itself and setting an equal value raises nothing.
        slider.Changed = s =>
        {
            seen.Add(s.Value);
            s.Value = MathF.Round(s.Value, 1);
        };
        slider.Value = 0.5f;
        slider.Value = 0.5f;
        Assert.Equal([0.5f], seen);
        // Half of 200 is 100. The bar is placed by its centre, so it moves to -50 to keep its left
        // edge at -100.
        Assert.Equal((100, -50f), (bar.Width, bar.Node.Position.X));

        // From the middle, 42 to the right is (100 + 42) / 200 = 0.71, which the handler rounds to
        // 0.7.
        _driver.Drag("Slider", new Vector2(42, 0), frames: 1);
        Assert.Equal(0.7f, slider.Value);
        slider.Value = 1.5f;
        // The value may exceed 1, but the bar stops at its full width.
        Assert.Equal((1.5f, 200), (slider.Value, bar.Width));
    }

    [Fact]
    public void The_driver_says_what_is_in_the_way()
    {
        Button(_test.Root, "Buy").Node.AddChild("Label").Add<UILabel>().Text = "100 coins";
        Button(_test.Root, "Lock", depth: 5);
        var error = Assert.Throws<DriverException>(() => _driver.Press("UI Root/Buy"));
        Assert.Contains("/UI Root/Buy lies under /UI Root/Lock", error.Message, StringComparison.Ordinal);
        Assert.Contains("\"100 coins\"", error.Message, StringComparison.Ordinal);
        error = Assert.Throws<DriverException>(() => _driver.StepUntil(() => false, "the shop opens", 0.1f));
        Assert.Contains("the shop opens", error.Message, StringComparison.Ordinal);
    }

    private void Compose(params string[] steps)
    {
        // One step for each text, so that the field shows every stage in a frame of its own.
        foreach (var text in steps)
        {
            _test.App.Input.Push(new InputEvent(InputKind.Composition, Text: text));
            _test.Step();
        }
    }

    /// <summary>A quick tap in the middle of the frame, so many seconds after the start.</summary>
    private void TapAt(double seconds)
    {
        // Steps run at 60 a second. The count is taken from the clock because taps use up frames
        // themselves, so the times within a test must rise: from 0, 0.35 makes 21 steps.
        _test.Step((int)Math.Round((seconds - _test.App.Time.RealNow) * 60));
        _driver.Tap(new(360, 640));
        _test.Step();
    }

    private static Node Area(Node parent, string name, int depth = 0, int width = 100)
    {
        var node = parent.AddChild(name);
        var sprite = node.Add<UISprite>();
        (sprite.Depth, sprite.Width) = (depth, width);
        node.Add<Collider>();
        return node;
    }

    private static UIButton Button(Node parent, string name, int depth = 0, bool isHarmless = false)
    {
        var button = Area(parent, name, depth).Add<UIButton>();
        button.IsHarmless = isHarmless;
        return button;
    }

    /// <summary>Rows of 100 in a view of 200 × 300.</summary>
    private UIScrollView List(int rows)
    {
        var view = _test.Root.AddChild("List").Add<UIScrollView>();
        view.ClipRegion = new Vector4(0, 0, 200, 300);
        for (var i = 1; i <= rows; i++)
        {
            var row = Button(view.Node, $"Row {i}").Node;
            row.Add<UIDragScrollView>();
            // Row 1 is centred at 100 and each further row 100 lower, so the first touches the
            // window's upper edge at 150.
            row.Position = new Vector3(0, 200 - (i * 100), 0);
        }

        // Comes last, since the position depends on the rows being there.
        view.ResetPosition();
        return view;
    }
}
