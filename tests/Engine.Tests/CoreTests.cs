/*
 * Checks the life of nodes and components in a small app that moves on just when Step is called:
 * copying trees, hooks, delayed calls, routines, awaited tasks and stored preferences. Most tests
 * put a Recorder on a node, whose hooks and methods add a word to Marks, and compare that list
 * after some frames. The order of the words therefore shows what ran, when, and on which copy.
 */
using System.Collections;

namespace Brimoth.Engine.Tests;

public sealed class CoreTests : IDisposable
{
    private readonly TestApp _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_copy_keeps_state_and_points_at_itself()
    {
        var row = _test.App.Root.AddChild("Row");
        var card = row.AddChild("Card").Add<Recorder>();
        var button = row.Add<UIButton>();
        button.Click = card.Pressed;
        card.Marks.Add("kept");
        // Hidden before copying, to show below that the copy is active all the same.
        row.SetActive(false);

        var copy = _test.App.Root.AddChild(row);

        Assert.True(copy.ActiveInHierarchy);
        copy.Get<UIButton>()!.ClickFirst();
        // The first three marks were copied along with the list, the next two come from the copy's
        // own start, and the last from its click. The mark left by hiding the row is filtered out.
        Assert.Equal(["create", "enable", "kept", "create", "enable", "pressed"],
            copy.Child("Card")!.Get<Recorder>()!.Marks.Where(m => m != "disable"));
        // The copied button's Click was turned to the copied card, and the two cards don't share a
        // list.
        Assert.DoesNotContain("pressed", card.Marks);
    }

    [Fact]
    public void All_that_points_into_a_copied_tree_points_at_the_copy()
    {
        var outside = _test.App.Root.AddChild("Outside");
        var holder = _test.App.Root.AddChild("Row").Add<Holder>();
        var card = holder.Node.AddChild("Card");
        holder.Pairs.Add((card, 1));
        // A node outside the copied tree has no counterpart in the copy, so references to it must
        // stay as they are.
        holder.Map["out"] = outside;
        holder.Map["in"] = card;
        holder.Last = (card, outside);
        holder.Many = [card, outside];
        holder.Waiting.Enqueue(card);

        var copy = _test.App.Root.AddChild(holder.Node).Get<Holder>()!;
        var moved = copy.Node.Child("Card");
        Assert.Equal([(moved, 1)], copy.Pairs);
        Assert.Equal((outside, moved), (copy.Map["out"], copy.Map["in"]));
        Assert.Equal((moved, outside), copy.Last);
        Assert.Equal([moved, outside], copy.Many);
        // Emptying the copy's queue and list must leave the first ones full, which shows that the
        // collections themselves were copied and not shared.
        copy.Waiting.Clear();
        Assert.Equal([card], holder.Waiting);
        copy.Pairs.Clear();
        Assert.Equal((card, 1), Assert.Single(holder.Pairs));
    }

    /// <summary>
    /// Holds node references in several shapes, each of which the copying has to look into: tuples
    /// in a list, dictionary values, a bare tuple, a queue and an array.
    /// </summary>
    private sealed class Holder : Component
    {
        public readonly List<(Node? Node, int Count)> Pairs = [];
        public readonly Dictionary<string, Node> Map = [];
        public (Node?, Node?) Last;
        public readonly Queue<Node> Waiting = new();
        public Node?[] Many = [];
    }

    [Fact]
    public void Delayed_calls_wait_a_frame_survive_hiding_and_die_with_their_node()
    {
        var recorder = _test.App.Root.AddChild("A").Add<Recorder>();
        recorder.Marks.Clear();
        // Second is asked for before First, so the expected order shows that calls with equal
        // delay run in the order they were made.
        recorder.Invoke(recorder.Second, 0);
        recorder.Invoke(recorder.First, 0);
        recorder.Node.SetActive(false);
        // Even a delay of zero must not run the call before the next frame.
        Assert.DoesNotContain("second", recorder.Marks);
        _test.Step();
        Assert.Equal(["disable", "second", "first"], recorder.Marks);

        recorder.Invoke(recorder.First, 0);
        recorder.Node.Destroy();
        _test.Step();
        Assert.False(recorder.Alive());
        // Just the destruction is added: the waiting call is dropped, and an already hidden node
        // is not disabled a second time.
        Assert.Equal(["disable", "second", "first", "destroy"], recorder.Marks);
    }

