/*
 * Checks how popups, message boxes, covers and toasts stack, close and share the back key. The
 * constructor adds small templates and enters an empty scene; the tests open recorded popups on it
 * and compare their marks, which list openings, closings and pressed buttons in order. Depths
 * decide what lies on top: popups start at 5000 and boxes at 80000. Opening with None takes effect
 * at once, while Open and Close need time to pass before their end can be seen.
 */
using static Brimoth.PopupManager.PopupAnimation;

namespace Brimoth.Game.Tests;

/// <summary>Popups, boxes and the back key.</summary>
public sealed class ScreenTests : IDisposable
{
    /// <summary>
    /// The inner panel's depth of 7 is there to show that a popup's depth is added to those of its
    /// panels.
    /// </summary>
    private const string Closable = "<Panel><Panel name='Inner' depth='7'/><Button name='Close' hit='80 80'/></Panel>";

    private readonly TestGame _game = new();

    public ScreenTests()
    {
        // A popup finds its template by its class name: PopupFirst takes Prefab_Popup_First.
        // PopupNowhere is left without one on purpose.
        _game.AddTemplate("Popup/", "Prefab_Popup_First", Closable);
        _game.AddTemplate("Popup/", "Prefab_Popup_Second", "<Panel><Button name='Close' hit='80 80'/><Button name='Back' hit='80 80'/></Panel>");
        _game.AddTemplate("Popup/", "Prefab_Popup_Third",
            "<Panel><Add class='PopupIgnoreBackButton'/><Button name='Close' hit='80 80'/></Panel>");
        _game.AddTemplate("Popup/", "Prefab_Popup_Chatting", "<Panel><Add class='IsUnLockPopup'/></Panel>");
        _game.Enter<OpenScene>();
    }

