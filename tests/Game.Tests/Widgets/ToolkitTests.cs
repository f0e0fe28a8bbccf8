/*
 * Tries out the shared widgets inside a real popup, with the full design tables loaded and 1000
 * Gold in the inventory. Open wraps a piece of markup in a popup template, shows it and returns
 * its node, from which a test takes the widget it needs. The driver then presses, holds or drags
 * by node name, and the test compares callbacks, toasts and inventory. Dispose also fails a test
 * during which an error was logged.
 */
using System.Numerics;

namespace Brimoth.Game.Tests;

/// <summary>The shared pieces of screens, on their real templates.</summary>
public sealed class ToolkitTests : IDisposable
{
    private readonly TestGame _game = new();

    /// <summary>
    /// The tables come first, then the scene and the inventory, which the widgets read through
    /// static managers.
    /// </summary>
    public ToolkitTests()
    {
        TableManager.Instance.LoadCommonData();
        TableManager.Instance.LoadData();
        _game.Enter<OpenScene>();
        Inventory.Init();
        Inventory.Add(new ItemMoney { _designId = Gold, _count = 1000 });
    }

    private static Inventory Inventory => Global.Instance._inventory;

    private static IEnumerable<string> Toasts => InstanceMsg.Instance.Node.AllBelow<UILabel>().Select(label => label.Text);

    public void Dispose()
    {
        // Copied before the game goes, and checked only after it is disposed, so that a failing
        // check does not leave a static game running for the next test.
        var errors = _game.Log.Errors.ToArray();
        _game.Dispose();
        Assert.Empty(errors);
    }

    /// <summary>
    /// A short tap is one level. Two seconds at 100 use up all 1000 Gold in 10 levels; at 300 the
    /// hold ends after 3, as the 100 left are too few.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 100, 1)]
    [InlineData(2f, 100, 10)]
    [InlineData(2f, 300, 3)]
    public void A_hold_books_each_step_and_sends_them_once(float seconds, int price, int levels)
    {
        var (button, sent) = OpenLevelButton(price);

        _game.Driver.Hold("Price", seconds);
        _game.Step(2);

        Assert.Equal([levels], sent);
        Assert.Equal(1000 - (levels * price), Inventory.GetCount(Gold));
        Assert.Equal(Inventory.GetCount(Gold) >= price, button.IsReady);
    }

    [Fact]
    public void A_hold_is_sent_when_its_popup_closes()
    {
        // At a price of 1 the Gold outlasts the hold, so it is the closing that ends it.
        var (button, sent) = OpenLevelButton(price: 1);
        // Pressed without ever being released, as when the popup closes under the finger.
        button.Node.Require<UIButton>().Press!(button.Node.Require<UIButton>(), true);
        _game.Wait(0.7f);

        PopupManager.Find<PopupPieces>()!.Close();
        _game.Wait(1);

        // Each level costs 1, so the Gold spent must equal the level sent, and it is sent just
        // once.
        Assert.Equal(1000 - Inventory.GetCount(Gold), Assert.Single(sent));
    }

    [Fact]
    public void A_price_that_is_too_high_is_explained_and_follows_the_inventory()
    {
        var button = Open("<Use template='Common/Button_Price' name='Price'/>").Require<PriceButton>("Price");
        var paid = 0;
        button.OnPay(_ => paid++);
        button.Show(Gold, 1500);

        _game.Driver.Press("Price");
        Assert.Equal(0, paid);
        Assert.Equal([Texts.Get(Texts.NotEnough)], Toasts);

        Inventory.Add(new ItemMoney { _designId = Gold, _count = 1500 });
        // The button learns of the new Gold through its popup; after that the press pays.
        PopupManager.Find<PopupPieces>()!.UpdateCurrency();
        _game.Driver.Press("Price");
        // At the maximum a press no longer pays, so the count stays at 1.
        button.ShowMax();
        _game.Driver.Press("Price");
        Assert.Equal(1, paid);
    }