    [Fact]
    public void Routines_run_to_their_first_wait_go_on_in_the_next_frame_and_stand_still_while_hidden()
    {
        var recorder = _test.App.Root.AddChild("A").Add<Recorder>();
        recorder.Marks.Clear();
        Routine? routine = null;
        // Started from within a frame, to show that the routine runs to its first yield there and
        // doesn't go on in that same frame.
        _test.App.Post(() => routine = recorder.StartRoutine(recorder.Steps()));
        _test.Step();
        Assert.Equal(["step 1"], recorder.Marks);
        _test.Step();
        Assert.Equal("step 2", recorder.Marks[^1]);
        recorder.Node.SetActive(false);
        // The routine now waits for 0.1 seconds. These 20 frames must not count towards it.
        _test.Step(20);
        recorder.Node.SetActive(true);
        _test.Step(5);
        // Not done after five visible frames but done after seven, so the wait has stood still
        // while the node was hidden.
        Assert.False(routine!.IsDone);
        _test.Step(2);
        Assert.True(routine.IsDone);
        Assert.Equal("step 3", recorder.Marks[^1]);
    }

    [Fact]
    public void A_hook_may_remove_its_component_or_move_its_node_and_the_others_still_begin()
    {
        // Built outside the app's tree, so no hooks run until the copy is added below.
        var template = new Node("Popup");
        // Comes before the Recorder on the same node, so that it removes itself from the component
        // list while the Recorder's hooks are still due.
        template.Add<Leaver>();
        template.Add<Recorder>();
        template.AddChild("Guest").Add<Leaver>().TakesNode = true;
        template.AddChild("Row").Add<Recorder>();

        var popup = _test.App.Root.AddChild(template);

        Assert.Same(_test.App.Kept, popup.Parent);
        Assert.Equal(["Row"], popup.Children.Select(c => c.Name));
        // Exactly one create and one enable each: removals during the walk must make it neither
        // skip a component nor visit one twice.
        Assert.All(popup.AllBelow<Recorder>(), r => Assert.Equal(["create", "enable"], r.Marks));
        Assert.Empty(popup.AllBelow<Leaver>());
    }

    /// <summary>Destroys its node, or keeps the node and destroys itself, while it is being created.</summary>
    private sealed class Leaver : Component
    {
        /// <summary>
        /// Chooses what is destroyed: the whole node if true, otherwise just this component, after
        /// its node has moved to the kept ones.
        /// </summary>
        public bool TakesNode;

        protected internal override void OnCreate()
        {
            if (TakesNode)
            {
                Node.Destroy();
                return;
            }

            Node.Keep();
            Destroy();
        }
    }

    [Fact]
    public void What_waits_in_a_frame_goes_on_in_the_next_whatever_context_its_caller_has()
    {
        // An await that went back to this context would never go on, since its Post drops the
        // callback.
        SynchronizationContext.SetSynchronizationContext(new StuckContext());
        var isDone = false;
        _test.App.Post(() => _ = Wait());
        _test.Step();
        // The first frame runs the task up to the yield; what follows it belongs to the second.
        Assert.False(isDone);
        _test.Step();
        Assert.True(isDone);

        async Task Wait()
        {
            await Task.Yield();
            isDone = true;
        }
    }

    [Fact]
    public void A_failing_condition_ends_its_routine_alone()
    {
        var recorder = _test.App.Root.AddChild("A").Add<Recorder>();
        // The array's enumerator serves as a routine with a single wait, whose condition throws
        // when it is checked.
        var failing = recorder.StartRoutine(new object[] { Wait.Until(() => throw new InvalidOperationException("no")) }.GetEnumerator());
        recorder.StartRoutine(recorder.Steps());
        _test.Step(3);
        Assert.True(failing.IsDone);
        Assert.Equal("step 2", recorder.Marks[^1]);
        Assert.Contains("Recorder", Assert.Single(_test.Log.Lines));
    }