    private static PopupManager Popups => PopupManager.Instance;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_back_key_asks_box_then_popup_then_offers_to_quit()
    {
        var first = Popups.Show<PopupFirst>(None)!;
        var second = Popups.Show<PopupSecond>(None)!;
        var box = MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, "Hello")!;
        var stubborn = MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, "Stay")!;
        stubborn.Add<PopupIgnoreBackButton>();

        // The top box ignores the key, so it goes on to the popups: "Back" before "Close".
        _game.Driver.Press(Key.Escape);
        Assert.Equal(["opened", "Back"], second.Marks);
        Assert.True(box.Alive() && stubborn.Alive());

        // With the box that ignores the key gone, the next press reaches the one beneath it.
        MsgBox.Instance.Close(stubborn);
        _game.Driver.Press(Key.Escape);
        Assert.False(box.Alive());
        Assert.DoesNotContain("Close", first.Marks);

        // A cover that takes all presses takes this key too.
        PopupWait.Show(hideMark: true);
        _game.Driver.Press(Key.Escape);
        Assert.DoesNotContain("Close", first.Marks);
        PopupWait.Close();
        // Gives the cover time to go, so that the next press gets through to the first popup.
        _game.Wait(1);

        _game.Driver.Press(Key.Escape);
        Assert.Contains("Close", first.Marks);

        // Nothing is left to close, so this press brings up the question whether to quit. The next
        // one merely dismisses it, and it takes "Yes" after a third to end the game.
        _game.Driver.Press(Key.Escape);
        Assert.Equal(1, MsgBox.Instance.CheckOpenPopupCount());
        _game.Driver.Press(Key.Escape);
        Assert.False(MsgBox.Instance.CheckOpenPopup());
        Assert.False(_game.App.IsQuitting);

        _game.Driver.Press(Key.Escape);
        _game.App.Find("MsgBoxRoot")!.Below("Yes")!.Get<UIButton>()!.ClickFirst();
        Assert.True(_game.App.IsQuitting);
    }

    [Fact]
    public void A_closing_popup_takes_no_second_press()
    {
        var purchases = 0;
        var popup = Popups.Show<PopupFirst>(None)!;
        // Counts how often the handler runs. The popup is still alive while it closes, so a second
        // press could buy twice if the button went on taking presses.
        popup.Node.OnClick("Close", () =>
        {
            purchases++;
            popup.Close();
        });

        _game.Driver.Press(popup.Node.Require("Close"));

        Assert.True(popup.Alive());
        Assert.Throws<DriverException>(() => _game.Driver.Press(popup.Node.Require("Close")));
        Assert.Equal(1, purchases);
    }

    [Fact]
    public void A_misspelt_path_and_an_unknown_text_are_named()
    {
        // The table has to be there for the lookup, and must have no text under the number used
        // below.
        TestTables.Add<DesignLanguage>();
        var popup = PopupManager.Open<PopupFirst>();

        Assert.Contains("First has no node \"Inner/Nmae\"",
            Assert.Throws<KeyNotFoundException>(() => popup.Node.SetText("Inner/Nmae", "")).Message);
        Assert.Equal("#987654321", Texts.Format(987654321, 1));
        Assert.Contains("no text 987654321", Assert.Single(_game.Log.Errors));
    }

    [Fact]
    public void Popups_stack_by_fifty_and_locks_lie_above_without_raising_them()
    {
        var first = Popups.Show<PopupFirst>(Open)!;
        // The lock comes between the two popups to prove that it takes no step of fifty: the
        // second still gets 5050, not 5100.
        PopupLock.Show(0.2f);
        var second = Popups.Show<PopupSecond>(Open)!;
        var chat = Popups.Show<PopupChatting>(Open)!;

        Assert.Equal([5000, 5007, 5050, 5100],
            new[] { first.Node, first.Node.Child("Inner")!, second.Node, chat.Node }.Select(PopupManager.GetDepth));
        // The second popup has a parent of its own two below its depth, whereas the chat hangs
        // directly under the root.
        Assert.Equal(5048, PopupManager.GetDepth(second.Node.Parent!));
        Assert.Equal("PopupRoot", chat.Node.Parent!.Name);
        Assert.Equal("Lock", Popups.GetTopPopup()!.Name);

        // Long enough for the lock's 0.2 seconds and for the opening to end, which is when
        // "opened" is told and the popup rests at its place.
        _game.Wait(1);
        Assert.False(PopupManager.IsOpen<PopupLock>());
        Assert.Equal(["opened"], second.Marks);
        Assert.Equal(default, second.Node.Position);

        // The lambda picks the method to call on each popup; the call is seen after the next step.
        Popups.PopupInvoke(static popup => popup.UpdateNew, 0);
        _game.Step();
        Assert.Contains("new", first.Marks);

        // The chat is spared, so one popup remains.
        Popups.CloseAllPopup();
        _game.Wait(1);
        Assert.False(second.Alive());
        Assert.Equal(1, Popups.CheckOpenPopupCount());
        Assert.True(chat.Alive());
    }

    [Fact]
    public void A_popup_opened_again_replaces_the_old_one_at_once()
    {
        var old = Popups.Show<PopupFirst>(None)!;
        // The old popup is closed within this call, with no frame in between, so there are never
        // two of a kind.
        var fresh = Popups.Show<PopupFirst>(None)!;
        Assert.Equal(["opened", "closed"], old.Marks);
        Assert.False(old.Alive());
        Assert.Same(fresh, Popups.GetPopupScript<PopupFirst>());
    }

    [Fact]
    public void A_popup_closed_at_once_never_tells_that_it_opened()
    {
        var popup = Popups.Show<PopupFirst>(Open)!;
        // Closes while the opening still runs, so "opened" must not come late, after "closed".
        Popups.Close(popup.Node, Close);
        _game.Wait(1);
        Assert.Equal(["closed"], popup.Marks);
    }

    [Fact]
    public void A_popup_without_template_opens_nothing_and_says_so_once()
    {
        Assert.Null(Popups.Show<PopupNowhere>(Open));
        // Fails like the first time, but must not write a second error.
        Assert.Null(Popups.Show<PopupNowhere>(Open));
        Assert.False(Popups.CheckOpenPopup());
        Assert.Single(_game.Log.Errors, e => e.Contains("Nowhere"));
    }

    [Fact]
    public void Boxes_stack_by_ten_and_only_their_callback_closes_them()
    {
        var pressed = new List<string>();
        var one = MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, "1")!;
        var two = MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_Two, "2", (_, button) => pressed.Add(button.Node.Name))!;
        var three = MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, "3")!;
        Assert.Equal([80000, 80010, 80020], new[] { one, two, three }.Select(PopupManager.GetDepth));

        // A box with a callback leaves the closing to it, and this callback just notes the button.
        two.Require<UIButton>("Yes").ClickFirst();
        Assert.Equal(["Yes"], pressed);
        Assert.True(two.Alive());

        MsgBox.Instance.Close(two);
        // The new box goes ten above the highest one left. Counting the two open boxes instead
        // would give 80020, the depth that the third already has.
        Assert.Equal(80030, PopupManager.GetDepth(MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, "4")!));
    }

    [Fact]
    public void The_wait_popup_stays_for_the_call_that_holds_it()
    {
        // The two calls are never sent; they serve as holders of the wait popup, and closing it
        // for one that does not hold it has no effect.
        var (held, other) = (_game.App.Root.Add<WWWConnect>(), _game.App.Root.Add<WWWGetNotice>());
        PopupWait.Show(false, held);
        PopupWait.Close(other);
        Assert.True(PopupManager.IsOpen<PopupWait>());
        PopupWait.Close(held);
        Assert.False(PopupManager.IsOpen<PopupWait>());
    }

    [Fact]
    public void Toasts_lie_on_top_of_each_other_and_go_away()
    {
        InstanceMsg.AddMsg("one", InstanceMsg.Position.Center, 0.5f);
        InstanceMsg.AddMsg("two", InstanceMsg.Position.Center, 2);
        var toasts = InstanceMsg.Instance.Node;
        // Each toast lies three above the one before.
        Assert.Equal([0, 3], toasts.Children.Select(t => t.GetBelow<UISprite>()!.Depth));
        // By now the toast of half a second has gone and the one of two seconds still stands.
        _game.Wait(1.2f);
        Assert.Equal("two", toasts.Children.Single().GetBelow<UILabel>()!.Text);
        _game.Wait(2);
        Assert.Equal(0, toasts.ChildCount);
    }

    [Fact]
    public void The_bounds_of_a_figure_leave_out_its_shadow_and_hidden_parts()
    {
        _game.AddTemplate("Prefab/", "Figure", """
            <Node>
              <Sprite name="Body" image="white" size="40 100" at="10 50"/>
              <Sprite name="Shadow" image="white" size="500"/>
              <Sprite name="Wings" image="white" size="500" active="0"/>
            </Node>
            """);
        var figure = _game.App.Root.AddChild(ResManager.GetObject("Prefab/", "Figure")!);

        var (min, max) = Util.CalculateSpriteRendererBounds(figure);

        // The body alone counts: 10 less and plus half of 40 gives -10 to 30, and 50 less and plus
        // half of 100 gives 0 to 100. The shadow or the wings would stretch this to 250 on each
        // side.
        Assert.Equal((-10f, 0f, 30f, 100f), (min.X, min.Y, max.X, max.Y));
    }

    /// <summary>Has the name of the chat's screen, which the manager treats specially.</summary>
    private sealed class PopupChatting : PopupRecorded;
}