    [Fact]
    public void A_locked_tab_names_its_stage_unless_it_has_none()
    {
        var tabs = Open("<Use template='Common/Tabs' name='Tabs'/>").Require<TabBar>("Tabs");
        var stageId = TableManager.Require<DesignStage>()._data[0]._id;
        var chosen = new List<string>();
        Array.ForEach(["A", "B", "C"], name => tabs.Add(name, name));
        tabs.Init(chosen.Add);
        tabs.SetLock("B", isOpen: false, stageId);
        // A lock with stage 0 has nothing to name and does not hold: C can be chosen, while B only
        // shows its toast. A is chosen by Init.
        tabs.SetLock("C", isOpen: false, openStageId: 0);

        _game.Driver.Press("Tabs/B/Button");
        _game.Driver.Press("Tabs/C/Button");
        _game.Step(2);

        Assert.Equal(["A", "C"], chosen);
        Assert.Equal([Texts.OpensAfter(stageId)], Toasts);
    }

    [Fact]
    public void A_recycled_list_shows_the_rows_in_sight_wherever_it_stands()
    {
        var list = Open("""
            <Use template='Common/List' name='List' size='600 408' cell='600 100' padding='0'>
              <Button name='Row' hit='600 100' active='0'/>
            </Use>
            """).Require<RowList>("List");
        // Each row is named after its item, so Shown can read from the names which items are on
        // view.
        void Show(int count) => list.Recycle([.. Enumerable.Range(0, count)], (row, item) => row.Name = $"{item}");
        IEnumerable<int> Shown() => list.Rows.Where(row => row.ActiveSelf).Select(row => int.Parse(row.Name)).Order();

        Show(500);
        list.Focus(250);
        Show(500);
        // Five rows of 100 touch the height of 408, two on either side of entry 250. Filling the
        // list again keeps its place.
        Assert.Equal([248, 249, 250, 251, 252], Shown());

        _game.Driver.Drag("List/ScrollView/Grid/250", new Vector2(0, -150));
        _game.Wait(2);
        Assert.NotEqual(248, Shown().First());
        // Wherever the drag ends, the five rows must follow each other without gap or double.
        Assert.Equal(Enumerable.Range(Shown().First(), 5), Shown());

        // Two rows are fewer than the place the list stood at, so it has to return to its start.
        Show(2);
        Assert.Equal([0, 1], Shown());
        _game.Driver.Press("List/ScrollView/Grid/0");

        Show(0);
        Assert.Empty(Shown());
        Assert.True(list.Node.Require("Empty").ActiveSelf);
    }

    [Fact]
    public void Visible_nodes_line_up_around_the_middle_and_none_take_no_room()
    {
        var line = _game.Show("""
            <Node><Sprite name="A" image="white" size="40"/><Sprite name="Off" image="white" size="99" active="0"/><Sprite name="B" image="white" size="20"/></Node>
            """);

        // 40 + 10 + 20 = 70; the hidden node adds neither width nor gap. From the left edge at -35
        // the centres fall on -15 and 25.
        Assert.Equal(70, line.LineUp(gap: 10));
        Assert.Equal((-15, 25), (line.Require("A").Position.X, line.Require("B").Position.X));
        Assert.Equal(0, line.Require("A").LineUp(gap: 10));
    }

    [Fact]
    public void Rewards_appear_one_after_another()
    {
        var row = Open("<Use template='Common/Rewards' name='Rewards'/>").Require<RewardRow>("Rewards");
        // Three rewards make two cards, as 987654 gets none and leaves no gap in the timing
        // either.
        row.Show([new ItemReward(Gold, 1), new(987654, 1), new(PaidGems, 2)]);

        var seconds = row.Reveal(interval: 1);
        _game.Wait(0.5f);
        // Half a second in, the first card has its full size and the second, due after one
        // interval, is still at zero.
        Assert.Equal([1f, 0f], row.Cards.Select(card => card.Node.Scale.X));

        _game.Wait(seconds);
        Assert.Equal([1f, 1f], row.Cards.Select(card => card.Node.Scale.X));
    }

