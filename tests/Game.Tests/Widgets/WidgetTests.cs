/*
 * Drives components headlessly through a running game: each test builds a small node tree, usually
 * from markup given to Show, attaches the component, then moves time on with Wait or Step or sends
 * input through the driver. xUnit makes a new instance for each test, so each has its own game and
 * OpenScene root. The design tables are static and shared, so the constructor empties them before
 * adding one item row, and Dispose empties them again. Nothing happens between two waits, so the
 * seconds in a test are chosen to fall just before or after the moment it checks.
 */
using System.Numerics;

namespace Brimoth.Game.Tests;

/// <summary>The components that screens are made of, driven as a player does.</summary>
public sealed class WidgetTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Node _root;

    public WidgetTests()
    {
        // The field initializer has already made the game, so a scene can be entered here. The
        // tables are cleared before the row is added, so rows left by an earlier test can't mix
        // with it.
        _root = _game.Enter<OpenScene>()._root;
        TestTables.Clear();
        TestTables.Add<DesignItem>("""
            <R id='900001' type='2' folder='Icon/' atlas='Items' image='sword' backGroundFolder='Common/' backGroundAtlas='Common' backGroundImage='card-violet'/>
            """);
    }

    public void Dispose()
    {
        _game.Dispose();
        TestTables.Clear();
    }

    private static Item Sword(long count) => new() { _designId = 900001, _count = count };

    /// <summary>
    /// Lengths matter to the callers: "one" and "two" together last 0.5 s, while "round" loops and
    /// so has no end of its own.
    /// </summary>
    private Node WithClips()
    {
        var node = _root.AddChild("Clips");
        var clips = node.Add<ClipPlayer>();
        clips.Add("one", new ClipFile { Seconds = 0.2f });
        clips.Add("two", new ClipFile { Seconds = 0.3f });
        clips.Add("round", new ClipFile { Seconds = 0.1f, Wrap = "loop" });
        return node;
    }

    [Fact]
    public void A_sequence_plays_clip_after_clip_and_hands_the_node_back()
    {
        var node = WithClips();
        node.SetActive(false);
        var ends = 0;
        // The node is hidden, so even one second, twice the delay, brings no end.
        AnimationSequence.Add(node).PlaySequence(["one", "nowhere", "two"], 0.5f, _ => ends++);
        _game.Wait(1);
        Assert.Equal(0, ends);

        // A hidden node doesn't count its delay; without one it is shown at once.
        AnimationSequence.Add(node).PlaySequence(["one", "nowhere", "two"], _ => ends++);
        Assert.True(node.ActiveSelf);
        // "nowhere" is no clip of this player and must take no time: 0.2 + 0.3 = 0.5 s. After 0.45
        // s the sequence is still running, after 0.65 s it is over.
        _game.Wait(0.45f);
        Assert.Equal(0, ends);
        _game.Wait(0.2f);
        Assert.Equal(1, ends);
        Assert.True(node.Alive());
        // With a callback only the component goes and the node stays. The count of one also shows
        // that the first, delayed sequence never reported an end.
        Assert.Null(node.Get<AnimationSequence>());
    }

    [Fact]
    public void A_sequence_without_callback_destroys_its_node_unless_it_goes_on_for_ever()
    {
        var (once, round, replaced) = (WithClips(), WithClips(), WithClips());
        var ends = 0;
        AnimationSequence.Add(once).PlaySequence("one");
        AnimationSequence.Add(round).PlaySequence(["one", "round"]);
        AnimationSequence.Add(replaced).PlaySequence("one", _ => ends++);
        // A second Add on the same node drops the running sequence without calling its callback,
        // so ends stays 0.
        AnimationSequence.Add(replaced);
        _game.Wait(1);
        Assert.False(once.Alive());
        // The sequence hangs on the looping clip, never reaches its end and so never destroys the
        // node.
        Assert.True(round.Get<ClipPlayer>()!["round"]!.IsPlaying);
        Assert.True(replaced.Alive());
        Assert.Equal(0, ends);
    }

    [Theory]
    [InlineData(0.3f, false)]
    [InlineData(1, false)]
    [InlineData(1, true)]
    public void A_held_button_repeats_and_then_finishes_once(float seconds, bool isDisabledMeanwhile)
    {
        var (repeats, finishes, clicks) = (0, 0, 0);
        var button = _game.Show("<Panel><Button name='LevelUp' size='100 100'/></Panel>").Require<UIButton>("LevelUp");
        button.Click = _ => clicks++;
        AutoButtonPush.Add(_root)!.Init(button, (_, state) =>
        {
            repeats += state == AutoButtonPush.DelegateState.Repeat ? 1 : 0;
            finishes += state == AutoButtonPush.DelegateState.Finish ? 1 : 0;
            // In the disabling case the first callback already switches the button off under the
            // finger. The hold must still end with exactly one Finish.
            button.IsEnabled = !isDisabledMeanwhile;
        });
        _game.Driver.Hold("LevelUp", seconds);
        // Half a second divides a click from a hold: 0.3 s gives one click and no Finish, 1 s
        // gives repeats, one Finish and no click.
        var isHold = seconds > 0.5f;
        Assert.Equal((isHold, isHold ? 1 : 0, isHold ? 0 : 1), (repeats > 0, finishes, clicks));
        // The rate is checked only for a button that stays enabled; a disabled one merely has to
        // have repeated at least once.
        Assert.True(!isHold || isDisabledMeanwhile || repeats is > 25 and < 35);
    }

    /// <summary>
    /// Repeats come 0.2 s apart, so three of them span 0.4 s. To fit into 1.25 s the first must
    /// come by about 0.85 s, and the other case shows that none has come by 0.6 s.
    /// </summary>
    [Theory]
    [InlineData(0.6f, 0)]
    [InlineData(1.25f, 3)]
    public void A_steady_hold_repeats_five_times_a_second_after_its_delay(float seconds, int expected)
    {
        var repeats = 0;
        var button = _game.Show("<Panel><Button name='More' size='100 100'/></Panel>").Require<UIButton>("More");
        _root.Add<AutoButtonPushUpdate>().Init(button, _ => repeats++);
        _game.Driver.Hold("More", seconds);
        // The extra second after the release would reveal repeats that go on without a finger on
        // the button.
        _game.Wait(1);
        Assert.Equal(expected, repeats);
    }

    [Theory]
    [InlineData("[url=https://example.org/rules]The rules[/url]", "https://example.org/rules")]
    [InlineData("No link here", "")]
    public void A_tapped_label_opens_or_reports_its_link(string text, string link)
    {
        var label = _game.Show($"<Panel><Label name='Terms' text='{text}' hit=''/></Panel>").Require("Terms");
        // Null tells "never called" from "called with an empty link", which is what a label
        // without a link must report.
        string? reported = null;
        label.Add<ClickLabel>();
        label.Add<TextLink>()._callback = tapped => reported = tapped;
        _game.Driver.Press(label);
        Assert.Equal(link, reported);
        // Joining the opened addresses also catches a link that is opened twice, as the text would
        // then be doubled.
        Assert.Equal(link, string.Concat(((HeadlessDevice)_game.App.Device).Opened));
    }

    [Fact]
    public void The_hidden_input_takes_sixteen_characters_and_submits_them()
    {
        var input = InstanceInput.Instance;
        var submitted = "";
        input.SetOnSubmit(field => submitted = field.Value);
        input.Select();
        // Twenty characters are typed. The first sixteen, 0 to 9 and a to f, are kept and the
        // other four are dropped.
        _game.Driver.Type("0123456789abcdefghij");
        _game.Driver.Press(Key.Enter);
        Assert.Equal("0123456789abcdef", submitted);
        input.Reset();
        Assert.Empty(input.GetString());
    }

    [Fact]
    public void Banners_take_turns_until_they_are_stopped()
    {
        var grid = _game.Show("<Panel><Grid name='Banners' cell='286 100'><Node name='A'/><Node name='B'/><Node name='C'/></Grid></Panel>")
            .Require("Banners");
        var cycle = grid.Add<CycleAnimation>();
        _game.Wait(6.5f);
        // One turn is over: the first banner has moved to the end of the children, so A, B, C
        // became B, C, A.
        Assert.Equal(["B", "C", "A"], grid.Children.Select(banner => banner.Name));
        cycle.StopAnim();
        _game.Wait(10);
        // Another turn in these ten seconds would have put C first. X at 0 shows that the grid
        // isn't left halfway through a slide.
        Assert.Equal(("B", 0f), (grid.Children[0].Name, grid.Position.X));
    }

    [Fact]
    public void Reward_cards_rise_one_at_a_time_and_vanish()
    {
        var rolling = ItemCardRolling.Add(_game.Show("<Panel/>"));
        rolling.Init(Vector3.Zero);
        // Both rewards are the same item, so only their counts, 1 and 2, tell which card is on
        // show.
        rolling.PlayRolling([new ItemReward(900001, 1), new ItemReward(900001, 2)]);
        foreach (var count in (long[])[1, 2])
        {
            _game.Wait(1.1f);
            Assert.Equal(count, Assert.Single(rolling.Node.AllBelow<ItemCard>()).GetData()!._count);
        }

        _game.Wait(1);
        Assert.Empty(rolling.Node.AllBelow<ItemCard>());
    }

    [Fact]
    public void A_popup_closed_during_a_hold_still_gets_its_finish()
    {
        _game.AddTemplate("Popup/", "Prefab_Popup_First", "<Panel><Button name='LevelUp' size='100 100'/></Panel>");
        var states = new List<AutoButtonPush.DelegateState>();
        var popup = PopupManager.Instance.Show<PopupFirst>(PopupManager.PopupAnimation.None)!;
        AutoButtonPush.Add(popup.Node)!.Init(popup.Node.Require<UIButton>("LevelUp"), (_, state) => states.Add(state));
        // A bare Down is pushed because the driver's Hold would also let go. The point has to lie
        // on the button, and no Up ever follows.
        _game.App.Input.Push(new InputEvent(InputKind.Down, Position: new Vector2(360, 640)));
        _game.Wait(0.7f);
        PopupManager.Instance.Close(popup.Node, PopupManager.PopupAnimation.None);
        _game.Wait(0.5f);
        // Only entries equal to Finish are counted, so the Repeats from the 0.7 s before closing
        // may be in the list as well.
        Assert.Single(states, AutoButtonPush.DelegateState.Finish);
    }

    [Fact]
    public void A_long_press_on_a_card_is_no_tap()
    {
        var calls = new List<string>();
        var card = ItemCard.Add(_game.Show("<Panel/>"), Sword(5), baseTouch: false, isCondtion: false);
        card.Node.Name = "Card";
        card.Node.Get<UIButton>()!.Click = _ => calls.Add("tap");
        card.SetLongTouch(_ => calls.Add("long"));
        _game.Driver.Press("Card");
        // A hold of 0.4 s still counts as a tap. The one of 2 s calls the long touch once and adds
        // no third tap.
        _game.Driver.Hold("Card", 0.4f);
        Assert.Equal(["tap", "tap"], calls);
        _game.Driver.Hold("Card", 2);
        Assert.Equal(["tap", "tap", "long"], calls);
    }

    [Fact]
    public void An_item_card_shows_what_it_is_given()
    {
        var card = ItemCard.Add(_root, Sword(12), baseTouch: true, isCondtion: false);
        string Count() => card.Node.Below("Count")!.Get<UILabel>()!.Text;
        Assert.Equal("12", Count());
        Assert.Equal("card-violet", card.Node.Require<UISprite>("On/Background").Image);

        card.SetCard(null);
        card.SoldOut(true);
        Assert.True(card.Node.Child("Off")!.ActiveSelf && !card.Node.Child("On")!.ActiveSelf);
        // An empty card ignores being sold out: it reports itself as prohibited instead.
        Assert.True(card.IsProhibition() && !card.IsSoldOut());

        card.SetCard(Sword(1));
        card.SetCount(5, 10);
        // Having 5 of the 10 needed turns the count to the lacking colour.
        Assert.Equal(("5/10", NodeSetters.Lacking), (Count(), card.Node.Below("Count")!.Get<UILabel>()!.Color));
        // No row has this id, so no card is made and Add returns null.
        Assert.Null(ItemCard.Add(_root, 123456789));
    }

    [Fact]
    public void A_reused_item_card_keeps_nothing_of_the_last_item()
    {
        // Item 1 has a sub-grade and item 2 has none. Going 1, 2, 1 on one card shows that the
        // mark is both hidden and brought back.
        TestTables.Add<DesignItem>("<R id='1' type='2' subGrade='3'/><R id='2' type='2'/>");
        TestTables.Add<DesignItemSubGrade>("<R itemSubGrade='3' name='7'/>");
        TestTables.Add<DesignEquipment>("<R id='5' slot='1' itemId='1'/>");
        var card = ItemCard.Add(_root, new Item { _designId = 1, _count = 1 }, baseTouch: false, isCondtion: false);
        var grade = card.Node.Path("On/EquipmentSubGrade")!;
        Assert.True(grade.ActiveSelf);
        card.SetCard(new Item { _designId = 2, _count = 1 });
        Assert.False(grade.ActiveSelf);
        card.SetCard(new Item { _designId = 1, _count = 1 });
        Assert.True(grade.ActiveSelf);
    }

    [Fact]
    public void Tabs_show_the_chosen_one_and_ask_before_they_change()
    {
        const string Tab = "<Node name='{0}'><Node name='On'/><Node name='Off'/><Button name='B' size='80 80' at='{1} 0'/>{2}</Node>";
        var tabs = _game.Show("<Panel>" + string.Format(Tab, "A", -200, "") + string.Format(Tab, "B", 0, "")
            + string.Format(Tab, "C", 200, "<Node name='NotOpen'/>") + "</Panel>").Add<RadioGroup>();
        var chosen = new List<string>();
        // Selecting by default reports "A" at once, before the check delegate is set, so that
        // first choice isn't put to it.
        tabs.Init(0, chosen.Add, isImmediate: true, defaultSelect: true);
        tabs._checkDelegate = name => name != "C";
        // One sign for each tab: + when On is active, - when only Off is, and a dot when neither
        // is, as for C with its NotOpen node.
        string Shown() =>
            string.Concat(tabs.Node.Children.Select(t => t.Child("On")!.ActiveSelf ? "+" : t.Child("Off")!.ActiveSelf ? "-" : "."));
        Assert.Equal("+-.", Shown());

        _game.Driver.Press("B/B");
        _game.Driver.Press("C/B");
        Assert.Equal(["A", "B"], chosen);
        Assert.Equal("-+.", Shown());
    }

    [Fact]
    public void A_long_list_makes_do_with_a_few_rows()
    {
        var view = _game.Show("<Panel><Scroll name='View' size='300 500'><Node name='List' at='0 200'>"
                + "<Add class='UIWrapContentReBase' ItemSize='100'/></Node></Scroll></Panel>")
            .Require<UIScrollView>("View");
        _game.AddTemplate("Popup/", "ListRow", "<Sprite size='300 100'/>");
        var row = ResManager.GetObject("Popup/", "ListRow")!;
        var shown = new Dictionary<Node, int>();
        // Indexes run downwards from 0 to -19, hence the minus sign. The view of 500 holds five
        // rows of 100, and seven nodes are made for all twenty.
        UIWrapContentReBase.SetupWrapContentItem(view, row, 20, (node, _, index) => shown[node] = -index);
        Assert.Equal(Enumerable.Range(0, 7), shown.Values.Order());

        // Twenty rows are 2000 high and the view shows 500, so 15 moves of 100 reach the end. The
        // step after each move lets the rows wrap before the next.
        for (var i = 0; i < 15; i++)
        {
            view.MoveBy(new Vector2(0, 100));
            _game.Step();
        }

        // Rows 15 to 19 fill the view now, each once.
        var visible = shown.Where(p => p.Key.ActiveSelf).Select(p => p.Value).ToList();
        Assert.Equal(visible.Count, visible.Distinct().Count());
        Assert.Empty(Enumerable.Range(15, 5).Except(visible));

        // With fewer data than the view had passed it shows their end.
        UIWrapContentReBase.SetupWrapContentItem(view, row, 8, (node, _, index) => shown[node] = -index);
        _game.Step();
        // The dictionary keeps what hidden nodes showed last, so only active ones may be counted.
        var last = shown.Single(p => p.Key.ActiveSelf && p.Value == 7).Key;
        // The view reaches from 250 to -250, so a row 100 high that ends at its lower edge has its
        // middle at -200.
        Assert.Equal(-200, view.Node.Parent!.ToLocal(last.WorldPosition).Y, 1f);

        UIWrapContentReBase.SetupWrapContentItem(view, row, 3, (node, _, index) => shown[node] = -index);
        _game.Step();
        Assert.Equal([0, 1, 2], shown.Where(p => p.Key.ActiveSelf).Select(p => p.Value).Order());
        // Three rows take 300 of the 500, so there is nothing to scroll and the view is switched
        // off.
        Assert.False(view.Enabled);
    }

    [Fact]
    public void A_jump_bounces_and_ends_once()
    {
        var node = _root.AddChild("Drop");
        var marks = new List<string>();
        var jump = TweenJump.Begin(node, 0.4f, default, new Vector3(100, 0, 0), 60, bounce: 2);
        jump.SetBounceDelegate((_, left, _, _) => marks.Add($"bounce {left}"));
        jump.SetEndDelegate((_, _, _) => marks.Add("end"));
        _game.Wait(0.2f);
        // Half of the 0.4 s is the top of the arc, where the height is the full 60.
        Assert.Equal(60, node.Position.Y, 2f);
        _game.Wait(2);
        Assert.Equal(["bounce 2", "bounce 1", "end"], marks);
        // The node rests slightly beyond the 100 it was sent to, and the narrow tolerance tells
        // the two apart.
        Assert.Equal(100.14f, node.Position.X, 0.01f);
    }

    [Fact]
    public void The_sleep_cover_comes_after_minutes_and_goes_with_its_slider()
    {
        Option.SetOption(Option.OptionType.SleepModeTime, 1);
        var sleep = SleepMode.Instance;
        // Longer than the minute set above, yet the cover stays away in OpenScene.
        _game.Wait(70);
        Assert.False(sleep.IsSleepMode());

        _game.Enter<SleepyScene>(SceneNames.World);
        _game.Wait(50);
        // The key starts the count again: the next 50 s are too few, and 11 more make 61 s since
        // the press.
        _game.Driver.Press(Key.W);
        _game.Wait(50);
        Assert.False(sleep.IsSleepMode());
        _game.Wait(11);
        Assert.True(sleep.IsSleepMode());
        Assert.Equal((0, 3), (_game.App.Audio.Volume, _game.App.DrawInterval));

        _game.Driver.Press(Key.Escape);
        Assert.False(MsgBox.Instance.CheckOpenPopup());

        // A drag of 200 is too short to lift the cover; 430 is enough, and brings back volume and
        // draw interval.
        _game.Driver.Drag("Thumb", new Vector2(200, 0));
        _game.Wait(0.3f);
        Assert.True(sleep.IsSleepMode());
        _game.Driver.Drag("Thumb", new Vector2(430, 0));
        Assert.False(sleep.IsSleepMode());
        Assert.Equal((1, 1), (_game.App.Audio.Volume, _game.App.DrawInterval));
    }

    private sealed class SleepyScene : SceneBase
    {
        public override bool CanSleep => true;
    }
}