    [Fact]
    public void A_hook_that_fails_in_every_frame_is_told_once_and_stops_nobody_else()
    {
        // Added before the Good node, so its exception comes up before the others have had their
        // turn.
        _test.App.Root.AddChild("Bad").Add<Failing>();
        var after = _test.App.Root.AddChild("Good").Add<Recorder>();
        after.InvokeRepeating(after.First, 0, 0.01f);
        _test.Step(10);
        // Ten frames fail, but the log holds one line, with the names of the node and the
        // component.
        Assert.Contains("Bad: Failing", Assert.Single(_test.Log.Lines));
        Assert.Equal(10, after.Marks.Count(m => m == "first"));
    }

    private sealed class Failing : Component
    {
        protected internal override void OnUpdate() => throw new InvalidOperationException("always");
    }

    /// <summary>The second window has not seen the login id that the first has just stored.</summary>
    [Fact]
    public void A_second_window_loses_no_settings_of_the_first()
    {
        var file = Path.Combine(_test.App.Options.DataFolder, "settings.json");
        // Has no using, as it must be disposed in the middle of the test, while the second is
        // still open.
        var first = new Preferences(file, _test.Log);
        using var second = new Preferences(file, _test.Log);
        first.Set("id", "one");
        second.Set("id", "two");
        first.SaveIfChanged();
        second.SaveIfChanged();
        first.Dispose();
        // The second has saved later but must not have replaced the value of the first.
        Assert.Contains("one", File.ReadAllText(file));

        second.Set("id", "three");
        second.SaveIfChanged();
        // Even with the first gone, the second takes over the stored value and gives up its own
        // "three".
        Assert.Equal("one", second.GetText("id"));
    }

    [Fact]
    public void Settings_that_change_in_every_frame_reach_the_disk_and_a_damaged_file_falls_back_to_the_one_before()
    {
        var file = Path.Combine(_test.App.Options.DataFolder, "preferences.json");
        _test.App.Preferences.Set("id", "one");
        for (var frame = 1; frame <= 50; frame++)
        {
            // A change in each frame leaves no quiet moment, so a save that waits for one would
            // never come.
            _test.App.Preferences.Set("frame", frame);
            _test.Step();
        }

        _test.App.Quit();
        using (var reread = new Preferences(file, _test.Log))
        {
            // The last value set before quitting has to be in the file.
            Assert.Equal(50, reread.GetInt("frame"));
        }

        File.WriteAllText(file, "{");
        AssertRecovered();
        // Readable JSON with a null for a text: the language must come back as an empty string,
        // not as null.
        File.WriteAllText(file, """{"id":"one","language":null}""");
        AssertRecovered();
        // With the main file gone, the id can come just from the earlier copy beside it.
        File.Delete(file);
        AssertRecovered();

        void AssertRecovered()
        {
            using var recovered = new Preferences(file, _test.Log);
            Assert.Equal(("one", ""), (recovered.GetText("id"), recovered.GetText("language")));
        }
    }

    /// <summary>Beginning anew beside files of another user would look like a lost account.</summary>
    [Fact]
    public void Settings_that_may_not_be_used_are_named()
    {
        var file = Path.Combine(_test.App.Options.DataFolder, "foreign.json");
        // A directory in place of the lock file can't be opened as a file, whatever rights the
        // user has.
        Directory.CreateDirectory(file + ".lock");
        Assert.Contains(file, Assert.Throws<UnauthorizedAccessException>(() => new Preferences(file, _test.Log)).Message);
    }

    /// <summary>Runs nothing.</summary>
    private sealed class StuckContext : SynchronizationContext
    {
        public override void Post(SendOrPostCallback callback, object? state)
        {
        }
    }

    private sealed class Recorder : Component
    {
        public readonly List<string> Marks = [];

        /// <summary>
        /// Three marks with two kinds of wait between them: null goes on in the next frame,
        /// Wait.Seconds after its time.
        /// </summary>
        public IEnumerator Steps()
        {
            Marks.Add("step 1");
            yield return null;
            Marks.Add("step 2");
            yield return Wait.Seconds(0.1f);
            Marks.Add("step 3");
        }

        protected internal override void OnCreate() => Marks.Add("create");

        protected internal override void OnEnable() => Marks.Add("enable");

        protected internal override void OnDisable() => Marks.Add("disable");

        protected internal override void OnDestroy() => Marks.Add("destroy");

        public void Pressed(UIButton button) => Marks.Add("pressed");

        public void First() => Marks.Add("first");

        public void Second() => Marks.Add("second");
    }
}
