/*
 * Checks playing and drawing of a bone rig that the constructor builds in memory, without any
 * content files. Its one slot hangs on the arm bone, below the body bone, and shows the picture
 * "arm" until the attack swaps it for "fist". Time runs through App.Step and comes back as events
 * and completions, while the drawing test calls Draw itself and reads the vertices.
 */
using System.Numerics;

namespace Brimoth.Engine.Tests;

public sealed class RigTests : IDisposable
{
    private readonly TestApp _test = new();
    private readonly Rig _rig;

    public RigTests()
    {
        _rig = _test.App.Root.AddChild("Hero").Add<Rig>();
        _rig.File = new RigFile
        {
            Name = "hero",
            Atlas = new Atlas("hero", 1, [new Texture("hero", 64, 64, null)], new Dictionary<string, AtlasSprite>
            {
                ["arm"] = Sprite(10, 30),
                ["arm.rim"] = Sprite(14, 34),
                ["fist"] = Sprite(8, 8),
            }),
            Bones = [new() { Name = "body", Y = -50 }, new() { Name = "arm", Parent = 0, X = 10 }],
            Slots = [new() { Name = "arm", Bone = 1 }],
            Skins = { ["normal"] = new() { Parts = { ["arm"] = "arm" }, Swaps = { ["hit"] = "fist" }, Bounds = [-20, -100, 30, 0] } },
            Animations =
            {
                ["idle"] = new() { Seconds = 1, Loop = true },
                ["attack"] = new()
                {
                    Seconds = 0.5f,
                    Keys = { ["arm"] = [[0, 0], [1, 90]] },
                    Swaps = { ["arm"] = [new(0.5f, "hit")] },
                    Events = [new(0.5f, "Sound_Key", "swing")],
                },
            },
        };
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Each_pass_completes_once_a_step_and_a_handler_may_go_on_to_the_next_animation()
    {
        var log = new List<string>();
        _rig.Raised = (_, e) => log.Add(e.Text);
        _rig.Completed = (rig, name) =>
        {
            log.Add(name);
            if (name == "attack")
            {
                rig.Play("idle", loop: true);
            }
        };
        _rig.Play("attack", loop: false);
        _test.App.Step(0.3f);
        // At 0.6 s the attack has passed its end at 0.5. The event at that same moment is raised
        // first, then the completion, whose handler starts idle.
        _test.App.Step(0.3f);
        Assert.Equal("idle", _rig.Current);
        // This step holds two whole passes of idle but reports one completion. The next step
        // crosses the end of the third pass and reports the other.
        _test.App.Step(2.5f);
        _test.App.Step(0.6f);
        Assert.Equal(["swing", "attack", "idle", "idle"], log);
    }

    [Fact]
    public void An_animation_that_ended_stays_until_cleared_and_an_unknown_one_is_an_error()
    {
        var ends = 0;
        _rig.Completed = (_, _) => ends++;
        _rig.Speed = 2;
        _rig.Play("attack", loop: false);
        // One second at double speed is four times the length of the attack, which still has to
        // complete just once and stay current.
        _test.Step(60);
        Assert.Equal(("attack", 1), (_rig.Current, ends));
        Assert.Contains("hero", Assert.Throws<ArgumentException>(() => _rig.Play("dance", false)).Message);

        _rig.Clear();
        Assert.Equal("", _rig.Current);
        // Bounds in the file are left, top, right and bottom with y down, and come out as x, y,
        // width and height with y up: 30 + 20 = 50 wide, and 100 high from the ground.
        Assert.Equal(new Rect(-20, 0, 50, 100), _rig.Bounds);
    }

    [Fact]
    public void Parts_hang_on_their_bones_with_rims_behind_them()
    {
        var list = new DrawList();
        _rig.Draw(list, Projection.UI with { UnitsPerWorld = 1 }, null, 1);
        Assert.Equal(2, list.QuadCount);

        // The arm's pivot is the top left corner of its picture: 10 right of and 50 above the ground point.
        Assert.Equal(new Vector2(370, 590), list.Vertices[4].Position);

        _rig.Play("attack", loop: false);
        _test.App.Step(0.5f);
        // Without this, the new quad would be added to the two from before.
        list.Clear();
        _rig.Draw(list, Projection.UI with { UnitsPerWorld = 1 }, null, 1);

        // Turned by 90 degrees clockwise, its right side looks down; the fist has no rim.
        Assert.Equal(1, list.QuadCount);
        // Vertex 1 is the top right corner. The fist is 8 wide, so after the turn that corner
        // hangs 8 below the pivot at 590.
        Assert.Equal(598, list.Vertices[1].Position.Y, 2);
    }

    private static AtlasSprite Sprite(int width, int height) =>
        new(0, 0, 0, width, height, new(width, height), default, default, default);
}
