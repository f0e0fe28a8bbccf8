/*
 * Checks how clips, tweens and springs move nodes as time passes in a headless app. Time is
 * stepped by hand: App.Step takes one step of the given seconds, while TestApp.Step takes frames
 * of 1/60 s. The clip tests get their node from Player, which sets a ClipPlayer beside a Caller
 * that counts the clip's calls. The other motions start through a static Begin on a node. xUnit
 * makes a new instance for each test, so each has an app of its own.
 */
using System.Numerics;

namespace Brimoth.Engine.Tests;

public sealed class MotionTests : IDisposable
{
    private readonly TestApp _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_clip_ends_on_its_last_values_and_calls_once()
    {
        var (player, caller) = Player();
        // A key holds its time first and then x and y. The two calls sit on the very first and
        // last moment, where a comparison that is off by one edge would lose or double them.
        player.Add("Open", new ClipFile
        {
            Seconds = 0.1f,
            Tracks = [new ClipTrack { Path = "Box", What = "position", Keys = [[0, 0, 0], [0.1f, 100, 50]] }],
            Calls = [new ClipCall(0, "Mark"), new ClipCall(0.1f, "Mark")],
        });

        var ends = 0;
        var state = player.Play("Open")!;
        state.Finished = _ => ends++;
        // 20 frames are 0.33 s, over three times the clip's length, so an end that was raised
        // again in later frames would show in the count.
        _test.Step(20);

        Assert.Equal(new Vector3(100, 50, 0), player.Node.Child("Box")!.Position);
        Assert.Equal((1, 2, false, 1d), (ends, caller.Marks, state.IsPlaying, state.Progress));
    }

    [Theory]
    [InlineData("loop", 0.25f)]
    [InlineData("pingpong", 0.75f)]
    public void A_repeating_clip_counts_its_passes_and_goes_on(string wrap, float place)
    {
        var (player, caller) = Player();
        player.Add("Idle", new ClipFile
        {
            Seconds = 1,
            Wrap = wrap,
            Tracks = [new ClipTrack { Path = "Box", What = "position", Ease = "linear", Keys = [[0, 0], [1, 1]] }],
            Calls = [new ClipCall(0.1f, "Mark")],
        });
        player.Play("Idle");
        // One step of 1.25 s crosses the end of the first pass. Loop then stands at 0.25, pingpong
        // on its way back at 1 - 0.25 = 0.75.
        _test.App.Step(1.25f);

        Assert.Equal(place, player.Node.Child("Box")!.Position.X, 3);
        // The call at 0.1 s is due at 0.1 and 1.1 s, in the backward pass of pingpong too.
        // Progress counts whole passes and is not folded back, hence 1.25.
        Assert.Equal((2, 1.25), (caller.Marks, player.Playing!.Progress));
    }

    [Fact]
    public void What_repeats_keeps_its_pace_for_weeks()
    {
        var (player, _) = Player();
        player.Add("Idle", new ClipFile
        {
            Seconds = 2,
            Wrap = "loop",
            Tracks = [new ClipTrack { Path = "Box", What = "position", Ease = "linear", Keys = [[0, 0], [2, 1]] }],
        });
        player.Play("Idle");
        var tween = TweenPosition.Begin(_test.Root.AddChild("Arrow"), 2, Vector3.UnitX, Easing.Linear);
        tween.Wrap = Wrap.Loop;
        // 30 days are 2,592,000 s, a whole number of 2 s passes, so both motions are back at their
        // start. Floats of that size lie 0.25 apart: a clock summed up in float would swallow
        // frames of 1/60 s and stand still.
        _test.App.Step((float)TimeSpan.FromDays(30).TotalSeconds);

        _test.Step(60);

        Assert.Equal((0.5f, 0.5f), (MathF.Round(player.Node.Child("Box")!.Position.X, 3), MathF.Round(tween.Node.Position.X, 3)));
    }

    [Fact]
    public void A_clip_stands_still_while_hidden_and_its_default_starts_anew_when_shown()
    {
        var (player, _) = Player();
        player.Add("Show", new ClipFile { Seconds = 1 });
        player.Default = "Show";
        player.Play("Show");
        _test.App.Step(0.5f);
        player.Node.SetActive(false);
        _test.App.Step(2);
        // The 2 s that pass while the node is inactive must not count, or the clip of 1 s would
        // have ended.
        Assert.Equal(0.5f, player["Show"]!.Progress);

        player.Node.SetActive(true);
        Assert.Equal(0, player["Show"]!.Progress);
        Assert.Null(player.Play("Hide"));
    }