    /// <summary>
    /// Halves go to the even number: 12 * 0.125 = 1.5 gives 2, but 12 * 0.375 = 4.5 gives 4. The
    /// least count is 1 unless the maximum is 0. 16_777_217 is the first whole number that a float
    /// cannot hold, yet the arrow must reach it exactly.
    /// </summary>
    [Theory]
    [InlineData(12, 0.125f, 2)]
    [InlineData(12, 0.375f, 4)]
    [InlineData(12, 0f, 1)]
    [InlineData(16_777_217, 0.9f, 15_099_494)]
    [InlineData(0, 0.5f, 0)]
    public void A_count_follows_the_slider_and_the_arrows_within_its_limits(long maximum, float position, long count)
    {
        var slider = Open("<Use template='Common/CountSlider' name='Count'/>").Require<CountSlider>("Count");
        // No count is negative, so -1 shows that nothing has been told, even when the maximum is
        // 0.
        var told = -1L;
        slider.Init(maximum, chosen => told = chosen);
        _game.Driver.Press("CountRight");
        Assert.Equal(maximum, told);

        slider.Node.Require<UISlider>("Slider").Value = position;
        Assert.Equal(count, told);

        _game.Driver.Press("CountRight");
        Assert.Equal(Math.Min(count + 1, maximum), told);
    }

    [Fact]
    public void The_arrows_of_presets_wrap_around()
    {
        var presets = Open("<Use template='Common/PresetBar' name='Presets'/>").Require<PresetBar>("Presets");
        var chosen = new List<int>();
        presets.Init(1, slot => $"Set {slot}", chosen.Add);

        // Left from slot 1 wraps to 10, and right from there to 1 again; the numbered entries
        // choose their slot directly.
        Array.ForEach(["SlotSelectLeft", "SlotSelectRight", "SlotFilter/5", "SlotFilter/7"], _game.Driver.Press);

        Assert.Equal([10, 1, 5, 7], chosen);
        Assert.Equal("Set 7", presets.Node.Require<UILabel>("NameLabel").Text);
    }

    [Theory]
    [InlineData("<Use template='Common/Celebration' title=''/>")]
    [InlineData("<Use template='Common/Notice'/>")]
    public void A_celebration_closes_by_itself_after_its_motion(string template)
    {
        // Registered before Open, which builds the popup from this template.
        _game.AddTemplate("Popup/", "Prefab_Popup_Gain", template);
        var popup = PopupManager.Open<PopupGain>();
        popup.InitPopup();

        _game.Wait(1);
        // Still open after one second and gone after three and a half, without a press.
        Assert.True(PopupManager.IsOpen<PopupGain>());
        _game.Wait(2.5f);
        Assert.False(popup.Alive());
    }

    /// <summary>
    /// Level counts the steps booked so far and is shared by Step and the sending callback, so what
    /// is sent is the total and not a single step.
    /// </summary>
    private (PriceButton Button, List<int> Sent) OpenLevelButton(int price)
    {
        var button = Open("<Use template='Common/Button_Price' name='Price'/>").Require<PriceButton>("Price");
        var (level, sent) = (0, new List<int>());
        button.Show(Gold, price);
        HoldToLevel.Add(button.Node, Step, _ => sent.Add(level));
        return (button, sent);

        bool Step()
        {
            // A refused booking adds no level and returns false; the price is shown anew either
            // way, so the button follows the Gold.
            var isBooked = HoldToLevel.TryBook(Gold, price);
            level += isBooked ? 1 : 0;
            button.Show(Gold, price);
            return isBooked;
        }
    }

    private Node Open(string content)
    {
        _game.AddTemplate("Popup/", "Prefab_Popup_Pieces", $"<Panel>{content}</Panel>");
        var popup = PopupManager.Open<PopupPieces>();
        // Gives the popup time to open before a test presses anything in it.
        _game.Wait(0.5f);
        return popup.Node;
    }

    private sealed class PopupGain : PopupCelebration
    {
        public void InitPopup() => CelebrateAndClose("Level 2");
    }

    private sealed class PopupPieces : PopupBase
    {
        public override bool Message(UIButton btn) => true;
    }
}