    [Fact]
    public void An_end_handler_may_begin_the_tween_again()
    {
        var node = _test.App.Root.AddChild("Card");
        var ends = 0;
        void Again(Tween tween)
        {
            if (++ends < 3)
            {
                // Begin is called from inside the end of the same node's tween. The new run must
                // survive whatever the ending tween still does after its handler returns.
                TweenPosition.Begin(node, 0.1f, new Vector3(ends, 0, 0)).Finished = Again;
            }
        }

        TweenPosition.Begin(node, 0.1f, Vector3.UnitY).Finished = Again;
        // Tweens must go on with a time scale of 0: three runs of 0.1 s have to end within this
        // one second.
        Time.Scale = 0;
        _test.Step(60);

        // The handler starts runs to x = 1 and x = 2, and the third end starts none, so the node
        // rests at 2. A single component shows that Begin takes up the tween that is there.
        Assert.Equal((3, new Vector3(2, 0, 0)), (ends, node.Position));
        Assert.Single(node.Components);
    }

    [Fact]
    public void A_motion_that_another_restarts_in_the_frame_of_its_end_keeps_its_speed()
    {
        var (first, second) = (_test.Root.AddChild("First"), _test.Root.AddChild("Second"));
        var tween = TweenPosition.Begin(first, 0.1f, Vector3.UnitX);
        // Both tweens end in the same step, and the second one's handler restarts the first with a
        // duration of 1 s. After 0.25 s its factor must be 0.25, counted by the new duration and
        // from the new start.
        TweenPosition.Begin(second, 0.1f, Vector3.UnitX).Finished = _ => TweenPosition.Begin(first, 1, Vector3.Zero);

        _test.App.Step(0.1f);
        _test.App.Step(0.25f);
        Assert.Equal(0.25f, tween.Factor);
    }

    [Fact]
    public void A_slider_tween_keeps_to_the_slider_and_without_duration_is_there_at_once()
    {
        var slider = _test.App.Root.AddChild("Bar").Add<UISlider>();
        var tween = TweenSlider.Begin(slider.Node, 1, 1.5f, -0.2f, Easing.Linear);
        Assert.Equal(1, slider.Value);
        _test.App.Step(0.25f);
        // The ends 1.5 and -0.2 are limited to 1 and 0 before the tween runs: 1 - 0.25 = 0.75.
        // Limiting just the result would give 1.5 - 0.25 × 1.7 = 1.075, shown as 1.
        Assert.Equal((0.75f, 0.25f), (slider.Value, tween.Factor));

        TweenSlider.Begin(slider.Node, 0, 0.5f);
        Assert.Equal((0.5f, false), (slider.Value, tween.IsPlaying));
    }

    [Theory]
    [InlineData(8, 1 / 60f, 87.5f)]
    [InlineData(9999999, 1 / 60f, 0)]
    public void A_spring_shrinks_the_rest_by_its_strength(float strength, float seconds, float rest)
    {
        var node = _test.App.Root.AddChild("List");
        Spring.Begin(node, new Vector3(100, 0, 0), strength);
        _test.App.Step(seconds);
        // The rest shrinks exponentially: 100 × e^(-8/60) is about 87.5, where a linear step would
        // leave 86.7. A huge strength must land on the target and not shoot past it.
        Assert.Equal(rest, 100 - node.Position.X, 1);
    }

    private (ClipPlayer Player, Caller Caller) Player()
    {
        var node = _test.App.Root.AddChild("Popup");
        // The tracks name this child by their path "Box", so the two names must stay equal.
        node.AddChild("Box");
        return (node.Add<ClipPlayer>(), node.Add<Caller>());
    }

    private sealed class Caller : Component
    {
        public int Marks { get; private set; }

        /// <summary>
        /// Called by its name from the clips, so renaming it means changing their ClipCall entries
        /// too.
        /// </summary>
        private void Mark() => Marks++;
    }
}
